import { addDays } from 'date-fns'
import { now } from '../base/clock'
import { onMerge } from '../people/members'
import { giveRedPacket, type PacketKind, type RedPacket } from './red-packets'

/** A month of red packets. Amounts in cents. */
export interface Membership {
  title: string
  price: number
  /** What it brings. */
  packets: number
  packetTitle: string
  off: number
}

const days = 31

export const memberships: Record<PacketKind, Membership> = {
  svip: { title: '超级会员月卡', price: 1500, packets: 5, packetTitle: '超级会员红包', off: 500 },
  vip: { title: '会员红包月卡', price: 990, packets: 5, packetTitle: '会员红包', off: 500 },
  meal: { title: '4 个无门槛红包', price: 1290, packets: 4, packetTitle: '套餐红包', off: 600 },
}

export const isMembership = (kind: string): kind is PacketKind => Object.hasOwn(memberships, kind)

/** Until when each customer has which membership. */
const ends = new Map<string, Partial<Record<PacketKind, Date>>>()

/** Long past for who has let it lapse; nothing for who never was a member. */
export const membershipEnd = (customerId: string, kind: PacketKind): Date | undefined => ends.get(customerId)?.[kind]

export const isMember = (customerId: string, kind: PacketKind): boolean =>
  (membershipEnd(customerId, kind)?.getTime() ?? 0) > now().getTime()

/** Begins a membership, or makes a running one longer; answers its new end. */
export function extendMembership(memberId: string, kind: PacketKind, byDays = days): Date {
  const runsUntil = isMember(memberId, kind) ? membershipEnd(memberId, kind)! : now()
  const end = addDays(runsUntil, byDays)
  ends.set(memberId, { ...ends.get(memberId), [kind]: end })
  return end
}

/** One of its red packets, as members get them. */
export function packetOf(kind: PacketKind, until = addDays(now(), days)): RedPacket {
  const { packetTitle: title, off } = memberships[kind]
  return {
    id: 0,
    memberId: '',
    kind,
    title,
    off,
    tenths: 0,
    from: 0,
    scene: 'takeaway',
    storeId: 0,
    giftId: 0,
    since: now(),
    until,
    isUsed: false,
  }
}

/** A month of membership that a member has paid for, alone or along with an order. */
export interface PaidMonth {
  memberId: string
  kind: PacketKind
  fee: number
  from: Date
  until: Date
}

const listeners: ((month: PaidMonth) => void)[] = []
export const onJoin = (run: (month: PaidMonth) => void): void => void listeners.push(run)

/**
 * The member has paid for a month. Its red packets come at once; super members take theirs when they need them, but
 * for the one that is spent on the very order with which they join.
 */
export function join(memberId: string, kind: PacketKind, fee: number, spendsOne = false): RedPacket | undefined {
  const from = isMember(memberId, kind) ? membershipEnd(memberId, kind)! : now()
  const until = extendMembership(memberId, kind)
  for (const run of listeners) run({ memberId, kind, fee, from, until })
  const number = kind === 'svip' ? Number(spendsOne) : memberships[kind].packets
  const packets = Array.from({ length: number }, () => giveRedPacket({ ...packetOf(kind, until), memberId }))
  if (spendsOne) packets[0]!.isUsed = true
  return spendsOne ? packets[0] : undefined
}

onMerge((goneId, memberId) => {
  const [gone, own] = [ends.get(goneId) ?? {}, ends.get(memberId) ?? {}]
  for (const kind of Object.keys(gone) as PacketKind[]) {
    if (!own[kind] || own[kind] < gone[kind]!) own[kind] = gone[kind]
  }
  ends.set(memberId, own)
  ends.delete(goneId)
})
