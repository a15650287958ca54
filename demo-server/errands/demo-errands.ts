/*
 * Fills the demo member's history with errands of their own, then opens a merchant account and two
 * shops, pays in their deposits and books errands for the first shop. Ages are given in hours
 * before now, so the history stays recent whenever the demo starts.
 */
import { openAccount } from '../merchants/accounts'
import { earlier } from '../orders/ready-made'
import type { Member } from '../people/members'
import { estates } from '../town/streets'
import { cancelErrand } from './errand-actions'
import { errandFor } from './ready-made'
import { changeDeposit, openShop } from './shops'

const day = 24

/** What the demo's member has sent riders for, and the two shops that are theirs. */
export function sendForRiders({ id: memberId, mobile, password }: Member): void {
  const errand = (hoursAgo: number, made = {}) => errandFor({ memberId, hoursAgo, ...made })
  errand(9 * day, { kind: 'kuaidi' })
  const cancelled = errand(4 * day, { kind: 'buy' })
  // Cancelled at the errand's own age, because cancelErrand stamps the present time and refuses
  // once the rider has the goods.
  earlier(4 * day, () => cancelErrand(cancelled))
  errand(2 * day)
  errand(0, { kind: 'buy', isPaid: false })

  openAccount({ kind: 'errand-shop', memberId, mobile, password })
  const place = (title: string) => {
    // The title must match an estate exactly; otherwise this throws.
    const { address, lat, lng } = estates.find((estate) => estate.title === title)!
    return { address: `${address} ${title}底商`, point: { lat, lng } }
  }
  const [bakery, florist] = [
    openShop({
      memberId,
      title: '小满烘焙·滨江店',
      picture: { thing: '🥐', tint: 'honey' },
      content: '现烤面包和生日蛋糕，早八点开门。',
      telephone: '05718800234',
      ...place('滨江花园'),
    }),
    openShop({
      memberId,
      title: '小满花房',
      picture: { thing: '💐', tint: 'rose' },
      telephone: mobile,
      ...place('文昌小区'),
    }),
  ]
  for (const shop of [bakery, florist]) {
    // Twenty days back puts the deposit before the oldest booking, which is six days old.
    earlier(20 * day, () => changeDeposit(shop, { kind: 'recharge', title: '预存金充值', amount: 20_000 }))
  }
  const booking = (hoursAgo: number, made = {}) => errand(hoursAgo, { shopId: bakery.id, ...made })
  booking(6 * day)
  booking(3 * day, { kind: 'take' })
  const refused = booking(2 * day)
  earlier(2 * day, () => cancelErrand(refused))
  booking(0, { kind: 'send', isPaid: false })
}
