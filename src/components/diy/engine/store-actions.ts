/*
 * Carries out what customers choose on sort bars, filter sheets, category tabs and delivery times.
 * A handler writes the choice into the model first and calls refresh() on the list concerned
 * afterwards, so the reload can work with the new filter. Changes to storeExtra may wait: they are
 * marked while the sheet is open and take effect through applyExtra, which closes it and reloads
 * the stores.
 */
import { isOn, num, same, toast } from '@/common/utils/util'
import { writeState } from '@/state'
import { choose, turnTo } from '../../list/store-filter/choices'
import type { HostActions } from '../context'
import type { PageModel } from '../model'
import { isAvailable } from '../store-list/delivery-slot'

type Actions =
  | 'onStoreOrderby'
  | 'onChangeStoreExtra'
  | 'onCloseStoreSearch'
  | 'onChangeStoreCategory'
  | 'onChangeRankCategory'
  | 'onChangeFixedtime'
  | 'onToggleShowStoreOrGoods'
  | 'onToggleHotGoodsFilter'
  | 'onChangeMallGoodsCategory'

/** Sorts and filters of the lists of stores and goods. */
export function storeActions(model: PageModel): Pick<HostActions, Actions> {
  const { stores, hotGoods, mallGoods } = model
  const hasStores = () => isOn(model.diy.is_has_allstore)

  function applyExtra() {
    model.popup.storeSearch = false
    void stores.refresh()
  }

  return {
    onStoreOrderby(choice) {
      const { storeExtra } = model
      const { type, value, title = '' } = choice
      // Orders by sailed or distance show the general label. Another order shows its own title, or
      // a blank when it has none.
      if (type === 'order')
        storeExtra.filter_title = ['sailed', 'distance'].includes(String(value)) ? '综合排序' : title
      if (type === 'clear') storeExtra.filter_title = '综合排序'
      // The result of choose() says whether the choice takes effect now; otherwise it is only
      // marked and the sheet stays as it is.
      if (choose(storeExtra, choice)) applyExtra()
    },
    onChangeStoreExtra({ key }) {
      turnTo(model.storeExtra, key)
      model.popup.storeSearch = true
    },
    onCloseStoreSearch: () => void (model.popup.storeSearch = false),

    onChangeStoreCategory({ id, parentid = 0, clear }) {
      const { filter } = stores
      // The category without an id stands for all of them.
      if (clear || num(id) === 0) Object.assign(filter, { cid: 0, child_id: 0, categorySelectedId: 0 })
      else {
        // Tapping the selected category again costs no reload.
        if (!hasStores() || same(id, filter.categorySelectedId)) return
        const isChild = num(parentid) > 0
        // Parent 3 gives cid 3 and child_id 0. Its child 31 gives child_id 31 and leaves cid as it
        // was.
        Object.assign(filter, { categorySelectedId: id, child_id: isChild ? id : 0, ...(!isChild && { cid: id }) })
      }
      void stores.refresh()
    },
    onChangeRankCategory({ id }) {
      if (!hasStores() || !num(id) || same(id, stores.filter.rank_cid)) return
      stores.filter.rank_cid = id
      void stores.refresh()
    },
    onChangeFixedtime({ time }) {
      const { key, id, day, endtime } = time
      // endtime counts seconds and Date.now() milliseconds, hence the division. An endtime of 0
      // sets no limit.
      const isOver = num(endtime) > 0 && num(endtime) < Date.now() / 1000
      if (!isAvailable(time) || isOver) return toast('当前时段已失效')
      stores.filter.fixedtimeSelectId = key
      // A slot without an id or key means no particular time, so an empty record replaces the
      // stored one.
      writeState('v_orderExtra.fixedtime', num(id) > 0 && key ? { day, key, id } : {})
      writeState('v_orderExtra.predict_day_cn', '')
      void stores.refresh()
    },

    onToggleShowStoreOrGoods: ({ key }) => void (model.showStoreOrGoods = key),
    onToggleHotGoodsFilter({ key }) {
      hotGoods.filter[key] = hotGoods.filter[key] ? 0 : 1
      void hotGoods.refresh()
    },
    onChangeMallGoodsCategory({ id }) {
      if (!isOn(model.diy.is_has_allgoods) || same(id, mallGoods.filter.mall_goods_cid)) return
      mallGoods.filter.mall_goods_cid = id
      void mallGoods.refresh()
    },
  }
}
