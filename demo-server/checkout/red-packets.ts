import type { OrderExtra } from '../../src/records/drafts'
import { same } from '../../src/common/utils/values'
import { yuanText } from '../base/money'
import type { Store } from '../town/records'
import { storeOf } from '../town/town'
import { packetOf } from '../wallet/memberships'
import { isSpendable, storePacketOf, type PacketKind, type RedPacket } from '../wallet/red-packets'

/** A red packet that the order can use. */
export interface PacketOption {
  /** By which the draft names it. */
  id: number | string
  packet: RedPacket
  /** Set for the first of those that this membership brings, once it is paid with the order. */
  membership?: PacketKind
}

export interface PacketChoice {
  options: PacketOption[]
  /** Held, but no good for this order, and why. */
  others: { packet: RedPacket; reason: string }[]
}

export function packetsFor(store: Store, spent: number, held: RedPacket[], bought: PacketKind[]): PacketChoice {
  const spendable = held.filter(isSpendable).map((packet) => ({ packet, reason: whyNot(packet, store, spent) }))
  return {
    options: [
      ...bought.map((kind) => firstOf(kind, store)),
      ...spendable.filter(({ reason }) => !reason).map(({ packet }) => ({ id: packet.id, packet })),
    ],
    others: spendable.filter(({ reason }) => reason),
  }
}

function whyNot({ scene, storeId, storeIds, from }: RedPacket, store: Store, spent: number): string {
  if (scene === 'errand') return '仅限跑腿订单使用'
  if (storeId && storeId !== store.id) return `仅限${storeOf(storeId)?.title ?? '其他门店'}使用`
  if (storeIds && !storeIds.includes(store.id)) return '仅限参加活动的门店使用'
  return from > spent ? `还差${yuanText(from - spent)}元可用` : ''
}

const prefixes: Record<PacketKind, string> = { svip: 'svip_', vip: 'vipRedpacket_store_', meal: 'meal_' }

/** Stores that take part make more of it, except of those from the bundle. */
function firstOf(kind: PacketKind, store: Store): PacketOption {
  const better = kind === 'meal' ? undefined : storePacketOf(store, kind)
  return { id: prefixes[kind] + store.id, packet: { ...packetOf(kind), ...better }, membership: kind }
}

/** The customer's choice; until there is one, the best. */
export function chosenPacket(
  { options }: PacketChoice,
  { redpacket_id }: OrderExtra,
  payable: number,
): PacketOption | undefined {
  if (redpacket_id !== undefined) return options.find(({ id }) => same(id, redpacket_id))
  const worth = ({ packet }: PacketOption) => packetOff(packet, payable)
  return [...options].sort((one, other) => worth(other) - worth(one))[0]
}

/** A packet of 8.5 tenths leaves so much of the price. */
export const packetOff = ({ tenths, off }: RedPacket, payable: number): number =>
  tenths ? Math.round((payable * (10 - tenths)) / 10) : off
