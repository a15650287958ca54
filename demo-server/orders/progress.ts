import { addSeconds, format, subSeconds } from 'date-fns'
import { now } from '../clock'
import { payBefore } from './close'
import type { Order } from './orders'
import { riderOf } from './riders'

/** 1 new, 2 to 4 in progress (4 = on the way), 5 done, 6 closed. */
export type Status = 1 | 2 | 3 | 4 | 5 | 6

/** Something that has happened to an order, or will. */
export interface Step {
  /** The order's from then on. */
  status: Status
  title: string
  note: string
  at: Date
}

/** Seconds after the payment: a minute to the door, so that whoever tries the app can watch it. */
type Plan = [seconds: number, status: Status, title: string, note: (order: Order) => string][]

const clock = (time: Date) => format(time, 'HH:mm')
const silence = () => ''
const arrival = ({ due: { from, to, isSoon } }: Order) =>
  isSoon ? `预计 ${clock(from)} 送达` : `将于 ${clock(from)}-${clock(to)} 送达`

const plans: Record<Order['kind'], Plan> = {
  delivery: [
    [5, 2, '商家已接单', arrival],
    [14, 3, '商家正在备餐', (order) => `${riderOf(order).name}正赶往商家`],
    [26, 4, '骑手正在送货', (order) => `${arrival(order)}，请保持电话畅通`],
    [75, 5, '订单已送达', () => '祝您用餐愉快'],
  ],
  pickup: [
    [5, 2, '商家已接单', ({ due }) => `${clock(due.from)} 前后来取正好`],
    [14, 3, '商家正在备餐', silence],
    [30, 4, '可以取餐了', ({ store }) => store.address],
    [24 * 3600, 5, '订单已完成', silence],
  ],
  table: [
    [5, 2, '厨房已接单', silence],
    [14, 3, '大厨正在制作', silence],
    [40, 4, '菜已上齐', () => '请慢用'],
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
  const { placedAt, payment, kind, due } = order
  const placed: Step = { status: 1, title: '待付款', note: `请在 ${clock(payBefore(order))} 前支付`, at: placedAt }
  if (!payment) return [placed]
  const isBooked = !due.isSoon && subSeconds(due.from, deliverySeconds) > payment.at
  const start = isBooked ? subSeconds(due.from, deliverySeconds) : payment.at
  return [
    placed,
    { status: 1, title: '等待商家接单', note: '支付成功', at: payment.at },
    ...plans[kind].map(([seconds, status, title, note]) => ({
      status,
      title,
      note: note(order),
      at: addSeconds(status === 2 ? payment.at : start, seconds),
    })),
  ]
}

/** All that has happened so far, the latest last. Worked out from the clock, so nothing has to run for it. */
export function stepsOf(order: Order): Step[] {
  const { closed, receivedAt, ahead } = order
  const end: Step | undefined = closed
    ? { status: 6, title: '订单已取消', note: closed.reason, at: closed.at }
    : receivedAt && { status: 5, title: '订单已完成', note: '您已确认收货', at: receivedAt }
  const time = end?.at ?? now()
  const reached = planOf(order).filter(
    ({ at, status }) => at.getTime() <= time.getTime() + ahead && !(end && status === 5),
  )
  // Steps that somebody has hurried are shown as of now.
  const told = reached.map((step) => ({ ...step, at: step.at > time ? time : step.at }))
  return end ? [...told, end] : told
}

export const currentStep = (order: Order): Step => stepsOf(order).at(-1)!
export const statusOf = (order: Order): Status => currentStep(order).status
export const isRunning = (order: Order): boolean => statusOf(order) < 5

/** Moves an order on by one step, or until it has a status. */
export function moveOn(order: Order, until?: Status): void {
  const next = planOf(order)[stepsOf(order).length]
  if (!next || !isRunning(order)) return
  order.ahead = next.at.getTime() - now().getTime()
  if (until && statusOf(order) < until) moveOn(order, until)
}

/** How much of the way to the door the rider has behind, from 0 to 1; nothing while there is no rider. */
export function partRidden(order: Order): number | undefined {
  const [fetched, delivered] = [4, 5].map((status) => planOf(order).find((step) => step.status === status))
  if (order.kind !== 'delivery' || ![3, 4].includes(statusOf(order)) || !fetched || !delivered) return undefined
  const since = now().getTime() + order.ahead - fetched.at.getTime()
  return Math.min(1, Math.max(0, since / (delivered.at.getTime() - fetched.at.getTime())))
}
