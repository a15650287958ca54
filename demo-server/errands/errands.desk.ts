import { moveErrandOn, type ErrandStatus } from './errand-progress'
import { findErrand } from './errands'
import { errandFor, type ReadyMadeErrand } from './ready-made'
import { changeDeposit, openShop } from './shops'

declare global {
  interface DeskWishes {
    /** Orders an errand for a member, or for a shop of theirs; answers its id. */
    errandFor(wish: ReadyMadeErrand): number
    /** Lets the rider do the next thing, or go on until the errand has a status. */
    moveErrandOn(wish: { id: number | string; until?: ErrandStatus }): void
    /** Opens a shop that books riders, with a deposit in cents; answers its id. */
    openErrandShop(wish: { memberId: string; title: string; deposit?: number }): number
  }
}

export default {
  errandFor: (wish) => errandFor(wish).id,
  moveErrandOn({ id, until }) {
    const errand = findErrand(id)
    if (errand) moveErrandOn(errand, until)
  },
  openErrandShop({ deposit = 0, ...wish }) {
    const shop = openShop({
      address: '梧桐路 118 号',
      telephone: '13900008888',
      point: { lat: 30.2048, lng: 120.2202 },
      ...wish,
    })
    if (deposit) changeDeposit(shop, { kind: 'recharge', title: '预存金充值', amount: deposit })
    return shop.id
  },
} satisfies Partial<DeskWishes>
