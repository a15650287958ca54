import type { Figure, Loose, PageAsk } from './platform'

/** A cell of the calendar; one without a `day` only fills its week. */
export interface CreditsignDay {
  day?: Figure
  /** The points that the day gives. */
  grant?: Figure
  title?: string
  signed?: Loose
  today?: Loose
}

/** A reward for so many days. */
export interface CreditsignReward {
  day: Figure
  credit: Figure
  /** 1 = can be claimed, 2 = was claimed. */
  status: Figure
}

export interface SignInCalendar {
  year: Figure
  month: Figure
  /** The weeks. */
  calendar: CreditsignDay[][]
  credit_days_amount: { continuous: Figure; sum: Figure }
  /** What was claimed, by its days. */
  continuous_get: Record<string, { days: Figure }>
  all_get: Record<string, { days: Figure }>
  member: { avatar: string; nickname: string }
  /** The unit of the rewards. */
  grantType: string
  config: {
    text: { sign: string }
    /** Empty = the theme's colour. */
    style: { maincolor: string }
    reward: { total: CreditsignReward[]; continue: CreditsignReward[] }
    /** HTML. */
    agreement: string
  }
}

export const newSignInCalendar = (): SignInCalendar => ({
  year: '',
  month: '',
  calendar: [],
  credit_days_amount: { continuous: 0, sum: 0 },
  continuous_get: {},
  all_get: {},
  member: { avatar: '', nickname: '' },
  grantType: '',
  config: {
    text: { sign: '签到' },
    style: { maincolor: '' },
    reward: { total: [], continue: [] },
    agreement: '',
  },
})

export interface CreditsignRecord {
  mark: string
  text: string
  tagColor: string
  addtime: string
  grant: Figure
}

/** 1 = for days in a row, 2 = for days in all. */
export type RewardType = 1 | 2

declare global {
  interface PlatformRoutes {
    'GET creditsign/index': { reply: SignInCalendar }
    'GET creditsign/index/next': { ask: { difference: number; grant: Figure }; reply: string }
    'POST creditsign/index/get': { ask: { days: Figure; type: RewardType }; reply: string }
    'GET creditsign/record': { ask: PageAsk; reply: { records?: CreditsignRecord[] } }
  }
}
