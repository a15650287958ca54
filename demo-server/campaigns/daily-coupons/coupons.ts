import { endOfDay, format, isSameDay } from 'date-fns'
import { refuse } from '../../ask'
import { now } from '../../base/clock'
import { stores } from '../../town/town'
import { giveRedPacket, isSpendable, redPacketsOf, type RedPacket } from '../../wallet/red-packets'
import { daysInARow, signIn } from '../sign-in/sign-ins'

const source = '天天神券'

/** How much larger a coupon gets, once the customer has looked; in cents. */
const offered = new Map<number, number>()

/** Where grown coupons are good. */
const growingStores = stores.filter(({ takesMemberPrices }) => takesMemberPrices).map(({ id }) => id)

const couponsOf = (memberId: string): RedPacket[] =>
  redPacketsOf(memberId)
    .filter((packet) => packet.source === source)
    .sort((one, other) => Number(isSpendable(other)) - Number(isSpendable(one)) || other.id - one.id)

const give = (memberId: string, title: string, off: number, from: number): RedPacket =>
  giveRedPacket({ memberId, kind: 'gift', source, title, off, from, scene: 'takeaway', until: endOfDay(now()) })

/** Every day brings new ones, with the first look. */
export function dailyCoupons(memberId: string): RedPacket[] {
  signIn(memberId)
  if (!couponsOf(memberId).some(({ since }) => isSameDay(since, now()))) {
    give(memberId, '早餐券', 200, 0)
    give(memberId, '外卖通用券', 400, 2000)
  }
  return couponsOf(memberId)
}

export const isGrown = ({ storeIds }: RedPacket) => !!storeIds
export const canGrow = (packet: RedPacket) => isSpendable(packet) && !isGrown(packet) && packet.from > 0
export const mostOf = ({ off }: RedPacket) => off * 2

const ownCoupon = (memberId: string, id: string | undefined): RedPacket =>
  couponsOf(memberId).find((packet) => packet.id === Number(id)) ?? refuse('神券不存在')

/** The first look decides what the coupon grows to; it can be asked for again. */
export function offerGrowth(memberId: string, id: string | undefined): { packet: RedPacket; off: number } {
  const packet = ownCoupon(memberId, id)
  if (!canGrow(packet)) refuse('该神券不能膨胀')
  const off = offered.get(packet.id) ?? packet.off + 100 * (1 + (packet.id % (packet.off / 100)))
  offered.set(packet.id, off)
  return { packet, off }
}

/** Grown once, however often it is asked. */
export function grow(memberId: string, id: string | undefined): { packet: RedPacket; off: number } {
  const known = ownCoupon(memberId, id)
  if (isGrown(known)) return { packet: known, off: known.off }
  const { packet, off } = offerGrowth(memberId, id)
  Object.assign(packet, { off, storeIds: growingStores, title: '膨胀专享券' })
  return { packet, off }
}

const rounds = 7
/** The day of the round, from 1 to 7. */
export const dayOfRound = (memberId: string) => ((Math.max(1, daysInARow(memberId)) - 1) % rounds) + 1
/** Days that bring a coupon, in cents. */
export const rewardOn = (day: number): number => ({ 1: 200, 4: 400, 7: 800 })[day] ?? 0

const collected = new Set<string>()
const keyOf = (memberId: string) => `${memberId} ${format(now(), 'yyyy-MM-dd')}`
export const hasReward = (memberId: string) => rewardOn(dayOfRound(memberId)) > 0 && !collected.has(keyOf(memberId))

export function collectReward(memberId: string): RedPacket {
  if (!hasReward(memberId)) refuse('今天的签到奖励已领取')
  collected.add(keyOf(memberId))
  return give(memberId, '签到神券', rewardOn(dayOfRound(memberId)), 1500)
}
