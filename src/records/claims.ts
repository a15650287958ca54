/*
 * Types the exchange with the platform about claims on covered orders: a GET loads the order, a
 * POST to the same path files the claim, and a GET by order id reads it back.
 */
import type { Figure } from './platform'

/** What can be wrong with a covered order. */
export interface ClaimCategory {
  id: Figure
  thumb?: string
  title: string
  desc?: string
}

/** An order that something is claimed for. */
export interface ClaimedOrder {
  id: Figure
  store: { title: string; logo: string }
  categorys: ClaimCategory[]
  /**
   * Carries no id, so only the title can link it to an entry of `categorys`.
   */
  categorySelected: { title: string }
  username: string
  mobile: string
}

/**
 * Builds new nested objects and arrays on each call, so filling one blank never alters another.
 */
export const newClaimedOrder = (): ClaimedOrder => ({
  id: 0,
  store: { title: '', logo: '' },
  categorys: [],
  categorySelected: { title: '' },
  username: '',
  mobile: '',
})

/** A claim as it stands. */
export interface SafeBuyClaim {
  status_all: { text: string }
  data: { rejectReason?: string }
  addtime_cn: string
  category: { title: string }
  note: string
  /**
   * A real array here, while `Claim` sends its `thumbs` as a single string.
   */
  thumbs: string[]
}

export const newSafeBuyClaim = (): SafeBuyClaim => ({
  status_all: { text: '' },
  data: {},
  addtime_cn: '',
  category: { title: '' },
  note: '',
  thumbs: [],
})

interface Claim {
  order_id: Figure
  cid: Figure
  note: string
  /** JSON text. */
  thumbs: string
  username: string
  mobile: string
}

declare global {
  interface PlatformRoutes {
    'GET safeBuy/index/index': { ask: { order_id: Figure; cid?: Figure }; reply: { order: ClaimedOrder } }
    'POST safeBuy/index/index': { ask: Claim; reply: string }
    'GET safeBuy/index/detail': { ask: { order_id: Figure }; reply: { record: SafeBuyClaim } }
  }
}
