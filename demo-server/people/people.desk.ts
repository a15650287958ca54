import type { MemberProfile } from '../../src/records/platform'
import { push, type PushMessage } from '../base/push'
import type { Desk } from '../base/desk'
import { enrolTester } from '../desk/tester'
import type { Member } from './members'

declare global {
  interface DeskWishes {
    /** Makes a member for the test alone. */
    enrol(wish: Partial<Member>): MemberProfile
    /** Rings the phones of this desk. */
    push(wish: PushMessage, desk: Desk): void
  }
}

export default {
  enrol: (wish) => enrolTester(wish).profile,
  push: (message, desk) => push(desk, message),
} satisfies Partial<DeskWishes>
