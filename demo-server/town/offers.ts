/*
 * Builds the offers that stores list, each with a full title and a shorter label. Amounts are
 * given in yuan: the texts show them as they are, while `from` and `off` hold cents. `moneyOff(30,
 * 6)` reads 满30减6 and stores 3000 and 600.
 */
import { cents } from '../base/money'
import type { Offer } from './records'

/** Money off from an amount on: `moneyOff(30, 6)`. */
export const moneyOff = (from: number, off: number): Offer => ({
  type: 'discount',
  title: `满${from}减${off}`,
  label: `满${from}减${off}`,
  from: cents(from),
  off: cents(off),
})

export const firstOrder = (off: number): Offer => ({
  type: 'mallNewMember',
  title: `平台新客首单立减${off}元`,
  label: `首单减${off}`,
  off: cents(off),
})

export const newGuest = (off: number): Offer => ({
  type: 'newMember',
  title: `本店新客立减${off}元`,
  label: `新客减${off}`,
  off: cents(off),
})

export const cheaperDelivery = (from: number, off: number): Offer => ({
  type: 'deliveryFeeDiscount',
  title: `满${from}元配送费立减${off}元`,
  label: `减配送费${off}元`,
  from: cents(from),
  off: cents(off),
})

/** For who saves the rider a way. */
export const pickupSaving = (off: number): Offer => ({
  type: 'selfPickup',
  title: `到店自取立减${off}元`,
  label: `自取减${off}`,
  off: cents(off),
})

/**
 * The gift is carried as text, with no `off`, because nothing is taken from the bill.
 */
export const gift = (from: number, what: string): Offer => ({
  type: 'grant',
  title: `满${from}元赠${what}`,
  label: `满${from}赠${what}`,
  from: cents(from),
  gift: what,
})

/**
 * Tenths of the price that remain to be paid: 9.5 reads 9.5折, or 5% off. The figure stands only in
 * the texts.
 */
export const memberPrices = (tenths: number): Offer => ({
  type: 'svipRedpacket',
  title: `超级会员享${tenths}折`,
  label: `会员${tenths}折`,
})

export const vouchers: Offer = { type: 'couponCollect', title: '进店可领商家代金券', label: '进店领券' }

export const specials: Offer = { type: 'bargain', title: '特价商品限量抢购', label: '特价商品' }

export const secondHalf: Offer = { type: 'halfhd', title: '指定商品第二份半价', label: '第二份半价' }
