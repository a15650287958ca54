import { randomInt } from 'node:crypto'
import { now } from '../base/clock'
import { picture, type Picture } from '../base/pictures'
import { uploadAddress } from '../base/uploads'

/** A customer with an account. */
export interface Member {
  id: string
  /** Empty until one is bound. */
  mobile: string
  nickname: string
  /** As the bank knows them; empty until they have told it. */
  realname: string
  portrait: Picture
  /** The file name of a picture of their own, in place of the portrait. */
  photo: string
  /** The WeChat account that signs in as this member; empty when none does. */
  openid: string
  /** Hashed; empty until one is set. */
  password: string
  /** Money on the account, in cents. */
  balance: number
  points: number
  since: Date
}

const members = new Map<string, Member>()
/** Accounts that were deleted, or became part of another one, with the id of that one. */
const gone = new Map<string, string | undefined>()

export function enrol(known: Partial<Member> = {}): Member {
  const member: Member = {
    // At random, because members from before a restart come back with the ids they had.
    id: String(randomInt(10_000_000, 99_999_999)),
    mobile: '',
    nickname: known.mobile ? `用户${known.mobile.slice(-4)}` : '新用户',
    realname: '',
    portrait: { thing: '🙂', tint: 'sky' },
    photo: '',
    openid: '',
    password: '',
    balance: 0,
    points: 0,
    since: now(),
    ...known,
  }
  members.set(member.id, member)
  return member
}

export const avatarOf = ({ photo, portrait }: Member) => (photo ? uploadAddress(photo) : picture(portrait))

/** Whoever had an account that became part of another one is found there. */
export function findMember(id: string): Member | undefined {
  const joined = gone.get(id)
  return joined ? findMember(joined) : members.get(id)
}

/** What other customers see of a member. */
export function toFriend(memberId: string): { avatar: string; nickname: string } {
  const member = findMember(memberId)
  return member
    ? { avatar: avatarOf(member), nickname: member.nickname }
    : { avatar: picture({ thing: '🙂', tint: 'sky' }), nickname: '好友' }
}

/** A number as others may see it. */
export const masked = (mobile: string) => mobile.replace(/^(\d{3})\d{4}/, '$1****')

export function memberByMobile(mobile: string): Member | undefined {
  return mobile ? [...members.values()].find((member) => member.mobile === mobile) : undefined
}

export function memberByWechat(openid: string): Member | undefined {
  return openid ? [...members.values()].find((member) => member.openid === openid) : undefined
}

const signInHooks: ((guestId: string, memberId: string) => void)[] = []
const mergeHooks: ((goneMemberId: string, memberId: string) => void)[] = []

/** Runs when a guest signs in: what the guest has, such as carts, becomes the member's. */
export function onSignIn(run: (guestId: string, memberId: string) => void): void {
  signInHooks.push(run)
}

/** Runs when two accounts turn out to be one person: everything moves to the one that stays. */
export function onMerge(run: (goneMemberId: string, memberId: string) => void): void {
  mergeHooks.push(run)
}

const holds: ((memberId: string) => boolean)[] = []

/** Tells of members who still wait for what they have paid for, or for money: their accounts cannot be deleted. */
export function holdAccount(isWaiting: (memberId: string) => boolean): void {
  holds.push(isWaiting)
}

export const isHeld = ({ id }: Member): boolean => holds.some((isWaiting) => isWaiting(id))

export function handOver(guestId: string, member: Member): void {
  signInHooks.forEach((run) => run(guestId, member.id))
}

export function merge(other: Member, member: Member): void {
  mergeHooks.forEach((run) => run(other.id, member.id))
  member.balance += other.balance
  member.points += other.points
  member.openid ||= other.openid
  member.realname ||= other.realname
  removeMember(other, member)
}

export function removeMember({ id }: Member, joined?: Member): void {
  members.delete(id)
  gone.set(id, joined?.id)
}

export const isGone = (memberId: string) => gone.has(memberId)
