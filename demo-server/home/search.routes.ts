/*
 * Binds the calls for categories and store search to their handlers; clearing the history is done
 * in place and answers with a sentence of text.
 */
import type { Routes } from '../ask'
import { allCategories, categoryPage } from './category'
import { search, searchStart } from './search'
import { forget } from './search-history'

export default {
  'GET tovmo/home/search/index': categoryPage,
  'GET tovmo/home/search/allcategory': (ask) => ({ allcategory: allCategories(ask) }),
  'GET tovmo/home/hunt/index': searchStart,
  'GET tovmo/home/hunt/search': search,
  'POST tovmo/home/hunt/truncate': ({ customer }) => {
    forget(customer.id)
    return '历史记录已清除'
  },
} satisfies Routes
