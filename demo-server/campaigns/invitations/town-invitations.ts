/*
 * Fills the campaign with demo invitations: those of the townspeople as soon as it is loaded,
 * those of one member when `inviteFriends` is called.
 */
import { subDays } from 'date-fns'
import { townspeople } from '../../deals/townspeople'
import { enrol } from '../../people/members'
import type { Picture } from '../../base/pictures'
import { keepInvitation, rewardOff } from './invitations'

/** Neighbours have invited theirs: the first in the list the most. */
townspeople.forEach(({ id: inviterId }, place) => {
  // With 5 townspeople the first would get 5 entries and the last 1. Counting down adds the oldest
  // first, as `keepInvitation` puts each new one in front.
  for (let friend = townspeople.length - place; friend > 0; friend--) {
    keepInvitation({ inviterId, mobile: '', customerId: '', at: subDays(new Date(), friend), reward: rewardOff })
  }
})

const friends: [nickname: string, mobile: string, thing: string, tint: Picture['tint'], hasOrdered: boolean][] = [
  ['小雨', '13900001101', '👧', 'sky', true],
  ['大鹏', '13900001102', '👨', 'mint', true],
  ['阿曼', '13900001103', '👩', 'peach', false],
]

/** Whom the demo's member has brought along so far. */
export function inviteFriends(inviterId: string): void {
  friends.forEach(([nickname, mobile, thing, tint, hasOrdered], place) => {
    const { id: customerId } = enrol({ nickname, mobile, portrait: { thing, tint } })
    // Places 0, 1 and 2 give 20, 14 and 8 days ago, so the newest is again added last.
    const at = subDays(new Date(), 20 - place * 6)
    keepInvitation({ inviterId, mobile, customerId, at, reward: hasOrdered ? rewardOff : 0 })
  })
}
