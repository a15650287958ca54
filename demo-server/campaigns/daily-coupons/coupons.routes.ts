/*
 * Serves the page of daily coupons and its two actions, growing a coupon and collecting the reward
 * for signing in. The rules and the state live in `coupons.ts`; here cents become yuan and
 * conditions become the app's status numbers. Opening the page is itself the sign-in, so the GET
 * changes state.
 */
import { format } from 'date-fns'
import type { DailySignDay, DayRedpacket } from '../../../src/records/red-packets'
import type { Routes } from '../../ask'
import { yuan } from '../../base/money'
import { sum } from '../../base/sum'
import { composePage } from '../../pages/compose'
import { dailyBlock } from '../../offers/daily-block'
import { litTitled } from '../../pages/look'
import { daysInAll, daysInARow } from '../sign-in/sign-ins'
import { isSpendable, type RedPacket } from '../../wallet/red-packets'
import {
  canGrow,
  collectReward,
  dailyCoupons,
  dayOfRound,
  grow,
  hasReward,
  isGrown,
  mostOf,
  offerGrowth,
  rewardOn,
} from './coupons'

/**
 * Used is tested before spendable, so `status` 3 is left for coupons that are neither. A coupon of
 * 400 cents shows a discount of 4 and a most of 8. `data` appears only when an amount to grow to
 * is passed.
 */
const toCoupon = (packet: RedPacket, expandDiscount?: number): DayRedpacket => ({
  id: packet.id,
  discount: yuan(packet.off),
  condition: yuan(packet.from),
  title: packet.title,
  name: packet.title,
  overtime: `${format(packet.until, 'M月d日 HH:mm')} 到期`,
  use_days_limit: 1,
  status: packet.isUsed ? 2 : isSpendable(packet) ? 1 : 3,
  expandStatus: isGrown(packet) ? 2 : canGrow(packet) ? 1 : 0,
  expandDiscountMax: yuan(mostOf(packet)),
  data: expandDiscount ? { dayredpacket: { expandDiscount: yuan(expandDiscount) } } : undefined,
})

const signDays = (memberId: string): DailySignDay[] => {
  // The round starts over after seven days: on the ninth day in a row `today` is 2, so days 1 and
  // 2 show as signed.
  const today = dayOfRound(memberId)
  return [1, 2, 3, 4, 5, 6, 7].map((day) => {
    const reward = rewardOn(day)
    return {
      day,
      signed: day <= today ? 1 : 0,
      rewardType: reward ? 'redpacket' : 'credit',
      redpackets: reward ? [{ discount: yuan(reward) }] : undefined,
      signReward: day === today && hasReward(memberId) ? 1 : 0,
    }
  })
}

export default {
  'GET dayredpacket/index': (ask) => {
    const memberId = ask.memberId()
    // Must run before `signDays` and the day counts below, because it signs the member in for
    // today and hands out the day's coupons.
    const packets = dailyCoupons(memberId)
    const coupons = packets.map((packet) => toCoupon(packet))
    const spent = packets.filter(({ isUsed }) => isUsed)
    const block = dailyBlock({
      coupons,
      days: signDays(memberId),
      saved: sum(spent, ({ off }) => off),
      isReset: daysInARow(memberId) === 1 && daysInAll(memberId) > 1,
    })
    const page = composePage({ settings: { title: '天天神券', ...litTitled }, blocks: () => [block] }, ask)
    return {
      ...page,
      diy: {
        ...page.diy,
        dayredpacketNum: coupons.length,
        dayredpackets: coupons,
        dayredpacketSignStatus: 1,
        dayredpacketSignDay: dayOfRound(memberId),
        dayredpacketSignAgreement: '<p>每天打开本页即签到一次，7 天一轮，漏签后重新开始。神券当天有效。</p>',
      },
    }
  },
  'POST dayredpacket/index/expand': ({ data, memberId }) => {
    // Only "1" really grows the coupon; anything else just tells the amount, which stays the same
    // until then. Coupon 7 of 400 cents is offered 400 + 100 × (1 + 7 % 4) = 800.
    const { packet, off } = (data.expand === '1' ? grow : offerGrowth)(memberId(), data.redpacketId)
    return { redpacket: toCoupon(packet, off) }
  },
  'POST dayredpacket/index/signReward': ({ memberId }) => ({ redpacket: toCoupon(collectReward(memberId())) }),
} satisfies Routes
