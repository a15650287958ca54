import type { Figure, Loose, Query } from './platform'

/** What is chosen for an order before it is placed; travels whole with every price question. */
export interface OrderExtra extends Query {
  sid?: Figure
  address_id?: Figure
  yinsihao_status: Loose
  invoiceTitle: string
  note?: string
  person_num: Figure
  fixedtime: Query
  /** 1 delivery, 2 pick-up. */
  order_type: Figure
  /** Above 0 = how a pick-up order is collected. */
  ziti_type?: Figure
  instoreAgreementStatus: Loose
  services_order: Query
  credit1pay: { index: number; diy_credit1: string }
}

export const newOrderExtra = (): OrderExtra => ({
  yinsihao_status: 0,
  invoiceTitle: '',
  person_num: 1,
  fixedtime: {},
  order_type: 1,
  instoreAgreementStatus: 1,
  services_order: {},
  credit1pay: { index: -1, diy_credit1: '' },
})

/** An errand before it is placed. */
export interface ErrandDraft extends Query {
  buyAddressType: string
  extra_fee: Query
  thumbs: Query
  partData: Query
  yinsihao_status: Loose
  goods_price: Figure
}

export const newErrandDraft = (): ErrandDraft => ({
  buyAddressType: 'store',
  extra_fee: {},
  thumbs: {},
  partData: {},
  yinsihao_status: 1,
  goods_price: 0,
})

/** A delivery that a merchant books for its own shop. */
export interface ErrandStoreDraft extends Query {
  create_type: string
  extra_fee: Query
  address_input: { realname: string; mobile: string; address: string; number: string }
  address_type: string
  goods_type: string
  goods_weight: Figure
  serial_sn: string
}

export const newErrandStoreDraft = (): ErrandStoreDraft => ({
  create_type: 'address',
  extra_fee: {},
  address_input: { realname: '', mobile: '', address: '', number: '' },
  address_type: '',
  goods_type: '',
  goods_weight: 0,
  serial_sn: '',
})

/** The table at which the customer orders. */
export interface DiningTable extends Query {
  id?: Figure
  category: Query
  /** The open table order to which further dishes go. */
  jiacai_id?: Figure
}

/** A phone country or region. */
export interface CountryCode {
  code?: string
  name?: string
}
