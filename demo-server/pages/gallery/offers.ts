/*
 * Builds the gallery page of red packet offers. The packets to collect are looked up for the
 * asking customer, while the daily coupons and the sign-in week are fixed samples, so that part
 * looks the same for everybody.
 */
import type { DailyCouponRow, DailySignDay } from '../../../src/records/red-packets'
import { limitedGiftsFor } from '../../offers/limited-gifts'
import { dailyBlock } from '../../offers/daily-block'
import { collectBlock } from '../../offers/collect-block'
import type { Ask } from '../../ask'
import type { Block, Layout } from '../layout'
import { caption, inset } from '../look'

const white = '#ffffff'

/**
 * Chosen to cover the three values of expandStatus and both a usable coupon and one already used,
 * the last, with status 2.
 */
const coupons: DailyCouponRow[] = [
  { id: 1, discount: 5, condition: 20, title: '外卖通用券', overtime: '今天 24:00 到期', status: 1, expandStatus: 1 },
  { id: 2, discount: 12, condition: 30, title: '膨胀专享券', overtime: '今天 24:00 到期', status: 1, expandStatus: 2 },
  { id: 3, discount: 3, condition: 0, title: '早餐券', overtime: '明天 10:00 到期', status: 1, expandStatus: 0 },
  { id: 4, discount: 4, condition: 15, title: '下午茶券', overtime: '昨天已使用', status: 2, expandStatus: 0 },
]

/**
 * A week with only day 1 signed. Days of type redpacket (1, 4 and 7) carry a redpackets list;
 * credit days have none.
 */
const signDays: DailySignDay[] = [
  { day: 1, signed: 1, rewardType: 'redpacket', redpackets: [{ discount: 2 }], signReward: 1 },
  { day: 2, rewardType: 'credit' },
  { day: 3, rewardType: 'credit' },
  { day: 4, rewardType: 'redpacket', redpackets: [{ discount: 4 }] },
  { day: 5, rewardType: 'credit' },
  { day: 6, rewardType: 'credit' },
  { day: 7, rewardType: 'redpacket', redpackets: [{ discount: 8 }] },
]

/**
 * The second collect block replaces params as a whole, which is what drops the title, but merges
 * style to keep the remaining looks. It leaves out the first two gifts and is empty when there are
 * no more than two.
 */
function blocks({ customer }: Ask): Block[] {
  const gifts = limitedGiftsFor(customer.id)
  return [
    caption('抢红包：真的能领，每人一份'),
    { ...collectBlock, data: gifts },
    caption('抢红包：没有标题，每个一张卡片'),
    {
      ...collectBlock,
      params: { btnText: '领取' },
      style: { ...collectBlock.style, redpacketPadding: 12, redpacketMargin: 8, redpacketBackground: white },
      componentStyle: inset,
      data: gifts.slice(2),
    },
    caption('天天神券与签到'),
    dailyBlock({ coupons, days: signDays, saved: 3650, isReset: true }),
  ]
}

export default { title: '红包组件', blocks } satisfies { title: string; blocks: Layout['blocks'] }
