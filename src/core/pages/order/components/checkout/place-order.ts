/*
 * Takes the checkout from a tap to the submit request. An earlier attempt is resumed first, then
 * the price has to be seen, then the first obstacle is told, and only after these is the receiver
 * confirmed and the draft sent. Each step can end the attempt. An answer to an obstacle changes
 * the draft but does not go on to submit, so the customer taps again and the checks start over.
 */
import { actsCentrally, isConfirmed, num, requestSubMessage, toast } from '@/common/utils/util'
import { setData } from '@/controller/funcCommon'
import { seesPrice } from '@/components/confirmation/placed-order'
import type { Page } from '@/page-stack/page'
import type { Figure } from '@/records/platform'
import type { Checkout } from './checkout'
import { placeText } from './delivery-address'
import { firstObstacle, hasTime, type Obstacle } from './submit-checks'

/** Places the order, once nothing is missing and the customer has seen what it costs. */
export async function placeOrder(page: Page, checkout: Checkout) {
  // Stands before every question, so that a resumed attempt leads to no second request from this
  // tap.
  if (checkout.placing.resume()) return
  if (!(await seesPrice(checkout.price, () => checkout.order.final_fee, checkout.reprice))) return
  // Checked after the wait above, so it judges the draft and order as they are by now.
  const obstacle = firstObstacle(checkout)
  if (obstacle) return tell(checkout, obstacle)
  if (num(checkout.store.delivery_type) === 2) checkout.keep({ order_type: 2 })

  // A new price may come while the customer reads the question.
  const { final_fee } = checkout.order
  const isDelivered = num(checkout.draft.order_type) !== 2
  // `false` or an empty text skips the question: nothing is asked when the order is collected or
  // the store has not set `audit_accept_address` to 1.
  const receiver = isDelivered && num(checkout.config_takeout.audit_accept_address) === 1 && receiverText(checkout)
  if (receiver && !(await isConfirmed({ title: '请确定送达时间和收货信息', message: receiver }))) return
  requestSubMessage({ tmplType: 'order' })
  await submit(page, checkout, final_fee)
}

/**
 * An obstacle without any fields passes through here with no effect.
 */
async function tell(checkout: Checkout, { text, opens, question }: Obstacle) {
  if (text) toast(text)
  if (opens) checkout.opened = opens
  if (!question) return
  const { message, yes, no } = question
  // Without a `no` there is no cancel button, and the `!` below counts on a yes.
  const isYes = await isConfirmed({ message, confirmText: yes.text, showCancel: !!no, cancelText: no?.text })
  const { changes = {}, isPriced, service } = (isYes ? yes : no)!
  // Priced changes go through `choose`, the others are just kept in the draft.
  if (isPriced) void checkout.choose(changes)
  else checkout.keep(changes)
  if (service) checkout.serviceInSight = service
}

function receiverText({ order, address, options }: Checkout): string {
  const { predict_day_cn, predict_time_cn } = order.deliveryTimes
  // For `phf_buytype` 1 the first order's day and time are shown if it has an id above 0;
  // otherwise the order's own time is.
  const first = options.phf_buytype === 1 ? order.phf_order?.firstOrder : undefined
  const ownTime = hasTime(order) ? `${predict_day_cn} ${predict_time_cn}` : ''
  const facts = {
    预计送达: first && num(first.id) > 0 ? `${first.delivery_day} ${first.delivery_time}` : ownTime,
    收货地址: placeText(address),
    手机号: address.mobile,
    收货人: address.realname,
  }
  // Blank facts lose their line, such as the time when the platform sets it itself.
  return Object.entries(facts)
    .filter(([, fact]) => fact?.trim())
    .map(([name, fact]) => `${name}：${fact}`)
    .join('\n')
}

/**
 * The fee is handed in rather than read here, since a reprice during the question could have
 * changed it.
 */
function submit(page: Page, checkout: Checkout, final_fee: Figure) {
  const { sid, is_pindan, pindan_id, phf_buytype, phf_id } = checkout.options
  return setData(page, {
    url: 'tovmo/order/create/submit',
    data: {
      sid,
      extra: JSON.stringify(checkout.draft),
      is_pindan,
      pindan_id,
      phf_buytype,
      phf_id,
      template_type: 'order',
      is_buysvip: checkout.is_buysvip,
      final_fee,
    },
    ...checkout.placing.outcome((why) => {
      // A failure that `returnsToMenu` takes care of needs no new price, as the customer is
      // leaving the checkout.
      if (checkout.returnsToMenu(why)) return true
      // The page shows what has changed meanwhile.
      if (!actsCentrally(why)) void checkout.reprice()
      return false
    }),
  })
}
