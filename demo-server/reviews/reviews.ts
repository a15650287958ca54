/*
 * Keeps the reviews of each store in memory and makes up a first set for a store when its list is
 * first needed. Adding and removing go through `reviewsOf` too, so the made-up ones are written
 * before the list changes. Lists are replaced on a change, while the review objects in them are
 * shared and may be changed in place, as happens when members merge.
 */
import { addDays, subHours } from 'date-fns'
import { onMerge } from '../people/members'
import { picture, type Picture } from '../base/pictures'
import { channels } from '../town/channels'
import { figure } from '../town/figure'
import type { Dish, Store } from '../town/records'
import { dishesOf, dishOf, storeOf } from '../town/town'
import { uploadAddress } from '../base/uploads'
import { anything, written, type Written } from './written'

/** What a customer thought of an order. */
export interface Review {
  id: number
  storeId: number
  /** Empty and 0 for people from before the platform's memory. */
  memberId: string
  orderId: number
  mobile: string
  portrait: Picture
  at: Date
  /** 1 to 5. */
  goodsStars: number
  /** 0 when nobody had to bring it. */
  deliveryStars: number
  note: string
  liked: number[]
  disliked: number[]
  pictures: Picture[]
  /** The customer's own, by their file names. */
  photos: string[]
  reply: string
}

/** By store, the newest first. */
const reviews = new Map<number, Review[]>()
/**
 * Counts for all stores together, so an id is unique across their lists.
 */
let lastId = 0

export function reviewsOf(storeId: number): Review[] {
  const store = storeOf(storeId)
  if (!store) return []
  // Written once and then kept; writing anew on each call would hand out new ids and lose added
  // reviews.
  const known = reviews.get(storeId) ?? writeReviews(store)
  reviews.set(storeId, known)
  return known
}

export function addReview(review: Omit<Review, 'id' | 'reply' | 'photos'> & Partial<Pick<Review, 'photos'>>): Review {
  // `id` and `reply` come after the spread and cannot be set by the caller, whereas given `photos`
  // replace the empty list.
  const added = { photos: [], ...review, id: ++lastId, reply: '' }
  reviews.set(review.storeId, [added, ...reviewsOf(review.storeId)])
  return added
}

export const picturesOf = ({ pictures, photos }: Review): string[] => [
  ...pictures.map(picture),
  ...photos.map(uploadAddress),
]

/**
 * Compares objects, not ids: `gone` must be the stored review itself, as a copy would remove
 * nothing.
 */
export function removeReview(gone: Review): void {
  const others = reviewsOf(gone.storeId).filter((review) => review !== gone)
  reviews.set(gone.storeId, others)
}

/** The newest first. */
export const reviewsBy = (memberId: string): Review[] =>
  [...reviews.values()]
    .flat()
    .filter((review) => review.memberId === memberId)
    .sort((one, other) => other.at.getTime() - one.at.getTime())

/** Stores take a day to answer. */
export const repliedAt = ({ at }: Review): Date => addDays(at, 1)

/** The dishes that it praises. */
export const likedIn = ({ liked }: Review): string[] => liked.flatMap((id) => dishOf(id)?.title ?? [])

// `reviewsBy` returns a new array of the stored objects, so the change reaches the store lists.
onMerge((goneId, memberId) => {
  for (const review of reviewsBy(goneId)) review.memberId = memberId
})

/** Busy stores have more to show. Each has its own order, so that neighbours differ. */
function writeReviews(store: Store): Review[] {
  const titles = channels.filter(({ id }) => store.categoryIds.includes(id)).map(({ title }) => title)
  const texts = [...new Set(titles.flatMap((title) => written[title] ?? [])), ...anything]
    .map((text) => ({ text, place: figure(store.title + text[1], 0, 9999) }))
    .sort((one, other) => one.place - other.place)
  // The eight dishes with the highest `sailed`. A store with fewer may have none at the drawn
  // place, and that review then likes, dislikes and pictures nothing.
  const dishes = [...dishesOf(store.id)].sort((one, other) => other.sailed - one.sailed).slice(0, 8)
  // With `sailed` at 130 a store gets 3 texts (130 / 60, rounded up), or as many as there are.
  return texts
    .slice(0, Math.ceil(store.sailed / 60))
    .map(({ text }, index) => writeReview(store, dishes[figure(text[1], 0, 7)], text, index))
}

/** What people of the town look like to each other. */
export const portraits: Picture[] = [
  { thing: '👩', tint: 'rose' },
  { thing: '👨', tint: 'sky' },
  { thing: '🧑', tint: 'mint' },
  { thing: '👵', tint: 'honey' },
  { thing: '🐱', tint: 'peach' },
  { thing: '🐼', tint: 'mint' },
  { thing: '👦', tint: 'sky' },
]

function writeReview(store: Store, dish: Dish | undefined, [stars, text, reply = '']: Written, index: number): Review {
  const seed = `${index}${store.title}`
  const tail = figure(seed, 0, 9999).toString().padStart(4, '0')
  // Review 0 is 5 to 16 hours old, review 1 is 24 to 35: the step of 19 exceeds the spread of 11,
  // so the list is newest first without sorting.
  return {
    id: ++lastId,
    storeId: store.id,
    memberId: '',
    orderId: 0,
    mobile: `1${figure(seed, 30, 99)}****${tail}`,
    portrait: portraits[figure(tail, 0, portraits.length - 1)]!,
    at: subHours(new Date(), 5 + index * 19 + figure(seed, 0, 11)),
    goodsStars: stars,
    deliveryStars: Math.min(5, stars + figure(seed, 0, 2)),
    note: text.replace('*', dish?.title ?? ''),
    liked: dish && stars >= 4 ? [dish.id] : [],
    disliked: dish && stars <= 2 ? [dish.id] : [],
    pictures: dish && stars === 5 && index % 4 === 0 ? [dish.picture] : [],
    photos: [],
    reply,
  }
}
