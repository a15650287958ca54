import { addDays } from 'date-fns'
import { now } from '../base/clock'
import { perksOf } from '../people/perks'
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
  svip: { title: '超级会员月卡', price: 1500, packets: 4, packetTitle: '超级会员红包', off: 500 },
  vip: { title: '会员红包月卡', price: 990, packets: 5, packetTitle: '会员红包', off: 500 },
  meal: { title: '4 个无门槛红包', price: 1290, packets: 4, packetTitle: '套餐红包', off: 600 },
}

/** One of its red packets, as members get them. */
export function packetOf(kind: PacketKind): RedPacket {
  const { packetTitle: title, off } = memberships[kind]
  const life = { since: now(), until: addDays(now(), days), isUsed: false }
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
    ...life,
  }
}

/** The member has paid for it. */
export function join(memberId: string, kind: PacketKind): RedPacket[] {
  if (kind === 'svip') perksOf(memberId).isSuperMember = true
  return Array.from({ length: memberships[kind].packets }, () => giveRedPacket({ ...packetOf(kind), memberId }))
}
