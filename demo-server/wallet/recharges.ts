/*
 * Takes orders to top up a member's balance and carries them out once paid. `orderRecharge` checks
 * the amount and stores an unpaid recharge along with its gift. The handlers registered under
 * "recharge" let the payment side find it by id and settle it, which adds the money and the gift
 * and then tells the listeners. Recharges live in memory only.
 */
import type { RechargeItem } from '../../src/records/recharge'
import { refuse } from '../ask'
import { findMember, onMerge } from '../people/members'
import { cents, yuan, yuanText } from '../base/money'
import { payable } from '../pay/payables'
import { picture } from '../base/pictures'
import { addPoints } from './points'

/** Money for the account, and what the platform adds. Amounts in cents, points as they are. */
export interface RechargeOffer {
  charge: number
  gift: { kind: 'balance' | 'points'; amount: number }
}

/**
 * Only a gift of money is converted: 1000 cents become 10 with type "credit2", while 50 points
 * stay 50 with "credit1".
 */
export const toRechargeItem = ({ charge, gift: { kind, amount } }: RechargeOffer): RechargeItem => ({
  charge: yuan(charge),
  back: kind === 'balance' ? yuan(amount) : amount,
  type: kind === 'balance' ? 'credit2' : 'credit1',
})

export const rechargeOffers: RechargeOffer[] = [
  { charge: 5000, gift: { kind: 'points', amount: 50 } },
  { charge: 10_000, gift: { kind: 'balance', amount: 1000 } },
  { charge: 20_000, gift: { kind: 'balance', amount: 2500 } },
  { charge: 30_000, gift: { kind: 'balance', amount: 4500 } },
  { charge: 50_000, gift: { kind: 'balance', amount: 9000 } },
]

/** The least and the most of an amount of one's own. */
export const [least, most] = [1000, 500_000]

export interface Recharge extends RechargeOffer {
  id: number
  memberId: string
  isPaid: boolean
}

const recharges: Recharge[] = []

const listeners: ((recharge: Recharge) => void)[] = []

/** Runs once for each recharge, when its money has come. */
export const onRecharge = (run: (recharge: Recharge) => void): void => void listeners.push(run)

/** An amount to add, as it was chosen or typed, in cents. */
export function chargeIn(price = '', [least, most]: [least: number, most: number]): number {
  // At most two decimals and no sign or exponent: "88.8" becomes 8880, while "1e3" and "12.345"
  // become 0 and are refused like a typed "0".
  const charge = /^\d+(\.\d{1,2})?$/.test(price) ? cents(price) : 0
  if (!charge) refuse('请输入正确的充值金额')
  if (charge < least) refuse(`最低充值${yuanText(least)}元`)
  if (charge > most) refuse(`单次最多充值${yuanText(most)}元`)
  return charge
}

export function orderRecharge(memberId: string, price?: string): number {
  const charge = chargeIn(price, [least, most])
  // A gift needs the exact amount of an offer: 10,000 cents bring 1,000 more, 10,001 bring
  // nothing. It is stored with the order, so settling doesn't look at the offers again.
  const { gift } = rechargeOffers.find((offer) => offer.charge === charge) ?? { gift: { kind: 'balance', amount: 0 } }
  // Ids count up from 1, which stays unique because no recharge is ever removed.
  const id = recharges.length + 1
  recharges.push({ id, memberId, charge, gift, isPaid: false })
  return id
}

const findRecharge = (id: string) => recharges.find((recharge) => recharge.id === Number(id))

payable('recharge', {
  find(id) {
    const recharge = findRecharge(id)
    return (
      recharge && {
        amount: recharge.charge,
        state: recharge.isPaid ? 'paid' : 'open',
        memberId: recharge.memberId,
        title: '余额充值',
        logo: picture({ thing: '💰', tint: 'honey' }),
        // Never from the account itself.
        ways: ['wechat', 'alipay'],
      }
    )
  },
  // Doesn't look at `isPaid` itself, so it must run only once for each recharge; `find` reports
  // the state to go by.
  settle(id) {
    const recharge = findRecharge(id)!
    recharge.isPaid = true
    const member = findMember(recharge.memberId)
    if (!member) return
    member.balance += recharge.charge
    const { kind, amount } = recharge.gift
    if (kind === 'points') addPoints(member.id, amount)
    else member.balance += amount
    // Comes last, so listeners find the balance and points already raised.
    listeners.forEach((run) => run(recharge))
  },
})

// Moves recharges to the remaining account, so that one still unpaid at the merge is credited
// there.
onMerge((goneId, memberId) => {
  for (const recharge of recharges) if (recharge.memberId === goneId) recharge.memberId = memberId
})
