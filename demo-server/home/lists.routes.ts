/*
 * Binds three list calls of the home page to the functions that answer them.
 */
import type { Routes } from '../ask'
import { allGoodsPage, hotGoodsPage, storePage } from './lists'

export default {
  'GET tovmo/home/index/store': storePage,
  'GET tovmo/home/index/hotGoods': hotGoodsPage,
  'GET tovmo/home/index/mallGoods': allGoodsPage,
} satisfies Routes
