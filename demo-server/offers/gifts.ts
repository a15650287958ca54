import { addDays } from 'date-fns'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { giveRedPacket, redPacketsOf, type RedPacket } from '../wallet/red-packets'

/** A red packet that the platform gives away, one to each customer. Amounts in cents. */
export interface Gift extends Pick<RedPacket, 'id' | 'title' | 'off' | 'from' | 'scene'> {
  /** How long it can be spent. */
  days: number
}

/** What the customer has of it, spent or not. */
export const takenBy = (customerId: string, gift: Gift): RedPacket | undefined =>
  redPacketsOf(customerId).find(({ giftId }) => giftId === gift.id)

export function take(memberId: string, gift: Gift): void {
  if (takenBy(memberId, gift)) refuse('您已经领取过了')
  const { id: giftId, title, off, from, scene, days } = gift
  giveRedPacket({ memberId, giftId, kind: 'gift', title, off, from, scene, until: addDays(now(), days) })
}
