/*
 * Keeps the reviews of each shop and turns them into replies. The first request for a shop's
 * reviews fills its list, with made-up ones unless the shop is listed, and later calls get that
 * same list. Checking for an earlier review and adding a new one both go through it, so an
 * invented review counts like a real one.
 */
import { format, subHours } from 'date-fns'
import type { GoodShopReview } from '../../src/records/good-shops'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { picture, type Picture } from '../base/pictures'
import { uploadAddress } from '../base/uploads'
import { onMerge, toFriend } from '../people/members'
import { figure } from '../town/figure'
import { pictured } from '../town/tints'
import { categoryOf, type Shop } from './good-shops'
import { someNeighbour } from './neighbours'
import { shopWords } from './shop-words'

interface Review {
  memberId: string
  at: Date
  stars: number
  note: string
  /**
   * Built-in pictures, while photos holds the names of uploaded files; the reply joins both.
   */
  pictures: Picture[]
  photos: string[]
}

/** By shop, the newest first. */
const reviews = new Map<Shop, Review[]>()

const anything: [stars: number, note: string][] = [
  [5, '离家近，人也好，常来。'],
  [4, ''],
  [5, '朋友推荐来的，果然没踩雷。'],
  [5, '第三次来了，一直很稳定。'],
  [3, '中规中矩，胜在方便。'],
]

export function reviewsOfShop(shop: Shop): Review[] {
  // A listed shop starts empty. The result is stored, or invented reviews would get new times at
  // each call.
  const known = reviews.get(shop) ?? (shop.isListed ? [] : writeReviews(shop))
  reviews.set(shop, known)
  return known
}

function writeReviews(shop: Shop): Review[] {
  const { opinions = [], pictures = '' } = shopWords[categoryOf(shop)] ?? {}
  // Reviews lie 43 hours apart, more than the 30 the offset can differ, so newest first holds:
  // with an offset of 10 they are 16, 59 and 102 hours old. Only the first has pictures.
  return [...opinions, ...anything.slice(0, figure(shop.title, 0, anything.length))].map(([stars, note], index) => ({
    memberId: someNeighbour(`${index}${shop.title}`),
    at: subHours(new Date(), 6 + index * 43 + figure(shop.title, 0, 30)),
    stars,
    note,
    pictures: index ? [] : pictures.split(' ').slice(0, 3).map(pictured),
    photos: [],
  }))
}

/** Everybody rates a shop once. */
export const mayReview = (shop: Shop, memberId: string) =>
  !reviewsOfShop(shop).some((review) => review.memberId === memberId)

/**
 * Refuses a second review first, then missing stars, then a blank note; nothing is stored until
 * all three pass.
 */
export function reviewShop(shop: Shop, review: Pick<Review, 'memberId' | 'stars' | 'note' | 'photos'>): void {
  if (!mayReview(shop, review.memberId)) refuse('您已评论过，请勿重复评论')
  if (!review.stars) refuse('请对商品服务进行评分')
  if (!review.note.trim()) refuse('评价内容不能为空')
  reviews.set(shop, [{ ...review, at: now(), pictures: [] }, ...reviewsOfShop(shop)])
}

export function toShopReview({ memberId, at, stars, note, pictures, photos }: Review): GoodShopReview {
  const { avatar, nickname } = toFriend(memberId)
  return {
    avatar,
    username: nickname,
    addtime_cn: format(at, 'yyyy-MM-dd HH:mm'),
    store_service: stars,
    note,
    thumbs: [...pictures.map(picture), ...photos.map(uploadAddress)],
  }
}

onMerge((goneId, memberId) => {
  // flat() makes a new list of the same review objects, so the change reaches the stored ones.
  for (const review of [...reviews.values()].flat()) if (review.memberId === goneId) review.memberId = memberId
})
