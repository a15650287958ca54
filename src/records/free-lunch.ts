import type { Figure, PageAsk } from './platform'

/** "plus" is the draw for more money. */
export type FreeLunchType = 'common' | 'plus'

export interface FreeLunchConfig {
  title: string
  thumb: string
  plus_thumb: string
  /** Above 0 = who takes part gets back what was paid, in the kind that is named. */
  partake_grant_type: Figure
  partake_grant_type_cn: string
  pre_plus_reward_fee: Figure
}

/** Each time that so many have taken part, one of them gets a red packet. */
export interface FreeLunchPeriod {
  id: Figure
  type: FreeLunchType
  serial_sn: Figure
  partaker_total: Figure
  /** How many are missing. */
  partaker_dosage: Figure
  percent: Figure
  reward_fee: Figure
  starttime_cn?: string
}

export interface FreeLunchTicket {
  id: Figure
  /** The period. */
  record_id: Figure
  number: Figure
  final_fee: Figure
  addtime_cn: string
}

export interface FreeLunchEntries {
  nums: Figure
  data: FreeLunchTicket[]
}

export interface FreeLunchPartaker {
  avatar: string
  nickname?: string
  addtime_cn: string
}

export interface FreeLunchWinner {
  id: Figure
  avatar: string
  nickname: string
  time: string
  reward_fee: Figure
}

export interface FreeLunchHome {
  freelunch?: Partial<FreeLunchConfig>
  record: FreeLunchPeriod
  member_partaker?: FreeLunchEntries
  luckiers?: FreeLunchWinner[]
  partakers?: FreeLunchPartaker[]
}

export interface FreeLunchDetail {
  record: FreeLunchPeriod & {
    /** 1 = runs, 2 = drawn. */
    status: Figure
    reward_uid?: Figure
    reward_number?: Figure | Figure[]
    startime_cn?: string
  }
  /** Who asks. */
  uid?: Figure
  mine_partaker?: FreeLunchEntries
  winner_partaker?: FreeLunchEntries
  member?: { avatar?: string; nickname?: string }
  /** Set = the customer cannot take part now, and why. */
  partake_status?: { errno?: Figure; message?: string }
  partakers?: FreeLunchPartaker[]
}

export interface DrawnPeriod {
  id: Figure
  type: FreeLunchType
  serial_sn: Figure
  endtime_cn: string
  avatar: string
  nickname?: string
  /** How often the winner took part. */
  total: Figure
  reward_number: Figure
}

/** A period in which the customer has taken part. */
export interface MealCoupon {
  id: Figure
  record_id: Figure
  title: string
  serial_sn: Figure
  total: Figure
  /** How the period stands. */
  text: string
}

declare global {
  interface PlatformRoutes {
    'GET freeLunch/freeLunch/home': { ask: PageAsk & { type: FreeLunchType }; reply: FreeLunchHome }
    /** Answers the id of what is to be paid. */
    'POST freeLunch/freeLunch/partake': { ask: { record_id: Figure }; reply: Figure }
    'GET freeLunch/freeLunch/partake_success': {
      reply: { freelunch?: Partial<FreeLunchConfig>; partaker: FreeLunchTicket; num: Figure }
    }
    'GET freeLunch/freeLunch/rule': { reply: { agreement?: string } }
    'GET freeLunch/freeLunch/newDetail': { ask: PageAsk & { record_id: Figure }; reply: FreeLunchDetail }
    'GET freeLunch/freeLunch/newLuckier': { ask: PageAsk; reply: { records?: DrawnPeriod[] } }
    /** `status` 1 = only those that the customer has won. */
    'GET freeLunch/mealCoupon/list': {
      ask: PageAsk & { status: 0 | 1 }
      reply: { records?: MealCoupon[]; rewards?: Figure }
    }
  }
}
