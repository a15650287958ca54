import type { DealKind, DealRow } from '../../src/records/deals'
import { cents, yuan } from '../base/money'
import { banner, picture } from '../base/pictures'
import { reviewsOf } from '../reviews/reviews'
import { tenths } from '../store/goods-info'
import type { Picture, Store } from '../town/records'
import { stores } from '../town/town'

/** Something to be had at a store for less. Money in cents. */
interface Deal {
  id: number
  kind: DealKind
  store: Store
  title: string
  picture: Picture
  price: number
  oldPrice: number
  sold: number
  /** Together with what is sold. */
  stock: number
  /** How many buy together; 0 = everybody alone. */
  teamSize: number
}

type Written = [
  kind: DealKind,
  store: string,
  title: string,
  thing: string,
  tint: Picture['tint'],
  price: number,
  oldPrice: number,
  sold: number,
  stock: number,
  teamSize?: number,
]

const written: Written[] = [
  ['kanjia', '渝香烤鱼', '双人青花椒烤鱼套餐', '🐟', 'peach', 88, 168, 36, 80],
  ['pintuan', '半糖手作奶茶', '大杯奶茶任选两杯', '🧋', 'rose', 19.9, 36, 218, 300, 2],
  ['seckill', '老巷子牛肉粉·滨江店', '红烧牛肉粉双人餐', '🍜', 'peach', 39.9, 68, 172, 200],
  ['kanjia', '三月花事', '周末花束手作课，材料全包', '💐', 'rose', 59, 129, 0, 20],
  ['pintuan', '湖上人家', '六人湖鲜家宴', '🦀', 'sky', 298, 458, 24, 60, 5],
  ['seckill', '小确甜生日蛋糕', '六寸草莓奶油蛋糕', '🍰', 'rose', 88, 158, 45, 50],
  ['kanjia', '老码头烧烤', '四人烧烤拼盘', '🍢', 'honey', 99, 188, 58, 100],
  ['pintuan', '果然鲜水果店', '当季水果礼盒，五斤装', '🍓', 'mint', 49.9, 79, 133, 200, 3],
  ['seckill', '转角咖啡', '拿铁五杯卡，三十天内喝完', '☕', 'honey', 59, 110, 64, 150],
]

export const deals: Deal[] = written.map(
  ([kind, storeTitle, title, thing, tint, price, oldPrice, sold, stock, teamSize = 0], index) => ({
    id: index + 1,
    kind,
    store: stores.find((store) => store.title === storeTitle)!,
    title,
    picture: { thing, tint },
    price: cents(price),
    oldPrice: cents(oldPrice),
    sold,
    stock,
    teamSize,
  }),
)

/** Pages that give a deal the whole width want a wide picture of it. */
export function toDealRow(deal: Deal, { isWide = false } = {}): DealRow {
  const { id, kind, store, title, price, oldPrice, sold, stock, teamSize } = deal
  return {
    id,
    type: kind,
    title,
    thumb: isWide ? banner({ title: store.title, subtitle: '到店使用', ...deal.picture }) : picture(deal.picture),
    price: yuan(price),
    old_price: yuan(oldPrice),
    discount: tenths(price, oldPrice),
    peoplenum: teamSize,
    peopleimg: [...new Set(reviewsOf(store.id).map(({ portrait }) => picture(portrait)))].slice(0, 3),
    total_joinnum: sold * 3,
    falesailed_total: sold,
    sailed_percent: Math.round((sold / stock) * 100),
  }
}
