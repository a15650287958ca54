/*
 * Turns the records of super membership into the rows that the app shows. Amounts kept in cents go
 * through yuan, dates become text, and a missing store or thumbnail becomes empty text or 0. What
 * depends on the customer, such as the state of a mission or the first price, is looked up with
 * the id passed in, so the same record can give different rows to different members.
 */
import { format } from 'date-fns'
import type {
  ListedSvipRedpacket,
  SvipGoods,
  SvipMeal,
  SvipRedpacketDetail,
  SvipTask,
  SvipTaskEntry,
  TakenSvipRedpacket,
} from '../../src/records/super-membership'
import { num } from '../../src/common/utils/values'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import { toGoodsInfo } from '../store/goods-info'
import type { Dish } from '../town/records'
import { dishesOf, storeOf } from '../town/town'
import type { RedPacket } from '../wallet/red-packets'
import { currentOf, stateOf, type Mission, type TakenMission } from './missions'
import { packetDays, type SuperPacket } from './packets'
import { buysFirst, feeOf, type SuperMeal } from './sales'

const minute = (date: Date) => format(date, 'yyyy-MM-dd HH:mm')

export const toTaken = ({ id, title, off, from }: RedPacket): TakenSvipRedpacket => ({
  id,
  title,
  discount: yuan(off),
  condition: yuan(from),
})

export function toListed(
  packet: SuperPacket,
): ListedSvipRedpacket & { can_exchange: number; store: { title: string } } {
  // Platform packets carry storeId 0. Where no store is found, the store's fields fall back to
  // empty text or 0, and the limit text goes by the scene instead of a store's title.
  const store = storeOf(packet.storeId)
  return {
    id: packet.id,
    sid: packet.storeId,
    title: packet.title,
    discount: yuan(packet.off),
    condition: yuan(packet.from),
    exchange_cost: packet.credits,
    can_exchange: packet.credits ? 1 : 0,
    store: { title: store?.title ?? '' },
    store_title: store?.title ?? '',
    logo: store ? picture(store.picture) : '',
    score: store?.score ?? 0,
    sailed: store?.sailed ?? 0,
    limit_cn: `领取后${packetDays}天内有效，${store ? `限${store.title}` : packet.scene === 'errand' ? '限跑腿订单' : '全部门店可用'}`,
  }
}

export function toDetail(packet: SuperPacket, customerId: string): SvipRedpacketDetail {
  const store = storeOf(packet.storeId)
  // Copied before sorting, since sort works in place and would reorder the very list that dishesOf
  // returned. The six dishes sold most remain.
  const best = [...dishesOf(store?.id)].sort((one, other) => other.sailed - one.sailed).slice(0, 6)
  // Without such an offer the spread below adds nothing, so the row has no activity field at all.
  const offer = store?.offers.find(({ type }) => type === 'discount')
  return {
    ...toListed(packet),
    use_days_limit: packetDays,
    ...(offer && { activity: { items: { discount: { title: offer.title } } } }),
    hot_goods: best.map((dish) => {
      const { id, thumb, title, price } = toGoodsInfo(dish, { customerId })
      return { id, thumb: thumb ?? '', title, price }
    }),
  }
}

export function toSvipGoods(dish: Dish, customerId: string): SvipGoods {
  const { id, thumb, title, price, svip_price } = toGoodsInfo(dish, { customerId })
  const store = storeOf(dish.storeId)!
  // svip_discount is the member price in tenths of the normal one, to one decimal: 15 against 20
  // gives 75, then 7.5.
  return {
    id,
    sid: store.id,
    thumb: thumb ?? '',
    title,
    store_title: store.title,
    store_score: store.score,
    sailed: dish.sailed,
    svip_discount: Math.round((100 * num(svip_price)) / num(price)) / 10,
    svip_price: svip_price ?? 0,
    price,
  }
}

export function toTask(mission: Mission, memberId: string): SvipTask {
  const entry = currentOf(memberId, mission)
  // currentOf leaves out failed missions and those completed in an earlier month, so both show the
  // button for taking them again.
  const [text, link_type] = entry ? [stateOf(entry) === 2 ? '已完成' : '进行中', 1] : ['领任务', 0]
  return {
    id: mission.id,
    thumb: picture(mission.picture),
    title: mission.title,
    content: mission.content,
    award_cn: `奖励金+${mission.credits}`,
    button: { text, link_type, link: '/package/pages/svip/missionList' },
  }
}

const states = { 1: '进行中', 2: '已完成', 3: '已失败' }

export function toTaskEntry(entry: TakenMission): SvipTaskEntry {
  const { id, mission, at, until, finishedAt } = entry
  const status = stateOf(entry)
  return {
    id,
    status,
    task_type: mission.kind,
    avatar: picture(mission.picture),
    data: { title: mission.title },
    takepart_status_all: { text: states[status] },
    addtime_cn: minute(at),
    overtime_cn: minute(until),
    endtime_cn: finishedAt ? minute(finishedAt) : '',
    award_cn: `${mission.credits}个奖励金`,
  }
}

export function toMeal(meal: SuperMeal, memberId: string): SvipMeal {
  // While the first price holds, the normal price serves as the old one: the second meal sets 2990
  // against 3900 for a newcomer, and 3900 against 6000 afterwards.
  const isFirst = buysFirst(meal, memberId)
  return {
    id: meal.id,
    title: meal.title,
    price: yuan(feeOf(meal, memberId)),
    oldprice: yuan(isFirst ? meal.price : meal.oldPrice),
    is_first_buy: isFirst ? 1 : 0,
    description: meal.label,
  }
}
