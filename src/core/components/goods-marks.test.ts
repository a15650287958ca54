/*
 * Checks the exact texts that promotionsOf and memberPriceOf build for a goods. The cases state
 * only the fields that matter to them and take the rest from one shared base, which is where the 3
 * in "限3份" comes from.
 */
import { expect, test } from 'vitest'
import type { GoodsInfo } from '@/records/goods'
import { memberPriceOf, promotionsOf, type PromotionRule } from './goods-marks'

/**
 * One unit, no discount and no bargain: the base yields no offer by itself. The members are spread
 * last, so a case overrides it.
 */
const goods = (members: Partial<GoodsInfo>) =>
  ({
    label: '',
    unitnum: 1,
    unitnum_multi_cn: '',
    max_buy_limit: 3,
    discount: 0,
    bargain_id: 0,
    ...members,
  }) as GoodsInfo
const half = { bargain_type: 'halfhd' as const }
const twoAtLeast = { unitnum: 2, unitnum_multi_cn: '2份起' }

test.each<[PromotionRule, string[], Partial<GoodsInfo>]>([
  ['first', ['第二份半价 限3份'], { ...half, ...twoAtLeast, discount: 8 }],
  ['first', ['8折 限3份 2份起购'], { ...twoAtLeast, discount: 8 }],
  ['first', [' 2份起购'], twoAtLeast],
  // What members pay less is told elsewhere, unless the goods is in an offer for all.
  ['first', [], { discount: 9, svip_status: 1 }],
  ['first', ['9折 限3份'], { discount: 9, svip_status: 1, bargain_id: 4 }],
  ['each', ['8折 限3份'], { ...half, label: '招牌', discount: 8 }],
  ['each', ['第二份半价 限3份', ' 2份起购'], { ...half, ...twoAtLeast }],
  ['discounted', [' 2份起购'], { ...half, ...twoAtLeast }],
  ['discounted', ['第二份半价 限3份'], { ...half, discount: 8 }],
])('offers by the rule "%s": %j', (rule, told, members) => {
  // The joining space stays even without a title, so a mere least quantity is expected as " 2份起购".
  expect(promotionsOf(goods(members), rule).map(({ title, limit }) => `${title} ${limit}`)).toEqual(told)
})

test('a member price comes before that of the store card, and neither is told of goods in an offer', () => {
  const card = { kabao_status: 1, kabao_price: 9, unit_name_cn: '/份', kabao_group_title: '银卡' }
  // In order: card alone, a member discount that wins over the card, bargain_id 4 that silences
  // the card, and neither.
  const texts = [card, { ...card, svip_status: 1, discount: 8.5 }, { ...card, bargain_id: 4 }, {}]
  expect(texts.map((members) => memberPriceOf(goods(members), '会员专享')?.text)).toEqual([
    '￥9/份 银卡',
    '8.5折 会员专享',
    undefined,
    undefined,
  ])
})
