/*
 * Supplies the comments and rating tags of a deal. Ratings that members give are kept in memory,
 * while older ones are made up on each request from set texts and the townspeople. opinionsOf
 * joins both into one list, and toDealComment turns an entry into what the app reads.
 */
import { format, subHours } from 'date-fns'
import type { DealComment, RatingTags } from '../../src/records/deals'
import { now, openedAt } from '../base/clock'
import { picture, type Picture } from '../base/pictures'
import { uploadAddress } from '../base/uploads'
import { toFriend } from '../people/members'
import { figure } from '../town/figure'
import type { Deal } from './deals'
import { townspeople } from './townspeople'

/** What somebody thinks of a deal that they have redeemed. */
interface Opinion {
  deal: Deal
  memberId: string
  at: Date
  stars: number
  note: string
  pictures: Picture[]
  photos: string[]
}

const rated: Opinion[] = []

/**
 * Adding at the front keeps the newest first, which opinionsOf relies on because it does not sort.
 */
export const rateDeal = (opinion: Omit<Opinion, 'at' | 'pictures'>): void =>
  void rated.unshift({ ...opinion, at: now(), pictures: [] })

const written: [stars: number, note: string][] = [
  [5, '到店报了核销码就行，一分钟搞定。'],
  [5, '分量和单点的一样，没有因为是团购就缩水。'],
  [4, '味道不错，周末要排一会儿队。'],
  [5, '带爸妈去的，服务员主动换了安静的位子。'],
  [5, ''],
  [5, '第二次买了，划算。'],
  [3, '东西可以，就是停车不太方便。'],
  [5, '老板人很好，还多送了一份小菜。'],
  [4, '比想象中的大份，两个人差点没吃完。'],
  [5, '照片是现场拍的，所见即所得。'],
  [5, '下班路过就用掉了，很方便。'],
  [4, ''],
  [5, '朋友推荐来的，果然没踩雷。'],
]

/** The newest first. Some deals have none yet, others more than a page. */
export function opinionsOf(deal: Deal): Opinion[] {
  // A deal that had no sales from before gets no made-up opinions. Others take that many texts
  // from the top of the list.
  const count = deal.sold ? figure(deal.title, 2, written.length) : 0
  const earlier = written.slice(0, count).map(([stars, note], index): Opinion => {
    // The index is part of the seed so that the opinions on one deal need not share the same
    // author and hour.
    const seed = deal.title + index
    // Each step back is 21 hours and the extra at most 9, so the order holds without sorting: the
    // first is 3 to 12 hours before opening, the second 24 to 33. Indexes 0, 4, 8 and 12 get
    // pictures, five at most.
    return {
      deal,
      memberId: townspeople[figure(seed, 0, townspeople.length - 1)]!.id,
      at: subHours(openedAt, 3 + index * 21 + figure(seed, 0, 9)),
      stars,
      note,
      pictures: index % 4 ? [] : deal.includes.flatMap((text) => thingIn(text, deal)).slice(0, 5),
      photos: [],
    }
  })
  // Deals are compared as objects, so a rating must hold the very entry from the deals list.
  return [...rated.filter((opinion) => opinion.deal === deal), ...earlier]
}

/** What a deal includes is written with its picture before it. */
export const thingIn = (text: string, { picture }: Deal): Picture => ({
  thing: text.split(' ')[0]!,
  tint: picture.tint,
})

export const toDealComment = ({ memberId, at, stars, note, pictures, photos }: Opinion): DealComment => ({
  ...toFriend(memberId),
  goods_quality: stars,
  addtime_cn: format(at, 'yyyy-MM-dd HH:mm'),
  note,
  thumbs: [...pictures.map(picture), ...photos.map(uploadAddress)],
})

/**
 * The position sets the score: the first row becomes key 1, the last key 5. Moving a row would
 * change its meaning.
 */
const words: [title: string, tags: string[]][] = [
  ['非常差', ['与描述不符', '服务态度差', '排队太久', '核销不顺利']],
  ['差', ['分量偏少', '味道一般', '等得有点久']],
  ['一般', ['中规中矩', '环境普通', '位置难找']],
  ['满意', ['分量足', '服务热情', '环境干净', '核销方便']],
  ['非常满意', ['物超所值', '味道很赞', '服务热情', '下次还来', '推荐给朋友']],
]

/** By the score that they go with. */
export const ratingTags = (): Record<string, RatingTags> =>
  Object.fromEntries(
    words.map(([title, tags], index) => [index + 1, { title, tags: tags.map((title) => ({ title, active: 0 })) }]),
  )
