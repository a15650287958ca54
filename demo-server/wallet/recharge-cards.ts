/*
 * Keeps recharge cards in memory and pays them into a member's balance. A member first shows the
 * code, which puts them on the card's `knownTo`; from then on the card's id is enough to look at
 * it and redeem it. Its status is worked out at each call from `isUsed` and `until`.
 */
import { addDays, format } from 'date-fns'
import type { RechargeCard as CardRecord } from '../../src/records/recharge'
import { refuse } from '../ask'
import { now } from '../base/clock'
import type { Member } from '../people/members'
import { yuan, yuanText } from '../base/money'

/** Money on a card, for whoever has its code. Amounts in cents. */
interface RechargeCard {
  id: number
  code: string
  amount: number
  until: Date
  isUsed: boolean
  /** Members who have shown the code: nobody else gets at the card by its id. */
  knownTo: Set<string>
}

const cards: RechargeCard[] = []

export function issueRechargeCard(code: string, amount: number, days = 365): RechargeCard {
  const card = {
    id: cards.length + 1,
    code,
    amount,
    until: addDays(now(), days),
    isUsed: false,
    knownTo: new Set<string>(),
  }
  cards.push(card)
  return card
}

export const demoCardCode = '8800223355667701'
issueRechargeCard(demoCardCode, 5000)

export function showCode(memberId: string, code = ''): RechargeCard {
  // Spaces in what was typed are ignored, but not those in a stored code, so cards must be issued
  // without any.
  const card = cards.find((card) => card.code === code.replace(/\s/g, '')) ?? refuse('兑换码不正确，请核对后重试')
  card.knownTo.add(memberId)
  return card
}

/**
 * An unknown id and a card whose code this member hasn't shown get the same refusal.
 */
export const cardKnownTo = (memberId: string, id: string | undefined): RechargeCard =>
  cards.find((card) => card.id === Number(id) && card.knownTo.has(memberId)) ?? refuse('请先验证兑换码')

export function redeem(card: RechargeCard, member: Member): string {
  const { status, desc } = toRechargeCard(card)
  // Refuses before anything changes, with the text that describes a used or expired card.
  if (status !== 1) refuse(desc)
  card.isUsed = true
  member.balance += card.amount
  return `充值成功，￥${yuanText(card.amount)}已存入余额`
}

const states: Record<number, [status_cn: string, desc: string]> = {
  1: ['可使用', '确认后，金额会立即存入您的余额'],
  2: ['已使用', '这张充值卡已经使用过了'],
  3: ['已过期', '这张充值卡已经过期，不能再使用'],
}

export function toRechargeCard({ id, code, amount, until, isUsed }: RechargeCard): CardRecord {
  // Used comes before expired, so a spent card still reads as used after its end.
  const status = isUsed ? 2 : until > now() ? 1 : 3
  const [status_cn, desc] = states[status]!
  return { id, code, amount: yuan(amount), status, status_cn, desc, endtime_cn: format(until, 'yyyy-MM-dd') }
}
