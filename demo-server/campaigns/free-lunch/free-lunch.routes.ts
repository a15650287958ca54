/*
 * Answers the pages of the free-lunch draw by turning the periods and tickets kept in `draw` into
 * replies, with amounts in yuan and times as short text. Taking part is the one route here that
 * starts a change: it returns the number of an order to pay, and the ticket comes into being only
 * once that is paid. Home and detail work from `customer`, who need not be a member, while routes
 * about someone's own tickets call `memberId()`.
 */
import { format } from 'date-fns'
import type {
  FreeLunchConfig,
  FreeLunchEntries,
  FreeLunchPartaker,
  FreeLunchPeriod,
  FreeLunchTicket,
  FreeLunchType,
} from '../../../src/records/free-lunch'
import { refuse, type Ask, type Routes } from '../../ask'
import { yuan, yuanText } from '../../base/money'
import { pageOf } from '../../base/paging'
import { banner } from '../../base/pictures'
import { sum } from '../../base/sum'
import { toFriend } from '../../people/members'
import {
  drawnPeriods,
  findPeriod,
  lastTicketOf,
  obstacle,
  orderPlace,
  periodsWith,
  runningPeriod,
  terms,
  ticketsOf,
  type Period,
  type Ticket,
} from './draw'

const title = '霸王餐'
const clock = (time: Date) => format(time, 'MM-dd HH:mm')

/**
 * The promise of the whole fee back is kept in `draw`, where delivering a paid place also gives a
 * red packet worth the fee.
 */
const priceOf = (type: FreeLunchType) => `每次 ${yuanText(terms[type].fee)} 元，全额返红包`

const toConfig = (): FreeLunchConfig => ({
  title,
  thumb: banner({ title: '满人就开奖', subtitle: priceOf('common'), thing: '🍲', tint: 'peach', height: 222 }),
  plus_thumb: banner({ title: '大奖等着你', subtitle: priceOf('plus'), thing: '🦞', tint: 'honey', height: 222 }),
  partake_grant_type: 1,
  partake_grant_type_cn: '红包',
  pre_plus_reward_fee: yuan(terms.plus.prize),
})

/**
 * `partaker_dosage` is the number of places still free, not of those taken. The percentage is
 * rounded down, so it shows 100 only for a full period: 39 of 40 tickets are 97.5 and give 97.
 */
function toPeriod({ id, type, serial, tickets, since }: Period): FreeLunchPeriod {
  const { places, prize } = terms[type]
  return {
    id,
    type,
    serial_sn: serial,
    partaker_total: places,
    partaker_dosage: places - tickets.length,
    percent: Math.floor((tickets.length / places) * 100),
    reward_fee: yuan(prize),
    starttime_cn: clock(since),
  }
}

const toTicket = ({ id, periodId, number, fee, at }: Ticket): FreeLunchTicket => ({
  id,
  record_id: periodId,
  number,
  final_fee: yuan(fee),
  addtime_cn: clock(at),
})

/**
 * Someone without a ticket in the period gets `nums` 0 and an empty list.
 */
const toEntries = (memberId: string, period: Period): FreeLunchEntries => {
  const own = ticketsOf(memberId, period)
  return { nums: own.length, data: own.map(toTicket) }
}

/** The newest first. */
const partakersOf = ({ tickets }: Period, data: Ask['data']): FreeLunchPartaker[] =>
  pageOf([...tickets].reverse(), data).rows.map(({ memberId, at }) => ({
    ...toFriend(memberId),
    addtime_cn: clock(at),
  }))

export default {
  'GET freeLunch/freeLunch/home': ({ data, customer }) => {
    // Whatever is not exactly 'plus' leads to the common period.
    const period = runningPeriod(data.type === 'plus' ? 'plus' : 'common')
    // The five newest winners come from both types, whichever was asked for; the other lists
    // concern the running period alone.
    return {
      freelunch: toConfig(),
      record: toPeriod(period),
      member_partaker: toEntries(customer.id, period),
      luckiers: drawnPeriods()
        .slice(0, 5)
        .map(({ id, type, drawn: { ticket, at } }) => ({
          id,
          ...toFriend(ticket.memberId),
          time: clock(at),
          reward_fee: yuan(terms[type].prize),
        })),
      partakers: partakersOf(period, data),
    }
  },
  'POST freeLunch/freeLunch/partake': ({ data, memberId }) => orderPlace(memberId(), data.record_id),
  'GET freeLunch/freeLunch/partake_success': ({ memberId }) => {
    // The newest ticket across both types, so right after paying it is the one just bought.
    const ticket = lastTicketOf(memberId()) ?? refuse('您还没有参与霸王餐')
    // Surely found, because periods are never removed, even once drawn.
    const { tickets } = findPeriod(String(ticket.periodId))!
    // The ticket's position in its period, counted from 1. `indexOf` compares by identity, which
    // works because `lastTicketOf` hands out the stored objects and not copies.
    return { freelunch: toConfig(), partaker: toTicket(ticket), num: tickets.indexOf(ticket) + 1 }
  },
  'GET freeLunch/freeLunch/rule': () => ({
    agreement: Object.values(terms)
      .map(({ places, fee, prize }, place) => {
        // Relies on the order of keys in `terms`: common is at index 0 and keeps the plain name,
        // plus is at 1.
        const name = place ? `${title}Plus` : title
        return `<p>${name}：每次${yuanText(fee)}元，满${places}人次抽出1人，得${yuanText(prize)}元无门槛红包。</p>`
      })
      .concat('<p>每次参与得到一个奖券号，支付的金额立即以无门槛红包返还。每人每期最多参与5次。</p>')
      .join(''),
  }),

  'GET freeLunch/freeLunch/newDetail': ({ data, customer }) => {
    // A missing or unknown number shows the running common period instead of an error.
    const period = findPeriod(data.record_id) ?? runningPeriod('common')
    const { drawn, type } = period
    // Taken out of the spread because this reply carries the start under another key,
    // `startime_cn`.
    const { starttime_cn, ...record } = toPeriod(period)
    // `obstacle` looks at the running period of the type, so its answer fits only a period that is
    // not drawn yet. A member who holds five tickets there gets errno -1 with the reason.
    const why = customer.isMember && !drawn ? obstacle(customer.id, type) : ''
    // Status is 2 once drawn and 1 before. Until then, 0 and empty values stand where the winner
    // would be.
    return {
      record: {
        ...record,
        startime_cn: starttime_cn,
        status: drawn ? 2 : 1,
        reward_uid: drawn?.ticket.memberId ?? 0,
        reward_number: drawn?.ticket.number ?? '',
      },
      uid: customer.isMember ? customer.id : 0,
      mine_partaker: toEntries(customer.id, period),
      winner_partaker: toEntries(drawn?.ticket.memberId ?? '', period),
      member: drawn ? toFriend(drawn.ticket.memberId) : {},
      partake_status: { errno: why ? -1 : 0, message: why },
      partakers: partakersOf(period, data),
    }
  },
  'GET freeLunch/freeLunch/newLuckier': ({ data }) => ({
    records: pageOf(drawnPeriods(), data).rows.map((period) => {
      // Present on each of these rows, since `drawnPeriods` leaves out periods without a draw.
      const { ticket, at } = period.drawn
      return {
        id: period.id,
        type: period.type,
        serial_sn: period.serial,
        endtime_cn: clock(at),
        ...toFriend(ticket.memberId),
        total: ticketsOf(ticket.memberId, period).length,
        reward_number: ticket.number,
      }
    }),
  }),
  'GET freeLunch/mealCoupon/list': ({ data, memberId }) => {
    const id = memberId()
    // False for a running period too, as it has no winner to compare with.
    const hasWon = ({ drawn }: Period) => drawn?.ticket.memberId === id
    const own = periodsWith(id)
    // Status '1' narrows the rows to periods won, but `rewards` adds up the prizes of all periods
    // won, whatever the filter or page: one common and one plus make 2000 + 10000 cents.
    return {
      records: pageOf(data.status === '1' ? own.filter(hasWon) : own, data).rows.map((period) => ({
        id: period.id,
        record_id: period.id,
        title: `${yuanText(terms[period.type].prize)}元无门槛红包`,
        serial_sn: period.serial,
        total: ticketsOf(id, period).length,
        text: !period.drawn ? '进行中' : hasWon(period) ? '已中奖' : '未中奖',
      })),
      rewards: yuan(sum(own.filter(hasWon), ({ type }) => terms[type].prize)),
    }
  },
} satisfies Routes
