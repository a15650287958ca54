import { addSeconds } from 'date-fns'
import { now } from '../base/clock'
import { scanCode } from '../base/pictures'

/** Joining happens outside the app: whoever has been invited has done so a little later. */
const secondsToJoin = 30
const invitedAt = new Map<string, Date>()

/** Where a customer stands with the operator's WeCom, which keeps some offers for its friends. */
export function wecomOf(customerId: string): { status: number; url: string } {
  const since = invitedAt.get(customerId)
  if (since && addSeconds(since, secondsToJoin) <= now()) return { status: 1, url: '' }
  invitedAt.set(customerId, since ?? now())
  return { status: 3, url: scanCode('栗橙跑腿福利官') }
}

/** For tests: joined long ago. */
export const joinWecom = (customerId: string): void => void invitedAt.set(customerId, new Date(0))
