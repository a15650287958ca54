/*
 * Draws a share poster for a dish, a store or the platform itself. The route chooses by type and
 * hands the texts and link to poster; an unknown dish or store is refused.
 */
import { refuse, type Routes } from '../ask'
import { platformTitle } from '../base/global'
import { yuanText } from '../base/money'
import { poster, type Picture, type PosterText } from '../base/pictures'
import { dishOf, storeOf } from '../town/town'
import { promotionOff } from './promotions'

type Drawn = Picture & PosterText

const platform: Drawn = {
  thing: '🛵',
  tint: 'rose',
  title: platformTitle,
  subtitle: '附近的好店半小时送到',
  from: platformTitle,
  link: '/pages/home/index',
}

function ofDish(id: string | undefined): Drawn {
  const dish = dishOf(id) ?? refuse('商品不存在或已下架')
  // With a dish at 2000 and a special price of 1500, off is 500: the poster shows 1500 and strikes
  // 2000. Without such a promotion off is 0, and the old price is the dish's own, if it has one.
  const off = promotionOff(dish)
  const before = off ? dish.price : dish.oldPrice
  return {
    ...dish.picture,
    title: dish.title,
    subtitle: dish.content,
    price: yuanText(dish.price - off),
    oldPrice: before ? yuanText(before) : '',
    from: storeOf(dish.storeId)!.title,
    link: `/core/pages/store/goodsDetail?sid=${dish.storeId}&id=${dish.id}`,
  }
}

function ofStore(id: string | undefined): Drawn {
  const { picture, title, content, id: sid } = storeOf(id) ?? refuse('商家不存在或已下架')
  return { ...picture, title, subtitle: content, from: title, link: `/core/pages/store/goods?sid=${sid}` }
}

/**
 * type is compared as text; all but "1" and "2" get the platform's poster.
 */
export default {
  'GET poster/index': ({ data: { id, type } }) => ({
    url: poster(type === '1' ? ofDish(id) : type === '2' ? ofStore(id) : platform),
  }),
} satisfies Routes
