import type { SortChoice, StoreCondition } from '../../src/records/decorated-page'
import { now } from '../base/clock'
import { areasAt, metresBetween, townCentre, type Point } from '../town/areas'
import { channels } from '../town/channels'
import type { Store } from '../town/records'
import { dishesOf, isOpen, stores } from '../town/town'
import { rankedStores } from './rankings'

export interface StoreFilter extends Wanted {
  /** Where the customer is; the middle of the town when nobody knows. */
  position?: Point
  /** Only stores of this service area, instead of the one that serves the customer. */
  areaId?: number
  /** Only the stores of this ranking, best first. */
  rankingId?: number
}

interface Wanted {
  channelId?: number
  /** Only stores that are open then. */
  openAt?: Date
  hasPickup?: boolean
  /** Part of a store's name, its channel or one of its dishes. */
  keyword?: string
  condition?: StoreCondition
}

/** The stores that serve a customer, always in the same order, closed ones last. Lists cut their pages from it. */
export function queryStores({ position = townCentre, areaId, rankingId, ...wanted }: StoreFilter = {}): Store[] {
  const serving = areaId || areasAt(position)[0]?.id
  const inArea = stores.filter((store) => store.areaId === serving)
  const found = inArea.filter((store) => matches(store, wanted, metresBetween(position, store)))
  if (rankingId) return rankedStores(rankingId, inArea).filter((store) => found.includes(store))

  const measure = orders.get(wanted.condition?.order ?? '')?.measure ?? appeal
  return found
    .map((store) => ({ store, isClosed: !isOpen(store, now()), value: measure(store, metresBetween(position, store)) }))
    .sort((one, other) => Number(one.isClosed) - Number(other.isClosed) || one.value - other.value)
    .map(({ store }) => store)
}

type Measure = (store: Store, metres: number) => number

/** Loved and near: a kilometre weighs as much as 500 orders a month. */
const appeal: Measure = ({ sailed, score }, metres) => metres / 2 - (sailed * score) / 5

/** What customers can sort by; the least comes first. */
const orders = new Map<string, Omit<SortChoice, 'key'> & { measure: Measure }>([
  ['distance', { title: '离我最近', icon: 'location', measure: (_, metres) => metres }],
  ['sailed', { title: '销量最高', icon: 'order', measure: ({ sailed }) => -sailed }],
  ['score', { title: '好评优先', icon: 'like', measure: ({ score }) => -score }],
  ['deliveryTime', { title: '送达最快', icon: 'time', measure: ({ deliveryMinutes }) => deliveryMinutes }],
  ['sendPrice', { title: '起送价最低', icon: 'moneybag', measure: ({ sendPrice }) => sendPrice }],
  ['deliveryPrice', { title: '配送费最低', icon: 'deliver', measure: ({ deliveryPrice }) => deliveryPrice }],
])

/** The sort list of filter sheets. Distance and sales have places of their own there. */
export const sortChoices: SortChoice[] = [...orders]
  .filter(([key]) => key !== 'distance' && key !== 'sailed')
  .map(([key, { title, icon }]) => ({ key, title, icon }))

/** The offers that filter sheets list; `key` is the type of the offer. */
export const offerChoices: { key: string; title: string }[] = [
  { key: 'mallNewMember', title: '首单立减' },
  { key: 'discount', title: '满减优惠' },
  { key: 'deliveryFeeDiscount', title: '减配送费' },
  { key: 'couponCollect', title: '进店领券' },
  { key: 'newMember', title: '新客立减' },
  { key: 'grant', title: '满赠活动' },
  { key: 'bargain', title: '特价商品' },
  { key: 'halfhd', title: '第二份半价' },
  { key: 'svipRedpacket', title: '会员红包' },
  { key: 'zhunshibao', title: '赠准时宝' },
]

function matches(store: Store, wanted: Wanted, metres: number): boolean {
  const { channelId, openAt, hasPickup, keyword, condition = {} } = wanted
  const { dis, mode, speed } = condition
  return (
    (!channelId || store.categoryIds.includes(channelId)) &&
    (!openAt || isOpen(store, openAt)) &&
    (!hasPickup || store.offersPickup) &&
    (!keyword || isAbout(store, keyword)) &&
    (!dis || hasOffer(store, dis)) &&
    (!mode || store.deliversItself === (Number(mode) === 1)) &&
    (!speed || isQuick(store, speed, metres))
  )
}

const hasOffer = ({ offers, isPunctual }: Store, key: string) =>
  key === 'zhunshibao' ? isPunctual : offers.some(({ type }) => type === key)

/** "time_40" is within 40 minutes, "distance_2" within 2 km. */
function isQuick({ deliveryMinutes }: Store, speed: string, metres: number): boolean {
  const [kind, limit] = speed.split('_')
  return kind === 'time' ? deliveryMinutes <= Number(limit) : metres <= Number(limit) * 1000
}

function isAbout(store: Store, keyword: string): boolean {
  const ofStore = channels.filter(({ id }) => store.categoryIds.includes(id))
  return [store, ...ofStore, ...dishesOf(store.id)].some(({ title }) => title.includes(keyword))
}
