import { addDays, isSameMonth } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { queryStores } from '../home/store-query'
import type { Point } from '../town/areas'
import type { Store } from '../town/records'
import { storeOf } from '../town/town'
import { isMember, memberships } from '../wallet/memberships'
import { giveRedPacket, redPacketsOf, storePacketOf, type RedPacket } from '../wallet/red-packets'
import { spendCredits } from './credits'

/** A red packet that super members can take. Amounts in cents. */
export interface SuperPacket extends Pick<RedPacket, 'title' | 'off' | 'from' | 'scene'> {
  /** That of the store, for a store's own. */
  id: number
  storeId: number
  /** Reward credits that it costs, once this month's free ones are gone. */
  credits: number
}

export const packetDays = 30

/** Stores have ids of their own below these. */
const platformPackets: SuperPacket[] = [
  { id: 1001, storeId: 0, title: '外卖红包', off: 800, from: 3000, scene: 'takeaway', credits: 60 },
  { id: 1002, storeId: 0, title: '无门槛红包', off: 500, from: 0, scene: 'takeaway', credits: 50 },
  { id: 1003, storeId: 0, title: '跑腿红包', off: 500, from: 0, scene: 'errand', credits: 40 },
  { id: 1004, storeId: 0, title: '聚餐红包', off: 1500, from: 8000, scene: 'takeaway', credits: 120 },
]

export function storesPacket(store: Store): SuperPacket | undefined {
  const worth = storePacketOf(store, 'svip')
  return worth && { ...worth, id: store.id, storeId: store.id, scene: 'takeaway', credits: 80 }
}

export const superPacketsAt = (position?: Point): SuperPacket[] => [
  ...platformPackets,
  ...queryStores({ position }).flatMap((store) => storesPacket(store) ?? []),
]

export function superPacket(id: string | undefined): SuperPacket {
  const store = storeOf(id)
  const packet = store ? storesPacket(store) : platformPackets.find((packet) => packet.id === Number(id))
  return packet ?? refuse('该红包已下架')
}

/** Which one each was; those bought with credits don't count as this month's free ones. */
const takes = new Map<RedPacket, { id: number; isFree: boolean }>()

const isFree = (packet: RedPacket) => takes.get(packet)?.isFree ?? true

/** Of all that came with the membership, the newest first. */
export const superPacketsOf = (memberId: string): RedPacket[] =>
  redPacketsOf(memberId)
    .filter(({ kind }) => kind === 'svip')
    .reverse()

export const freeThisMonth = (memberId: string): RedPacket[] =>
  superPacketsOf(memberId).filter((packet) => isFree(packet) && isSameMonth(packet.since, now()))

export const freeLeft = (memberId: string): number =>
  Math.max(0, memberships.svip.packets - freeThisMonth(memberId).length)

export const wasTaken = (memberId: string, { id }: SuperPacket) =>
  freeThisMonth(memberId).some((packet) => takes.get(packet)?.id === id)

export const canTake = (memberId: string, packet: SuperPacket): boolean =>
  freeLeft(memberId) > 0 && !wasTaken(memberId, packet)

/** The one way in which super members get red packets, wherever they take them. */
export function takeSuperPacket(memberId: string, packet: SuperPacket, paysCredits = false): RedPacket {
  if (!isMember(memberId, 'svip')) refuse('开通超级会员后即可领取')
  const { id, credits, ...worth } = packet
  if (paysCredits) spendCredits(memberId, credits, `兑换${packet.title}`)
  else if (wasTaken(memberId, packet)) refuse('您本月已经领取过该红包')
  else if (!freeLeft(memberId)) refuse('本月的免费红包已领完')
  const taken = giveRedPacket({ ...worth, memberId, kind: 'svip', until: addDays(now(), packetDays) })
  takes.set(taken, { id, isFree: !paysCredits })
  return taken
}
