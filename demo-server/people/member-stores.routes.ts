/*
 * Answers three lists for the calling member: favourite stores, usual stores with their `times` as
 * `order_num`, and visited stores grouped by day. Each handler takes the records of another module
 * and turns the stores into list items through `toStoreListItem`.
 */
import { startOfDay } from 'date-fns'
import type { Routes } from '../ask'
import { favouritesOf } from './favourites'
import { toStoreListItem } from '../home/store-row'
import { usualStoresOf } from '../orders/usual-stores'
import { pageOf } from '../base/paging'
import { storeOf } from '../town/town'
import { visitsOf } from './visits'

/**
 * An id without a store yields an empty array, so it drops out instead of failing the list.
 */
const storesWith = (ids: number[]) => ids.flatMap((id) => storeOf(id) ?? [])

export default {
  'GET tovmo/member/favorite/list': (ask) => {
    const stores = storesWith(favouritesOf(ask.memberId(), 'store'))
    return { stores: pageOf(stores, ask.data).rows.map((store) => toStoreListItem(store, ask)) }
  },
  'GET tovmo/member/recent/index': (ask) => {
    const { rows } = pageOf(usualStoresOf(ask.memberId()), ask.data)
    return { stores: rows.map(({ store, times }) => ({ ...toStoreListItem(store, ask), order_num: times })) }
  },
  'GET tovmo/member/footmark': (ask) => {
    const visits = visitsOf(ask.memberId()).map(({ storeId, at }) => ({ storeId, day: startOfDay(at).getTime() }))
    // A Set keeps the order of insertion, so the days stay newest first, as the visits are.
    const days = [...new Set(visits.map(({ day }) => day))]
    const storesOn = (day: number) => storesWith(visits.filter((visit) => visit.day === day).map((v) => v.storeId))
    return { footmarks: days.map((day) => ({ stores: storesOn(day).map((store) => toStoreListItem(store, ask)) })) }
  },
} satisfies Routes
