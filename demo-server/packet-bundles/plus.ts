/*
 * Defines the Plus sets and puts the packets of a bought set into the member's wallet. The sale
 * itself happens in bundles.ts, which charges the price given here and calls givePlus on delivery.
 */
import { addDays } from 'date-fns'
import { now } from '../base/clock'
import { giveRedPacket, type RedPacket } from '../wallet/red-packets'

/** A set of red packets at one price. Amounts in cents. */
export interface PlusSet {
  name: string
  price: number
  oldPrice: number
  packets: (Pick<RedPacket, 'title' | 'off' | 'from' | 'scene'> & { count: number })[]
}

/** By the key under which they are bought. */
export const plusMeals: Record<string, PlusSet> = {
  1: {
    name: '一人食',
    price: 590,
    oldPrice: 1200,
    packets: [{ title: '外卖红包', off: 400, from: 1500, scene: 'takeaway', count: 3 }],
  },
  2: {
    name: '两人餐',
    price: 990,
    oldPrice: 2300,
    packets: [
      { title: '外卖红包', off: 700, from: 3500, scene: 'takeaway', count: 2 },
      { title: '无门槛红包', off: 300, from: 0, scene: 'takeaway', count: 3 },
    ],
  },
  3: {
    name: '全家福',
    price: 1590,
    oldPrice: 4000,
    packets: [
      { title: '聚餐红包', off: 1500, from: 8000, scene: 'takeaway', count: 2 },
      { title: '跑腿红包', off: 500, from: 0, scene: 'errand', count: 2 },
    ],
  },
}

/**
 * The placeholder on the Plus page names the same 31 days in fixed text, so both must change
 * together.
 */
const plusDays = 31

export function givePlus(memberId: string, { packets }: PlusSet): void {
  // Worked out once, so that all packets of a set end at the same moment.
  const until = addDays(now(), plusDays)
  // count says how many to give and is split off, as it is no part of a packet. The third set,
  // with counts of 2 and 2, gives four.
  for (const { count, ...packet } of packets)
    for (let one = 0; one < count; one++)
      giveRedPacket({ ...packet, memberId, kind: 'gift', source: '套餐红包Plus', until })
}
