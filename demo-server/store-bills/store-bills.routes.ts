/*
 * Answers the pages on which a member pays a bill at a store and looks up earlier ones. The
 * request is read into a wish, the wish is priced for the member and the store, and small
 * converters at the end turn the price into reply fields. Preview and payment go through the same
 * pricing, so the fee seen on the page can be compared with the one about to be charged.
 */
import { format } from 'date-fns'
import type {
  StoreBillPrice,
  StoreBillQuestion,
  StoreBillRow,
  StoreBill as BillRecord,
} from '../../src/records/store-bill'
import { refuse, type Ask, type Routes } from '../ask'
import { tablesOf } from '../dining/tables'
import { cents, priceText, yuanText } from '../base/money'
import { pageOf } from '../base/paging'
import { expectSeen } from '../pay/payables'
import { titleOf } from '../pay/ways'
import { banner, picture } from '../base/pictures'
import { askedStore } from '../store/asked'
import { toMemberCoupon } from '../wallet/wallet-rows'
import { findBill, openBill, paidBillsOf, priceBill, type BillPrice, type BillWish, type StoreBill } from './bills'

function askedBillStore(ask: Ask<StoreBillQuestion>) {
  const store = askedStore(ask)
  return store.offersPaybill ? store : refuse('本店暂不支持买单')
}

/**
 * Reads the typed amounts as cents. The checks keep 0 <= excluded <= total, so the part open to
 * discounts cannot fall below zero: 80 excluded from a total of 60 is refused, 60 from 60 passes.
 * A missing or unreadable coupon id becomes 0.
 */
function wishOf({ data }: Ask<StoreBillQuestion>): BillWish {
  const [total, excluded] = [cents(data.price), cents(data.price_discount_part)]
  if (total < 0 || excluded < 0) refuse('金额格式错误')
  if (excluded > total) refuse('不参与优惠金额超出消费总额,请重新输入')
  return { total, excluded, couponId: Number(data.coupon_id) || 0 }
}

export default {
  'GET tovmo/store/paybill/home': (ask) => {
    const store = askedBillStore(ask)
    return {
      store: { title: store.title, logo: picture(store.picture) },
      tables: store.offersTables
        ? tablesOf(store).map(({ id, title, type }) => ({ id, title: `${type.title} ${title}` }))
        : [],
      paybill_extra: store.offersTables ? 1 : 0,
      order: toBillPrice(priceBill(ask.memberId(), store, wishOf(ask))),
    }
  },
  'POST tovmo/store/paybill/home': (ask) => {
    const wish = wishOf(ask)
    // Only opening a bill needs an amount; the preview above also prices a total of zero.
    if (!wish.total) refuse('消费总额不能为空')
    const store = askedBillStore(ask)
    // The wish is priced afresh instead of relying on the fee that was sent. This has to stay
    // ahead of openBill, so that a refusal here leaves no bill behind.
    expectSeen(ask.data.final_fee, priceBill(ask.memberId(), store, wish).final)
    return openBill(ask.memberId(), store, wish).id
  },
  'GET tovmo/order/paybill/list': ({ data, memberId }) => ({
    records: pageOf(paidBillsOf(memberId()), data).rows.map(toBillRow),
  }),
  'GET tovmo/order/paybill/detail': ({ data, memberId }) => {
    // Someone else's bill gets the same refusal as an id that finds nothing, so the reply does not
    // tell which ids exist.
    const bill = findBill(data.id)
    return bill?.memberId === memberId() ? { order: toBill(bill) } : refuse('订单不存在')
  },
} satisfies Routes

const toFees = ({ fees }: BillPrice) => fees.map(({ title, fee }) => ({ name: title, fee: yuanText(fee) }))

const toBillPrice = (price: BillPrice): StoreBillPrice => ({
  final_fee: priceText(price.final),
  discount_fee: yuanText(price.off),
  coupons: price.vouchers.map(toMemberCoupon),
  extra_fee_note: [],
  store_extra_fee_note: toFees(price),
})

const toBillRow = ({ id, store, price }: StoreBill): StoreBillRow => ({
  id,
  logo: picture(store.picture),
  title: store.title,
  discounts: price.reductions.map(({ title }) => ({ title })),
  total_fee: priceText(price.total),
  no_discount_part: yuanText(price.excluded),
  discount_fee: yuanText(price.off),
  final_fee: priceText(price.final),
})

/**
 * Unlike the list, which takes paid bills only, this also copes with a bill that has no payment
 * yet: is_pay is 0, the way to pay reads 未支付 and the time stays empty.
 */
const toBill = ({ store, price, payment }: StoreBill): BillRecord => ({
  is_pay: payment ? 1 : 0,
  store: { title: store.title },
  final_fee: priceText(price.final),
  pay_type_cn: payment ? titleOf(payment.way) : '未支付',
  addtime_cn: payment ? format(payment.at, 'yyyy-MM-dd HH:mm') : '',
  cost: priceText(price.total),
  no_discount_part: yuanText(price.excluded),
  discount_fee: yuanText(price.off),
  data: { extra_fee_note: [], store_extra_fee_note: toFees(price) },
  slides: [
    {
      thumb: banner({ title: '下次外卖也来这家', subtitle: '满减、代金券都能用', thing: '🛵', tint: 'peach' }),
      wxapp_link: `/pages/store/goods?sid=${store.id}`,
    },
  ],
})
