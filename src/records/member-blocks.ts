import type { Figure, Loose } from './platform'

/** The customer as the blocks of the member centre show them. */
export interface MemberOverview {
  /** 1 = signed in. */
  is_login: Loose
  avatar: string
  nickname: string
  /** Empty = in no group. */
  groupname: string
  /** Points. */
  credit1: Figure
  /** Money on the account. */
  credit2: Figure
  redpacket_num: Figure
  /** The membership that brings red packets: 1 = a member, 0 = not yet; anything else leaves it unsaid. */
  vipRedpacket_status?: Loose
}
