import type { MemberProfile } from '../../src/records/platform'
import { callNext, queuesOf } from '../dining/queues'
import type { Member } from '../people/members'
import { findOrder } from '../orders/orders'
import { moveOn, type Status } from '../orders/progress'
import { orderFor, type ReadyMade } from '../orders/ready-made'
import { settle } from '../pay/payables'
import { storeOf } from '../town/town'
import { push, type PushMessage } from '../base/push'
import type { Desk, Surprise } from './desk'
import { enrolTester } from './tester'

/** What a test asks of its desk; whatever is named is done. */
export interface DeskOrder extends Partial<Omit<Desk, 'surprises' | 'reports'>> {
  surprise?: Surprise
  /** Pays an order as if the provider had told so. */
  pay?: { kind: string; id: string }
  push?: PushMessage
  /** Makes a member for the test alone. */
  enrol?: Partial<Member>
  /** Orders something for a member. */
  orderFor?: ReadyMade
  /** Moves an order on by one step, or until it has a status. */
  moveOn?: { id: number | string; until?: Status }
  /** Calls the next party in every queue of a store. */
  callNext?: { sid: number }
}

export interface DeskReply extends Desk {
  member?: MemberProfile
  orderId?: number
}

export function carryOut(desk: Desk, order: DeskOrder): DeskReply {
  const {
    surprise,
    pay,
    push: message,
    enrol,
    orderFor: readyMade,
    moveOn: move,
    callNext: call,
    ...arrangements
  } = order
  Object.assign(desk, arrangements)
  if (surprise) desk.surprises.push(surprise)
  if (pay) settle(pay.kind, pay.id, { way: 'wechat', memberId: '' })
  if (message) push(desk, message)
  const moved = move && findOrder(move.id)
  if (moved) moveOn(moved, move.until)
  if (call) queuesOf(storeOf(call.sid)!).forEach((queue) => callNext(queue))
  return {
    ...desk,
    member: enrol && enrolTester(enrol).profile,
    orderId: readyMade && orderFor(readyMade).id,
  }
}
