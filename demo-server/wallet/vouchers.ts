import { addDays } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { onMerge } from '../people/members'
import type { Store } from '../town/records'

/** A store's promise of money off. Amounts in cents. */
export interface VoucherOffer {
  title: string
  off: number
  /** Least to spend. */
  from: number
  days: number
}

/** A voucher that a member holds; it is good at one store. */
export interface Voucher extends VoucherOffer {
  id: number
  memberId: string
  storeId: number
  until: Date
  isUsed: boolean
  /** How it came: in the store's pack, or with its membership card. */
  source: 'pack' | 'card'
}

const vouchers: Voucher[] = []

export const vouchersOf = (memberId: string): Voucher[] => vouchers.filter((voucher) => voucher.memberId === memberId)

export function giveVoucher(memberId: string, store: Store, offer: VoucherOffer, source: Voucher['source']): void {
  const until = addDays(now(), offer.days)
  vouchers.push({ ...offer, id: vouchers.length + 1, memberId, storeId: store.id, until, isUsed: false, source })
}

/** What a store gives to everybody once; nothing at stores without such an offer. */
export function voucherPackOf(store: Store): VoucherOffer[] {
  if (!store.offers.some(({ type }) => type === 'couponCollect')) return []
  const tens = Math.max(2, Math.ceil(store.sendPrice / 1000))
  return [
    { title: '老客回馈', off: 300, from: tens * 1000, days: 7 },
    { title: '多点多省', off: 500, from: tens * 2000, days: 15 },
  ]
}

export const hasVoucherPack = (memberId: string, store: Store) =>
  vouchersOf(memberId).some(({ storeId, source }) => storeId === store.id && source === 'pack')

export function takeVoucherPack(memberId: string, store: Store): void {
  const pack = voucherPackOf(store)
  if (!pack.length) refuse('本店暂时没有代金券')
  if (hasVoucherPack(memberId, store)) refuse('您已经领取过了')
  for (const offer of pack) giveVoucher(memberId, store, offer, 'pack')
}

onMerge((goneId, memberId) => {
  for (const voucher of vouchersOf(goneId)) voucher.memberId = memberId
})
