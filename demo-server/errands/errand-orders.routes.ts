/*
 * Answers the routes for errands that a member has already ordered: reading them as a list, an
 * order or a refund, and cancelling, receiving or deleting them. Every handler but the list first
 * gets its errand through ownErrand or askedErrand, then hands it to a reply builder or an action.
 * Nothing is kept here between requests.
 */
import { refuse, type Routes } from '../ask'
import { pageOf } from '../base/paging'
import { askedErrand, cancelErrand, cancelRules, ownErrand, receiveErrand, removeErrand } from './errand-actions'
import { statusOf } from './errand-progress'
import { toErrandCard, toErrandOrder, toErrandRefund } from './errand-reply'
import { errandsOf } from './errands'

/** Rules to accept first come with this number. */
const underRules = 2
const withRefunds = '10'

export default {
  'GET errander/order/vi_list': ({ data, memberId }) => {
    const errands = errandsOf(memberId())
    // The value '10' is none of the four errand statuses: it picks the errands that were paid and
    // then cancelled. Any other value lists them all.
    const shown = data.status === withRefunds ? errands.filter((errand) => errand.cancelled && errand.payment) : errands
    return { orders: pageOf(shown, data).rows.map(toErrandCard) }
  },
  'GET errander/order/newDetail': (ask) => ({ order: toErrandOrder(ownErrand(ask)) }),
  'GET errander/order/refund': (ask) => {
    const errand = askedErrand(ask)
    return errand.cancelled && errand.payment ? { order: toErrandRefund(errand) } : refuse('该订单没有退款')
  },
  'POST errander/order/cancel': (ask) => {
    const errand = ownErrand(ask)
    const isRiding = statusOf(errand) === 2
    // For an errand under way, the first request changes nothing and gets the rules back; the app
    // asks again with force_cancel 1 to go through with it.
    if (isRiding && ask.data.force_cancel !== '1') refuse({ rules: cancelRules }, underRules)
    return cancelErrand(errand)
  },
  'POST errander/order/end': (ask) => receiveErrand(ownErrand(ask)),
  'POST errander/order/delete': (ask) => removeErrand(askedErrand(ask)),
} satisfies Routes
