/*
 * Lists a store's reviews, lists a member's own ones and deletes one of the latter. Each list is
 * collected first, then cut by `pageOf`, and only the rows of that page are shaped for the app.
 */
import { refuse, type Routes } from '../ask'
import { avatarOf, findMember } from '../people/members'
import { pageOf } from '../base/paging'
import { askedStore } from '../store/asked'
import { toStoreInfo } from '../store/store-info'
import { toOwnReview } from './own-reviews'
import { findReviews, kindNames, toCommentStat, toStoreComment } from './review-list'
import { removeReview, reviewsBy } from './reviews'

export default {
  'GET tovmo/store/comment/list': (ask) => {
    const store = askedStore(ask)
    const { type, note, page } = ask.data
    // A `type` that is no index of `kindNames` shows all reviews.
    const reviews = findReviews(store, kindNames[Number(type)] ?? 'all', Number(note) === 1)
    const comments = pageOf(reviews, ask.data).rows.map(toStoreComment)
    // Later pages leave out the store and the figures, which come with the first.
    if (Number(page) > 1) return { comments }
    return { comments, store: toStoreInfo(store, ask.customer.id), stat: toCommentStat(store) }
  },

  'GET tovmo/member/comment/list': ({ data, memberId }) => {
    const member = findMember(memberId())!
    const reviews = reviewsBy(member.id)
    return {
      member: { nickname: member.nickname, avatar: avatarOf(member) },
      total: reviews.length,
      records: pageOf(reviews, data).rows.map(toOwnReview),
    }
  },
  'POST tovmo/member/comment/del': ({ data, memberId }) => {
    // The search covers just the caller's reviews, so another member's id is refused like an
    // unknown one.
    removeReview(reviewsBy(memberId()).find(({ id }) => id === Number(data.id)) ?? refuse('评价不存在'))
    return '删除成功'
  },
} satisfies Routes
