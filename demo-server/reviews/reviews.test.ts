/*
 * Tests the review lists through their routes: paging, tab counts, the place of a new review, and
 * members' own reviews. Reviews live in memory at module level, so what one test adds to a store
 * is still there for the next; comparing counts with `stat` keeps the tests independent of that.
 */
import { expect, it } from 'vitest'
import type { GoodsCommentBlock } from '../../src/records/goods'
import type { CommentStat, OwnReviews, StoreComment } from '../../src/records/reviews'
import { call } from '../desk/caller'
import { enrolTester } from '../desk/tester'
import { orderFor } from '../orders/ready-made'
import { dishesOf } from '../town/town'
import { reviewOrder } from './own-reviews'
import { addReview } from './reviews'

interface Reply {
  comments: StoreComment[]
  stat?: CommentStat
}

/**
 * Asks for the first page of store 1 with reviews of all kinds; `data` comes last and can replace
 * these values.
 */
const list = async (data: Record<string, number>) =>
  (await call<Reply>('GET tovmo/store/comment/list', { sid: 1, type: 0, note: 0, page: 1, psize: 15, ...data })).message
    .message

it('goes through all reviews without leaving out or repeating one', async () => {
  const { stat, comments } = await list({})
  // With 15 rows to a page, the four pages hold at most 60 reviews; the number of distinct ids
  // matches `stat.all` only if none is missing.
  const pages = await Promise.all([2, 3, 4].map((page) => list({ page })))
  const ids = [comments, ...pages.map(({ comments }) => comments)].flat().map(({ id }) => id)
  expect(ids.length).toBeGreaterThan(40)
  expect(new Set(ids).size).toBe(stat?.all)
  expect(pages[0]?.stat).toBeUndefined()
})

it('counts what its tabs show', async () => {
  const { stat } = await list({})
  // The position in this list is the `type` that the route expects, and a page of 100 has room for
  // a whole tab.
  for (const [type, kind] of (['all', 'good', 'middle', 'bad'] as const).entries()) {
    expect((await list({ type, psize: 100 })).comments).toHaveLength(Number(stat?.[kind]))
  }
  const withText = (await list({ note: 1, psize: 100 })).comments
  expect(withText.length).toBeLessThan(Number(stat?.all))
  expect(withText.every(({ note }) => note)).toBe(true)
})

it('shows a new review first, and with the dish it praises', async () => {
  const dish = dishesOf(1)[2]!
  const note = '刚吃完就来夸'
  addReview({
    storeId: 1,
    memberId: '7',
    orderId: 0,
    mobile: '138****0000',
    portrait: { thing: '👩', tint: 'rose' },
    at: new Date(),
    goodsStars: 5,
    deliveryStars: 5,
    note,
    liked: [dish.id],
    disliked: [],
    pictures: [],
  })
  expect((await list({})).comments[0]).toMatchObject({ note, data: { good: [dish.title] } })
  // The same review must also come first on the dish's own page, marked there as praise.
  const detail = await call<{ comment: GoodsCommentBlock }>('GET tovmo/store/goods/detail', { sid: 1, id: dish.id })
  expect(detail.message.message.comment.data[0]).toMatchObject({ note, activity: 1 })
})

it('members see what they wrote, and take back only their own', async () => {
  const [mine, others] = [enrolTester(), enrolTester()]
  const order = orderFor({ memberId: mine.member.id, sid: 4 })
  const { id } = reviewOrder(order, { goodsStars: 4, note: '好吃' })
  const own = async ({ profile }: typeof mine) =>
    (await call<OwnReviews>('GET tovmo/member/comment/list', {}, { session: { istate: profile.token } })).message
      .message
  const remove = async ({ profile }: typeof mine) =>
    (await call('POST tovmo/member/comment/del', { id }, { session: { istate: profile.token } })).message.errno

  expect(await own(mine)).toMatchObject({ total: 1, records: [{ id, oid: order.id, sid: 4, goods_quality: 4 }] })
  expect(await remove(others)).toBe(-1)
  // The entries are awaited in turn, so the second removal finds the review gone.
  expect([await remove(mine), await remove(mine)]).toEqual([0, -1])
  expect(await own(mine)).toMatchObject({ total: 0, records: [] })
  expect((await list({ sid: 4 })).comments.some((comment) => comment.id === id)).toBe(false)
})
