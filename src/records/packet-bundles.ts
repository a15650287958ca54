import type { MealRedpacket } from './offers'
import type { Figure, Loose, PageAsk } from './platform'

/** A bundle of red packets that the platform sells, as the operator has laid it out. */
export interface MealRedpacketCampaign {
  id: Figure
  data: {
    params: {
      title?: string
      placeholder?: string
      price?: Figure
      btnText?: string
      backgroundImage?: string
      tips?: { imgurl: string; color?: string; text: string }[]
      /** 1 = its red packets can be made larger. */
      exchangeStatus?: Figure
    }
    style: Partial<Record<'rulesColor' | 'titleColor' | 'placeholderColor' | 'btnColor' | 'btnBackground', string>>
    /** Rich text. */
    rules?: string
  }
}

/** A store that makes a red packet of the bundle a larger one. */
export interface MealRedpacketExchange {
  id: Figure
  /** Sent when a packet is upgraded. */
  store_id: Figure
  /** Where a tap leads. */
  sid: Figure
  title: string
  logo: string
  discount: Figure
  condition: Figure
}

export interface MealRedpacketPage {
  mealRedpacket?: MealRedpacketCampaign
  /** The customer may still buy this month. */
  canBuy?: Loose
  /** What the bundle gives; once it is bought, what the customer holds. */
  redpackets?: MealRedpacket[]
  useful_num?: Figure
  exchanges?: MealRedpacketExchange[]
}

/** One of several sets of red packets for sale. */
export interface PlusMeal {
  name: string
  price: Figure
  old_price: Figure
  data: { name: string; discount: Figure; condition: Figure }[]
}

export interface MealRedpacketPlus {
  id: Figure
  name: string
  data: {
    placeholder?: string
    /** By the key under which they are bought. */
    redpackets: Record<string, PlusMeal>
    rules?: string
  }
}

export interface BundlePurchase {
  id: Figure
  data: { meal: { name: string } }
  addtime: string
  final_fee: Figure
}

declare global {
  interface PlatformRoutes {
    'GET mealRedpacket/meal/index': { ask: PageAsk; reply: MealRedpacketPage }
    /** These two answer the id of what is to be paid. */
    'POST mealRedpacket/meal/submit': { ask: { mealRedpacket_id: number; final_fee: number }; reply: Figure }
    'POST mealRedpacket/plus/submit': { ask: { sid: Figure; meal_id: string; final_fee: Figure }; reply: Figure }
    'GET mealRedpacket/meal/mealorder': { ask: PageAsk; reply: { orders?: BundlePurchase[] } }
    'GET mealRedpacket/plus/home': {
      reply: { plus?: MealRedpacketPlus; default?: Partial<PlusMeal> & { key?: Figure } }
    }
    'GET mealRedpacket/plus/mealorder': { ask: PageAsk; reply: BundlePurchase[] }
  }
}
