import { refuse } from '../ask'
import { now } from '../base/clock'
import { findMember, onMerge } from '../people/members'
import type { Store } from '../town/records'

/** The membership that a red packet came with. */
export type PacketKind = 'svip' | 'vip' | 'meal'

/** Money off at every store of the platform, or at one. Amounts in cents. */
export interface RedPacket {
  id: number
  memberId: string
  /** "gift" for those that the platform gives away. */
  kind: PacketKind | 'gift'
  title: string
  off: number
  /** Leaves so many tenths of the price instead of taking an amount off; 0 = takes `off`. */
  tenths: number
  /** Least to spend; 0 = no threshold. */
  from: number
  since: Date
  until: Date
  scene: 'takeaway' | 'errand'
  isUsed: boolean
  /** The store that has made it a larger one, to be spent there; 0 = good everywhere. */
  storeId: number
  /** Good only at these, such as those that take part in a campaign. */
  storeIds?: number[]
  /** Where it comes from, as the customer reads it; by default what its kind is called. */
  source?: string
  /** Waits for whoever has this number, as long as nobody has an account with it. */
  mobile?: string
  /** What it was before a store made it larger. */
  before?: Worth
  /** What the platform gives away by this id was taken; 0 for all others. */
  giftId: number
}

type Worth = Pick<RedPacket, 'title' | 'off' | 'from'>

const packets: RedPacket[] = []

export function redPacketsOf(memberId: string): RedPacket[] {
  const mobile = findMember(memberId)?.mobile
  return packets.filter((packet) => {
    if (mobile && packet.mobile === mobile) Object.assign(packet, { memberId, mobile: undefined })
    return packet.memberId === memberId
  })
}

type Usual = 'storeId' | 'giftId' | 'tenths' | 'since'

/** For a member; or with an empty `memberId` and a `mobile`, for somebody who has no account yet. */
export function giveRedPacket(
  given: Omit<RedPacket, 'id' | 'isUsed' | Usual> & Partial<Pick<RedPacket, Usual>>,
): RedPacket {
  const packet = { storeId: 0, giftId: 0, tenths: 0, since: now(), ...given, id: packets.length + 1, isUsed: false }
  packets.push(packet)
  return packet
}

/** Takes back what was given for something that came to nothing. False when it is spent: it stays. */
export function takeBack(packet: RedPacket): boolean {
  if (!packet.isUsed) Object.assign(packet, { memberId: '', mobile: undefined })
  return !packet.isUsed
}

export const isSpendable = ({ isUsed, until }: Pick<RedPacket, 'isUsed' | 'until'>) => !isUsed && until > now()

/** Whether it can be spent at a store, whatever the price. */
export const isGoodAt = ({ storeId, storeIds }: RedPacket, id: number) =>
  (!storeId || storeId === id) && (!storeIds || storeIds.includes(id))

/** Can still be turned into a store's own. */
export const isExchangeable = (packet: RedPacket) =>
  isSpendable(packet) && packet.storeId === 0 && !packet.storeIds && packet.scene === 'takeaway'

/** The one of a member's red packets that goes next for a store's larger one. */
export const packetToGive = (memberId: string, kind: PacketKind): RedPacket | undefined =>
  redPacketsOf(memberId).find((packet) => packet.kind === kind && isExchangeable(packet))

/** The larger one that a member has got for it at a store, until it is spent. */
export const exchangedAt = (store: Store, memberId: string, kind: PacketKind): RedPacket | undefined =>
  redPacketsOf(memberId).find((packet) => packet.kind === kind && packet.storeId === store.id && isSpendable(packet))

/** What stores that take part make of a red packet; nothing at the others. */
export function storePacketOf(store: Store, kind: PacketKind): Worth | undefined {
  const off = { svip: 800, vip: store.chainId ? 1000 : 700, meal: 1000 }[kind]
  return store.takesMemberPrices ? { title: `${store.title}专享红包`, off, from: 0 } : undefined
}

/** Makes a member's red packet the store's larger one. A packet can only be given up once. */
export function exchangeRedPacket(memberId: string, packetId: number, kind: PacketKind, store: Store): RedPacket {
  const packet = redPacketsOf(memberId).find(({ id }) => id === packetId)
  const better = storePacketOf(store, kind)
  if (!packet || packet.kind !== kind) refuse('红包不存在')
  if (!better) refuse('本店不支持兑换红包')
  if (!isExchangeable(packet)) refuse('该红包已使用或已兑换，请刷新后重试')
  const { title, off, from } = packet
  return Object.assign(packet, better, { storeId: store.id, before: { title, off, from } })
}

export const canUndoExchange = (packet: RedPacket) => !!packet.before && isSpendable(packet)

/** Makes a store's red packet what it was before. */
export function undoExchange(memberId: string, packetId: number): void {
  const packet = redPacketsOf(memberId).find(({ id }) => id === packetId)
  if (!packet || !canUndoExchange(packet)) refuse('该红包不能撤销兑换')
  Object.assign(packet, packet.before, { storeId: 0, before: undefined })
}

onMerge((goneId, memberId) => {
  for (const packet of redPacketsOf(goneId)) packet.memberId = memberId
})
