import { isOn, num, same, toast } from '@/common/utils/util'
import { writeState } from '@/state'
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
    onStoreOrderby({ type, value = '', title = '' }) {
      const { storeExtra } = model
      const { condition } = storeExtra
      switch (type) {
        case 'order':
          condition.order = String(value)
          storeExtra.multiple = false
          storeExtra.filter_title = ['sailed', 'distance'].includes(condition.order) ? '综合排序' : title
          return applyExtra()
        case 'discounts':
          condition.dis = same(condition.dis, value) ? '' : String(value)
          return title === 'refresh' ? applyExtra() : undefined
        case 'mode':
          condition.mode = same(condition.mode, value) ? '' : value
          return
        case 'speed':
          condition.speed = same(condition.speed, value) ? '' : String(value)
          return
        case 'clear':
          Object.assign(condition, { order: '', mode: '', dis: '' })
          Object.assign(storeExtra, { filter: false, filter_title: '综合排序' })
          return applyExtra()
        case 'finish':
          storeExtra.filter = false
          return applyExtra()
      }
    },
    onChangeStoreExtra({ key }) {
      model.storeExtra.multiple = key === 'multiple'
      model.storeExtra.filter = key !== 'multiple'
      model.popup.storeSearch = true
    },
    onCloseStoreSearch: () => void (model.popup.storeSearch = false),

    onChangeStoreCategory({ id, parentid = 0, clear }) {
      const { filter } = stores
      // The category without an id stands for all of them.
      if (clear || num(id) === 0) Object.assign(filter, { cid: 0, child_id: 0, categorySelectedId: 0 })
      else {
        if (!hasStores() || same(id, filter.categorySelectedId)) return
        const isChild = num(parentid) > 0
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
      const isOver = num(endtime) > 0 && num(endtime) < Date.now() / 1000
      if (!isAvailable(time) || isOver) return toast('当前时段已失效')
      stores.filter.fixedtimeSelectId = key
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
