/*
 * Prices and places what is in the group-meal cart, bought alone, with a new group or with one
 * that exists. Both the price page and the order go through purchaseIn, so the same checks hold
 * again when the order is placed, even if the group has changed in between. Placing an order only
 * ties it to its group; the customer takes part once it is paid, through the handler at the end.
 */
import type { OrderExtra } from '../../src/records/drafts'
import type { CheckoutQuestion, CheckoutReply, CheckoutOrder, OrderSubmission } from '../../src/records/checkout'
import { isOn, num } from '../../src/common/utils/values'
import { refuse, type Ask } from '../ask'
import { openCart } from '../cart/carts'
import { toCheckoutReply } from '../checkout/checkout-reply'
import { readDraft } from '../checkout/draft'
import { cartFault } from '../checkout/faults'
import { BACK_TO_MENU, placeOrder } from '../checkout/place-order'
import { quoteOrder, type Quote } from '../checkout/quote'
import { onPaid } from '../orders/events'
import type { GroupMeal, Order } from '../orders/orders'
import { addressesOf, type Address } from '../people/addresses'
import { findMember } from '../people/members'
import { askedStore } from '../store/asked'
import { toGroupMeal } from './group-reply'
import { findGroupMeal, findJoinFault, newGroupMeal, takePart } from './groups'

/** How long a new group can look for members, in minutes. */
const intervals = [5, 15, 30, 60]

/**
 * With type 1 all the food goes to who began the group, with type 2 each order to its own address.
 * A group keeps this choice as isForAll.
 */
const waysToReceive: CheckoutReply['store']['phf_types'] = [
  { phf_type: 1, text: '帮拼友收餐', tag: '', desc: '拼友的餐一起送到我这里，我通知他们来取' },
  { phf_type: 2, text: '各自收餐', tag: '更快拼成', desc: '每人的餐送到各自的地址' },
]

type Question = Ask<CheckoutQuestion | OrderSubmission>

interface Purchase {
  quote: Quote
  /** With neighbours; otherwise alone, as an ordinary order. */
  isShared: boolean
  /** The group that is joined; a new one begins without it. */
  group?: GroupMeal
}

/** What is in the group-meal cart, bought together or alone. */
function purchaseIn(ask: Question): Purchase {
  const { data, memberId, position } = ask
  const isShared = num(data.phf_buytype) === 1
  // An id of 0 or none means a new group. An id above 0 that finds nothing leaves group undefined,
  // which is why findJoinFault is asked by the id and not by the group.
  const group = isShared && num(data.phf_id) > 0 ? findGroupMeal(data.phf_id) : undefined
  const joinFault = isShared && num(data.phf_id) > 0 ? findJoinFault(group, memberId()) : ''
  const cart = openCart(memberId(), askedStore(ask), 'takeaway', { isGroupMeal: true })
  // The fault of joining is told first; the words about the store stand in when only the store
  // differs.
  if (joinFault || (group && group.store !== cart.store)) refuse(joinFault || '只能购买同一商家的商品', BACK_TO_MENU)

  // Has to be set before the quote is made from this cart, as it tells whether the customer buys
  // alone.
  cart.buysAlone = !isShared
  // The page sells no memberships along with it.
  const draft = { ...readDraft(data.extra), buy_mealredpacket: 0, buy_vipRedpacket: 0 }
  // A purchase alone keeps the customer's own choice of delivery and time; a shared one is always
  // delivered, without a booked time.
  const quote = quoteOrder(cart, isShared ? brought(draft) : draft, position)
  // The food of all goes to who began the group.
  if (group?.isForAll) quote.place = { address: sharedAddress(group, draft), isLost: false }
  // Checked after the address is replaced, so that it judges the place where the food really goes.
  const fault = cartFault(quote)
  if (fault) refuse(fault, BACK_TO_MENU)
  return { quote, isShared, group }
}

/** Nobody collects a group meal, and it comes as soon as the group is complete. */
const brought = (draft: OrderExtra): OrderExtra => ({ ...draft, order_type: 1, fixedtime: {}, predict_index: -1 })

function sharedAddress(group: GroupMeal, { phf_realname = '', phf_mobile = '' }: OrderExtra): Address {
  const { firstOrder } = toGroupMeal(group, '')
  // Relies on the first member being the one who began the group, with an order whose receiver has
  // a point. The place is theirs, but name and mobile are those the joining customer typed.
  const { point } = group.members[0]!.order!.receiver
  return {
    id: 0,
    place: firstOrder.address_secret,
    number: '',
    name: phf_realname,
    sex: '先生',
    mobile: phf_mobile,
    tag: '',
    isDefault: false,
    ...point!,
  }
}

export function tellGroupMealPrice(ask: Question): CheckoutReply {
  const { quote, isShared, group } = purchaseIn(ask)
  const reply = toCheckoutReply(quote, ask.position)
  if (!isShared) return reply
  return {
    ...reply,
    store: { ...reply.store, phf_types: waysToReceive },
    intervals: intervals.map((value) => ({ value, label: `${value}分钟` })),
    order: { ...reply.order, ...(group ? toJoined(group, quote) : toTerms(quote.draft)) },
  }
}

type Terms = Pick<CheckoutOrder, 'phf_id' | 'phf_type' | 'phf_sync' | 'phf_interval' | 'phf_order' | 'data'>

/**
 * Puts odd choices right: any type but 1 becomes 2, an unknown interval becomes 15 minutes, and a
 * group that receives for all is never public. So type 1 with sync 1 and interval 20 gives 1, 0
 * and 15.
 */
const toTerms = ({ phf_type, phf_sync, phf_interval }: OrderExtra): Terms => ({
  phf_id: 0,
  phf_type: num(phf_type) === 1 ? 1 : 2,
  phf_sync: num(phf_type) !== 1 && isOn(phf_sync) ? 1 : 0,
  phf_interval: intervals.includes(num(phf_interval)) ? num(phf_interval) : intervals[1]!,
  data: {},
})

/** Who has an address is likely to fetch the food in person. */
function toJoined(group: GroupMeal, { cart: { customerId } }: Quote): Terms {
  const own = addressesOf(customerId).find(({ isDefault }) => isDefault)
  // Without a default address the name stays empty and the mobile is the member's own.
  const receiver = { realname: own?.name ?? '', mobile: own?.mobile ?? findMember(customerId)?.mobile ?? '' }
  return {
    phf_id: group.id,
    phf_type: group.isForAll ? 1 : 2,
    phf_sync: group.isPublic ? 1 : 0,
    phf_interval: group.minutes,
    phf_order: toGroupMeal(group, customerId),
    data: group.isForAll ? { phf_accept_info: receiver } : {},
  }
}

export function placeGroupMeal(ask: Question): Order {
  const { quote, isShared, group } = purchaseIn(ask)
  const { draft, cart } = quote
  // Asked only now and not with the price, because the page has to open before the customer can
  // fill these in.
  if (group?.isForAll) {
    if (!draft.phf_realname) refuse('请输入收货人姓名')
    if (!/^1[3-9]\d{9}$/.test(draft.phf_mobile ?? '')) refuse('请输入正确的收货人手机号')
  }
  // Passes on the sum that the page sent along with the order.
  const order = placeOrder(quote, (ask.data as OrderSubmission).final_fee)
  if (!isShared) return order
  const { phf_type, phf_sync, phf_interval } = toTerms(draft)
  // Someone who joins gets the terms of the group, whatever the draft says; only a new group takes
  // them from the draft.
  order.groupMeal =
    group ??
    newGroupMeal({
      store: cart.store,
      isForAll: phf_type === 1,
      isPublic: phf_sync === 1,
      minutes: num(phf_interval),
    })
  return order
}

// Until it is paid, an order has its groupMeal but is not yet among those who take part.
onPaid((order) => order.groupMeal && takePart(order))
