import { addSeconds, subSeconds } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { sum } from '../base/sum'
import { surroundings } from '../base/surroundings'
import type { Desk } from '../base/desk'
import { leftToGiveBack } from '../orders/give-back'
import { ordersOf } from '../orders/orders'
import { findMember, onMerge } from '../people/members'
import { dishOf } from '../town/town'
import { join, newAccount, type CommissionAccount } from './ledger'

/** A customer who brings friends to the platform, or has applied for it. */
export interface Promoter {
  memberId: string
  appliedAt: Date
  account: CommissionAccount
}

type Standing = 'none' | 'waiting' | 'promoter'

const applicants = new Map<string, Promoter>()

/** Somebody looks at each application: half a minute, so that whoever tries the town can watch it. */
const secondsToReview = 30

function standingOf(memberId: string): Standing {
  const applicant = applicants.get(memberId)
  if (!applicant) return 'none'
  return addSeconds(applicant.appliedAt, secondsToReview) <= now() ? 'promoter' : 'waiting'
}

export const findPromoter = (memberId = ''): Promoter | undefined =>
  standingOf(memberId) === 'promoter' ? applicants.get(memberId) : undefined

export const allPromoters = (): Promoter[] => [...applicants.keys()].flatMap((memberId) => findPromoter(memberId) ?? [])

/** The app leads from the centre to the sign-up with this number, and back again. */
const wrongPage = -1000
const isWaiting = -1001

export const promoterOf = (memberId: string): Promoter => findPromoter(memberId) ?? refuse('您还不是推广员', wrongPage)

export function expectNewcomer(memberId: string): void {
  const standing = standingOf(memberId)
  if (standing === 'promoter') refuse('您已经是推广员', wrongPage)
  if (standing === 'waiting') refuse('您的申请正在审核', isWaiting)
}

/** 1 = by an application, 2 = after some orders, 3 = after some money spent, 4 = by a certain dish. */
export type Condition = 1 | 2 | 3 | 4

const conditions = new WeakMap<Desk, Condition>()
export const conditionHere = (): Condition => conditions.get(surroundings().desk) ?? 1
export const setCondition = (condition: Condition, desk: Desk) => void conditions.set(desk, condition)

/** What it takes. Money in cents. */
export const wanted = { orders: 3, spent: 10_000, dish: dishOf(10001)! }

/** What a customer has bought so far, and kept. Only orders that have arrived count. */
export function purchasesOf(memberId: string): { orders: number; spent: number; dishes: number } {
  const done = ordersOf(memberId).filter(({ isDone, isUndone }) => isDone && !isUndone)
  const lines = done.flatMap(({ lines }) => lines).filter(({ dishId }) => dishId === wanted.dish.id)
  return {
    orders: done.length,
    spent: sum(done, leftToGiveBack),
    dishes: sum(lines, ({ num }) => num),
  }
}

export function apply(memberId: string): void {
  expectNewcomer(memberId)
  const { orders, spent, dishes } = purchasesOf(memberId)
  const isFit = { 1: true, 2: orders >= wanted.orders, 3: spent >= wanted.spent, 4: dishes > 0 }
  if (!isFit[conditionHere()]) refuse('还没有达到申请条件')
  applicants.set(memberId, { memberId, appliedAt: now(), account: newAccount() })
}

/** Nobody has to review who was a promoter before. */
export function makePromoter(memberId: string): Promoter {
  const promoter = { memberId, appliedAt: subSeconds(now(), secondsToReview), account: newAccount() }
  applicants.set(memberId, promoter)
  return promoter
}

/** The name to which commission is paid. */
export const nameOf = (memberId: string): string => findMember(memberId)?.realname ?? ''

onMerge((goneId, memberId) => {
  const gone = applicants.get(goneId)
  if (!gone) return
  applicants.delete(goneId)
  const known = applicants.get(memberId)
  if (known) join(known.account, gone.account)
  applicants.set(memberId, { ...gone, ...known, memberId })
})
