import type { Figure } from './platform'

/** Friends bring the price down, a team buys together, or a sale is over soon. */
export type DealKind = 'kanjia' | 'pintuan' | 'seckill'

/** A deal to use at the store, as decorated pages list it. */
export interface DealRow {
  id: Figure
  /** Also names the folder of the deal's page. */
  type: DealKind
  title: string
  thumb: string
  price: Figure
  old_price: Figure
  /** In tenths of the old price: 8.5 reads "8.5折"; 0 and 10 are no discount. */
  discount: Figure
  /** How many make a team. */
  peoplenum: Figure
  /** Portraits of customers whose friends are at it. */
  peopleimg: string[]
  /** How many such customers there are. */
  total_joinnum: Figure
  falesailed_total: Figure
  /** Share of the stock that is sold, 0 to 100. */
  sailed_percent: Figure
}

declare global {
  interface PlatformRoutes {
    /** `respon` = the address of the poster. */
    'GET gohome/poster/index': { ask: { goods_id: Figure; type: string }; reply: { respon: string } }
  }
}
