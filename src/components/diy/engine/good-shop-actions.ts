/*
 * Answers taps on the sorts and categories of the shop directory. The question of the list reads
 * `haodianExtra` when it asks, so choices are written there before `refresh`. Tapping a category
 * does not reload the list here; confirming does.
 */
import { chooseChild, chooseParent, confirmChoice } from '../../good-shops/shop-choice'
import type { HostActions } from '../context'
import type { PageModel } from '../model'

type Actions =
  'onChangeHaodianExtra' | 'onClickHaodianParentCategory' | 'onClickHaodianChildCategory' | 'onHaodianCategoryConfirm'

/** Sorts and categories of the directory of good shops. */
export function goodShopActions(model: PageModel): Pick<HostActions, Actions> {
  // The list can be held on to, but `haodianExtra` is read from the model in each action, because
  // `fillModel` puts a new object in its place.
  const { haodian } = model

  return {
    onChangeHaodianExtra({ key }) {
      const { haodianExtra, haodianCategory, popup } = model
      if (key === 'filter') popup.haodianSearch = !popup.haodianSearch
      else if (key !== haodianExtra.orderby) {
        // Another sort starts over at the first category; without children there, the former child
        // id stays.
        const firstChild = haodianCategory[0]?.children?.[0]
        Object.assign(haodianExtra, { orderby: key, haodian_cid: 0, cIndexActive: 0 })
        if (firstChild) haodianExtra.haodian_child_id = firstChild.id
        void haodian.refresh()
      }
    },
    onClickHaodianParentCategory: ({ index }) => chooseParent(model.haodianExtra, model.haodianCategory, index),
    onClickHaodianChildCategory({ child }) {
      if (child) chooseChild(model.haodianExtra, model.haodianCategory, child)
    },
    onHaodianCategoryConfirm() {
      confirmChoice(model.haodianExtra, model.haodianCategory)
      void haodian.refresh()
      model.popup.haodianSearch = false
    },
  }
}
