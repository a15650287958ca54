/*
 * Serves the steps of buying in a flash sale: the page before the order, the check of a chosen
 * number, and the order itself. Each request finds its deal anew by goods_id, and dealOf refuses a
 * deal of another kind than seckill.
 */
import { refuse, type Routes } from '../ask'
import { toDealGoods } from './deal-goods'
import { contactOf, mostFor, placeDealOrder, sentContact } from './deal-orders'
import { dealOf, isOver, type Deal } from './deals'

function checkOpen(memberId: string, deal: Deal): void {
  if (isOver(deal)) refuse('活动已结束')
  if (!mostFor(memberId, deal)) refuse('已经抢光，或者达到了限购数量')
}

export default {
  'GET seckill/order/create': ({ data, memberId }) => {
    const deal = dealOf(data.goods_id, 'seckill')
    checkOpen(memberId(), deal)
    return { goods: toDealGoods(deal), member: contactOf(memberId()) }
  },
  'GET seckill/order/calculate': ({ data, memberId }) => {
    const deal = dealOf(data.goods_id, 'seckill')
    checkOpen(memberId(), deal)
    // A number above this is refused. The rest is cut to a whole number of at least 1: with 5
    // allowed, 2.7 becomes 2, while 0 or no number becomes 1.
    const most = mostFor(memberId(), deal)
    // In place of a text, the app expects how many there can be.
    return Number(data.goods_num) > most
      ? refuse(most, 1)
      : { num: Math.max(1, Math.trunc(Number(data.goods_num)) || 1) }
  },
  'POST seckill/order/create': ({ data, memberId }) => {
    const deal = dealOf(data.goods_id, 'seckill')
    const num = Math.trunc(Number(data.goods_num))
    return placeDealOrder({
      memberId: memberId(),
      deal,
      num,
      fee: deal.price * num,
      contact: sentContact(data),
      note: data.buyremark ?? '',
      teamId: 0,
    }).id
  },
} satisfies Routes
