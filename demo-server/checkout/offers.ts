import { yuanText } from '../base/money'
import type { Offer, Store } from '../town/records'

/** Something taken off an order. In cents. */
export interface Reduction {
  /** The kind of offer, which also names its icon. */
  type: string
  title: string
  off: number
  /** What comes along instead of money. */
  gift?: string
}

/** What the store's offers look at. */
export interface Purchase {
  store: Store
  /** For dishes, after what each of them is reduced by. */
  spent: number
  /** Holds dishes at a special price. */
  hasDeals: boolean
}

export interface Buyer {
  /** Has never ordered on the platform, or never here. */
  isNew: boolean
  isNewHere: boolean
  collects: boolean
}

/** Some stores sell at a special price or with other offers, not both. */
export const allowsOffers = ({ store, hasDeals }: Purchase): boolean => !(hasDeals && store.terms.keepsDealsApart)

/** The steps of the store's money off, the lowest first. */
const steps = ({ offers }: Store) =>
  offers.filter(({ type }) => type === 'discount').sort((one, other) => (one.from ?? 0) - (other.from ?? 0))

const reach = ({ from = 0 }: Offer, { spent }: Purchase) => from <= spent

const reductionBy = ({ type, title, off = 0, gift }: Offer): Reduction => ({ type, title, off, gift })

/** The highest step that the purchase reaches. */
export function moneyOff(purchase: Purchase): Reduction | undefined {
  const reached =
    allowsOffers(purchase) &&
    steps(purchase.store)
      .filter((step) => reach(step, purchase))
      .pop()
  return reached ? reductionBy(reached) : undefined
}

/** How much is off already, and how little more takes off the next step. */
export function moneyOffNotice(purchase: Purchase): string {
  if (!allowsOffers(purchase)) return '特价商品不与满减、代金券同享'
  const next = steps(purchase.store).find((step) => !reach(step, purchase))
  const reached = moneyOff(purchase)
  return [
    reached && `已减${yuanText(reached.off)}元`,
    next && `再买${yuanText(next.from! - purchase.spent)}元可减${yuanText(next.off!)}元`,
  ]
    .filter(Boolean)
    .join('，')
}

/** All that the store and the platform take off or give along. */
export function offersFor(purchase: Purchase, buyer: Buyer): Reduction[] {
  const holds: Record<string, boolean> = {
    mallNewMember: buyer.isNew,
    newMember: buyer.isNewHere,
    selfPickup: buyer.collects,
    grant: true,
  }
  const others = purchase.store.offers.filter((offer) => holds[offer.type] && reach(offer, purchase))
  return [moneyOff(purchase) ?? [], others.map(reductionBy)].flat()
}
