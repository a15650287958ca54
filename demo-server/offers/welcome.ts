import { addMinutes } from 'date-fns'
import type { GiftSet } from '../../src/records/red-packets'
import type { Ask, Customer } from '../ask'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { banner } from '../base/pictures'
import { areasAt, townCentre } from '../town/areas'
import { redPacketsOf } from '../wallet/red-packets'
import { take, takenBy, type Gift } from './gifts'

const gifts: Gift[] = [
  { id: 101, title: '新人见面礼', off: 800, from: 2000, days: 7, scene: 'takeaway' },
  { id: 102, title: '第二单红包', off: 500, from: 2500, days: 15, scene: 'takeaway' },
  { id: 103, title: '周末红包', off: 300, from: 1500, days: 30, scene: 'takeaway' },
]

export const takeWelcome = (memberId: string) => gifts.forEach((gift) => take(memberId, gift))

/** What new customers are given, to be taken all at once. */
export const welcomeSet = ({ customer, position = townCentre }: Ask): GiftSet => ({
  type: 'redpacket',
  redpackets: gifts.map(({ title, off, from, days }) => ({
    title,
    rtype: 1,
    discount: yuan(off),
    use_days_limit_text: `领取后${days}天内有效`,
    condition: yuan(from),
  })),
  page: {
    ...look,
    image: banner({ title: '送你 3 个红包', subtitle: '新朋友见面礼', thing: '🧧', tint: 'honey', height: 250 }),
    redpacket_status: gifts.some((gift) => takenBy(customer.id, gift)) ? 0 : 1,
    agentid: areasAt(position)[0]?.id ?? 0,
  },
})

const look = {
  text: { color: '#e5193b', backgroundColor: '#ff5a4e' },
  button: { color: '#8a3b00', backgroundColor: 'linear-gradient(#fff0b8, #ffcf5c)' },
  borderRadius: 16,
  redpacketBorderRadius: 10,
  buttonBorderRadius: 20,
} satisfies Partial<GiftSet['page']>

const firstVisits = new Map<string, Date>()

/**
 * Members who have never had a red packet, for a few minutes: long enough to bind a mobile first, which loads
 * the page again. Who has closed the greeting is left in peace then.
 */
export function isNewHere({ id, isMember }: Customer): boolean {
  if (!isMember || redPacketsOf(id).length) return false
  const firstVisit = firstVisits.get(id) ?? now()
  firstVisits.set(id, firstVisit)
  return now() < addMinutes(firstVisit, 5)
}
