import { isMember } from '../wallet/memberships'

/** The one kind of card that stores give out. */
export const storeCard = { level: 1, title: '店铺会员' }

/** What a customer holds that changes prices. Whoever gives out a card notes it here. */
export interface Perks {
  readonly isSuperMember: boolean
  /** Level of the customer's card, by store. */
  cards: Map<number, number>
  /** Stores whose welfare prices hold for the customer. */
  friendOf: Set<number>
}

const perks = new Map<string, Omit<Perks, 'isSuperMember'>>()

export function perksOf(customerId: string): Perks {
  const known = perks.get(customerId) ?? { cards: new Map(), friendOf: new Set() }
  perks.set(customerId, known)
  return { ...known, isSuperMember: isMember(customerId, 'svip') }
}
