import { randomInt } from 'node:crypto'
import { amountDue, type FriendPayment, type Order } from '../orders/orders'
import { onMerge } from '../people/members'
import { payable, settleWhole } from '../pay/payables'
import { picture } from '../base/pictures'

/** Friends are asked to pay an order. Who has the number may see it and pay, so nobody can guess one. */
export interface FriendRequest {
  id: number
  order: Order
}

const requests: FriendRequest[] = []

export const findRequest = (id: number | string | undefined): FriendRequest | undefined =>
  requests.find((request) => request.id === Number(id))

/** The page on which the customer sends the request to friends. */
export function askFriends(order: Order): string {
  let request = requests.find((request) => request.order === order)
  if (!request) requests.push((request = { id: randomInt(1e9, 1e14), order }))
  return `/core/pages/public/peerpay/index?pid=${request.id}`
}

/** A part that a friend is about to pay. */
interface Pledge {
  request: FriendRequest
  payment: FriendPayment
}

/** Named by their place, from 1. */
const pledges: Pledge[] = []

export const findPledge = (id: number | string | undefined): Pledge | undefined => pledges[Number(id) - 1]
export const pledge = (request: FriendRequest, payment: FriendPayment): number => pledges.push({ request, payment })

payable('peerpay', {
  find(id) {
    const { request, payment } = findPledge(id) ?? {}
    if (!request || !payment) return undefined
    const { order } = request
    const isOpen = !order.closed && !order.payment && payment.amount <= amountDue(order)
    return {
      amount: payment.amount,
      state: order.friendsPaid.includes(payment) ? 'paid' : isOpen ? 'open' : 'closed',
      memberId: payment.memberId,
      title: order.store.title,
      logo: picture(order.store.picture),
      ways: ['wechat'],
    }
  },
  settle(id) {
    const { request, payment } = findPledge(id)!
    const { order } = request
    order.friendsPaid.push(payment)
    if (!amountDue(order)) settleWhole('takeout', String(order.id), { way: 'peerpay', memberId: order.memberId })
  },
})

onMerge((goneId, memberId) => {
  for (const { payment } of pledges) if (payment.memberId === goneId) payment.memberId = memberId
})
