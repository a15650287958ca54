/*
 * Builds the parts of the order page that take more than copying a field: the log, the goods, the
 * goods by pocket, the extra fees, and what only some orders have. Each function makes new rows
 * and leaves the order as it is. Goods and pockets share the same rows, so a line has the same id
 * in both.
 */
import { format } from 'date-fns'
import type { Order as OrderRecord, OrderGoodsLine, OrderLog, OrderProof } from '../../src/records/order'
import { refundText } from '../after-sales/refund-reply'
import type { Price } from '../checkout/price'
import { yuanText } from '../base/money'
import { picture } from '../base/pictures'
import type { Order, Proof } from './orders'
import type { Step } from './progress'

/** The newest in front. */
export function toLogs({ remindedAt }: Order, steps: Step[]): OrderLog[] {
  // The map gives a new array, so the push and the sort below don't disturb the caller's steps.
  // Ids follow the place of a step, from 1.
  const logs = steps.map(({ title, note, at }, index) => ({ id: index + 1, title, note, at }))
  // A reminder is no step. Its id of 0 leaves the numbers of the steps alone and puts it below a
  // step of the same moment.
  if (remindedAt) logs.push({ id: 0, title: '您已催单', note: '已提醒商家尽快处理', at: remindedAt })
  // Sorted by the dates, before they become text without year or seconds. At equal times the
  // higher id goes first, so step 3 stands above step 2.
  return logs
    .sort((one, other) => other.at.getTime() - one.at.getTime() || other.id - one.id)
    .map(({ at, ...log }) => ({ ...log, addtime_cn: format(at, 'MM-dd HH:mm') }))
}

/** Lines are named by their place in the order. */
export const toGoodsLines = (order: Order): OrderGoodsLine[] =>
  order.lines.map((line, index) => ({
    id: index + 1,
    thumb: picture(line.picture),
    goods_title: line.title,
    goods_num: line.num,
    goods_price: yuanText(line.totalAfterOffers),
    goods_original_price: yuanText(line.total),
    refund_cn: refundText(order, line),
  }))

/** Only worth telling when there is more than one. */
export function toPockets(order: Order): OrderGoodsLine[][] {
  const pockets = [...new Set(order.lines.map(({ pocket }) => pocket))].sort()
  if (pockets.length < 2) return []
  const rows = toGoodsLines(order)
  // Rows don't carry their pocket, so it is looked up by index. This needs exactly one row for
  // each line, in the same order.
  return pockets.map((pocket) => rows.filter((_, index) => order.lines[index]!.pocket === pocket))
}

/** All that is paid for and has no place of its own on the page. */
export const toExtraFees = ({ extraFees, additions }: Price): OrderRecord['extraFeeList'] =>
  [...extraFees, ...additions.filter(({ kind }) => !['service', 'meal', 'vip'].includes(kind))].map(
    ({ title, fee }) => ({ name: title, fee: yuanText(fee) }),
  )

/** What only some orders have. */
export function toExtraMembers({ hidesNumber, group, price, extras }: Order): Pick<OrderRecord, 'cupboard' | 'data'> {
  const { cabinet, mealCabinet, foreignCode, fetched, delivered } = extras
  // Undefined when nothing of the kind was bought, which keeps it apart from a fee of zero.
  const bought = (kind: string) => {
    const addition = price.additions.find((addition) => addition.kind === kind)
    return addition && { fee: yuanText(addition.fee) }
  }
  // The outer cupboard is there for each order, with id 0 when there is no cabinet; the members of
  // data are left undefined instead. A foreign code shows in two stages: fan2 appears as soon as
  // the order has one, but takeinfo stays undefined until the customer has asked for it.
  return {
    cupboard: { id: cabinet ? 1 : 0, title: cabinet?.title ?? '', address: cabinet?.address ?? '' },
    data: {
      yinsihao_status: hidesNumber ? 1 : 0,
      pindan: group && 1,
      meal_redpacket: bought('meal'),
      vipRedpacket: bought('vip'),
      fan2: foreignCode && { order: { takeinfo: foreignCode.isAsked ? foreignCode.code : undefined } },
      cupboard: cabinet && { cellId: cabinet.cell, code: cabinet.code },
      yifei: mealCabinet && { cupboard: mealCabinet.number, password: mealCabinet.password },
      takegoodsReport: fetched && toProof(fetched),
      endReport: delivered && toProof(delivered),
    },
  }
}

/**
 * Declared below its use, which works because toExtraMembers runs only after the module has
 * loaded.
 */
const toProof = ({ note, pictures }: Proof): OrderProof => ({ note, pictures: pictures.map(picture) })
