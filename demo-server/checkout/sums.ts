/*
 * Shapes the price of a quote into the texts that confirmations show. It works from the reductions
 * that the price has kept, not from the nominal worth of a voucher or packet, so the sums agree:
 * 25 in total less 5 is 20 to pay.
 */
import type { AppliedOffer, CheckoutOrder } from '../../src/records/checkout'
import { priceText, yuanText } from '../base/money'
import type { Reduction } from './offers'
import type { Price } from './price'
import type { Quote } from './quote'

type Sums = Pick<CheckoutOrder, 'coupon' | 'redpacket' | 'total_fee' | 'discount_fee' | 'final_fee'> & {
  /** By type. */
  offers: Record<string, AppliedOffer>
}

/** What every confirmation tells: what makes the order cheaper, and what is left to pay. */
export function toSums({ price, voucher, packet }: Quote): Sums {
  // Finds what really came off: a packet of 99 yuan on an order with 2 left shows 2. A type that
  // took nothing off shows as zero.
  const off = (type: string) => yuanText(price.reductions.find((reduction) => reduction.type === type)?.off ?? 0)
  // An id of 0 tells that no voucher or packet is used. Offers are keyed by type, so a later
  // reduction of the same type would replace an earlier one.
  return {
    offers: Object.fromEntries(price.reductions.map((reduction) => [reduction.type, toAppliedOffer(reduction)])),
    coupon: { id: voucher?.id ?? 0, discount: off('couponCollect') },
    redpacket: { id: packet?.id ?? 0, discount: off('redPacket') },
    total_fee: priceText(price.total),
    discount_fee: yuanText(price.discount),
    final_fee: priceText(price.final),
  }
}

/**
 * A gift is shown instead of the sum, since such an offer may take off 0.
 */
const toAppliedOffer = ({ type, title, off, gift }: Reduction): AppliedOffer => ({
  type,
  name: title,
  text: gift ?? `-￥${yuanText(off)}`,
})

/** Fees that explain themselves. */
export const toStoreFees = ({ extraFees }: Price) =>
  extraFees.filter(({ reason }) => !reason).map(({ title, fee }) => ({ name: title, fee: yuanText(fee) }))
