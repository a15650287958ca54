import { refuse, type Ask } from '../ask'
import { now } from '../base/clock'
import { yuanText } from '../base/money'
import { picture, type Picture } from '../base/pictures'
import { sum } from '../base/sum'
import { payable } from '../pay/payables'
import { onMerge } from '../people/members'
import type { Point } from '../town/areas'
import { addPoints } from '../wallet/points'
import { chargeIn, type RechargeOffer } from '../wallet/recharges'

/** A shop that books riders and pays them from a deposit. Money in cents. */
export interface ErrandShop {
  id: number
  memberId: string
  title: string
  picture: Picture
  /** The file name of a logo of its own, in place of the picture. */
  logo: string
  content: string
  telephone: string
  address: string
  /** Where riders find it; absent until the merchant has told. */
  point?: Point
  /** What it usually sends, once kept as its default. */
  usualGoods?: { type: string; weight: number }
  /** The newest first. The deposit is what it adds up to. */
  ledger: DepositChange[]
}

export interface DepositChange {
  kind: 'order' | 'recharge' | 'other'
  title: string
  amount: number
  at: Date
  balance: number
}

const shops: ErrandShop[] = []

export const shopsOf = (memberId: string): ErrandShop[] => shops.filter((shop) => shop.memberId === memberId)
export const findShop = (id: number): ErrandShop | undefined => shops.find((shop) => shop.id === id)

export function openShop(
  told: Pick<ErrandShop, 'memberId' | 'title' | 'address' | 'telephone'> & Partial<ErrandShop>,
): ErrandShop {
  const shop = {
    picture: { thing: '🏪', tint: 'peach' },
    logo: '',
    content: '',
    ...told,
    id: shops.length + 1,
    ledger: [],
  }
  shops.push(shop as ErrandShop)
  return shop as ErrandShop
}

/** The app leads whoever hears this to the sign-up. */
const notMerchant = 51200

/**
 * The shop that the merchant works on. The phone names the one chosen last with every call, also after another
 * member has signed in, so only a shop of this member counts.
 */
export function shopOf({ data, memberId }: Pick<Ask<object>, 'data' | 'memberId'>): ErrandShop {
  const own = shopsOf(memberId())
  return own.find(({ id }) => id === Number(data.psid)) ?? own[0] ?? refuse('您还不是跑腿商户，请先入驻', notMerchant)
}

export const depositOf = ({ ledger }: ErrandShop): number => sum(ledger, ({ amount }) => amount)

export function changeDeposit(
  shop: ErrandShop,
  { kind, title, amount }: Pick<DepositChange, 'kind' | 'title' | 'amount'>,
) {
  shop.ledger.unshift({ kind, title, amount, at: now(), balance: depositOf(shop) + amount })
}

/** Pays an order, or refuses with the number at which the app offers to top the deposit up. */
export function takeFromDeposit(shop: ErrandShop, amount: number, title = '跑腿订单'): void {
  if (depositOf(shop) < amount) refuse(`预存金余额不足，还差${yuanText(amount - depositOf(shop))}元，请先充值`, -1000)
  changeDeposit(shop, { kind: 'order', title, amount: -amount })
}

export const depositOffers: RechargeOffer[] = [
  { charge: 5000, gift: { kind: 'points', amount: 50 } },
  { charge: 10_000, gift: { kind: 'balance', amount: 500 } },
  { charge: 20_000, gift: { kind: 'balance', amount: 1500 } },
  { charge: 50_000, gift: { kind: 'balance', amount: 5000 } },
  { charge: 100_000, gift: { kind: 'balance', amount: 12_000 } },
]

/** The least and the most of an amount of one's own. */
export const [least, most] = [1000, 2_000_000]

interface DepositRecharge {
  id: number
  shop: ErrandShop
  charge: number
  isPaid: boolean
}

const recharges: DepositRecharge[] = []

export function orderDepositRecharge(shop: ErrandShop, price?: string): number {
  const charge = chargeIn(price, [least, most])
  const id = recharges.length + 1
  recharges.push({ id, shop, charge, isPaid: false })
  return id
}

const findRecharge = (id: string) => recharges.find((recharge) => recharge.id === Number(id))

payable('errander_recharge', {
  find(id) {
    const recharge = findRecharge(id)
    return (
      recharge && {
        amount: recharge.charge,
        state: recharge.isPaid ? 'paid' : 'open',
        memberId: recharge.shop.memberId,
        title: '预存金充值',
        logo: picture({ thing: '💰', tint: 'honey' }),
      }
    )
  },
  settle(id) {
    const recharge = findRecharge(id)!
    const { shop, charge } = recharge
    recharge.isPaid = true
    changeDeposit(shop, { kind: 'recharge', title: '预存金充值', amount: charge })
    const gift = depositOffers.find((offer) => offer.charge === charge)?.gift
    if (gift?.kind === 'points') addPoints(shop.memberId, gift.amount)
    else if (gift) changeDeposit(shop, { kind: 'other', title: '充值赠送', amount: gift.amount })
  },
})

onMerge((goneId, memberId) => {
  for (const shop of shopsOf(goneId)) shop.memberId = memberId
})
