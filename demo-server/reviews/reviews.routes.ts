import type { Routes } from '../ask'
import { pageOf } from '../paging'
import { askedStore } from '../store/asked'
import { toStoreInfo } from '../store/store-info'
import { findReviews, kindNames, toCommentStat, toStoreComment } from './review-list'

export default {
  'GET tovmo/store/comment/list': (ask) => {
    const store = askedStore(ask)
    const { type, note, page } = ask.data
    const reviews = findReviews(store, kindNames[Number(type)] ?? 'all', Number(note) === 1)
    const comments = pageOf(reviews, ask.data).rows.map(toStoreComment)
    if (Number(page) > 1) return { comments }
    return { comments, store: toStoreInfo(store, ask.customer.id), stat: toCommentStat(store) }
  },
} satisfies Routes
