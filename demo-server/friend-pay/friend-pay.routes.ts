/*
 * Lets friends pay an order in parts and shows everybody how far it has got. The customer opens
 * the message page, friends open the list, and a payment here only records a pledge, whose id is
 * then paid like any other bill under the type peerpay. The part counts once that bill is settled
 * and the payment stands in order.friendsPaid. Amounts are in cents inside and become yuan texts
 * in the replies.
 */
import type { FriendPayOrder, FriendPayProgress } from '../../src/records/friend-pay'
import { refuse, type Ask, type Routes } from '../ask'
import { now } from '../base/clock'
import { addToGlobal } from '../base/global'
import { toFriend } from '../people/members'
import { cents, priceText } from '../base/money'
import { minutesToPay, payBefore } from '../orders/progress'
import { givenBack } from '../orders/give-back'
import { toOrder } from '../orders/order-reply'
import { amountDue, findOrder, type Order } from '../orders/orders'
import { picture } from '../base/pictures'
import { absolute } from '../base/surroundings'
import { findPledge, findRequest, pledge, type FriendRequest } from './requests'

/** The request that is meant. What is no longer to be had is told at once. */
function asked(request: FriendRequest | undefined): FriendRequest {
  // The order is looked up again by its id, so a request whose order can no longer be found is
  // refused like an unknown one.
  const order = request && findOrder(request.order.id)
  if (!order) refuse('代付请求不存在')
  if (order.closed) refuse(givenBack(order) ? '订单已取消，支付的金额已退回付款人余额' : '订单已取消')
  return request
}

export default {
  'GET system/paycenter/peerpay/message': ({ data, memberId }) => {
    const { id, order } = asked(findRequest(data.id))
    // Only the customer may open this page. Others get the same words as for a request that does
    // not exist, so the reply does not give away that there is one.
    if (order.memberId !== memberId()) refuse('代付请求不存在')
    return { member: toFriend(order.memberId), peerpay: { id }, order: toFriendPayOrder(order) }
  },
  'GET system/paycenter/peerpay/paylist': (ask) => toProgress(askedOf(ask), ask.memberId()),
  'POST system/paycenter/peerpay/payment': ({ data, memberId }) => {
    const request = asked(findRequest(data.id))
    // A paid order misses nothing, whoever paid it. Otherwise the parts that friends have already
    // paid are off the amount due.
    const [amount, missing] = [cents(data.val), request.order.payment ? 0 : amountDue(request.order)]
    if (!missing) refuse('订单已完成支付')
    if (amount <= 0) refuse('请输入大于0的金额')
    if (amount > missing) refuse(`还差￥${priceText(missing)}，不用付这么多`)
    // The pledge reserves nothing: two friends can both pledge all that is missing, and whether a
    // part still fits is checked again when its bill is looked up.
    return { id: pledge(request, { memberId: memberId(), amount, note: (data.note ?? '').slice(0, 50) }) }
  },
} satisfies Routes

/** Friends have the request's own id; who has paid comes back with that of the payment. */
function askedOf({ data, memberId }: Ask<{ id: number; payinfo_id: number }>) {
  const paid = findPledge(data.payinfo_id)
  // Without a payinfo_id, or with the payment of somebody else, the request's own id decides.
  if (paid?.payment.memberId !== memberId()) return asked(findRequest(data.id))
  const { order } = paid.request
  // Compares by identity, which works because settling pushes the very payment object of the
  // pledge.
  if (order.friendsPaid.includes(paid.payment)) return asked(paid.request)
  refuse(`其他好友先付了款，您支付的￥${priceText(paid.payment.amount)}已退到您的余额`)
}

/** Only what friends may see. */
function toFriendPayOrder(order: Order): FriendPayOrder {
  // The fields are named one by one, so whatever else toOrder returns, now or later, does not
  // reach friends by itself.
  const { final_fee, order_type, box_price, pack_fee, delivery_fee, serve_fee, goods, ...whole } = toOrder(order)
  // From milliseconds to seconds. Once the time is over this is negative, and the reply shows 0.
  const secondsLeft = order.payment ? 0 : (payBefore(order).getTime() - now().getTime()) / 1000
  return {
    ...{ final_fee, order_type, box_price, pack_fee, delivery_fee, serve_fee, goods },
    store: { title: whole.store.title, cn: whole.store.cn },
    pay_endtime: Math.max(0, Math.round(secondsLeft)),
    pay_time_limit: minutesToPay,
    data: {
      extra_fee: whole.extraFeeList,
      store_extra_fee: whole.service.map(({ service_title: name, fee }) => ({ name, fee })),
    },
  }
}

function toProgress({ id, order }: FriendRequest, memberId: string): FriendPayProgress {
  const { pay_endtime, final_fee, goods, store } = toFriendPayOrder(order)
  const missing = order.payment ? 0 : amountDue(order)
  // With a price of 3000 cents and 2000 missing, 1000 are paid and percent is 33. Rounding down
  // keeps it below 100 until nothing is missing.
  const paid = order.price.final - missing
  return {
    peerpay: {
      id,
      status: missing ? 0 : 1,
      peerpay_message: `我在${store.title}选好了，帮我付一下吧~`,
      peerpay_price: final_fee,
      peerpay_realprice: priceText(missing),
    },
    member: toFriend(order.memberId),
    payinfos: order.friendsPaid.map(({ memberId, amount, note }) => {
      const { avatar, nickname } = toFriend(memberId)
      return { headimg: avatar, uname: nickname, usay: note, final_fee: priceText(amount) }
    }),
    differ: priceText(paid),
    percent: Math.floor((paid / order.price.final) * 100),
    is_same_person: order.memberId === memberId ? 1 : 0,
    order: { pay_endtime, final_fee, goods, store: { title: store.title } },
  }
}

/** The card that the customer sends to friends. */
addToGlobal(({ data }, route) => {
  // Uses findRequest without the checks of asked, so an unknown id just yields no card, and the
  // route itself does the refusing.
  const request = route === 'system/paycenter/peerpay/paylist' ? findRequest(data.id) : undefined
  if (!request) return {}
  const { id, order } = request
  const path = `/core/pages/public/peerpay/paylist?id=${id}`
  const title = `${toFriend(order.memberId).nickname}请你帮忙付一下${order.store.title}的订单`
  return { share: { title, imgUrl: picture(order.store.picture), path, link: absolute(`/#${path}`) } }
})
