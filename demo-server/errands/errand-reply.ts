/*
 * Turns an errand into the records that the app's pages show: a card, an order and a refund for
 * the customer, a card and an order for the shop. toPlaced and toProgress make the parts that
 * several of these share, and the builders spread them and add their own members. All of it is
 * worked out anew from the errand and its steps on each call, and the errand is not changed.
 */
import { format } from 'date-fns'
import type {
  ErrandCard,
  ErrandOrder,
  ErrandRefund,
  ErrandStoreCard,
  ErrandStoreOrder,
} from '../../src/records/errand-orders'
import { priceText, yuan, yuanText } from '../base/money'
import { picture } from '../base/pictures'
import { toRideMap } from '../orders/ride-map'
import { riderOf } from '../orders/riders'
import { kilometresBetween, metresBetween, type Point } from '../town/areas'
import { stores } from '../town/town'
import { canCancel, purseOf } from './errand-actions'
import { hasReached, paidBy, partRidden, statusOf, stepsOf } from './errand-progress'
import type { Errand } from './errands'

/** Pages lay a newer answer over an older one, so every member comes every time. */
function toPlaced(errand: Errand) {
  // The buy_ members carry the start of the way for every kind of errand, not just for purchases;
  // the accept_ members carry its end. After a paid errand is cancelled, is_pay stays 1 and
  // refund_status becomes 1 as well.
  const { from, to, scene } = errand
  return {
    id: errand.id,
    serial_sn: String(errand.serial),
    status: statusOf(errand),
    status_cn: stepsOf(errand).at(-1)!.title,
    is_pay: errand.payment ? 1 : 0,
    refund_status: errand.cancelled && errand.payment ? 1 : 0,
    order_type: scene.kind,
    order_type_cn: scene.kindTitle,
    buy_address: from.address,
    buy_username: from.name,
    buy_sex: from.sex,
    buy_mobile: from.mobile,
    accept_address: to.address,
    accept_username: to.name,
    accept_sex: to.sex,
    accept_mobile: to.mobile,
    addtime_cn: format(errand.placedAt, 'yyyy-MM-dd HH:mm'),
    final_fee: priceText(errand.sum),
    deliveryer: toRider(errand),
  }
}

const hasRider = (errand: Errand) => hasReached(errand, 'taken')

/**
 * riderOf gives a rider at any time, so the name and number are held back until the errand has
 * been taken. Until then the members are empty texts instead of being left out, because pages lay
 * answers over each other.
 */
function toRider(errand: Errand): ErrandOrder['deliveryer'] {
  const { name, mobile } = riderOf(errand)
  return hasRider(errand) ? { title: name, mobile } : { title: '', mobile: '' }
}

function toProgress(errand: Errand) {
  // The steps are read once, so that the current note, the log and logs_maxid agree. Log ids count
  // from 1, which makes logs_maxid the id of the latest entry.
  const steps = stepsOf(errand)
  // Latitude goes out as x and longitude as y; a receiver without a point gives 0 for both.
  const { lat = 0, lng = 0 } = errand.to.point ?? {}
  return {
    order_sn: errand.number,
    log_current: { note: steps.at(-1)!.note },
    logs: steps.map(({ title, note, at }, index) => ({
      id: index + 1,
      title,
      note,
      addtime_cn: format(at, 'MM-dd HH:mm'),
    })),
    logs_maxid: steps.length,
    accept_location_x: lat,
    accept_location_y: lng,
    show_location: 1,
    map: toMap(errand),
    deliveryer_id: hasRider(errand) ? riderOf(errand).id : 0,
    goods_weight: errand.goods.weight,
    delivery_time: errand.due.text,
    note: errand.note,
  }
}

/** What may be bought anywhere comes from the store next to the door. */
const nearestStore = (door: Point): Point =>
  stores.reduce((best, store) => (metresBetween(store, door) < metresBetween(best, door) ? store : best))

const things: Record<Errand['scene']['kind'], string> = {
  buy: '🛍️',
  kuaidi: '📦',
  delivery: '📦',
  take: '📦',
  send: '🏪',
}

function toMap(errand: Errand): ErrandOrder['map'] {
  const home = errand.to.point
  // Status 3 and 4 both end the ride, so the map is emptied. It is empty as well when the receiver
  // has no point, since there is no door to draw a way to.
  if (statusOf(errand) > 2 || !home) return { markers: [], points: [], line: [] }
  const from = errand.from.point ?? nearestStore(home)
  return toRideMap({ from, fromThing: things[errand.scene.kind], home, part: partRidden(errand) }).map
}

/** What the rider notes and photographs on the way. */
function toProofs(errand: Errand): Pick<ErrandOrder['data'], 'instoreReport' | 'endReport'> {
  const parcel = picture({ thing: errand.scene.kind === 'buy' ? '🛍️' : '📦', tint: 'sky' })
  const door = picture({ thing: '🚪', tint: 'honey' })
  return {
    instoreReport: hasReached(errand, 'fetched') ? { note: '已核对，包装完好', pictures: [parcel] } : undefined,
    endReport: hasReached(errand, 'delivered') ? { note: '已当面交到收货人手中', pictures: [parcel, door] } : undefined,
  }
}

const deliveryTitle = ({ due }: Errand) => (due.at ? '预约单' : '立即送')

/**
 * Repeats the title of the status as order_status and adds what a list needs. cancel_type comes
 * from canCancel, so it can turn to 0 while the status is still 2, as soon as the goods are
 * fetched.
 */
export function toErrandCard(errand: Errand): ErrandCard {
  const { scene } = errand
  const placed = toPlaced(errand)
  return {
    ...placed,
    order_sn: errand.number,
    sid: errand.shopId,
    title: scene.title,
    thumb: picture(scene.picture),
    wxapp_url: scene.link,
    order_status: placed.status_cn,
    delivery_title: deliveryTitle(errand),
    operate: { cancel_type: canCancel(errand) ? 1 : 0 },
    data: { yinsihao_status: errand.hidesNumber ? 1 : 0 },
  }
}

/**
 * When the errand has no wayFee of its own, the fee is the sum without the tip: 1000 and 200 cents
 * give 800. `sum` and `tip` must stand before that default in the pattern, because it reads them.
 * The four-digit code follows from the id alone, so it stays the same on every visit: id 20270001
 * gives 7919, and shorter results are padded with zeros.
 */
export function toErrandOrder(errand: Errand): ErrandOrder {
  const { scene, goods, tip, sum, wayFee = sum - tip, parcels, form } = errand
  return {
    ...toPlaced(errand),
    ...toProgress(errand),
    sid: errand.shopId,
    category: { id: scene.id, thumb: picture(scene.picture), name: scene.title },
    delivery_title: deliveryTitle(errand),
    operate: { cancel_type: canCancel(errand) ? 1 : 0 },
    goods_name: goods.title,
    goods_price: goods.price === undefined ? '' : yuanText(goods.price),
    delivery_fee: priceText(wayFee),
    delivery_tips: priceText(tip),
    code: String((errand.id * 7919) % 10_000).padStart(4, '0'),
    pay_type_cn: paidBy(errand),
    data: { yinsihao_status: errand.hidesNumber ? 1 : 0, package: parcels, order: form, ...toProofs(errand) },
  }
}

/** By where the goods were ordered, as the app's tags are called. */
const sourceLooks: Record<string, string> = { 美团: 'success', 饿了么: 'primary' }

/**
 * Source and number are joined only when there is a number: "美团" with "12" becomes "美团#12". A
 * source that sourceLooks does not list gets the default tag.
 */
export function toErrandStoreCard(errand: Errand): ErrandStoreCard {
  const { source = '', sourceSerial } = errand.goods
  return {
    ...toPlaced(errand),
    delivery_status: canCancel(errand) ? 1 : 0,
    goods_source_cn: sourceSerial ? `${source}#${sourceSerial}` : source,
    goods_source_css: sourceLooks[source] ?? 'default',
  }
}

export function toErrandStoreOrder(errand: Errand): ErrandStoreOrder {
  const { from, to, goods, fees, form } = errand
  // find takes the first step with status 3, so where delivery and receipt are both in the list,
  // the earlier one gives the time. Without such a step the time is left out. Fees below 0 are
  // turned positive for yuan, so that the minus stands before the ￥.
  const end = stepsOf(errand).find(({ status }) => status === 3)
  return {
    ...toErrandStoreCard(errand),
    ...toProgress(errand),
    distance: from.point && to.point ? kilometresBetween(from.point, to.point) : 0,
    delivery_success_time_cn: end && format(end.at, 'MM-dd HH:mm'),
    data: {
      order: form,
      goods_type: goods.title,
      goods_source: goods.source ?? '',
      serial_sn: goods.sourceSerial ?? '',
      fees: fees.map(({ title, amount }) => ({
        title,
        fee_cn: amount < 0 ? `-￥${yuan(-amount)}` : `￥${yuan(amount)}`,
      })),
      ...toProofs(errand),
    },
  }
}

/**
 * The route calls this only for errands that were cancelled after payment. The refund counts as
 * done at once: all three log entries bear the time of cancelling, and the whole sum is shown as
 * returned.
 */
export function toErrandRefund(errand: Errand): ErrandRefund {
  const addtime_cn = errand.cancelled ? format(errand.cancelled.at, 'yyyy-MM-dd HH:mm') : ''
  return {
    refund: { title: '退款成功' },
    refund_logs: ['提交退款申请', '平台审核通过', `已退回${purseOf(errand)}`].map((title) => ({ title, addtime_cn })),
    refund_channel_cn: `退回${purseOf(errand)}`,
    refund_account: '',
    final_fee: priceText(errand.sum),
    order_sn: errand.number,
    pay_type_cn: paidBy(errand),
  }
}
