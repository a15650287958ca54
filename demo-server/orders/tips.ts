/*
 * Takes extra money for the rider of a delivered order. toTipSheet describes the rider and the
 * amounts on offer, tipRider checks the chosen amount and keeps an unpaid tip, and the
 * registration with payable lets payment code find that tip and mark it as paid. They share the
 * tips array, in which an id is the position plus one, so entries must keep their places.
 */
import type { TipSheet } from '../../src/records/order-changes'
import { refuse } from '../ask'
import { cents, yuan } from '../base/money'
import { payable } from '../pay/payables'
import { icon, picture } from '../base/pictures'
import { figure } from '../town/figure'
import { deliveryTitleOf } from './order-reply'
import type { Order } from './orders'
import { statusOf } from './progress'
import { riderOf } from './riders'

/** Money for the rider, which is paid like an order. In cents. */
interface Tip {
  order: Order
  fee: number
  isPaid: boolean
}

/** By their ids, from 1. */
const tips: Tip[] = []
/**
 * In cents, so a tip runs from 1 to 50 yuan with both ends allowed.
 */
const [least, most] = [100, 5000]

const usual: [fee: number, thing: string, words: string][] = [
  [100, '🌹', '送您一朵花，路上辛苦了'],
  [200, '🥤', '天热，请您喝瓶水'],
  [500, '🍗', '加个鸡腿，注意安全'],
  [800, '🧋', '请您喝杯奶茶'],
  [1200, '🍱', '忙到现在，记得按时吃饭'],
  [1800, '🏅', '今天的最佳骑手就是您'],
  [2800, '🎁', '谢谢您，今天多亏有您'],
]

function checkTip(order: Order): void {
  if (order.kind !== 'delivery' || statusOf(order) !== 5) refuse('订单送达后才能打赏骑手')
}

export function toTipSheet(order: Order): TipSheet {
  checkTip(order)
  const { name, mobile, portrait } = riderOf(order)
  return {
    deliveryer: {
      avatar: picture(portrait),
      title: name,
      delivery_title: deliveryTitleOf(order),
      mobile,
      percent_normal: figure(mobile, 94, 99),
      score: figure(mobile, 46, 50) / 10,
      avg_delivery_time: figure(mobile, 22, 34),
    },
    award: {
      items: usual.map(([fee, thing, tip]) => ({ fee: yuan(fee), imgurl: icon(thing), tip })),
      diy_status: 1,
      diy_min: yuan(least),
      diy_max: yuan(most),
      diy_tip: '一点心意，一路平安',
    },
  }
}

export function tipRider(order: Order, amount: string | undefined): number {
  checkTip(order)
  const fee = cents(amount)
  // The last test demands that whole cents say exactly what was typed. A missing amount becomes
  // NaN, which equals nothing, and is refused as well.
  if (fee < least || fee > most || fee / 100 !== Number(amount)) {
    refuse(`请输入打赏金额，最少${yuan(least)}元，最多${yuan(most)}元`)
  }
  // The new length that push returns serves as the id: the first tip gets 1 and is found at index
  // 0.
  return tips.push({ order, fee, isPaid: false })
}

payable('deliveryer_award', {
  find(id) {
    const tip = tips[Number(id) - 1]
    const rider = tip && riderOf(tip.order)
    return (
      rider && {
        amount: tip.fee,
        state: tip.isPaid ? 'paid' : 'open',
        memberId: tip.order.memberId,
        title: `打赏${rider.name}`,
        logo: picture(rider.portrait),
      }
    )
  },
  settle(id) {
    tips[Number(id) - 1]!.isPaid = true
  },
})
