/*
 * Describes the store to the checkout page: who delivers, what the form has to ask and which
 * labels to use. It depends on the store and the customer's position alone, so nothing here
 * changes with the cart or the draft. What the form asks for is only announced here; a needed
 * note, for one, is enforced by missingChoice when the order is placed.
 */
import type { CheckoutStore } from '../../src/records/checkout'
import { agreement } from '../information/agreements'
import { picture } from '../base/pictures'
import { deliveryTerms } from '../store/delivery-terms'
import { preorderNotice } from '../store/opening'
import { kilometresBetween, type Point } from '../town/areas'
import type { Store } from '../town/records'

/**
 * Without a position the distance is 0, which then means unknown and not near. selfPickup_status
 * tells whether the store has an offer for collecting; whether orders can be collected at all is
 * told by ziti_types in the reply.
 */
export function toCheckoutStore(store: Store, position?: Point): CheckoutStore {
  const { terms } = store
  const { delivery_type, delivery_types, delivery_title, delivery_time } = deliveryTerms(store)
  return {
    id: store.id,
    title: store.title,
    logo: picture(store.picture),
    address: store.address,
    distance: position ? kilometresBetween(position, store) : 0,
    delivery_type,
    delivery_types,
    delivery_title,
    delivery_time,
    delivery_mode: store.deliversItself ? 1 : 2,
    selfPickup_status: store.offers.some(({ type }) => type === 'selfPickup') ? 1 : 0,
    rest_reserve_cn: preorderNotice(store),
    invoice_status: 1,
    phf_types: [],
    zhunshibao_agreement: agreement('punctuality').agreement,
    safeBuy_agreement: agreement('cover').agreement,
    cn: {
      delivery_type_plate: '骑手配送',
      delivery_type_store: '商家自送',
      delivery_type_ziti: '到店自取',
      phf_type_1: '帮拼友收餐',
      phf_type_2: '各自收餐',
      ...feeLabels,
    },
    data: {
      orderCreateNotice: {
        text: terms.notice,
        background: '#fff7e6',
        icon: 'icon-notice',
        iconColor: '#f97316',
        textColor: '#8a5a1c',
      },
      order_time_placeholder: terms.timeHint,
      order_note_status: terms.needsNote ? 1 : 0,
      order_note_placeholder: terms.noteHint,
      order_form: { person_num: terms.asksTableware ? 1 : 0 },
      zhunshibao: { status: store.isPunctual ? 1 : 0, rule_cn: '晚到 10 分钟以上，最高赔 10 元' },
      safeBuy: { status: terms.coversDamage ? 1 : 0, price_cn: '坏了就赔', rule_cn: '变质、破损，拍照就赔' },
    },
  }
}

/** What the town's stores call their fees. */
export const feeLabels = { box_price: '餐盒费', pack_fee: '打包费' }
