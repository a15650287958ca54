import type { Figure } from './platform'

/** Red packets that a customer shares after an order: friends take theirs until none are left. */
export interface SuperRedpacketActivity {
  name: string
  /** 1 = runs. */
  status: Figure
  data: {
    activity: {
      image: string
      /** HTML. */
      agreement: string
      backgroundColor: string
      color: string
      button?: { backgroundColor?: string; color?: string }
    }
  }
}

export const newSuperRedpacketActivity = (): SuperRedpacketActivity => ({
  name: '',
  status: 1,
  data: { activity: { image: '', agreement: '', backgroundColor: '', color: '', button: {} } },
})

export interface SuperRedpacket {
  title: string
  discount: Figure
  /** Least to spend; 0 = none. */
  condition: Figure
  condition_cn: string
  category_cn?: string
  times_cn?: string
}

export interface SuperRedpacketTaker {
  avatar: string
  nickname: string
  granttime_cn: string
  total_discount: Figure
}

export interface SuperRedpacketGrant {
  /** 1 = granted just now. */
  get_status?: Figure
  /** 1 = the customer had them already. */
  is_get?: Figure
  activity?: Partial<SuperRedpacketActivity>
  /** Whose account they are in. */
  member?: { nickname?: string; mobile?: string }
  redpackets?: SuperRedpacket[]
  rankings?: SuperRedpacketTaker[]
}

declare global {
  interface PlatformRoutes {
    /** `errno` -1000 = the customer's number is known: they can be taken at once. */
    'GET superRedpacket/share/index': {
      ask: { order_id: Figure; oAuth: 1 }
      reply: { activity?: Partial<SuperRedpacketActivity> }
    }
    'POST superRedpacket/share/index': { ask: { order_id: Figure; mobile: string }; reply: string }
    'GET superRedpacket/share/grant': { ask: { order_id: Figure }; reply: SuperRedpacketGrant }
  }
}
