import type { Figure, Loose } from './platform'

/** A post of the town's notice board. */
export interface ClassifiedPost {
  id: Figure
  thumbs?: string[]
  looknum?: Figure
  likenum?: Figure
  /** The whole text is shown. Kept by the page, never sent. */
  showall?: Loose
}

/** A shop of the town's directory. */
export interface GoodShop {
  id: Figure
}

export interface GoodShopCategory {
  id: Figure
  children?: { id: Figure }[]
}
