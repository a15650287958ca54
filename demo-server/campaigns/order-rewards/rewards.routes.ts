/*
 * Shows a member what ordering on many days brings: a calendar of this month and the next, the
 * days counted so far, the rewards with their states, and the record of those received. The
 * counting and giving happen in `./rewards`; here its entries are put into words and amounts for
 * the client. Rewards for days in a row or in all are claimed by a POST, while the other kinds are
 * given when an order is paid and are only displayed here.
 */
import { addMonths, format } from 'date-fns'
import type {
  OrderRewardItem,
  OrderRewardMonth,
  OrderRewardRecord,
  OrderRewards,
  RewardPolicy,
} from '../../../src/records/order-rewards'
import { refuse, type Routes } from '../../ask'
import { now } from '../../base/clock'
import { yuanText } from '../../base/money'
import { pageOf } from '../../base/paging'
import { picture } from '../../base/pictures'
import { ordersOf } from '../../orders/orders'
import { toFriend } from '../../people/members'
import {
  claimOrderReward,
  daysOfMonth,
  hasOrderedOn,
  isSpecialDay,
  orderDays,
  orderRewards,
  receivedBy,
  stateOf,
  type OrderReward,
  type Received,
} from './rewards'

const memberDay = { title: '会员日', color: '#f56105' }
const kinds: Record<OrderReward['kind'], { text: string; color: string }> = {
  auto: { text: '普通奖励', color: 'primary' },
  inARow: { text: '连续下单', color: 'error' },
  inAll: { text: '累计下单', color: 'success' },
  special: { text: '特殊奖励', color: 'warning' },
}

function toPolicy({ gift }: OrderReward): RewardPolicy {
  // A `from` of 0 means that there is no minimum: 1500 gives 满15元可用, 0 gives 无门槛.
  const terms = gift.from ? `满${yuanText(gift.from)}元可用` : '无门槛'
  return {
    id: gift.id,
    title: gift.title,
    thumb: picture({ thing: '🧧', tint: 'rose' }),
    content: `${yuanText(gift.off)}元红包`,
    description: `<p>${gift.title}：${terms}，到账后${gift.days}天内有效。</p>`,
    rewards: [{ title: '外卖红包', detail: [{ title: gift.title, value: `￥${yuanText(gift.off)}，${terms}` }] }],
  }
}

/**
 * Only the first day has an offset, its weekday counted from Sunday as 0: a month that starts on a
 * Wednesday gets 3, which tells how many cells to leave empty before it.
 */
function monthOf(memberId: string, month: Date): OrderRewardMonth {
  const orders = ordersOf(memberId)
  // Relies on `orderRewards` holding a reward of this kind; without one, `toPolicy` would fail on
  // the eighth.
  const special = orderRewards.find(({ kind }) => kind === 'special')!
  return {
    year: format(month, 'yyyy'),
    month: format(month, 'M'),
    days: daysOfMonth(month).map((day, index) => ({
      day: day.getDate(),
      offset: index ? 0 : day.getDay(),
      signed: hasOrderedOn(orders, day) ? 1 : 0,
      is_avail: isSpecialDay(day) ? 1 : 0,
      special: isSpecialDay(day) ? { ...memberDay, policy: toPolicy(special) } : undefined,
    })),
  }
}

/**
 * The state is worked out anew on each call. Automatic rewards get a title made from their days,
 * special ones the date and the look of the member day.
 */
const toItems = (memberId: string, kind: OrderReward['kind']): OrderRewardItem[] =>
  orderRewards
    .filter((reward) => reward.kind === kind)
    .map((reward) => ({
      policy: toPolicy(reward),
      status: stateOf(reward, memberId),
      days: reward.days,
      ...(kind === 'auto' && { title: `累计${reward.days}天` }),
      ...(kind === 'special' && { date: '每月8日', ...memberDay }),
    }))

/**
 * Rewards of a date have 0 days, which is how they get the other wording.
 */
const toRecord = ({ id, reward, at }: Received): OrderRewardRecord => ({
  id,
  mark: reward.days ? `下单满${reward.days}天` : '会员日下单',
  addtime_cn: format(at, 'yyyy-MM-dd HH:mm'),
  type_all: kinds[reward.kind],
  policy: toPolicy(reward),
})

/**
 * A claim names its reward by kind and number of days, not by id. Any `type` but '1' counts as
 * days in all.
 */
export default {
  'GET orderreward/index': (ask): OrderRewards => {
    const memberId = ask.memberId()
    const { inARow, inAll } = orderDays(memberId)
    return {
      calendar: [now(), addMonths(now(), 1)].map((month) => monthOf(memberId, month)),
      order_days_amount: { continuous: inARow, sum: inAll },
      member: toFriend(memberId),
      config: {
        tips: '每天下一单，红包领不完',
        agreement: '<p>支付成功且未取消的外卖订单计入下单天数，一天多单按一天计算。</p>',
        autoRewards: toItems(memberId, 'auto'),
        continuous: toItems(memberId, 'inARow'),
        all: toItems(memberId, 'inAll'),
        special: toItems(memberId, 'special'),
      },
    }
  },
  'POST orderreward/index/get': ({ data, memberId }) =>
    claimOrderReward(memberId(), data.type === '1' ? 'inARow' : 'inAll', Number(data.days)),
  'GET orderreward/record/index': ({ data, memberId }) => ({
    records: pageOf(receivedBy(memberId()), data).rows.map(toRecord),
  }),
  'GET orderreward/record/detail': ({ data, memberId }) => {
    // The search covers the member's own entries alone, so the id of somebody else's is refused
    // just like an unknown one.
    const entry = receivedBy(memberId()).find(({ id }) => id === Number(data.id)) ?? refuse('奖励记录不存在')
    return { record: toRecord(entry) }
  },
} satisfies Routes
