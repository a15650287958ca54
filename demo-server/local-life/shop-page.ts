/*
 * Builds the full page of one shop from its list entry, its own data and the stock words of its
 * category. What the shop has itself goes first, and the category's text and pictures fill the
 * gaps.
 */
import type { GoodShopDetail } from '../../src/records/good-shops'
import type { Ask } from '../ask'
import { banner, picture } from '../base/pictures'
import { uploadAddress } from '../base/uploads'
import { isFavourite } from '../people/favourites'
import { figure } from '../town/figure'
import { pictured } from '../town/tints'
import { categoryOf, toGoodShop, type Shop } from './good-shops'
import { shopWords } from './shop-words'

/**
 * The ampersand goes first, or the one in a fresh &lt; would be escaped again. Quotes stay, so the
 * result suits text between tags, not attributes.
 */
const asHtml = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;')

/** A shop as its own page shows it. */
export function toShopPage(shop: Shop, { customer, position }: Pick<Ask, 'customer' | 'position'>): GoodShopDetail {
  const category = categoryOf(shop)
  const { about = '', pictures = '' } = shopWords[category] ?? {}
  // The first photo is left out of the images; the rest keep their order.
  const [, ...photos] = shop.photos.map(uploadAddress)
  const { tint, thing } = shop.picture
  const sign = { title: shop.title, subtitle: shop.address, thing, tint, height: 420 }
  return {
    ...toGoodShop(shop, position),
    images: shop.photos.length ? photos : pictures.split(' ').map((thing) => picture(pictured(thing))),
    recommend_reason: shop.score >= 4.7 ? `${category}里街坊打分最高的几家之一` : '',
    click: figure(shop.title, 300, 9000),
    haodian_data: { tags: shop.tags },
    address: shop.address,
    location_x: shop.lat,
    location_y: shop.lng,
    telephone: shop.telephone,
    description: `<p>${asHtml(shop.about || about)}</p><img src="${banner(sign)}">`,
    is_favorite: isFavourite(customer.id, 'store', shop.id) ? 1 : 0,
  }
}
