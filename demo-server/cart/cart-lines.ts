/*
 * Builds the lines of a cart from priced entries, in two shapes. The lists by goods and picks
 * merge equal units from all pockets into one line, while the pockets keep a line for each entry.
 * Both get their lines from the same function, which adds up amounts before turning them into
 * yuan, and the packing fee joins the lists as a line of its own.
 */
import {
  PACKING_FEE_ID,
  type CartInfo,
  type CartLine,
  type CartPocket,
  type GoodsOptionKey,
} from '../../src/records/cart'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import { promotionMarks } from '../store/promotions'
import { sum } from '../base/sum'
import { pocketKey, type Cart } from './carts'
import { packingFee } from './fees'
import { sparePocket } from './pockets'
import type { PricedEntry } from './prices'

const packingFeeTitle = '打包费'

/** The lines and their counts, by goods and picks. */
export function toLists(entries: PricedEntry[], boxes: number): Pick<CartInfo, 'data' | 'data1'> {
  const data: CartInfo['data'] = {}
  const data1: CartInfo['data1'] = {}
  const add = (line: CartLine, key: GoodsOptionKey) => {
    const { goods_id, num, discount_num, title } = line
    // Copying what is there keeps the dish's other picks, which would otherwise be lost when a
    // second size is added.
    data[goods_id] = { ...data[goods_id], [key]: line }
    data1[goods_id] = { ...data1[goods_id], [key]: { num, discount_num, title } }
  }
  // Units that lie in several pockets are merged once for each of them, and the same slot is
  // written again with the same sums. Two units in pocket 0 and one in pocket 1 give a line of 3
  // both times.
  for (const first of entries) {
    const same = entries.filter((entry) => entry !== first && entry.dishId === first.dishId && entry.key === first.key)
    add(toCartLine([first, ...same]), first.key)
  }
  if (boxes) add(packingFeeLine(boxes), '0')
  return { data, data1 }
}

/** The lines of each pocket by themselves. */
export const listsByPocket = (entries: PricedEntry[]): CartInfo['data'][] =>
  [...new Set(entries.map(({ pocket }) => pocket))].map(
    (index) =>
      toLists(
        entries.filter(({ pocket }) => pocket === index),
        0,
      ).data,
  )

/** The pockets in use and one more, so that there is always an empty one to begin. */
export function toPockets(cart: Cart, entries: PricedEntry[]): CartPocket[] {
  return Array.from({ length: sparePocket(cart) + 1 }, (_, index) => {
    const inside = entries.filter(({ pocket }) => pocket === index)
    // An object for each entry, because two dishes without picks share the key 0 and would
    // overwrite each other in one object. The pocket key is filled in only here, and moving units
    // needs it.
    return {
      data: inside.map((entry) => ({ [entry.key]: { ...toCartLine([entry]), koudai_key: pocketKey(entry) } })),
      box_price_total: yuan(packingFee(cart, inside)),
      box_price_cn: packingFeeTitle,
    }
  })
}

/** One line for units of the same kind, whatever pockets they are in. */
function toCartLine(units: [PricedEntry, ...PricedEntry[]]): CartLine {
  const [{ dish, key, picked }] = units
  const total = yuan(sum(units, ({ total }) => total))
  const totalAfterOffers = yuan(sum(units, ({ totalAfterOffers }) => totalAfterOffers))
  const offerUnits = sum(units, ({ offerUnits }) => offerUnits)
  const num = sum(units, ({ num }) => num)
  const { bargain_id, bargain_type, max_buy_limit } = promotionMarks(dish)
  // Checkout lists add-ons by themselves, so there they don't count among the dishes.
  const isAddOn = offerUnits > 0 && !dish.promotion
  // Of three units with one on offer, two full prices show. With all of them on offer nothing is
  // left, and the line is hidden below.
  const atFullPrice = yuan(isAddOn ? dish.price * (num - offerUnits) : 0)
  return {
    goods_id: dish.id,
    key: `${dish.id}_${key}`,
    title: picked ? `${dish.title}（${picked}）` : dish.title,
    thumb: picture(dish.picture),
    num,
    cid: dish.categoryId,
    child_id: dish.childCategoryId,
    is_show: isAddOn && num === offerUnits ? 0 : 1,
    bargain_id: offerUnits ? bargain_id || dish.id : 0,
    bargain_type: isAddOn ? 'huangou' : offerUnits ? bargain_type : '',
    bargain_max_buy_limit: isAddOn ? 1 : max_buy_limit,
    discount_num: offerUnits,
    total_price: total,
    total_discount_price: totalAfterOffers,
    total_price_show: isAddOn ? atFullPrice : total,
    total_discount_price_show: isAddOn ? atFullPrice : totalAfterOffers,
    koudai_key: '',
  }
}

/**
 * Its count of 1 doesn't reach the cart's total, which is added up from the entries.
 */
const packingFeeLine = (boxes: number): CartLine => ({
  goods_id: PACKING_FEE_ID,
  key: `${PACKING_FEE_ID}_0`,
  title: packingFeeTitle,
  thumb: '',
  num: 1,
  cid: 0,
  child_id: 0,
  is_show: 0,
  bargain_id: 0,
  bargain_type: '',
  bargain_max_buy_limit: 0,
  discount_num: 0,
  total_price: yuan(boxes),
  total_discount_price: yuan(boxes),
  total_price_show: yuan(boxes),
  total_discount_price_show: yuan(boxes),
  koudai_key: '',
})
