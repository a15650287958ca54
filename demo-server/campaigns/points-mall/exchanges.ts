/*
 * Trades a member's points for goods of the mall. `exchange` makes all its checks, takes the
 * points and records the entry; goods without a fee are delivered at once, the others when their
 * payment settles. Balance and red packets then go to the account, while a thing waits until
 * `handOver` gets its code. Until it is paid, an exchange can be cancelled for its points.
 */
import { randomInt } from 'node:crypto'
import { addDays } from 'date-fns'
import { refuse } from '../../ask'
import { now } from '../../base/clock'
import { priceNow } from '../../base/prices'
import { picture } from '../../base/pictures'
import { payable } from '../../pay/payables'
import { findMember, onMerge } from '../../people/members'
import { addPoints, spendPoints } from '../../wallet/points'
import { giveRedPacket } from '../../wallet/red-packets'
import type { MallGoods } from './goods'

/** Points that a member has given for a goods. */
export interface Exchange {
  id: number
  memberId: string
  goods: MallGoods
  /**
   * The price at the time of the exchange, so that a cancellation returns just what was given.
   */
  points: number
  contact: Contact
  /** Whoever brings it gets the goods. */
  code: string
  at: Date
  /** No money is due, or it has come. */
  isPaid: boolean
  /** The member has what was ordered. */
  isDone: boolean
  isCancelled: boolean
}

export interface Contact {
  username: string
  mobile: string
  address: string
}

/**
 * Entries are never removed, only marked as cancelled. The ids count on that, being the length
 * plus one.
 */
const exchanges: Exchange[] = []

const findExchange = (id: string | undefined) => exchanges.find((exchange) => exchange.id === Number(id))

/** The newest first. */
export const exchangesOf = (memberId: string): Exchange[] =>
  exchanges.filter((exchange) => exchange.memberId === memberId)

export const ownExchange = (memberId: string, id: string | undefined): Exchange =>
  exchangesOf(memberId).find((exchange) => exchange === findExchange(id)) ?? refuse('订单不存在')

export const exchangesFor = (goods: MallGoods): Exchange[] =>
  exchanges.filter((exchange) => exchange.goods === goods && !exchange.isCancelled)

/** What keeps a customer from having it, if anything does. Guests find out how many points they have. */
export function obstacle(customerId: string, goods: MallGoods): string {
  if (goods.isGone) return '已兑完'
  // Cancelled exchanges are left out, so they don't use up the member's limit.
  const had = exchangesFor(goods).filter(({ memberId }) => memberId === customerId)
  if (had.length >= goods.most) return `每人限兑${goods.most}次`
  // A guest has no account and counts as having endless points, so this never stops them.
  return (findMember(customerId)?.points ?? Infinity) < priceNow(goods.points) ? '积分不足' : ''
}

export function exchange(memberId: string, goods: MallGoods, contact: Contact): Exchange {
  const why = obstacle(memberId, goods)
  if (why) refuse(why)
  // Only a thing has to be fetched by somebody; for the rest the contact is not checked.
  if (goods.gives.kind === 'thing') {
    if (!contact.username) refuse('请填写联系人姓名')
    if (!/^[01][3-9]\d{9}$/.test(contact.mobile)) refuse('请输入正确的手机号')
  }
  const points = priceNow(goods.points)
  spendPoints(memberId, points)
  const made: Exchange = {
    id: exchanges.length + 1,
    memberId,
    goods,
    points,
    contact,
    code: String(randomInt(10_000_000, 99_999_999)),
    at: now(),
    isPaid: !goods.fee,
    isDone: false,
    isCancelled: false,
  }
  exchanges.unshift(made)
  // With a fee due, delivery is left to `settle`.
  if (made.isPaid) deliver(made)
  return made
}

/** What goes to the account goes at once. */
function deliver(exchange: Exchange): void {
  const { memberId, goods } = exchange
  const { title, gives } = goods
  // A thing stays undone until its code is brought.
  if (gives.kind === 'thing') return
  exchange.isDone = true
  if (gives.kind === 'balance') findMember(memberId)!.balance += gives.amount
  else {
    const { off, from, days } = gives
    const until = addDays(now(), days)
    giveRedPacket({ memberId, kind: 'gift', title, off, from, until, scene: 'takeaway', source: '积分商城' })
  }
}

/** Gives the points back, once. */
export function cancelExchange(exchange: Exchange): string {
  // Goods without a fee count as paid from the start, so they cannot be cancelled either.
  if (exchange.isPaid) refuse('订单已支付，不能取消')
  // The flag is read before it is set: a second call gives the same answer but no more points.
  if (!exchange.isCancelled) addPoints(exchange.memberId, exchange.points)
  exchange.isCancelled = true
  return '订单已取消，积分已退回'
}

/** The platform's people hand the goods over to who brings the code. */
export function handOver(code: string): void {
  const exchange = exchanges.find((exchange) => exchange.code === code)
  // An unknown code, or one whose fee is still due, changes nothing.
  if (exchange?.isPaid) exchange.isDone = true
}

// Lets the payment side look up an exchange by its id and report the money. Cancelled ones are
// closed to payment.
payable('creditshop', {
  find(id) {
    const exchange = findExchange(id)
    if (!exchange) return undefined
    const { goods, memberId, isPaid, isCancelled } = exchange
    return {
      amount: goods.fee,
      state: isPaid ? 'paid' : isCancelled ? 'closed' : 'open',
      memberId,
      title: goods.title,
      logo: picture(goods.picture),
    }
  },
  settle(id) {
    const exchange = findExchange(id)!
    exchange.isPaid = true
    deliver(exchange)
  },
})

onMerge((goneId, memberId) => {
  // `exchangesOf` returns a new array, so changing the owner on the way skips nothing.
  for (const exchange of exchangesOf(goneId)) exchange.memberId = memberId
})
