/*
 * Runs `marksOf` over the list looks and compares the words told, offers on the picture first.
 * Sales show up here only for looks in two columns, since the others return them apart from
 * `marks`.
 */
import { expect, test } from 'vitest'
import type { GoodsInfo } from '@/records/goods'
import { goodsLooks, wholeMenuLooks } from './goods-looks'
import { marksOf } from './goods-marks'

/**
 * Every goods has sold 5 and has a limit of 3, which is why cases expect those words without
 * setting them.
 */
const goods = (members: Partial<GoodsInfo>) =>
  ({
    label: '',
    unitnum: 1,
    unitnum_multi_cn: '',
    max_buy_limit: 3,
    discount: 0,
    bargain_id: 0,
    sailed: 5,
    ...members,
  }) as GoodsInfo
const half = { bargain_type: 'halfhd' as const }
const twoAtLeast = { unitnum: 2, unitnum_multi_cn: '2份起' }

const card = { kabao_status: 1, kabao_price: 9, unit_name_cn: '/份', kabao_group_title: '银卡' }
const member = { svip_status: 1, discount: 8.5 }

/**
 * Whole menus lay their own rules over the common look, so the spread order matters.
 */
const looks = {
  ...goodsLooks,
  whole1: { ...goodsLooks[1], ...wholeMenuLooks[1] },
  whole3: { ...goodsLooks[3], ...wholeMenuLooks[3] },
}

// A member discount of 8.5 with `bargain_id` 0 is a member price; with `bargain_id` 4 it becomes
// an offer and the member and card prices go.
test.each<[look: keyof typeof looks, told: string[], Partial<GoodsInfo>]>([
  [2, ['第二份半价 限3份'], { ...half, ...twoAtLeast, discount: 8 }],
  [2, ['8折 限3份 2份起购'], { ...twoAtLeast, discount: 8 }],
  [2, [' 2份起购'], twoAtLeast],
  // What members pay less is no offer for all, unless the goods is in one.
  [2, ['8.5折 超级会员专享'], { ...member, ...card }],
  [2, ['8.5折 限3份'], { ...member, ...card, bargain_id: 4 }],
  [1, ['￥9/份 银卡'], card],
  [1, ['8.5折 会员专享'], { ...member, ...card }],
  [1, ['8折 限3份', '已售 5　赞 0', '单点不送'], { discount: 8, single_status: 1 }],
  ['whole1', ['8.5折 会员专享', '￥9/份 银卡'], { ...member, ...card }],
  ['whole1', ['8.5折 会员专享', '已售 5　赞 0'], member],
  ['whole1', ['￥9/份 银卡'], card],
  ['whole1', ['8折 限3份', '已售 5　赞 0'], { ...half, label: '招牌', discount: 8 }],
  ['whole1', ['第二份半价 限3份', ' 2份起', '已售 5　赞 0'], { ...half, ...twoAtLeast }],
  ['whole3', [' 2份起购'], { ...half, ...twoAtLeast }],
  ['whole3', ['第二份半价 限3份'], { ...half, discount: 8 }],
  ['search', ['8折 限3份'], { ...half, discount: 8, single_status: 1 }],
  ['shopPage', ['8折 限3份 2份起', ' 2份起', '已售 5　赞 0'], { ...half, ...twoAtLeast, discount: 8 }],
])('layout %s tells %j', (look, told, members) => {
  const { onPicture, marks } = marksOf(goods(members), looks[look])
  // An empty title still counts as one, hence the leading space in " 2份起购".
  const texts = [...onPicture, ...marks].map(({ title, text }) => (title === undefined ? text : `${title} ${text}`))
  expect(texts).toEqual(told)
})
