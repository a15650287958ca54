import type { DailyCouponRow, DailySignDay } from '../../src/records/red-packets'
import { yuan } from '../base/money'
import { icon } from '../base/pictures'
import type { Block } from '../pages/layout'
import { grey, ink, red } from '../pages/look'

const white = '#ffffff'

interface DailyCoupons {
  coupons: DailyCouponRow[]
  days: DailySignDay[]
  /** What they have saved so far, in cents. */
  saved: number
  /** A day was missed, and counting has begun again. */
  isReset: boolean
}

/** The customer's coupons of the day, and the days in a row that bring more of them. */
export const dailyBlock = ({ coupons, days, saved, isReset }: DailyCoupons): Block => ({
  id: 'dayredpacket',
  params: {
    total_save: yuan(saved),
    total_num: coupons.length,
    signStatus: 1,
    signTitle: '连续签到，天天有礼',
    signDesc: '第 7 天送 8 元神券',
    signRedpacketIcon: icon('🧧'),
    signIcon: icon('🎁'),
    sign_reset: isReset ? 1 : 0,
  },
  style: {
    myBackgroundColor: 'linear-gradient(100deg, #ff6a55, #ff2d4b)',
    myHeadlineColor: white,
    myTotalColor: '#ffe3dc',
    itemBackgroundColor: white,
    itemLabelBackgroundColor: '#ffe9c7',
    itemLabelColor: '#8a3b00',
    itemDiscountColor: red,
    itemConditionColor: grey,
    itemTitleColor: ink,
    itemOvertimeColor: grey,
    itemButtonBackgroundColor: '#ffcf5c',
    itemButtonColor: '#8a3b00',
    signBackgroundColor: white,
    signTitleColor: ink,
    signDescColor: grey,
    signDayColor: grey,
    signResetLabelBackground: '#fef0f0',
    signResetLabelColor: red,
    signRuleBackgroundColor: '#fdf1dc',
    signRuleColor: '#8a5a1c',
  },
  redpackets: coupons,
  signRules: days,
})
