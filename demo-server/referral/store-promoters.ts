/*
 * Gives members a share of what the stores in their care sell, by two ways into the ledger. Orders
 * report themselves: being done or refunded runs `settle`. Bills and errands are fetched by
 * `catchUp` whenever `storePromoterOf` is asked for an account, so that is the way to read one.
 * Both name an entry after its sale, such as `order-7`, so going over the same sale again meets
 * the same entry.
 */
import { format } from 'date-fns'
import type { PromotedStore } from '../../src/records/store-promoter'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { yuanText } from '../base/money'
import { picture } from '../base/pictures'
import { statusOf } from '../errands/errand-progress'
import { errandsOfShop } from '../errands/errands'
import type { ErrandShop } from '../errands/shops'
import { onDone, onRefund } from '../orders/events'
import { leftToGiveBack } from '../orders/give-back'
import type { Order } from '../orders/orders'
import { onMerge } from '../people/members'
import { paidBillsAt } from '../store-bills/bills'
import type { Store } from '../town/records'
import { earn, join, newAccount, type CommissionAccount } from './ledger'

/** A member who looks after stores, and gets a share of what they sell. */
interface StorePromoter {
  memberId: string
  account: CommissionAccount
  /** The newest first. */
  bonds: Bond[]
}

/**
 * Holds either a store or a merchant for errands, told apart by whether `store` is in it. Only
 * sales from `at` on earn a share.
 */
type Bond = { at: Date } & ({ store: Store } | { merchant: ErrandShop })

/** Percent of what was paid; for an errand a fixed sum, in cents. */
const shares = { takeout: 5, instore: 3, bill: 1, errand: 50 }

const promoters = new Map<string, StorePromoter>()

/** Makes the member a store promoter, if need be. */
export function bindStore(memberId: string, to: { store: Store } | { merchant: ErrandShop }): void {
  const promoter = promoters.get(memberId) ?? { memberId, account: newAccount(), bonds: [] }
  // Changes the list in place, so a known promoter keeps the account and the earlier bonds.
  promoter.bonds.unshift({ ...to, at: now() })
  promoters.set(memberId, promoter)
}

/**
 * Rounds down to whole cents: 5 percent of 2599 is 129.
 */
const shareOf = (fee: number, percent: number) => Math.floor((fee * percent) / 100)

/**
 * Works out the whole share each time, not the difference. When a refund brings what is left from
 * 2599 to 1599 cents, the takeout share goes from 129 to 79 under the same key.
 */
function settle(order: Order): void {
  // A refund can also come before the order has arrived, when there is no share to correct.
  if (!order.isDone) return
  const isEatenThere = order.kind === 'table' || order.kind === 'reservation'
  const due = shareOf(leftToGiveBack(order), isEatenThere ? shares.instore : shares.takeout)
  // Everybody who has the store in their care gets the full share; it is not divided.
  for (const { account, bonds } of promoters.values()) {
    const bond = bonds.find((bond) => 'store' in bond && bond.store === order.store)
    // The time of ordering counts: an order placed before the bond earns nothing, even if it
    // arrives afterwards.
    if (bond && bond.at <= order.placedAt)
      earn(account, `order-${order.id}`, due, `${order.store.title} ${order.number}`)
  }
}
onDone(settle)
onRefund(settle)

/** Bills and errands tell nobody when they are done: whoever looks at the account counts them. */
function catchUp({ account, bonds }: StorePromoter): void {
  for (const bond of bonds) {
    if ('store' in bond) {
      // For a bill the time of payment counts, so one opened before the bond and paid after it
      // still earns.
      const bills = paidBillsAt(bond.store).filter(({ payment }) => payment!.at >= bond.at)
      for (const { id, price } of bills) {
        earn(account, `bill-${id}`, shareOf(price.final, shares.bill), `${bond.store.title} 买单`)
      }
    } else {
      const errands = errandsOfShop(bond.merchant.id).filter((errand) => errand.placedAt >= bond.at)
      for (const errand of errands) {
        // Others are passed over for now and looked at again on the next call.
        if (statusOf(errand) === 3)
          earn(account, `errand-${errand.id}`, shares.errand, `${bond.merchant.title} ${errand.number}`)
      }
    }
  }
}

export function storePromoterOf(memberId: string): StorePromoter {
  // The refusal ends the call, so `catchUp` always gets a promoter.
  const promoter = promoters.get(memberId) ?? refuse('您还不是店铺业务员')
  catchUp(promoter)
  return promoter
}

const percent = (share: number) => `按实付金额的${share}%`

export function toPromotedStore(bond: Bond): PromotedStore {
  // Stores show three percentages and no errand fee; merchants show the fixed fee and leave the
  // percentages empty.
  const isStore = 'store' in bond
  const { title, picture: logo } = isStore ? bond.store : bond.merchant
  return {
    logo: picture(logo),
    title,
    store_type: isStore ? 'waimai' : 'paotui',
    store_type_all: isStore ? { text: '外卖商家', color: 'error' } : { text: '跑腿商户', color: 'primary' },
    addtime_cn: format(bond.at, 'yyyy-MM-dd HH:mm'),
    fee_takeout_cn: isStore ? percent(shares.takeout) : '',
    fee_instore_cn: isStore ? percent(shares.instore) : '',
    fee_paybill_cn: isStore ? percent(shares.bill) : '',
    fee_paotui_cn: isStore ? '' : `每单${yuanText(shares.errand)}元`,
  }
}

onMerge((goneId, memberId) => {
  const gone = promoters.get(goneId)
  if (!gone) return
  promoters.delete(goneId)
  const known = promoters.get(memberId)
  // The remaining member's record takes in the commission and the bonds. The bonds keep their
  // dates, so the merge does not change which sales count.
  if (known) {
    join(known.account, gone.account)
    known.bonds.push(...gone.bonds)
  } else promoters.set(memberId, { ...gone, memberId })
})
