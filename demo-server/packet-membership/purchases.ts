/*
 * Sells the vip membership and the extra packs for it, and keeps a record of both. orderMembership
 * and orderPack place a sale, and deliver then either joins the membership or gives the pack. A
 * membership is recorded through onJoin, which also catches one bought along with an order, while
 * a pack is recorded by givePack. These records also decide whether a pack can be bought again.
 */
import { refuse } from '../ask'
import { now } from '../base/clock'
import { priceNow } from '../base/prices'
import { sell } from '../pay/sales'
import { onMerge } from '../people/members'
import { wecomOf } from '../people/wecom'
import type { AgentInfo } from '../../src/records/super-membership'
import { isMember, join, membershipEnd, memberships, onJoin } from '../wallet/memberships'
import { giveRedPacket } from '../wallet/red-packets'

/** More red packets for members, once in each time of membership. Amounts in cents. */
export interface Pack {
  id: number
  title: string
  off: number
  from: number
  count: number
  price: number
  oldPrice: number
}

export const packs: Pack[] = [
  { id: 1, title: '3 张加量包', off: 500, from: 0, count: 3, price: 790, oldPrice: 1500 },
  { id: 2, title: '6 张加量包', off: 500, from: 0, count: 6, price: 1390, oldPrice: 3000 },
  { id: 3, title: '正餐加量包', off: 600, from: 3000, count: 4, price: 690, oldPrice: 2400 },
]

/** What a member has paid for, here or along with an order. */
export interface Purchase {
  id: number
  memberId: string
  /** Nothing for the membership itself. */
  pack?: Pack
  fee: number
  at: Date
  from: Date
  until: Date
  area?: AgentInfo
}

const purchases: Purchase[] = []
/** Where each customer last looked at the offer: not every later call tells the place. */
const areas = new Map<string, AgentInfo>()
export const noteArea = (customerId: string, area: AgentInfo): void => void areas.set(customerId, area)

/**
 * The area is the one last noted for the member, or undefined if none was. The id counts on from
 * the length, so records must not be removed.
 */
export const keepPurchase = (purchase: Omit<Purchase, 'id' | 'area'>): void =>
  void purchases.unshift({ ...purchase, id: purchases.length + 1, area: areas.get(purchase.memberId) })

/** The newest first. */
export const purchasesOf = (memberId: string): Purchase[] =>
  purchases.filter((purchase) => purchase.memberId === memberId)

/**
 * A pack counts as bought only until its end. After that the same pack is on offer again, if the
 * membership still runs.
 */
export const hasBought = (memberId: string, { id }: Pack): boolean =>
  purchasesOf(memberId).some(({ pack, until }) => pack?.id === id && until > now())

// Besides the kind, the event brings the member, the fee and both ends of the month. Only the time
// of buying is added.
onJoin(({ kind, ...month }) => {
  if (kind === 'vip') keepPurchase({ ...month, at: now() })
})

function givePack(memberId: string, pack: Pack, fee: number): void {
  // The pack ends with the membership as it stands now, and a later renewal does not lengthen it.
  // The end must exist, which isOpen has made sure of by asking for a membership.
  const until = membershipEnd(memberId, 'vip')!
  const { title, off, from, count } = pack
  for (let one = 0; one < count; one++)
    giveRedPacket({ memberId, kind: 'vip', title, off, from, until, scene: 'takeaway' })
  keepPurchase({ memberId, pack, fee, at: now(), from: now(), until })
}

/**
 * In cents, before priceNow is applied.
 */
export const friendsPrice = 690

/** Friends of the operator pay less. */
export const priceFor = (customerId: string): number =>
  priceNow(wecomOf(customerId).status === 1 ? friendsPrice : memberships.vip.price)

const sales = sell<Pack | undefined>('vipRedpacket', {
  title: '会员红包',
  picture: { thing: '🧧', tint: 'honey' },
  // Goods that are undefined mean the membership itself, and this alone tells the two kinds of
  // sale apart.
  deliver({ memberId, goods: pack, fee }) {
    if (pack) givePack(memberId, pack, fee)
    else join(memberId, 'vip', fee)
  },
  // The membership can be paid at any time, as paying again renews it. A pack is checked once
  // more, because the membership may have ended, or the same pack been paid, since the order was
  // placed.
  isOpen: ({ memberId, goods: pack }) => !pack || (isMember(memberId, 'vip') && !hasBought(memberId, pack)),
})

export const orderMembership = (memberId: string, seen?: string): number =>
  sales.order(memberId, undefined, priceFor(memberId), seen)

/**
 * Makes the same checks as isOpen, but before the sale exists, so that each refusal can give its
 * own reason.
 */
export function orderPack(memberId: string, id?: string, seen?: string): number {
  const pack = packs.find((pack) => pack.id === Number(id)) ?? refuse('请选择加量包')
  if (!isMember(memberId, 'vip')) refuse('开通会员红包后即可购买加量包')
  if (hasBought(memberId, pack)) refuse('本期已购买过该加量包')
  return sales.order(memberId, pack, priceNow(pack.price), seen)
}

// The records go to the member who remains, so a pack bought under the old id still counts as
// bought.
onMerge((goneId, memberId) => {
  for (const purchase of purchases) if (purchase.memberId === goneId) purchase.memberId = memberId
})
