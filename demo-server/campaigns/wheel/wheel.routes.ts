/*
 * Runs the prize wheel for the client: shows prizes, rules and remaining draws, makes a draw, and
 * lists or confirms what was won. Chances, prizes and draws live in the wheel module; here they
 * are put into the client's form. A record has status 0 while its prize waits, 1 once collected
 * and 2 when nothing was won.
 */
import { endOfMonth, format, startOfMonth } from 'date-fns'
import type { WheelPrize, WheelRecord } from '../../../src/records/wheel'
import { refuse, type Routes } from '../../ask'
import { now } from '../../base/clock'
import { yuanText } from '../../base/money'
import { pageOf } from '../../base/paging'
import { icon } from '../../base/pictures'
import { findMember } from '../../people/members'
import { collect, draw, drawsLeft, drawsOf, orderWithDraw, prizes, wheelId, type Draw, type Prize } from './wheel'

/**
 * Taken by position, so the order of prizes decides which one the client gets as one, two and
 * three.
 */
const [one, two, three] = prizes
const toPrize = ({ title, thing, color }: Prize): WheelPrize => ({ imgurl: icon(thing), text: title, color })

const rules = [
  '红包和积分自动放入您的账户。',
  '奶茶请在 7 天内到半糖手作奶茶领取。',
  `单笔外卖满${yuanText(orderWithDraw)}元，支付后可免费抽奖一次。`,
]

/** Not on the list of gifts that wait, nor among those that were collected. */
const lost = 2

function toRecord({ id, at, prize, isCollected }: Draw): WheelRecord {
  const record = { id, addtime: format(at, 'yyyy-MM-dd HH:mm') }
  // A draw without a prize ends here, with neither type nor award, because awardOf needs a prize
  // to read.
  if (!prize) return { ...record, status: lost }
  return { ...record, type: { text: prize.title }, ...awardOf(prize), status: isCollected ? 1 : 0 }
}

function awardOf({ gives }: Prize): Pick<WheelRecord, 'award_type' | 'award_value'> {
  if ('points' in gives) return { award_type: { name: 'credit1', text: '积分' }, award_value: gives.points }
  if ('gift' in gives) return { award_type: { name: 'gift', text: '赠品' }, award_value: gives.gift }
  // What remains are red packets. Their amounts go into the text undivided, so they are in whole
  // yuan, unlike the cents of the points mall.
  return {
    award_type: { name: 'redpacket', text: '红包' },
    award_value: gives.packets.map((off) => `${off}元外卖红包`),
  }
}

/**
 * Used for its refusal; the callers ignore the true that it gives for the known wheel.
 */
const knownWheel = (id: string | undefined) => Number(id) === wheelId || refuse('活动不存在或已结束')

export default {
  'GET wheel/activity/home': ({ data, customer }) => {
    knownWheel(data.id)
    // An order_id that is missing or no number becomes 0 and stands for no order. The draw below
    // does the same, so the count shown and the draw made refer to the same order.
    const left = drawsLeft(customer.id, Number(data.order_id) || 0)
    return {
      wheelData: {
        data: { one: toPrize(one!), two: toPrize(two!), three: toPrize(three!) },
        params: {
          takeparttotal: left.inAll,
          per_day: left.today,
          consume: left.points,
          starttime: format(startOfMonth(now()), 'yyyy-MM-dd'),
          endtime: format(endOfMonth(now()), 'yyyy-MM-dd'),
          desc: rules,
        },
      },
      member: { credit1: findMember(customer.id)?.points ?? 0 },
    }
  },
  'POST wheel/activity/home': ({ data, memberId }) => {
    knownWheel(data.id)
    const { cell, prize } = draw(memberId(), Number(data.order_id) || 0)
    // The cell goes out even when nothing was won, since the wheel has to stop somewhere.
    return { luckyNum: cell, message: prize ? `恭喜您抽中${prize.title}` : '谢谢惠顾，下次好运' }
  },

  'GET wheel/activity/record': ({ data, memberId }) => {
    const status = Number(data.status)
    const rows = drawsOf(memberId()).map(toRecord)
    // A negative status asks for all draws. Filtering comes before paging, so that a page is
    // filled with rows of the wanted status.
    return { records: pageOf(status < 0 ? rows : rows.filter((row) => row.status === status), data).rows }
  },
  'POST wheel/activity/status': ({ data, memberId }) => {
    collect(memberId(), Number(data.id))
    return '已确认领取'
  },
} satisfies Routes
