import { addMinutes, addSeconds, format, subSeconds } from 'date-fns'
import { now } from '../base/clock'
import { endOf } from '../group-meals/groups'
import { isPaidLater, titleOf } from '../pay/ways'
import type { Order } from './order'
import { riderOf } from './riders'
import { partBetween, stepsSoFar, timeOn, type Step as AnyStep } from './steps'
import { troubleWith } from './troubles'

/** 1 new, 2 to 4 in progress (4 = on the way), 5 done, 6 closed. */
export type Status = 1 | 2 | 3 | 4 | 5 | 6

export type Step = AnyStep<Status>

/** Seconds after the payment: a minute to the door, so that whoever tries the app can watch it. */
type Plan = [seconds: number, status: Status, title: string, note: (order: Order) => string][]

export const minutesToPay = 15
export const payBefore = ({ placedAt }: Order): Date => addMinutes(placedAt, minutesToPay)

/** Nobody has paid it in time. */
export const isOverdue = (order: Order): boolean => !order.payment && payBefore(order) <= now()

const clock = (time: Date) => format(time, 'HH:mm')
const silence = () => ''
const arrival = ({ due: { from, to, isSoon } }: Order) =>
  isSoon ? `预计 ${clock(from)} 送达` : `将于 ${clock(from)}-${clock(to)} 送达`

/** How long after the promised time a rider comes who has had to wait. */
const minutesLate = 15
const onTheWay = (order: Order) =>
  troubleWith(order, 'slow') ? `出餐慢了，预计晚到 ${minutesLate} 分钟` : `${arrival(order)}，请保持电话畅通`

function complaint(order: Order): string | undefined {
  const forgotten = troubleWith(order, 'forgotten')
  return forgotten && `打包时漏了${forgotten.title}，可以申请售后`
}

const plans: Record<Order['kind'] | 'paidAfterMeal', Plan> = {
  delivery: [
    [5, 2, '商家已接单', arrival],
    [14, 3, '商家正在备餐', (order) => `${riderOf(order).name}正赶往商家`],
    [26, 4, '骑手正在送货', onTheWay],
    [75, 5, '订单已送达', (order) => complaint(order) ?? '祝您用餐愉快'],
  ],
  pickup: [
    [5, 2, '商家已接单', ({ due }) => `${clock(due.from)} 前后来取正好`],
    [14, 3, '商家正在备餐', silence],
    [30, 4, '可以取餐了', ({ store }) => store.address],
    [24 * 3600, 5, '订单已完成', silence],
  ],
  table: [
    [0, 2, '厨房已接单', silence],
    [14, 3, '大厨正在制作', silence],
    [40, 5, '菜已上齐', () => '请慢用'],
  ],
  // The table is theirs until they have paid.
  paidAfterMeal: [
    [0, 2, '厨房已接单', silence],
    [14, 3, '大厨正在制作', silence],
    [2 * 3600, 5, '订单已完成', silence],
  ],
  reservation: [
    [5, 2, '商家已确认预订', ({ due }) => `请在 ${clock(due.from)} 到店`],
    [2 * 3600, 5, '订单已完成', silence],
  ],
}

const deliverySeconds = 75

/** The way of an order as it goes by itself. What is booked for later is only accepted at once. */
function planOf(order: Order): Step[] {
  const { placedAt, payment, kind, due, groupMeal } = order
  const placed: Step = { status: 1, title: '待付款', note: `请在 ${clock(payBefore(order))} 前支付`, at: placedAt }
  if (!payment) return [placed]
  const note = groupMeal
    ? '已拼成，不能取消；开始制作后可以申请退款'
    : isPaidLater(payment.way)
      ? titleOf(payment.way)
      : '支付成功'
  const paid: Step = { status: 1, title: '等待商家接单', note, at: payment.at }
  const begunAt = groupMeal ? endOf(groupMeal)?.at : payment.at
  if (!begunAt) return [placed, { ...paid, title: '拼单中', note: '拼成后商家开始制作，拼不成自动退款，中途不能取消' }]
  const soldOut = troubleWith(order, 'soldOut')
  if (soldOut) {
    const note = `${soldOut.title}今天卖完了，商家无法接单`
    return [placed, paid, { status: 6, title: '订单已取消', note, at: addSeconds(begunAt, 8) }]
  }
  const isLate = kind === 'delivery' && troubleWith(order, 'slow')
  const isBooked = !due.isSoon && subSeconds(due.from, deliverySeconds) > begunAt
  const start = isBooked ? subSeconds(due.from, deliverySeconds) : begunAt
  return [
    placed,
    paid,
    ...plans[isPaidAfterMeal(order) ? 'paidAfterMeal' : kind].map(([seconds, status, title, note]) => ({
      status,
      title,
      note: note(order),
      at:
        isLate && status === 5 ? addMinutes(due.to, minutesLate) : addSeconds(status === 2 ? begunAt : start, seconds),
    })),
  ]
}

export function stepsOf(order: Order): Step[] {
  const { closed, receivedAt, ahead } = order
  const end: Step | undefined = closed
    ? { status: 6, title: '订单已取消', note: closed.reason, at: closed.at }
    : receivedAt && { status: 5, title: '订单已完成', note: complaint(order) ?? '您已确认收货', at: receivedAt }
  return stepsSoFar({ plan: planOf(order), ahead, end, over: 5 })
}

export const currentStep = (order: Order): Step => stepsOf(order).at(-1)!
export const statusOf = (order: Order): Status => currentStep(order).status
export const isRunning = (order: Order): boolean => statusOf(order) < 5

const isPaidAfterMeal = ({ payment }: Order) => payment?.way === 'finishMeal'

/** Who pays after the meal can order more until its end. */
export const isPaid = (order: Order): boolean => !!order.payment && !(isPaidAfterMeal(order) && isRunning(order))

/** Moves an order on by one step, or until it has a status. */
export function moveOn(order: Order, until?: Status): void {
  const plan = planOf(order)
  const next = plan[stepsOf(order).length]
  if (!next || !isRunning(order)) return
  order.ahead = next.at.getTime() - timeOn(plan)
  if (until && statusOf(order) < until) moveOn(order, until)
}

/** How much of the way to the door the rider has behind, from 0 to 1; nothing while there is no rider. */
export function partRidden(order: Order): number | undefined {
  const plan = planOf(order)
  const [fetched, delivered] = [4, 5].map((status) => plan.find((step) => step.status === status))
  if (order.kind !== 'delivery' || ![3, 4].includes(statusOf(order)) || !fetched || !delivered) return undefined
  return partBetween(fetched, delivered, { plan, ahead: order.ahead })
}
