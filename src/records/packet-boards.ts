import type { Figure } from './platform'

/** A red packet of a board; it has no id, only its place. */
export interface BoardRedpacket {
  name: string
  /** Least to spend; 0 = no threshold. */
  condition: Figure
  discount: Figure
  /** Days to use it after taking. */
  use_days_limit: Figure
  /** 1 = can be taken, 2 = locked, 3 = taken, 4 = used, 5 = expired. */
  status: Figure
}

/** A campaign whose red packets stand on a board. */
export interface BoardActivity {
  name: string
  backgroundColor: string
  data: {
    activity: {
      image: string
      /** HTML. */
      agreement: string
      backgroundColor: string
      btnColor: string
      btnBackground: string
      btnBorderRadius: Figure
    }
    redpackets: BoardRedpacket[]
  }
}

/** What a platform sends of it: parts may be missing. */
export interface SentBoard {
  name?: string
  backgroundColor?: string
  data?: { activity?: Partial<BoardActivity['data']['activity']>; redpackets?: BoardRedpacket[] }
}

export const newBoardActivity = (name: string): BoardActivity => ({
  name,
  backgroundColor: '#E36E07',
  data: {
    activity: {
      image: '',
      agreement: '',
      backgroundColor: '',
      btnColor: '',
      btnBackground: '',
      btnBorderRadius: 30,
    },
    redpackets: [],
  },
})

/** Where the customer stands with the operator's WeCom: 2 = must join the group, 3 = must add the friend of `url`. */
export interface MemberScrm {
  status: Figure
  url?: string
}

interface BoardQuestion {
  oauth?: 1
  oauth_type?: 2
}

declare global {
  interface PlatformRoutes {
    'GET taskRedpacket/redpacket/index': { ask: BoardQuestion; reply: { activity?: SentBoard } }
    'POST taskRedpacket/redpacket/take': { ask: { index: number }; reply: string }
    'GET scrmwelfare/redpacket/index': { ask: BoardQuestion; reply: { activity?: SentBoard; memberScrm?: MemberScrm } }
    'POST scrmwelfare/redpacket/take': { ask: { index: number }; reply: string }
  }
}
