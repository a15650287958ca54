import { toRaw } from 'vue'
import { extend, isOn, isRecord, num, same } from '@/common/utils/values'
import type { DiyPage, DiyPageReply } from '@/records/decorated-page'
import { newHaodianExtra } from '../../good-shops/shop-choice'
import { newStoreExtra, type PageModel } from '../model'
import { isGuideDue } from './guide'

/** The page with all its parts: what an operator has not set is left out. An answer without any page is a broken one. */
export function wholePage({ diy, ...rest }: DiyPageReply): DiyPageReply {
  if (!isRecord(diy?.data) && !isOn(diy?.page_status)) throw new Error('The answer brings no page')
  const { page, items } = diy.data ?? {}
  const blocks = Object.fromEntries(Object.entries(items ?? {}).filter(([, item]) => isRecord(item)))
  return { ...rest, diy: { ...diy, data: { page: page ?? {}, items: blocks } } }
}

/** How the platform has told each block that is on a page. */
const told = new WeakMap<object, string>()

/** A block that the platform has not changed stays as the customer has left it: unfolded, or without the tags they closed. */
function keepBlocks({ diy }: PageModel, { data }: DiyPage) {
  const [shown, items] = [diy.data.items as Record<string, object>, data.items as Record<string, object>]
  for (const [key, item] of Object.entries(items)) {
    const text = JSON.stringify(item)
    const before = shown[key] && toRaw(shown[key])
    if (before && told.get(before) === text) items[key] = before
    else told.set(item, text)
  }
}

/** Takes a newer answer into a page that is being used: nothing pops up, and the lists stay as they were sorted and filtered. */
export function renewModel(model: PageModel, { diy, config, cart_sum }: DiyPageReply) {
  keepBlocks(model, diy)
  Object.assign(model, {
    diy,
    config: config ?? {},
    cart_sum: num(cart_sum),
    // Who has just joined need not be asked again.
    showFixedBtn: model.showFixedBtn && !isOn(diy.data.page.is_vip),
  })
}

/** Lays a page that has just been loaded into the model. What the customer had sorted, filtered and unfolded is over. */
export function fillModel(model: PageModel, reply: DiyPageReply) {
  const { diy, superRedpacketData } = reply
  model.diy = { data: { page: {}, items: {} } }
  renewModel(model, reply)
  Object.assign(model, { storeExtra: newStoreExtra(), haodianExtra: newHaodianExtra() })
  extend(model.storeExtra.condition, diy.storeExtraCondition)
  startLists(model, diy)

  const guide = diy.guide?.params
  if (guide && isOn(guide.status) && isGuideDue(guide)) model.popup.guide = true
  if (superRedpacketData === undefined) return
  // An empty one ends the offer, also as an empty list.
  model.superRedpacketData = isRecord(superRedpacketData) ? superRedpacketData : {}
  if (same(model.superRedpacketData.errno, 0)) model.popup.redpacket = true
}

/** Each list begins with the filter that the operator has given it. */
function startLists(model: PageModel, diy: DiyPage) {
  const { stores, mallGoods } = model
  const { cid = 0, store_areaid = 0, list_ad_num = 0, hotgoodsnum = 3, rank_cid = 0 } = diy
  const { mall_goods_cid = 0, goods_type = 0 } = diy
  if (isOn(diy.is_has_allstore)) {
    const category = { cid, categorySelectedId: cid, child_id: 0 }
    Object.assign(stores.filter, category, { store_areaid, list_ad_num, hotgoodsnum, rank_cid })
  } else if (isOn(diy.is_has_hotGoods) || isOn(diy.is_has_allgoods)) model.showStoreOrGoods = 'goods'
  if (isOn(diy.is_has_allgoods)) Object.assign(mallGoods.filter, { mall_goods_cid, goods_type, list_ad_num })
  if (!diy.haodian) return
  model.haodianCategory = diy.haodian.category ?? []
  model.haodianExtra.haodian_child_id = diy.haodian.haodian_child_id ?? 0
}
