/*
 * Turns a team into the rows that the app shows: one for the team as a whole, or one for each paid
 * order in it.
 */
import type { DealTeam, TeamMember } from '../../src/records/deals'
import { toFriend } from '../people/members'
import { statusOf } from './deal-orders'
import type { Team } from './teams'

/**
 * The founder lends the team a face; members[0] exists because teamOf yields no team without a
 * paid founder.
 */
export const toDealTeam = ({ id, members, missing, secondsLeft }: Team): DealTeam => ({
  id,
  ...toFriend(members[0]!.memberId),
  diff_num: missing,
  overtimestamp: secondsLeft,
})

export const toTeamMembers = ({ id, members, missing, secondsLeft }: Team): TeamMember[] =>
  members.map((order) => ({
    id: order.id,
    team_id: id,
    avatar: toFriend(order.memberId).avatar,
    status: statusOf(order),
    takepart_num: members.length,
    diff_num: missing,
    overtimestamp: secondsLeft,
  }))
