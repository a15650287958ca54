/*
 * Turns a group into what the app shows: the full view for one customer, a short row for lists,
 * the news of who joined, and the part that a paid order carries. Nothing is stored here. Status,
 * seconds left and members are worked out from the group and the clock at each call, so neighbours
 * who are due later do not show yet. The details of who receives the food are masked on the way
 * out, because strangers read them too.
 */
import { differenceInSeconds, format, isSameDay } from 'date-fns'
import type {
  GroupMealGoods,
  GroupMealMember,
  GroupMealNews,
  GroupMealOrder,
  GroupMealRow,
  GroupMealStore,
} from '../../src/records/group-meals'
import type { Order as OrderRecord } from '../../src/records/order'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import type { GroupMeal, Order } from '../orders/orders'
import { masked, toFriend } from '../people/members'
import { kilometresBetween, townCentre, type Point } from '../town/areas'
import { figure } from '../town/figure'
import type { Dish, Store } from '../town/records'
import { dishOf } from '../town/town'
import { groupMealsOf, priceAlone } from './dishes'
import { endOf, endsAt, membersOf, orderIn } from './groups'

/**
 * 1 while others can join, 2 once formed, 3 when time ran out with too few. The numbers are also
 * the keys of `texts`, so a further status needs its text there.
 */
const statusOf = (group: GroupMeal): 1 | 2 | 3 => {
  const end = endOf(group)
  return !end ? 1 : end.isFormed ? 2 : 3
}

const texts = { 1: '拼单中', 2: '拼单成功', 3: '未拼成，已全额退款' }

/**
 * A member has either an order or a neighbour, which is why `neighbour` is taken for granted
 * without an order. Neighbours have no id of their own and get one from their place in the list.
 * Whoever stands first began the group.
 */
const toMembers = (group: GroupMeal): GroupMealMember[] =>
  membersOf(group).map(({ order, neighbour }, index) => ({
    uid: order?.memberId ?? `neighbour-${index}`,
    ...(order ? toFriend(order.memberId) : { nickname: neighbour!.nickname, avatar: picture(neighbour!.portrait) }),
    is_first: index ? 0 : 1,
  }))

/**
 * Stops at zero, since a group may grow beyond its least: with `least` 2 and three members this
 * gives 0, not -1.
 */
const missingIn = (group: GroupMeal): number => Math.max(0, group.least - membersOf(group).length)
/**
 * Rounded up, so that a group that can still be joined never shows 0: with 0.4 seconds left it
 * shows 1.
 */
const secondsLeft = (group: GroupMeal): number =>
  endOf(group) ? 0 : Math.max(0, differenceInSeconds(endsAt(group), now(), { roundingMethod: 'ceil' }))

/** The group as a customer sees it. */
export function toGroupMeal(group: GroupMeal, customerId: string, position?: Point): GroupMealOrder {
  const { store, least, most } = group
  // For `memberEmpty`, where 1 is a place the group still needs and 2 one it merely has room for.
  // With `least` 3, `most` 4 and one member the result is [1, 1, 2]. The length cannot fall below
  // zero, because a group with `most` members has ended and gets an empty list.
  const count = membersOf(group).length
  const own = orderIn(group, customerId)
  return {
    id: group.id,
    status: statusOf(group),
    status_all: { text: texts[statusOf(group)] },
    timestamp: secondsLeft(group),
    person_min: least,
    person_max: most,
    person_diff: missingIn(group),
    members: toMembers(group),
    memberEmpty: endOf(group)
      ? []
      : Array.from({ length: most - count }, (_, place) => (count + place < least ? 1 : 2)),
    phf_type: group.isForAll ? 1 : 2,
    firstOrder: toFirstOrder(group),
    together_accept_info_status: group.isForAll ? 1 : 0,
    selfOrder: { id: own?.id ?? 0, sid: own ? store.id : 0, goods_id: own?.lines[0]?.dishId ?? 0 },
    is_takepart: own ? 1 : 0,
    store: toGroupMealStore(store, position),
    bargainGoods: groupMealsOf(store)
      .filter(({ stock }) => stock !== 0)
      .map((dish) => ({ ...toGoods(dish), discount_fee: yuan(priceAlone(dishOf(dish.id)!) - dish.price) })),
    danmu: newsOf(group),
  }
}

/** What strangers may know of who receives the food. */
function toFirstOrder({ members }: GroupMeal): GroupMealOrder['firstOrder'] {
  // Where a neighbour began the group there is no order: the id is 0, name and time stay empty,
  // and the day reads as today.
  const order = members[0]?.order
  const { name = '', mobile = '', address = '' } = order?.receiver ?? {}
  return {
    id: order?.id ?? 0,
    username_secret: name && `${name.slice(0, 1)}**`,
    mobile_secret: masked(mobile),
    address_secret: maskedPlace(address),
    delivery_day: !order || isSameDay(order.due.from, now()) ? '今天' : format(order.due.from, 'MM-dd'),
    delivery_time: order ? format(order.due.from, 'HH:mm') : '',
  }
}

/** The estate, not the door. */
const maskedPlace = (address: string) => address.replace(/ .*$/, ' ****')

/**
 * Without a position the distance counts from the town centre. `sailed` is a quarter of the
 * store's own number, rounded down, so 103 becomes 25.
 */
export const toGroupMealStore = (store: Store, position: Point = townCentre): GroupMealStore => ({
  logo: picture(store.picture),
  title: store.title,
  score: store.score,
  delivery_time: store.deliveryMinutes,
  distance: kilometresBetween(position, store),
  sailed: Math.floor(store.sailed / 4),
})

/**
 * Expects a dish from `groupMealsOf`, whose `price` is that for groups. The price alone has to be
 * looked up separately, as `toGroupMeal` does for the discount.
 */
const toGoods = ({ id, storeId, title, picture: thing, price, sailed }: Dish): GroupMealGoods => ({
  sid: storeId,
  goods_id: id,
  thumb: picture(thing),
  title,
  discount_price: yuan(price),
  sailed,
})

/**
 * Takes no customer, so a row cannot tell whether the viewer is in the group. A list that should
 * leave out those groups must filter them first, as the dish page does.
 */
export const toGroupMealRow = (group: GroupMeal, position?: Point): GroupMealRow => ({
  id: group.id,
  status: statusOf(group),
  timestamp: secondsLeft(group),
  diff: missingIn(group),
  members: toMembers(group),
  store: toGroupMealStore(group.store, position),
  // Some groups have one dish in mind, most have two.
  goods: groupMealsOf(group.store)
    .filter(({ stock }) => stock !== 0)
    .slice(0, Math.min(2, figure(group.store.title, 1, 4)))
    .map(toGoods),
})

/** Who has joined, for those who hesitate. */
export const newsOf = (group: GroupMeal): GroupMealNews[] =>
  toMembers(group).map(({ avatar, nickname, is_first }) => ({
    avatar,
    text: `${nickname}${is_first ? '发起了' : '参与了'}${group.store.title}的拼单`,
  }))

/** For an order that is paid: the group that it belongs to. */
export const toGroupOf = ({ groupMeal, payment, memberId }: Order): Pick<OrderRecord, 'phf_id' | 'phf_order'> =>
  groupMeal && payment
    ? { phf_id: groupMeal.id, phf_order: toGroupMeal(groupMeal, memberId) }
    : { phf_id: 0, phf_order: {} }
