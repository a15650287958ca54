/*
 * Turns a placed group order into a bill with one share for each member in `order.group`. Dishes
 * and boxes are summed from the lines in a member's own pocket, while common fees and the discount
 * are cut up by `portions`. Amounts stay whole cents until `priceText` or `yuanText` writes them
 * out, so the shares can be added without loss.
 */
import type { GroupOrderBill, GroupShare } from '../../src/records/group-order'
import { toFriend } from '../people/members'
import { priceText, yuanText } from '../base/money'
import { orderTypeOf } from '../orders/order-reply'
import type { Order, OrderLine } from '../orders/orders'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'

export const toGroupOrderBill = (order: Order): GroupOrderBill => ({
  store_logo: picture(order.store.picture),
  store_title: order.store.title,
  final_fee: priceText(order.price.final),
  order_type: orderTypeOf(order),
  data: { pindan: sharesOf(order) },
})

/** Fees are shared alike, and offers by what each has chosen, so that nobody is paid for taking part. */
function sharesOf({ kind, group = [], lines, price }: Order): GroupShare[] {
  // A line's `pocket` is an index into `group`. `wholeCart` numbers the pockets and `endWith`
  // lists the members, both in the order of `filled`; reordering one of them would charge people
  // for the dishes of others.
  const linesOf = group.map((_, pocket) => lines.filter((line) => line.pocket === pocket))
  const dishes = linesOf.map((own) => sum(own, ({ totalAfterOffers }) => totalAfterOffers))
  const boxes = linesOf.map((own) => sum(own, (line) => line.boxes))
  const alike = group.map(() => 1)
  const bags = portions(price.bags, alike)
  const delivery = portions(price.delivery.fee + price.rush, alike)
  const extras = portions(
    sum([...price.extraFees, ...price.additions], ({ fee }) => fee),
    alike,
  )
  const serving = portions(price.serving, alike)
  const tableware = portions(price.tableware, alike)
  // Weighted by dishes after offers: 1000 off for dishes of 3000 and 1000 gives 750 and 250.
  const discounts = portions(price.discount, dishes)
  return group.map((memberId, index) => ({
    member: toFriend(memberId),
    pindan_fee: priceText(
      sum([dishes, boxes, bags, delivery, extras, serving, tableware], (shares) => shares[index]!) - discounts[index]!,
    ),
    data: {
      ...toLines(linesOf[index]!),
      // At a table the page has a line for the service alone.
      ...(kind === 'table' &&
        toFeeLines({ 餐具: tableware[index]!, 餐盒: boxes[index]!, 打包: bags[index]!, 附加费: extras[index]! })),
    },
    box_price: yuanText(boxes[index]!),
    avg_pack_fee: yuanText(bags[index]!),
    avg_delivery_fee: yuanText(delivery[index]!),
    avg_extra_fee: yuanText(extras[index]!),
    avg_serve_fee: yuanText(serving[index]!),
    avg_discount_fee: yuanText(discounts[index]!),
  }))
}

/** Cuts a sum by weight. Each takes its part of what the others have left, so the parts add up to the cent. */
function portions(total: number, weights: number[]): number[] {
  let left = total
  let weightLeft = sum(weights, (weight) => weight)
  return weights.map((weight) => {
    // 100 among three alike gives 33, then 67 / 2 rounds to 34, then 33. The last weight above
    // zero takes whatever is left. Without the check, weights that are all zero would divide by
    // zero and give NaN.
    const portion = weightLeft ? Math.round((left * weight) / weightLeft) : 0
    left -= portion
    weightLeft -= weight
    return portion
  })
}

function toLines(lines: OrderLine[]): GroupShare['data'] {
  const data: GroupShare['data'] = {}
  for (const { dishId, key, title, num, totalAfterOffers } of lines) {
    // One dish can come under several keys, so what is already there for it is spread in first.
    data[dishId] = { ...data[dishId], [key]: { key, title, num, total_discount_price: yuanText(totalAfterOffers) } }
  }
  return data
}

/**
 * Gives fees the shape of dish lines, with the title in place of the dish id and one entry under
 * 0. Fees of zero are dropped.
 */
const toFeeLines = (fees: Record<string, number>): GroupShare['data'] =>
  Object.fromEntries(
    Object.entries(fees)
      .filter(([, fee]) => fee)
      .map(([title, fee]) => [title, { 0: { key: title, title, num: 1, total_discount_price: yuanText(fee) } }]),
  )
