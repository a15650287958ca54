/*
 * Fills the demo member's history with orders, reviews, a claim, a refund, top-ups and bills paid
 * in stores. `orderAsUsual` places the orders from the oldest to the newest through one local
 * helper, and hands the returned orders on to reviews, reports and after-sales. Points and balance
 * are read first and put back once the orders and top-ups are done; the eat-in bills come after
 * that.
 */
import { addMinutes, subDays } from 'date-fns'
import { apply } from '../../after-sales/application'
import { settledRefund } from '../../after-sales/refunds'
import { reasons } from '../../after-sales/sheet'
import { linkCodeOf } from '../../campaigns/shared-packets/shared-packets'
import type { Member } from '../members'
import { ordersOf, type Order } from '../../orders/orders'
import { earlier, orderFor } from '../../orders/ready-made'
import { reviewOrder } from '../../reviews/own-reviews'
import { settleWhole } from '../../pay/payables'
import { openBill, type BillWish } from '../../store-bills/bills'
import { topUpAsUsual } from '../../top-ups/demo-top-ups'
import { storeOf } from '../../town/town'

/**
 * Ages are counted in hours here, so a day is 24 and a minute 1/60: `19 * day` means 456 hours
 * ago.
 */
const [day, minute] = [24, 1 / 60]

/** What the demo's member has ordered so far, from long ago until just now. */
export function orderAsUsual(member: Member): void {
  // The numbers are copied before anything is ordered, because they are written back to the member
  // further down.
  const { id: memberId, points, balance } = member
  // Vouchers and red packets are left for who tries the app.
  const spared = { redpacket_id: 0, coupon_id: 0 }
  // `more` is spread last, so a `draft` in it replaces `spared` as a whole. That is why callers
  // with a draft of their own spread `spared` into it again; otherwise the order would no longer
  // say that no voucher or red packet is to be used.
  const order = (sid: number, hoursAgo: number, dishes: string[], more = {}) =>
    orderFor({ memberId, sid, hoursAgo, dishes, draft: spared, ...more })

  reviewOrder(order(1, 19 * day, ['红烧牛肉粉', '桂花酸梅汤']), {
    note: '粉和汤分开装，到家还是热的，牛肉给得足，酸梅汤冰得刚刚好。',
    pictures: [
      { thing: '🍜', tint: 'peach' },
      { thing: '🍵', tint: 'mint' },
    ],
  }).reply = '谢谢惦记！下次备注“老客”，多加一勺牛肉～'
  reviewOrder(order(7, 16 * day, ['芋泥波波奶茶', '肉松小贝']), { goodsStars: 4, note: '芋泥很扎实，就是冰有点多。' })
  const tissues = order(62, 12 * day, ['三层抽纸 6 包'], { draft: { ...spared, yinsihao_status: 1 } })
  reviewOrder(tissues, { liked: [] })
  reportTornPack(tissues)
  order(52, 9 * day, ['奶油草莓'], { closedBecause: '商家今天没有进到草莓' })
  const chicken = order(14, 7 * day, ['叫花童子鸡', '白米饭'], { draft: { ...spared, buy_zhunshibao: 1 } })
  linkCodeOf(chicken, 'demo')
  const noodles = order(1, 5 * day, ['红烧牛肉粉', '鲜肉煎饺（8只）', '拍黄瓜'], {
    draft: { ...spared, note: '少辣，放门口' },
  })
  const claim = { text: '袋子里只有粉', pictures: [] }
  earlier(2, () => apply(noodles, { goods: [{ line: noodles.lines[1]!, num: 1 }], reason: reasons.missing!, claim }))
  order(10, day, ['芋圆烧仙草', '萝卜糕'], {
    extras: {
      mealCabinet: { number: 12, password: '6208' },
      delivered: { note: '已放入 12 号餐柜', pictures: [{ thing: '🍨', tint: 'sky' }] },
    },
  })
  order(52, 20, ['四季果盒'], { draft: { ...spared, elemeOrderId: 1 } })
  order(12, minute, ['黄油可颂', '冰博克'], { draft: { ...spared, order_type: 2 }, status: 4 })
  topUpAsUsual(member)
  ordersOf(memberId)
  // Undoes whatever the orders, refund and top-ups above did to the two amounts, so that the
  // member keeps those it was enrolled with.
  Object.assign(member, { points, balance })

  const eatIn = (sid: number, daysAgo: number, wish: BillWish) => {
    const bill = openBill(memberId, storeOf(sid)!, wish)
    settleWhole('paybill', String(bill.id), { way: 'wechat', memberId })
    // Settling has to come first, as the payment is expected to exist here. Its time is then moved
    // back by the given number of days.
    bill.payment!.at = subDays(new Date(), daysAgo)
  }
  eatIn(1, 23, { total: 2450, excluded: 0, couponId: 0 })
  eatIn(14, 8, { total: 26800, excluded: 3800, couponId: 0 })
}

/** The rider told the platform what had happened, and the customer got some money back. */
function reportTornPack(order: Order): void {
  // For an order placed at 12:00 the rider notices the damage at 12:20 and the outcome is given at
  // 12:45. That is also when the second report is made, and it is answered at 12:55.
  const [noticed, judged] = [20, 45].map((minutes) => addMinutes(order.placedAt, minutes)) as [Date, Date]
  const refund = { fee: 190, text: '按一包的价格退回余额' }
  order.extras.reports = [
    {
      kind: '商品破损',
      note: '取货时发现有一包外袋裂开，商家没有同款可换，已电话告知顾客。',
      pictures: [
        { thing: '🧻', tint: 'sky' },
        { thing: '🛍️', tint: 'honey' },
      ],
      at: noticed,
      outcome: { at: judged, refund },
    },
    {
      kind: '联系不上顾客',
      note: '到楼下打了两次电话没有人接。',
      pictures: [],
      at: judged,
      outcome: { at: addMinutes(judged, 10), refusal: '通话记录显示顾客两分钟后已回电' },
    },
  ]
  // Uses the same fee and time as the outcome of the first report, so that the refund and the
  // report tell one story.
  settledRefund(order, { fee: refund.fee, reason: '商品破损', at: judged })
}
