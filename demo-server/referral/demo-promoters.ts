/*
 * Builds sixty days of referral history for one member: invitations, friends' orders, a merchant's
 * errands and cash-outs. The steps are first collected with their age in hours, then sorted and
 * run through `earlier`, the oldest first. Importing `./commission` makes sure that its settling
 * is registered before the orders happen.
 */
import { now } from '../base/clock'
import { changeDeposit, openShop, type ErrandShop } from '../errands/shops'
import { errandFor } from '../errands/ready-made'
import { neighbour } from '../local-life/neighbours'
import { ordersOf } from '../orders/orders'
import { earlier, orderFor } from '../orders/ready-made'
import { findMember, type Member } from '../people/members'
import { estates } from '../town/streets'
import { storeOf } from '../town/town'
import './commission'
import { welcome } from './invitations'
import { cashOut, revoke } from './ledger'
import { keepPayoutAccounts } from './payout-accounts'
import { findPromoter, makePromoter } from './promoters'
import { bindStore, storePromoterOf } from './store-promoters'

const day = 24

/** Who has come by whose invitation, the first to promote first. */
const families: [inviter: string, friends: string[]][] = [
  ['老周', ['林小满', '周周不加班']],
  ['林小满', ['江边的阿明', '小禾', '陈阿婆', '今天吃什么', '橘子味的猫']],
  ['江边的阿明', ['小川', '跑步的阿杰', '一颗栗子']],
  ['小禾', ['糯米团子']],
]

/** Quiet stores, so that what others order there moves no figures. */
const stores = [19, 28, 40, 26]

/**
 * Friends whom the demo's member has brought, and stores in the member's care, with what came of them. Everything
 * happens in its turn, as the ledgers tell it.
 */
export function promoteAsUsual({ id: memberId, nickname: ownName, realname }: Member): void {
  const idOf = (name: string) => (name === ownName ? memberId : neighbour(name))
  const happened: [hoursAgo: number, run: () => unknown][] = [
    [
      60 * day,
      () => {
        for (const [inviter, friends] of families) {
          makePromoter(idOf(inviter))
          for (const friend of friends.map(idOf)) {
            welcome(friend, idOf(inviter))
            if (friend !== memberId) findMember(friend)!.since = now()
          }
        }
        for (const sid of stores.slice(0, 2)) bindStore(memberId, { store: storeOf(sid)! })
      },
    ],
  ]
  // Leaves out the first family, so the buyers are the friends of the later inviters: 5 + 3 + 1 =
  // 9.
  const buyers = families.slice(1).flatMap(([, friends]) => friends)
  for (const [index, name] of buyers.entries()) {
    const friendId = idOf(name)
    for (const days of [22, 8]) {
      const hoursAgo = days * day + index
      // The sum spreads the orders over the four stores: index 3 gives 25 % 4 = 1, store 28, for
      // day 22, and 11 % 4 = 3, store 26, for day 8.
      const order = { memberId: friendId, sid: stores[(index + days) % stores.length], status: 5 } as const
      // Half an hour later the orders are looked at, which lets happen what was due, so the
      // commission is dated then and not today.
      happened.push([hoursAgo, () => orderFor(order)], [hoursAgo - 0.5, () => ordersOf(friendId)])
    }
  }

  // Opened right away and not as a step, because the steps below need its id.
  const merchant = openMerchant(neighbour('老周'))
  happened.push([30 * day, () => bindStore(memberId, { merchant })])
  for (const hoursAgo of [16 * day, 11 * day]) {
    const errand = { memberId: merchant.memberId, shopId: merchant.id }
    happened.push([hoursAgo, () => errandFor(errand)], [hoursAgo - 0.5, () => storePromoterOf(memberId)])
  }

  const bank = { id: 1, account: '6222020200112233445', realname }
  keepPayoutAccounts(memberId, JSON.stringify({ bank }))
  // A function, because the promoter is made by a step and cannot be found before the steps run.
  const accounts = () => [findPromoter(memberId)!.account, storePromoterOf(memberId).account]
  // Leaves one cash-out in each state: the first is paid after a day, the second is revoked after
  // twelve hours, while it is still only applied for, and the last is two hours old. `cashOuts[0]`
  // is the newest, so the revoking must come straight after the second.
  happened.push(
    [9 * day, () => accounts().forEach((account) => cashOut(account, '20'))],
    [5 * day, () => accounts().forEach((account) => cashOut(account, '10'))],
    [4.5 * day, () => accounts().forEach((account) => revoke(account, account.cashOuts[0]!))],
    [2, () => accounts().forEach((account) => cashOut(account, '10'))],
  )

  // The ledgers put each new entry in front without sorting, so running the steps out of order
  // would mix up their dates and cash out money not yet earned.
  for (const [hoursAgo, run] of happened.sort(([one], [next]) => next - one)) earlier(hoursAgo, run)
}

/** Somebody whose errands earn commission, too. */
function openMerchant(memberId: string): ErrandShop {
  const { title, address, lat, lng } = estates[1]!
  const merchant = openShop({
    memberId,
    title: '老周修鞋配钥匙',
    picture: { thing: '🔑', tint: 'honey' },
    telephone: '05718800567',
    address: `${address} ${title}底商`,
    point: { lat, lng },
  })
  earlier(30 * day, () => changeDeposit(merchant, { kind: 'recharge', title: '预存金充值', amount: 10_000 }))
  return merchant
}
