/*
 * Sells the monthly bundle and the Plus sets, and keeps what was bought for the lists of
 * purchases. orderBundle and orderPlus place a sale, and its deliver hands over the goods. The
 * bundle is a membership of kind meal, so its deliver only joins, and the onJoin hook writes the
 * purchase; a Plus set is given and written down by its own deliver.
 */
import { format } from 'date-fns'
import type { BundlePurchase } from '../../src/records/packet-bundles'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { priceNow } from '../base/prices'
import { sell } from '../pay/sales'
import { onMerge } from '../people/members'
import { isMember, join, memberships, onJoin } from '../wallet/memberships'
import { plusMeals, givePlus, type PlusSet } from './plus'

/** What a member has bought, here or along with an order. In cents. */
interface Purchase {
  id: number
  kind: 'bundle' | 'plus'
  memberId: string
  name: string
  fee: number
  at: Date
}

const purchases: Purchase[] = []

/**
 * The newest goes to the front. The id is the count before the insertion plus one, so ids stay
 * unique only while nothing is removed.
 */
const keepPurchase = (purchase: Omit<Purchase, 'id' | 'at'>) =>
  void purchases.unshift({ ...purchase, id: purchases.length + 1, at: now() })

export const purchasesOf = (memberId: string, kind: Purchase['kind']): BundlePurchase[] =>
  purchases
    .filter((purchase) => purchase.memberId === memberId && purchase.kind === kind)
    .map(({ id, name, fee, at }) => ({
      id,
      data: { meal: { name } },
      addtime: format(at, 'yyyy-MM-dd HH:mm'),
      final_fee: yuan(fee),
    }))

const { title, price } = memberships.meal

/** Once a month. */
export const canBuyBundle = (customerId: string) => !isMember(customerId, 'meal')

const bundles = sell<typeof title>('mealRedpacket', {
  title: '套餐红包',
  picture: { thing: '🧧', tint: 'rose' },
  // Nothing is recorded here, because join leads to the onJoin hook below and the purchase would
  // be listed twice.
  deliver: ({ memberId, fee }) => join(memberId, 'meal', fee),
  // Asked again for a sale already placed: once the membership runs, a second unpaid order is
  // closed.
  isOpen: ({ memberId }) => canBuyBundle(memberId),
})

export function orderBundle(memberId: string, seen?: string): number {
  if (!canBuyBundle(memberId)) refuse('本月购买次数已用完')
  return bundles.order(memberId, title, priceNow(price), seen)
}

export const keepBundle = (memberId: string, fee = price) =>
  keepPurchase({ kind: 'bundle', memberId, name: title, fee })

onJoin(({ memberId, kind, fee }) => {
  if (kind === 'meal') keepBundle(memberId, fee)
})

const sets = sell<PlusSet>('mealRedpacket_plus', {
  title: '套餐红包Plus',
  picture: { thing: '🧧', tint: 'honey' },
  deliver({ memberId, goods, fee }) {
    givePlus(memberId, goods)
    keepPurchase({ kind: 'plus', memberId, name: goods.name, fee })
  },
})

export function orderPlus(memberId: string, key = '', seen?: string): number {
  // Object.hasOwn keeps inherited names such as "constructor" from passing as a set.
  const set = (Object.hasOwn(plusMeals, key) && plusMeals[key]) || refuse('请选择套餐')
  return sets.order(memberId, set, priceNow(set.price), seen)
}

// The purchases move to the member who remains and keep their ids.
onMerge((goneId, memberId) => {
  for (const purchase of purchases) if (purchase.memberId === goneId) purchase.memberId = memberId
})
