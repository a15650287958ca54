import type { Figure, PageAsk } from './platform'
import type { GoodsListItem } from './store-list'

export interface GoodsCampaignLook {
  /** The banner. */
  thumb: string
  /** Layout of the goods cards. */
  template: Figure
  /** The rules, as HTML. */
  agreement: string
}

/** Goods of many stores that one campaign makes cheaper. */
export interface GoodsCampaign {
  config?: Partial<GoodsCampaignLook>
  bargains?: GoodsListItem[]
}

declare global {
  interface PlatformRoutes {
    'GET scrmwelfare/index': { ask: PageAsk; reply: GoodsCampaign }
    'GET bargain/index': { ask: PageAsk; reply: GoodsCampaign }
  }
}
