/*
 * Keeps the stock of the points mall as a table of shelves, one for each category, and flattens it
 * into a list of categories and a list of goods when the module loads. Helpers build red packets
 * and balance from whole yuan, while the other offers are written out with amounts already in
 * cents.
 */
import type { Picture } from '../../base/pictures'

/** What members can have for points, and for money on top. Amounts in cents. */
export interface MallGoods {
  id: number
  title: string
  picture: Picture
  category: string
  points: number
  fee: number
  /** What it costs elsewhere. */
  worth: number
  /** How many times one member may have it. */
  most: number
  gives: Gift
  about: string
  isGone: boolean
}

/** Things are handed over at the counter, the rest goes to the account at once. */
type Gift =
  { kind: 'thing' } | { kind: 'balance'; amount: number } | { kind: 'packet'; off: number; from: number; days: number }

type Offer = Pick<MallGoods, 'title' | 'points'> & Partial<MallGoods> & { thing: string }

/**
 * off and from arrive in yuan and are stored in cents: packet(12, 60, 380) takes 1200 off from
 * 6000 on, for 380 points.
 */
const packet = (off: number, from: number, points: number): Offer => ({
  title: `${off}元外卖红包`,
  thing: '🧧',
  points,
  worth: off * 100,
  most: 5,
  gives: { kind: 'packet', off: off * 100, from: from * 100, days: 14 },
  about: `<p>${from ? `满${from}元可用` : '无门槛'}，全平台外卖通用。</p><p>兑换后立即到账，14 天内有效。</p>`,
})

const money = (amount: number, points: number): Offer => ({
  title: `${amount}元余额`,
  thing: '💴',
  points,
  worth: amount * 100,
  most: 2,
  gives: { kind: 'balance', amount: amount * 100 },
  about: '<p>兑换后立即存入账户余额，付款时直接抵扣。</p>',
})

const shelves: Record<string, { picture: Picture; offers: Offer[] }> = {
  红包: { picture: { thing: '🧧', tint: 'rose' }, offers: [packet(5, 0, 200), packet(12, 60, 380)] },
  余额: { picture: { thing: '💴', tint: 'honey' }, offers: [money(10, 800), money(2, 180)] },
  日用: {
    picture: { thing: '☂️', tint: 'mint' },
    offers: [
      { title: '晴雨两用伞', thing: '☂️', points: 600, fee: 990, worth: 3900 },
      { title: '随手保温杯', thing: '🥤', points: 500, worth: 2900 },
      { title: '帆布购物袋', thing: '🛍️', points: 150, worth: 1500, most: 3 },
    ],
  },
  数码: {
    picture: { thing: '🎧', tint: 'sky' },
    offers: [
      { title: '头戴式耳机', thing: '🎧', points: 2000, fee: 5900, worth: 19_900 },
      { title: '桌面小台灯', thing: '💡', points: 700, fee: 1900, worth: 4900, isGone: true },
    ],
  },
  玩具: {
    picture: { thing: '🧸', tint: 'peach' },
    offers: [
      { title: '抱抱熊公仔', thing: '🧸', points: 850, worth: 4500 },
      { title: '轻便双肩包', thing: '🎒', points: 1200, fee: 3900, worth: 12_900 },
      { title: '回力小汽车', thing: '🏎️', points: 320, worth: 1900 },
    ],
  },
}

/** The way from the counter to the customer is short: things are fetched. */
const fetched = '<p>兑换成功后凭兑换码到平台服务点领取，地址见客服中心。</p><p>七天内可换货，积分不退。</p>'

/**
 * Ids follow the order of the shelves, which makes 日用 number 3. A slide in the routes links to
 * that number, so a new shelf belongs at the end.
 */
export const categories = Object.entries(shelves).map(([name, { picture }], index) => ({
  id: index + 1,
  name,
  picture,
}))

/**
 * Defaults stand before the offer so that its own values win, and id stands after it. Ids run on
 * across shelves: 红包 has 1 and 2, 余额 3 and 4, 日用 starts at 5.
 */
export const mallGoods: MallGoods[] = Object.entries(shelves)
  .flatMap(([category, { picture, offers }]) => offers.map((offer) => ({ category, tint: picture.tint, ...offer })))
  .map(({ thing, tint, ...offer }, index) => ({
    fee: 0,
    worth: 0,
    most: 1,
    gives: { kind: 'thing' },
    about: fetched,
    isGone: false,
    ...offer,
    id: index + 1,
    picture: { thing, tint },
  }))

/**
 * A missing id becomes NaN, which equals no id, so the result is undefined.
 */
export const findMallGoods = (id: number | string | undefined): MallGoods | undefined =>
  mallGoods.find((goods) => goods.id === Number(id))
