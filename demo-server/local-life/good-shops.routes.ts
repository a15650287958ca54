import type { Routes } from '../ask'
import { goodShopPage } from './good-shops'

export default {
  'GET haodian/index/store': goodShopPage,
} satisfies Routes
