/*
 * Answers the app's requests about group meals: composed pages, a dish with its cart, an
 * invitation, a member's own view, the groups nearby and search. Handlers find a group by the
 * `phf_id` that comes with the request and word it for the customer who asks, while `groups`
 * decides from the clock whether it has ended. Importing the module also has a side effect: it
 * registers the share card for a member's view of a group.
 */
import { toQuery } from '../../src/common/utils/urls'
import { refuse, type Ask, type Routes } from '../ask'
import { now } from '../base/clock'
import { addToGlobal } from '../base/global'
import { pageOf } from '../base/paging'
import { picture } from '../base/pictures'
import { absolute } from '../base/surroundings'
import { toCartInfo, toCartReply } from '../cart/cart-info'
import { openCart, type Cart } from '../cart/carts'
import { dishIn } from '../cart/prices'
import { addUnit, removeUnit } from '../cart/steps'
import { composePage } from '../pages/compose'
import { groupMealChats, groupMealHome } from '../pages/layouts/group-meals'
import { askedDish, askedStore } from '../store/asked'
import { toStoreInfo } from '../store/store-info'
import { kilometresBetween, townCentre } from '../town/areas'
import { isOpen } from '../town/town'
import { toGroupMealDish, toOffers, toOpinions } from './dish-reply'
import { newsOf, toGroupMeal, toGroupMealRow } from './group-reply'
import { endOf, findGroupMeal, orderIn } from './groups'
import { memory, names, search, searchStart } from './search'
import { endedAround, groupsAround, groupsAt } from './town-groups'

/**
 * The dish page and the cart steps both open the cart here, so that they work on the same one.
 * Without `isGroupMeal` they would reach for the cart of the menu.
 */
const cartAt = (ask: Ask): Cart => openCart(ask.customer.id, askedStore(ask), 'takeaway', { isGroupMeal: true })

export default {
  'GET pinhaofan/index': (ask) => composePage(groupMealHome, ask),
  'GET pinhaofan/group/index': (ask) => composePage(groupMealChats, ask),

  'GET pinhaofan/goods/detail': (ask) => {
    const { customer, data, position = townCentre } = ask
    const store = askedStore(ask)
    const dish = askedDish(ask)
    // A missing or unknown id is no error here: `phfOrder` is then empty, and `records` leaves out
    // just the groups that the customer is in already.
    const group = findGroupMeal(data.phf_id)
    return {
      store: {
        ...toStoreInfo(store, customer.id),
        is_rest: isOpen(store, now()) ? 0 : 1,
        distance: kilometresBetween(position, store),
      },
      goods: toGroupMealDish(dish, store, customer.id),
      allgoods: toOffers(store),
      comment: toOpinions(dish),
      cart: toCartReply(cartAt(ask), position),
      phfOrder: group ? toGroupMeal(group, customer.id, position) : {},
      records: groupsAt(store)
        .filter((other) => other !== group && !orderIn(other, customer.id))
        .map((other) => toGroupMealRow(other, position)),
    }
  },
  'POST pinhaofan/goods/cart': (ask) => {
    const cart = cartAt(ask)
    const { goods_id, option_id, sign } = ask.data
    const dish = dishIn(cart, goods_id) ?? refuse('商品已下架')
    // Closing time stops a plus but not a minus, so dishes can still be taken out of the cart of a
    // closed store.
    if (sign === '+' && !isOpen(cart.store, now())) refuse('本店已打烊, 欢迎下次光临')
    const change = sign === '-' ? removeUnit : addUnit
    change(cart, dish, option_id || '0')
    return { cart: toCartInfo(cart, ask.position) }
  },

  'GET pinhaofan/order/detail': ({ data, customer, position }) => {
    const group = findGroupMeal(data.phf_id)
    // An invitation is good only while others can join. A group that has ended is refused even if
    // it was formed, with the same words as an unknown one.
    if (!group || endOf(group)) return refuse('拼单已结束，看看其他拼单吧')
    const { lat, lng } = townCentre
    return {
      phfOrder: toGroupMeal(group, customer.id, position),
      diytext: names,
      defaultAddress: { address: '滨江花园', location_x: lat, location_y: lng },
    }
  },
  'GET pinhaofan/order/orderDetail': ({ data, memberId, position }) => {
    const group = findGroupMeal(data.phf_id)
    // Unlike the invitation, this view outlives the end of the group: what counts is that an order
    // of this member is in it.
    return group && orderIn(group, memberId())
      ? { phfOrder: toGroupMeal(group, memberId(), position) }
      : refuse('您没有参加这次拼单')
  },
  'GET pinhaofan/order/nearby': ({ data, position }) => {
    // Groups that can be joined come before at most three that have ended, and the page is cut
    // from the joined list. The news comes from the first eight open ones; its `!` holds because
    // `openGroupsAt` passes over groups that nobody is in yet.
    const groups = groupsAround(position)
    return {
      orders: pageOf([...groups, ...endedAround(position).slice(0, 3)], data).rows.map((group) =>
        toGroupMealRow(group, position),
      ),
      danmu: groups.slice(0, 8).map((group) => newsOf(group).at(-1)!),
      diytext: names,
    }
  },

  'GET pinhaofan/search/index': searchStart,
  'GET pinhaofan/search/searchResult': search,
  'POST pinhaofan/search/truncate': ({ customer }) => {
    memory.forget(customer.id)
    return '历史记录已清除'
  },
} satisfies Routes

/** Friends come to the page on which they can join, not to the member's own. */
addToGlobal(({ data }, route) => {
  // For other routes, and for an id that finds no group, nothing is added.
  const group = route === 'pinhaofan/order/orderDetail' ? findGroupMeal(data.phf_id) : undefined
  if (!group) return {}
  const path = '/plugin/pages/pinhaofan/detail'
  return {
    share: {
      title: `一起拼${group.store.title}，拼成更便宜`,
      imgUrl: picture(group.store.picture),
      path,
      link: absolute(`/#${path}?${toQuery({ phf_id: group.id })}`),
    },
  }
})
