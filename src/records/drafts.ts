import type { Figure, Loose, Query } from './platform'

/** What is said for one kind of order says nothing of another, even at the same store. */
export type OrderKind = 'takeaway' | 'table' | 'groupMeal'

/**
 * What is chosen for an order before it is placed; travels whole with every price question.
 * Yes and no may be 1, "1" or true.
 */
export interface OrderExtra extends Query {
  sid?: Figure
  address_id?: Figure
  /** 1 = store and rider don't see the customer's number. */
  yinsihao_status: Loose
  note?: string
  /** The invoice title that was chosen; absent or 0 = no invoice. */
  invoiceId?: Figure
  invoiceTitle: string
  /** Sets of tableware; guests at a table. */
  person_num: Figure
  /** The meal for which the customer has looked for stores. */
  fixedtime: Query
  /** 1 delivery, 2 pick-up. */
  order_type: Figure
  /** Above 0 = how a pick-up order is collected. */
  ziti_type?: Figure
  /** Who collects it. */
  mobile?: string
  /** 1 = agrees to the terms of collecting at the store. */
  instoreAgreementStatus?: Loose

  /** The time slot by its place in the day; -1 = none chosen. */
  predict_index?: Figure
  predict_day_cn?: string
  predict_time_cn?: string

  /** A voucher of the store; 0 = none. */
  coupon_id?: Figure
  /** A red packet by its id, or what a membership makes of one: "svip_" or "vipRedpacket_store_" and an id. 0 = none. */
  redpacket_id?: Figure
  /** `index` is the place among the quote's rules; -1 = no points are spent. */
  credit1pay?: { index: number; diy_credit1: string }

  /** By service; an empty list after another time was chosen. */
  services_order: Record<string, ServiceChoice> | never[]
  buy_zhunshibao?: Loose
  /** Safe-buy, by the name that the platform gives it. */
  elemeOrderId?: Loose
  member_choice?: MemberChoice[]
  extra_fee_detail?: ExtraFee[]
  buy_mealredpacket?: Loose
  buy_vipRedpacket?: Loose
  /** 1 = the customer does without what the store gives its friends. */
  ignore_scrmActivity?: Loose

  /** A new group meal: who receives the food, whether neighbours see it, and how many minutes it looks for them. */
  phf_type?: Figure
  phf_sync?: Loose
  phf_interval?: Figure
  phf_realname?: string
  phf_mobile?: string

  /** Orders at a table. */
  table_id?: Figure
  invoice_id?: Figure
}

/** What was chosen of a service that can be ordered along. */
export interface ServiceChoice {
  /** 0 = none. */
  optionId: Figure
  /** 1 unfolded, 0 folded. */
  collapse: Loose
  /** 1 = the customer has been asked about it. */
  is_reminded: Loose
}

/** Something small that can be added for a fee. */
export interface MemberChoice {
  name: string
  desc?: string
  fee: Figure
  /** An icon's name; a default one is drawn without. */
  icon?: string
  /** 1 = chosen. */
  status: Loose
  /** 1 = worth a question before the order is placed. */
  is_remind: Loose
  is_reminded: Loose
}

export interface ExtraFee {
  name: string
  fee: Figure
  desc?: string
  /** 1 = the customer has to hear of it before the order is placed. */
  is_required: Loose
  is_reminded: Loose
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

/** The table at which the customer orders. */
export interface DiningTable extends Query {
  id?: Figure
  /** Its store. */
  sid?: Figure
  title?: string
  /** 1 = free; above, somebody has ordered there. */
  status?: Figure
  category: { title?: string }
  /** The order that is open at the table. */
  order_id?: Figure
  /** Above 0 = further dishes go to this order. */
  jiacai_id?: Figure
}

/** A kind of table that can be reserved. */
export interface TableCategory extends Query {
  id?: Figure
  title?: string
  /** Least to order in advance for such a table. */
  limit_price?: Figure
  /** What a reservation without dishes costs. */
  reservation_price?: Figure
}

/** A reservation before it is placed; travels whole with every question. */
export interface ReserveExtra extends Query {
  sid?: Figure
  day?: string
  time?: string
  /** The kind of table. */
  cid?: Figure
  username?: string
  mobile?: string
  person_num?: Figure
  table_id?: Figure
  table_title?: string
  /** "table" = just the seat, for a deposit; "order" = with dishes. */
  reserve_type?: 'table' | 'order'
  /** A voucher of the store; 0 = none. */
  coupon_id?: Figure
  note?: string
}

/** A phone country or region; `code` is what its numbers begin with, without "+". */
export interface CountryCode {
  id?: Figure
  title?: string
  code?: Figure
}
