/*
 * Collects the paid extras of an order that are not dishes into one flat list, each with its own
 * fee. additionsTo reads services, choices and covers from the draft, but takes the memberships
 * from its caller, who decides what may be bought. The kind stays on each entry, and the checkout
 * reply uses it to see what was taken.
 */
import type { OrderExtra } from '../../src/records/drafts'
import { isOn } from '../../src/common/utils/values'
import type { Store } from '../town/records'
import { isMember, memberships } from '../wallet/memberships'
import type { PacketKind } from '../wallet/red-packets'
import { chosenOptions, wantedChoices } from './services'

/** Something ordered beside the dishes. No offer makes it cheaper. In cents. */
export interface Addition {
  kind: 'service' | 'choice' | 'punctuality' | 'cover' | 'deposit' | PacketKind
  title: string
  /** Which of its kinds was chosen. */
  option: string
  fee: number
}

/**
 * The checkout reply shows these same constants, so the fee told and the fee charged agree.
 */
export const punctualityFee = 100
export const coverFee = 150

/** Memberships are for stores that take part, and for who has none yet. */
export const canBuyAlong = (kind: PacketKind, store: Store, customerId: string): boolean =>
  store.takesMemberPrices && !isMember(customerId, kind)

export function additionsTo(
  store: Store,
  draft: OrderExtra,
  { at, isDelivered, bought }: { at: Date; isDelivered: boolean; bought: PacketKind[] },
): Addition[] {
  const { isPunctual, terms } = store
  // Each cover needs a store that has it and a customer who wants it. Punctuality also needs
  // delivery, so a collected order never pays its 100 cents. The wish for the damage cover travels
  // in elemeOrderId.
  const covers: [wanted: boolean, Addition][] = [
    [
      isDelivered && isPunctual && isOn(draft.buy_zhunshibao),
      { kind: 'punctuality', title: '准时宝', option: '', fee: punctualityFee },
    ],
    [terms.coversDamage && isOn(draft.elemeOrderId), { kind: 'cover', title: '安心买', option: '', fee: coverFee }],
  ]
  return [
    ...chosenOptions(terms, draft, at).map(({ service, option }): Addition => ({
      kind: 'service',
      title: service.title,
      option: option.title,
      fee: option.fee,
    })),
    ...wantedChoices(terms, draft).map(({ title, fee }): Addition => ({ kind: 'choice', title, option: '', fee })),
    ...covers.filter(([wanted]) => wanted).map(([, cover]) => cover),
    ...bought.map((kind): Addition => {
      const { title, price } = memberships[kind]
      return { kind, title, option: '', fee: price }
    }),
  ]
}
