/*
 * Types the order reward calendar, its reward records and the routes that carry them, keyed by
 * method and path. The routes join the global `PlatformRoutes` by declaration merging, so a
 * route's question and answer are checked wherever that interface is used. Two factories give
 * blank records to hold until a reply arrives.
 */
import type { Figure, Loose, PageAsk } from './platform'
import type { RewardType } from './sign-in'

/** What a reward gives. */
export interface RewardPolicy {
  id?: Figure
  title?: string
  thumb?: string
  content?: string
  /** HTML. */
  description?: string
  /** Told of a reward that was received. */
  rewards?: { title: string; detail?: { title: string; value: Figure }[] }[]
}

export interface OrderRewardItem {
  policy?: RewardPolicy
  /** 1 = can be claimed, 2 = claimed or granted. */
  status: Figure
  title?: string
  days?: Figure
  date?: string
  color?: string
}

export interface OrderRewardMonth {
  year: Figure
  month: Figure
  days: {
    day: Figure
    /** So many cells to the right. */
    offset?: Figure
    /**
     * The text "0" is truthy, so a bare `if` would count it as signed; `Loose` is read with
     * `isOn`.
     */
    signed?: Loose
    /** A reward belongs to the day. */
    is_avail?: Loose
    special?: { title: string; color: string; policy?: RewardPolicy }
  }[]
}

export interface OrderRewards {
  calendar: OrderRewardMonth[]
  /**
   * Either may come as digits: as text "9" is greater than "10", so convert before comparing with
   * a step's `days`.
   */
  order_days_amount: { continuous: Figure; sum: Figure }
  member: { avatar: string; nickname: string }
  config: {
    tips: string
    /** HTML. */
    agreement: string
    autoRewards: OrderRewardItem[]
    continuous: OrderRewardItem[]
    all: OrderRewardItem[]
    special: OrderRewardItem[]
  }
}

/**
 * Builds new lists on each call, so filling one record leaves others untouched.
 */
export const newOrderRewards = (): OrderRewards => ({
  calendar: [],
  order_days_amount: { continuous: 0, sum: 0 },
  member: { avatar: '', nickname: '' },
  config: { tips: '', agreement: '', autoRewards: [], continuous: [], all: [], special: [] },
})

export interface OrderRewardRecord {
  id: Figure
  mark: string
  addtime_cn: string
  type_all: { text: string; color: string }
  policy: RewardPolicy
}

/**
 * `policy` starts as `{}`, which fits because its fields are all optional; `policy.rewards` is
 * then undefined, not an empty list.
 */
export const newOrderRewardRecord = (): OrderRewardRecord => ({
  id: 0,
  mark: '',
  addtime_cn: '',
  type_all: { text: '', color: '' },
  policy: {},
})

declare global {
  interface PlatformRoutes {
    'GET orderreward/index': { reply: OrderRewards }
    'POST orderreward/index/get': { ask: { days: Figure; type: RewardType }; reply: string }
    'GET orderreward/record/index': { ask: PageAsk; reply: { records?: OrderRewardRecord[] } }
    'GET orderreward/record/detail': { ask: { id: Figure }; reply: { record: OrderRewardRecord } }
  }
}
