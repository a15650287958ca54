import type { Figure, PageAsk } from './platform'

export interface WheelPrize {
  imgurl: string
  text: string
  color: string
}

/** A wheel of eight cells, three of which win something. */
export interface WheelActivity {
  data: Record<'one' | 'two' | 'three', Partial<WheelPrize>>
  params: {
    /** Draws that are left to the customer: in all, and today. */
    takeparttotal: Figure
    per_day: Figure
    /** Points that a draw costs. */
    consume: Figure
    starttime: string
    endtime: string
    /** The rules, line by line. */
    desc: string[]
  }
}

export const newWheel = (): WheelActivity => ({
  data: { one: {}, two: {}, three: {} },
  params: { takeparttotal: 0, per_day: 0, consume: 0, starttime: '', endtime: '', desc: [] },
})

export interface WheelDraw {
  /** The cell on which the light stops, from 1 to 8. */
  luckyNum: Figure
  message: string
}

export interface WheelRecord {
  id: Figure
  addtime: string
  /** Absent, like the award, when nothing was won. */
  type?: { text?: string }
  award_type?: {
    /** "credit1" = points, "credit2" = money for the account, "redpacket"; any other is a gift. */
    name: string
    text: string
  }
  /** A figure, the name of a gift, or a list of red packets. */
  award_value?: Figure | string[]
  /** 0 = a gift that waits for its owner, 1 = collected. */
  status?: Figure
}

declare global {
  interface PlatformRoutes {
    'GET wheel/activity/home': {
      ask: { id: Figure; order_id: Figure }
      reply: { wheelData: WheelActivity; member?: { credit1: Figure } }
    }
    'POST wheel/activity/home': { ask: { id: Figure; order_id: Figure }; reply: WheelDraw }
    'GET wheel/activity/record': { ask: { status: Figure } & PageAsk; reply: { records?: WheelRecord[] } }
    'POST wheel/activity/status': { ask: { id: Figure }; reply: string }
  }
}
