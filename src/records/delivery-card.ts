import type { Entries } from './decorated-page'
import type { Figure, Loose, SeenPrice } from './platform'
import type { AgentInfo } from './super-membership'

/** The card that takes delivery fees off its holder's orders. */
export interface DeliveryCard {
  avatar: string
  nickname: string
  /** Above 0 = the customer has bought one, valid or not. */
  setmeal_id: Figure
  /** What it gives, as texts. */
  mealtime_cn?: string
  free_limit_cn: string
  deliveryfee_free_cn: string
}

export interface DeliveryCardPage {
  member: Partial<DeliveryCard>
  /** 1 = the card is valid now. */
  deliveryCard_setmeal_ok?: Loose
  /** Rich text. */
  agreement?: string
  agent?: AgentInfo
  /** What the operator says of it, so many in a row. */
  diypower?: Entries<{ img: string; title: string; url: string }>
  power_col?: Figure
}

/** A delivery card for sale. */
export interface DeliveryCardSetmeal {
  id: Figure
  title: string
  price: Figure
  /** Its first and last day, were it bought now. */
  starttime: string
  endtime: string
  /** Orders a day that it is good for; 0 = all. */
  day_free_limit: Figure
  /** The most that it takes off one order; 0 = the whole fee. */
  delivery_fee_free_limit: Figure
}

declare global {
  interface PlatformRoutes {
    'GET deliveryCard/index': { reply: DeliveryCardPage }
    'GET deliveryCard/index/power': { reply: { diytips?: Entries<{ text: string }> } }
    'GET deliveryCard/apply/index': { reply: DeliveryCardSetmeal[] }
    /** Answers the id of what is to be paid. */
    'POST deliveryCard/apply/pay1': { ask: { setmeal_id: Figure } & SeenPrice; reply: Figure }
    'GET deliveryCard/deliveryExchange/index': { reply: { member?: { nickname?: string } } }
    'POST deliveryCard/deliveryExchange/exchange': { ask: { code: string }; reply: unknown }
  }
}
