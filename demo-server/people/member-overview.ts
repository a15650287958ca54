import type { MemberOverview } from '../../src/records/member-blocks'
import { avatarOf, type Member } from './members'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import { isMember } from '../wallet/memberships'
import { isSpendable, redPacketsOf } from '../wallet/red-packets'

/** By the points from which members belong to them; some owe points. */
const groups: [from: number, title: string][] = [
  [3000, '黄金会员'],
  [500, '白银会员'],
  [-Infinity, '普通会员'],
]

/** What the member centre says of a customer; nothing of one who has not signed in. */
export function toMemberOverview(member: Member | undefined): MemberOverview {
  const packets = member ? redPacketsOf(member.id) : []
  const points = member?.points ?? 0
  return {
    is_login: member ? 1 : 0,
    avatar: member ? avatarOf(member) : picture({ thing: '🙂', tint: 'sky' }),
    nickname: member?.nickname ?? '',
    groupname: member ? groups.find(([from]) => points >= from)![1] : '',
    credit1: points,
    credit2: yuan(member?.balance ?? 0),
    redpacket_num: packets.filter(isSpendable).length,
    vipRedpacket_status: member && isMember(member.id, 'vip') ? 1 : 0,
  }
}
