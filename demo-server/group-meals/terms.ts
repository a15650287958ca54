import { format } from 'date-fns'
import type { OrderExtra } from '../../src/records/drafts'
import type { CheckoutReply, OrderQuote } from '../../src/records/order-quote'
import type { Figure } from '../../src/records/platform'
import { isOn, num } from '../../src/common/utils/values'
import type { Quote } from '../checkout/quote'

/** How long a new group looks for members, in minutes. */
const intervals = [15, 30, 60, 120]

type Terms = Pick<OrderQuote, 'phf_id' | 'phf_type' | 'phf_sync' | 'phf_interval' | 'phf_order'>

/** What checkout asks of who buys together with neighbours: a new group's terms, or those of the one that is joined. */
export function withGroupMeal(reply: CheckoutReply, quote: Quote, phf_id: Figure): CheckoutReply {
  const terms = num(phf_id) > 0 ? termsOfNeighbour(quote, phf_id) : termsOf(quote.draft)
  return {
    ...reply,
    intervals: intervals.map((value) => ({ value, label: `${value}分钟` })),
    order: { ...reply.order, ...terms },
  }
}

const termsOf = ({ phf_type, phf_sync, phf_interval }: OrderExtra): Terms => ({
  phf_id: 0,
  phf_type: num(phf_type) || 2,
  phf_sync: isOn(phf_sync) ? 1 : 0,
  phf_interval: num(phf_interval) || intervals[1]!,
})

const termsOfNeighbour = ({ slot }: Quote, phf_id: Figure): Terms => ({
  phf_id,
  phf_type: 1,
  phf_sync: 0,
  phf_interval: 0,
  phf_order: {
    phf_type: 1,
    together_accept_info_status: 1,
    firstOrder: {
      id: phf_id,
      username_secret: '王**',
      mobile_secret: '136****0917',
      address_secret: '滨江花园 5 幢 ****',
      delivery_day: '今天',
      delivery_time: format(slot?.to ?? new Date(), 'HH:mm'),
    },
  },
})
