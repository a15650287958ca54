/*
 * Answers the taps on notice-board posts and in the shop directory. The post handlers look a row
 * up by its index, change it in place and let a server call confirm the new count. The shop
 * handlers write the choice into model.haodianExtra, the state they share, and haodian.refresh()
 * then loads the list anew. Picking a category only marks it; the reload comes with the confirm
 * handler or with a change of order.
 */
import { jsPreviewImage, num, toast } from '@/common/utils/util'
import { setData } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'
import type { HostActions } from '../context'
import type { PageModel } from '../model'

type Actions =
  | 'onTieziView'
  | 'onToggleInformation'
  | 'onLike'
  | 'onChangeHaodianExtra'
  | 'onClickHaodianParentCategory'
  | 'onClickHaodianChildCategory'
  | 'onHaodianCategoryConfirm'

/** Posts of the town's notice board, and the directory of good shops. */
export function localLifeActions(page: Page, model: PageModel): Pick<HostActions, Actions> {
  const { tongcheng, haodian } = model

  /** A sub-category belongs to the first category until another one was chosen. */
  function completeCategory() {
    const { haodianExtra, haodianCategory } = model
    const [first] = haodianCategory
    // An id of 0 counts as not chosen: with a first category 5 it becomes 5, while an 8 chosen
    // before stays 8.
    if (first && !num(haodianExtra.haodian_cid)) haodianExtra.haodian_cid = first.id
  }

  return {
    onTieziView({ tieziIndex, thumbIndex }) {
      const post = tongcheng.rows[tieziIndex]
      if (!post) return
      jsPreviewImage(post.thumbs ?? [], thumbIndex)
      // Beside the page's form: whoever looks at a picture can go on at once.
      void setData(
        { page },
        {
          url: 'tongcheng/index/view',
          data: { id: post.id },
          // The closure holds the row itself, so the view is counted on the right post even if the
          // rows have changed meanwhile. 12 becomes 13.
          success: () => (post.looknum = Math.trunc(num(post.looknum)) + 1),
        },
      )
    },
    onToggleInformation({ index }) {
      const post = tongcheng.rows[index]
      if (post) post.showall = !post.showall
    },
    onLike({ id, index, likenum }) {
      // Another one may stand there when the answer comes.
      const post = tongcheng.rows[index]
      void setData(page, {
        url: 'tongcheng/index/like',
        data: { id },
        success() {
          // Counts on from the number handed in with the tap, not from the row.
          if (post) post.likenum = Math.trunc(num(likenum)) + 1
          toast('点赞成功')
        },
      })
    },

    onChangeHaodianExtra({ key }) {
      const { haodianExtra, haodianCategory, popup } = model
      if (key === 'filter') popup.haodianSearch = !popup.haodianSearch
      else if (key !== haodianExtra.orderby) {
        const firstChild = haodianCategory[0]?.children?.[0]
        // A new order starts from the first tab with no parent chosen. The child is set to the
        // first one of the first category; without such a child the old id stays.
        Object.assign(haodianExtra, { orderby: key, haodian_cid: 0, cIndexActive: 0 })
        if (firstChild) haodianExtra.haodian_child_id = firstChild.id
        void haodian.refresh()
      }
    },
    onClickHaodianParentCategory({ index }) {
      const { haodianExtra, haodianCategory } = model
      const category = haodianCategory[index]
      const firstChild = category?.children?.[0]
      haodianExtra.cIndexActive = index
      if (category) haodianExtra.haodian_cid = category.id
      if (firstChild) haodianExtra.haodian_child_id = firstChild.id
    },
    onClickHaodianChildCategory({ child }) {
      if (!child) return
      model.haodianExtra.haodian_child_id = child.id
      completeCategory()
    },
    onHaodianCategoryConfirm() {
      // With no child above 0 the parent is left alone, so it may stay 0.
      if (num(model.haodianExtra.haodian_child_id) > 0) completeCategory()
      void haodian.refresh()
      model.popup.haodianSearch = false
    },
  }
}
