/*
 * Builds what the refund page needs to open: the reasons to pick from, the store, and the order's
 * lines with the units that can still be returned. Amounts and units come from the same functions
 * that later check the application, so page and check follow the same rules.
 */
import type { AfterSaleSheet, Reasons } from '../../src/records/after-sale'
import { serviceNumber } from '../base/global'
import { priceText, yuanText } from '../base/money'
import { deliveryTitleOf, orderTypeOf } from '../orders/order-reply'
import type { Order } from '../orders/orders'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'
import { deliveryFeeOf, extraFeeOf, unitsLeft } from './amounts'
import { cancelTypeOf } from './application'

/**
 * The app sends back a key, which the application route looks up here; the text beside it is what
 * the refund stores.
 */
export const reasons: Reasons = {
  foodSoldOut: '商品已售完',
  missing: '商品少送',
  wrong: '商品送错',
  quality: '味道或质量有问题',
  spilled: '餐品洒漏、包装破损',
  late: '配送太慢',
  unwanted: '不想要了',
}

/**
 * Line ids are positions counted from 1, as `step`, `readChoice` and `toChoice` expect.
 * `can_refund_num` counts units only and can be above 0 while `cancel_type` is 0. The delivery fee
 * includes the rush fee: 500 and 200 cents show as 7 yuan.
 */
export const toAfterSaleSheet = (order: Order): AfterSaleSheet => ({
  reasons,
  store: {
    title: order.store.title,
    telephone: order.store.telephone,
    logo: picture(order.store.picture),
    delivery_title: deliveryTitleOf(order),
  },
  order: {
    id: order.id,
    ordersn: order.number,
    order_type: orderTypeOf(order),
    final_fee: priceText(order.price.final),
    delivery_fee: yuanText(deliveryFeeOf(order)),
    extra_fee: yuanText(extraFeeOf(order)),
    num: sum(order.lines, ({ num }) => num),
    goods: order.lines.map((line, index) => ({
      id: index + 1,
      thumb: picture(line.picture),
      goods_title: line.title,
      can_refund_num: unitsLeft(order, line),
      refund_num_original: 0,
    })),
    operate: { cancel_type: cancelTypeOf(order) },
    data: { yinsihao_status: order.hidesNumber ? 1 : 0 },
  },
  config_mall: { mobile: serviceNumber },
})
