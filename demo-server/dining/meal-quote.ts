/*
 * Turns a priced quote into the record that the app shows for a meal, with the server's cents
 * written as yuan.
 */
import type { MealQuote } from '../../src/records/table-order'
import { num } from '../../src/common/utils/values'
import { tablewareFee } from '../cart/fees'
import type { Quote } from '../checkout/quote'
import { toStoreFees, toSums } from '../checkout/sums'
import { yuan, yuanText } from '../base/money'

/**
 * The offers from toSums go under activityed, while its other sums are spread last and win over a
 * field of the same name above them.
 */
export function toMealQuote(quote: Quote): MealQuote {
  const { draft, price, pickupKind } = quote
  const { offers, ...sums } = toSums(quote)
  return {
    ziti_type: pickupKind,
    person_num: num(draft.person_num),
    note: draft.note ?? '',
    invoiceId: num(draft.invoiceId),
    box_price_tangshi: pickupKind === 2 ? yuan(tablewareFee) : 0,
    serve_fee: yuanText(price.serving),
    box_price: yuan(price.boxes || price.tableware),
    pack_fee: yuanText(price.bags),
    extra_fee: 0,
    data: { extra_fee: [], store_extra_fee: toStoreFees(price) },
    activityed: { list: offers },
    ...sums,
  }
}
