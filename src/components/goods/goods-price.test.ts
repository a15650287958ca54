/*
 * Runs tables of goods, picked choices and ordering terms through `priceGoods` and `memberPriceOf`
 * and checks the amounts that come out. Two goods carry most cases: one with an option, a label
 * and a material, the other built from a base and add-ons. Rows spread a member's or card holder's
 * status over them, so that the same picks are priced for different customers. `readOptionKey`
 * turns a row's key into the picks that both functions take.
 */
import { expect, it } from 'vitest'
import { readOptionKey } from './goods-options'
import { memberPriceOf, priceGoods, type PricedPick } from './goods-price'
import { goodsWith, group, material, option } from './goods.fixture'

/**
 * The price is filed under group 3, the `group_id` of `cardHolder`; under another group the lookup
 * finds nothing and the normal price stays.
 */
const card = (price: number) => ({ 3: { kabao_price: price } })
const member = { svip_status: 1 }
const cardHolder = { kabao_status: 1, group_id: 3 }

/**
 * With option and material this comes to 20 + 3 = 23, for members 18 + 2 = 20, for card holders 16
 * + 1 = 17, and at a table 17 + 3 = 20, since a material has no table price of its own.
 */
const sized = goodsWith({
  old_price: '26',
  up_price: '1.5',
  is_options: 1,
  options: [option(1, 20, { svip_price: 18, ts_price: 17, kabao_price_all: card(16) })],
  is_attrs: 1,
  attrs: [{ name: '辣度', label: ['微辣'] }],
  is_materials: 1,
  materials: [material(5, 3, { svip_price: 2, kabao_price_all: card(1) })],
})
/** A base at 20 with add-ons at 2 and 3; texts, as some servers send them. */
const built = goodsWith({
  spec_type: '2',
  specs: [
    group('主食', [option(1, 20, { kabao_price_all: card(15) })], { type: '1' }),
    group('配菜', [option(2, 2), option(3, 3, { ts_price: 3, svip_price: 1 })], { is_multi: 2 }),
  ],
})
/**
 * Picks ids 1, 2 and 3 once each: the base and both add-ons, 20 + 2 + 3 = 25.
 */
const all = '0_1m1n2m1n3m1'

type Terms = { omode?: number | string; balance?: number; type?: string }

// Who is both member and card holder gets 18, not the card's 16. Members pay 20 + 2 + 1 = 23 for
// `built`, as parts without a member price count at their normal one. The last row needs the
// rounding to cents: 0.1 + 0.2 is 0.30000000000000004.
it.each<[string, typeof sized, string, Terms, Partial<PricedPick>]>([
  ['a plain goods', goodsWith({ price: '12.5' }), '0', {}, { name: '', price: 12.5, origin_price: 12.5 }],
  ['a former price', goodsWith({ old_price: '25' }), '0', {}, { price: 20, origin_price: 25 }],
  ['option, label and material', sized, '1_0s0_5m1', {}, { name: '选项1+微辣+加料5', price: 23 }],
  ['members', { ...sized, ...member }, '1_0s0_5m1', {}, { price: 20, origin_price: 20 }],
  ['card holders', { ...sized, ...cardHolder }, '1_0s0_5m1', {}, { price: 17 }],
  [
    'card holders, where the option has no card price',
    { ...sized, ...cardHolder, options: [option(1, 20)] },
    '1_0s0_5m1',
    {},
    { price: 23 },
  ],
  ['members have no card price', { ...sized, ...cardHolder, ...member }, '1_0s0_5m0', {}, { price: 18 }],
  ['a member price that is none', goodsWith({ ...member, svip_price: 21 }), '0', {}, { price: 20 }],
  ['a mark-up on options', sized, '1_0s0_5m0', { balance: 2 }, { price: 21.5 }],
  ['no mark-up without options', goodsWith({ up_price: 1.5 }), '0', { balance: 2 }, { price: 20 }],
  ['at a table', sized, '1_0s0_5m1', { omode: '3' }, { price: 20 }],
  ['card holders at a table', { ...sized, ...cardHolder }, '1_0s0_5m0', { omode: 3 }, { price: 17 }],
  ['at a table without a price for it', goodsWith({}), '0', { omode: 3 }, { price: 20 }],
  ['dine-in prices everywhere', sized, '1_0s0_5m0', { type: 'tangshi' }, { price: 17 }],
  ['base and add-ons', built, all, {}, { name: '选项1+选项2+选项3', price: 25 }],
  ['add-ons, one with a member price', { ...built, ...member }, all, {}, { price: 23, origin_price: 25 }],
  ['a card price for the base alone', { ...built, ...cardHolder }, all, {}, { price: 20 }],
  ['add-ons at a table', built, all, { omode: 3 }, { price: 25 }],
  [
    'no binary dust',
    goodsWith({ price: 0.1, is_materials: 1, materials: [material(1, 0.2)] }),
    '0_1m1',
    {},
    { price: 0.3 },
  ],
])('%s', (_, goods, key, { omode = 1, balance = 1, type = '' }, priced) => {
  const store = { goods_perm: { goods_balance_type: balance }, goods_price_type: type }
  expect(priceGoods(goods, readOptionKey(goods, key)!, { store, omode })).toMatchObject(priced)
})

// `memberPriceOf` sets the member status itself, so these goods carry none. In the second row 15
// is below the takeaway price of 20 and holds at the table, too; in the third nothing is lower, so
// the table's 22 stays.
it.each<[string, typeof sized, string, number, number]>([
  ['with what is picked', sized, '1_0s0_5m1', 1, 20],
  ['at a table, where others pay 17', goodsWith({ ts_price: 17, svip_price: 15 }), '0', 3, 15],
  ['at a table without a member price', goodsWith({ ts_price: 22 }), '0', 3, 22],
])('the member price %s', (_, goods, key, omode, price) => {
  const store = { goods_perm: { goods_balance_type: 1 }, goods_price_type: '' }
  expect(memberPriceOf(goods, readOptionKey(goods, key)!, { store, omode })).toBe(price)
})
