/*
 * Lets a member start a bargain, have friends cut its price, and buy at the price reached. Each
 * route first finds the deal and then the bargain, by its `uid` or by its owner. Amounts are kept
 * in cents and pass through `yuan` on their way to the app.
 */
import type { Routes } from '../ask'
import { refuse } from '../ask'
import { timestamp } from '../base/clock'
import { yuan } from '../base/money'
import { pageOf } from '../base/paging'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'
import { bargainsOf, cutPrice, findBargain, orderOf, ownBargain, priceOf, startBargain, type Bargain } from './bargains'
import { buttonsFor, moreLike, toDealGoods, toShownBargain, toShownCut } from './deal-goods'
import { contactOf, placeDealOrder, sentContact } from './deal-orders'
import { dealOf, endOf, isOver, type Deal } from './deals'

/**
 * Payment is checked before the end of the deal, so whoever has bought hears that even afterwards.
 * An order that is still unpaid does not stop them here.
 */
function toBuy(memberId: string, deal: Deal): Bargain {
  const bargain = ownBargain(memberId, deal) ?? refuse('请先参与砍价')
  if (orderOf(bargain)?.payment) refuse('您已经购买过了，一人限购一份')
  if (isOver(deal)) refuse('活动已结束')
  return bargain
}

export default {
  'POST kanjia/activity/create': ({ data, memberId }) => startBargain(memberId(), dealOf(data.activityid, 'kanjia')).id,

  'GET kanjia/activity/share': ({ data, customer }) => {
    const deal = dealOf(data.activityid, 'kanjia')
    // Without a `uid`, or with 0, the page shows the customer's own bargain. With one it shows
    // that bargain, even to a customer who has their own. If neither is found, `findBargain`
    // refuses.
    const own = Number(data.uid) ? undefined : ownBargain(customer.id, deal)
    const bargain = own ?? findBargain(data.uid, deal)
    // Sorted as a copy, since `sort` would otherwise reorder the stored cuts.
    const byAmount = [...bargain.cuts].sort((one, other) => other.amount - one.amount)
    return {
      activity: {
        ...toDealGoods(deal),
        member_takeinfo: toShownBargain(bargain),
        btntext: buttonsFor(deal, bargain),
      },
      rank: byAmount.map(toShownCut),
      self: bargain.memberId === customer.id ? 1 : 0,
      more: moreLike(deal),
    }
  },
  'POST kanjia/activity/bargain': ({ data, memberId }) => {
    const bargain = findBargain(data.uid, dealOf(data.activityid, 'kanjia'))
    const cut = cutPrice(memberId(), bargain)
    // The price is read after `cutPrice` has added the cut, so it includes it.
    return { ...toShownCut(cut), afterprice: yuan(priceOf(bargain)) }
  },
  // What was bought of them is among the orders.
  'GET kanjia/record/index': ({ data, memberId }) => ({
    records: pageOf(
      bargainsOf(memberId()).filter((bargain) => !orderOf(bargain)?.payment),
      data,
    ).rows.map((bargain) => {
      const { id, deal, cuts } = bargain
      // `per_price` is the part of the way down in percent: from 16800 to 8800 cents, cuts of 2000
      // make 25. `endtimestamp` is the time left, not a moment, and stays at 0 once the deal is
      // over.
      return {
        activityid: deal.id,
        uid: id,
        thumb: picture(deal.picture),
        name: deal.title,
        status: isOver(deal) ? 3 : 1,
        old_price: yuan(deal.oldPrice),
        price: yuan(priceOf(bargain)),
        new_price: yuan(deal.price),
        per_price: Math.round((sum(cuts, ({ amount }) => amount) / (deal.oldPrice - deal.price)) * 100),
        endtimestamp: Math.max(0, timestamp(endOf(deal)) - timestamp()),
      }
    }),
  }),

  'GET kanjia/order/create': ({ data, memberId }) => {
    const deal = dealOf(data.activityid, 'kanjia')
    const bargain = toBuy(memberId(), deal)
    return {
      activity: { ...toDealGoods(deal), member_takeinfo: toShownBargain(bargain) },
      member: contactOf(memberId()),
    }
  },
  'POST kanjia/order/create': ({ data, memberId }) => {
    const deal = dealOf(data.activityid, 'kanjia')
    // Checked again, because the deal may have ended since the form was opened.
    const bargain = toBuy(memberId(), deal)
    // The fee is the price by now, which need not be the lowest. `bargainId` is how `orderOf`
    // finds this order, which then stops further cuts.
    return placeDealOrder({
      memberId: memberId(),
      deal,
      num: 1,
      fee: priceOf(bargain),
      contact: sentContact(data),
      note: data.buyremark ?? '',
      teamId: 0,
      bargainId: bargain.id,
    }).id
  },
} satisfies Routes
