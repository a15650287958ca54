import type { Figure, PageAsk } from './platform'
import type { CreditsignDay, CreditsignRecord, RewardType } from './sign-in'

export interface OrderGrantDay extends CreditsignDay {
  /** The day of the month as a number. */
  days?: Figure
}

/** A step of a ladder. */
export interface OrderGrantReward {
  days: Figure
  grant: Figure
  /** 1 = reached, 2 = claimed. */
  status: Figure
}

/** Rewards for the days on which a customer orders, claimed by hand. */
export interface OrderStreak {
  year: Figure
  month: Figure
  /** The unit of the rewards. */
  grantType: string
  /** The weeks. */
  calendar: OrderGrantDay[][]
  order_days_amount: { continuous: Figure; sum: Figure }
  member: { avatar: string; nickname: string }
  config_ordergrant: {
    continuous: OrderGrantReward[]
    all: OrderGrantReward[]
    /** HTML. */
    agreement: string
  }
  /** What was claimed, by its days. */
  continuous_get: Record<string, { days: Figure }>
  all_get: Record<string, { days: Figure }>
}

export const newOrderStreak = (): OrderStreak => ({
  year: '',
  month: '',
  grantType: '',
  calendar: [],
  order_days_amount: { continuous: 0, sum: 0 },
  member: { avatar: '', nickname: '' },
  config_ordergrant: { continuous: [], all: [], agreement: '' },
  continuous_get: {},
  all_get: {},
})

declare global {
  interface PlatformRoutes {
    'GET ordergrant/index': { reply: OrderStreak }
    'GET ordergrant/index/next': { ask: { difference: number; grant?: Figure }; reply: string }
    'POST ordergrant/index/get': { ask: { days: Figure; type: RewardType }; reply: string }
    'GET ordergrant/record/list': { ask: PageAsk; reply: { records?: CreditsignRecord[] } }
  }
}
