/*
 * Finds the first thing that keeps an order from being placed. Each check looks at the same
 * submission and gives an obstacle or something falsy, and `firstObstacle` stops at the first
 * obstacle in the list's order. Nothing here changes the draft: the answers of a question carry
 * the changes, and the caller applies the ones for the answer given. A question ends for good only
 * when those changes make its check pass next time.
 */
import { isValidMobile } from '@/common/utils/mobile'
import { num, same } from '@/common/utils/values'
import type { OrderExtra } from '@/records/drafts'
import type { CheckoutReply, CheckoutOrder } from '@/records/checkout'
import type { Figure } from '@/records/platform'
import { choicesIn, withChoice } from './service-choices'

type Draft = Partial<OrderExtra>

/** What is known when the customer submits. */
export interface Submission extends Pick<CheckoutReply, 'store' | 'order' | 'islegal'> {
  draft: Draft
  options: { phf_buytype: number }
}

/** What an answer brings about. */
export interface Answer {
  text: string
  changes?: Draft
  /** The changes cost something. */
  isPriced?: boolean
  /** The service to show. */
  service?: Figure
}

/** What keeps the order from being placed. Without any of these it stops in silence: the reason has been told. */
export interface Obstacle {
  text?: string
  opens?: 'deliveryTime' | 'scrmActivity'
  /**
   * Without a `no` the customer can only agree.
   */
  question?: { message: string; yes: Answer; no?: Answer }
}

/**
 * `false` and `undefined` both let the order pass. Any object stops it, even an empty one, since
 * that is truthy.
 */
type Check = (submission: Submission) => Obstacle | false | undefined

/**
 * Anything but 2 counts as delivered, a missing `order_type` included.
 */
const isCollected = ({ draft }: Submission) => num(draft.order_type) === 2

/** With a `plate_tag` the platform sets the time itself. */
export const hasTime = ({ plate_tag }: CheckoutOrder) => num(plate_tag) !== 1

/**
 * Only for collected orders: a number, then a valid one, then the agreement. With the agreement at
 * 1 the last line gives `false`, which passes.
 */
const collector: Check = (submission) => {
  if (!isCollected(submission)) return false
  const { mobile = '', instoreAgreementStatus } = submission.draft
  if (!mobile) return { text: '请输入提货手机号' }
  if (!isValidMobile(mobile)) return { text: '请输入正确的手机号' }
  return num(instoreAgreementStatus) !== 1 && { text: '请同意并接受到店自取服务协议' }
}

const groupMealReceiver: Check = ({ options, order, draft }) => {
  // Both conditions are needed: an order with `phf_buytype` 1 whose status is not 1 asks for no
  // name here.
  if (options.phf_buytype !== 1 || num(order.phf_order?.together_accept_info_status) !== 1) return false
  if (!draft.phf_realname) return { text: '请输入收货人姓名' }
  return !isValidMobile(draft.phf_mobile ?? '') && { text: '请输入正确的收货人手机号' }
}

const address: Check = (submission) => {
  const { draft, store, order } = submission
  // Three things lift the need for an address: the customer collects, the store has
  // `delivery_type` 2, or the order has `phf_type` 1. So `order_type` 1 with `delivery_type` 3 and
  // `address_id` 0 stops here, but with `delivery_type` 2 it passes.
  const isNeeded = !isCollected(submission) && num(store.delivery_type) !== 2 && num(order.phf_order?.phf_type) !== 1
  return isNeeded && !num(draft.address_id) && { text: '请选择收货地址' }
}

/**
 * An empty note counts as none.
 */
const note: Check = ({ store, draft }) =>
  num(store.data.order_note_status) === 1 && !draft.note && { text: '请填写订单备注' }

/**
 * The empty obstacle stops the order without a word. It comes after the checks for what the
 * customer can fill in, so those are still told for a closed order.
 */
const permission: Check = ({ islegal }) => num(islegal) !== 1 && {}

/**
 * A `predict_index` of -1 means that no time is chosen. It is ignored when the customer has no say
 * in the time.
 */
const time: Check = (submission) =>
  hasTime(submission.order) &&
  same(submission.order.deliveryTimes.predict_index, -1) && {
    text: isCollected(submission) ? '请选择自取时间' : '请选择预计送达时间',
    opens: 'deliveryTime',
  }

/**
 * Asks about the first service that wants a reminder and has neither an option nor a reminder
 * behind it.
 */
const service: Check = ({ order, draft }) => {
  const open = order.services.find(({ id, is_remind }) => {
    // `choicesIn` and not `choiceOf`, whose default would give every service an entry and so bring
    // up ones that the draft does not hold.
    const choice = choicesIn(draft)[id]
    return num(is_remind) === 1 && !!choice && !num(choice.optionId) && !num(choice.is_reminded)
  })
  if (!open) return false
  const { id, title, desc, in_time, is_required } = open
  const reminded = withChoice(draft, id, { is_reminded: 1 })
  // Outside its time even a required service can only be acknowledged; marking it as reminded
  // keeps it from blocking the order on every tap.
  if (num(in_time) !== 1)
    return { question: { message: `当前时间无法选择${title}`, yes: { text: '确定', changes: reminded } } }
  // The yes leaves `is_reminded` alone, so the question returns until an option is chosen. Only an
  // optional service can be declined.
  return {
    question: {
      message: desc,
      yes: { text: '去选择', changes: withChoice(draft, id, { collapse: 1 }), service: id },
      no: num(is_required) === 0 ? { text: '不了', changes: reminded } : undefined,
    },
  }
}

/**
 * Either answer takes the row out of this search: yes sets its status to 1 and has to be priced,
 * no marks it as reminded.
 */
const memberChoice: Check = ({ draft: { member_choice = [] } }) => {
  const at = member_choice.findIndex(
    ({ status, is_remind, is_reminded }) => !num(status) && num(is_remind) === 1 && !num(is_reminded),
  )
  // When nothing is found `at` is -1, which gives `undefined` here, and the check passes.
  const open = member_choice[at]
  return (
    !!open && {
      question: {
        message: `是否选择${open.name} \n${open.desc ?? ''}`,
        yes: { text: '是', changes: { member_choice: replaced(member_choice, at, { status: 1 }) }, isPriced: true },
        no: { text: '否', changes: { member_choice: replaced(member_choice, at, { is_reminded: 1 }) } },
      },
    }
  )
}

/**
 * The fee is only acknowledged, not chosen, so there is one answer and nothing to price.
 */
const requiredFee: Check = ({ draft: { extra_fee_detail = [] } }) => {
  const at = extra_fee_detail.findIndex(({ is_required, is_reminded }) => num(is_required) === 1 && !num(is_reminded))
  const open = extra_fee_detail[at]
  return (
    !!open && {
      question: {
        message: `${open.name} \n${open.desc ?? ''}`,
        yes: { text: '确认', changes: { extra_fee_detail: replaced(extra_fee_detail, at, { is_reminded: 1 }) } },
      },
    }
  )
}

/**
 * Only `ignore_scrmActivity` 1 in the draft gets past this while the member's status is above 1.
 */
const welfare: Check = ({ order, draft }) =>
  num(draft.ignore_scrmActivity) !== 1 && num(order.scrmActivity.member.status) > 1 && { opens: 'scrmActivity' }

/**
 * Copies the list and the one row, because the changes are prepared before the customer answers
 * and may never be applied.
 */
const replaced = <Row>(rows: Row[], at: number, changes: Partial<Row>): Row[] =>
  rows.map((row, index) => (index === at ? { ...row, ...changes } : row))

/** In this order; the customer is told of one thing at a time. */
const checks = [
  collector,
  groupMealReceiver,
  address,
  note,
  permission,
  time,
  service,
  memberChoice,
  requiredFee,
  welfare,
]

export function firstObstacle(submission: Submission): Obstacle | undefined {
  for (const check of checks) {
    const obstacle = check(submission)
    // Later checks are not run, so they may count on the earlier ones having passed.
    if (obstacle) return obstacle
  }
  return undefined
}
