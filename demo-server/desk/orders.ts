import { settle } from '../pay/payables'
import { push, type PushMessage } from '../push'
import type { Desk, Surprise } from './desk'

/** What a test asks of its desk; whatever is named is done. */
export interface DeskOrder extends Partial<Omit<Desk, 'surprises' | 'reports'>> {
  surprise?: Surprise
  /** Pays an order as if the provider had told so. */
  pay?: { kind: string; id: string }
  push?: PushMessage
}

export function carryOut(desk: Desk, { surprise, pay, push: message, ...arrangements }: DeskOrder): Desk {
  Object.assign(desk, arrangements)
  if (surprise) desk.surprises.push(surprise)
  if (pay) settle(pay.kind, pay.id, { way: 'wechat', memberId: '' })
  if (message) push(desk, message)
  return desk
}
