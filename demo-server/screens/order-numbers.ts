import type { ScreenColumn } from '../../src/records/screens'
import { timestamp } from '../base/clock'
import { runningOrdersAt } from '../orders/orders'
import { statusOf } from '../orders/progress'
import { pagesOf } from '../pages/compose'
import { figure } from '../town/figure'
import type { Store } from '../town/records'

/** A new order comes to the counter every so many seconds. */
const pace = 30
const perPage = 8

/** What customers of the demo collect at a store. */
const ownOrders = (store: Store) =>
  runningOrdersAt(store)
    .filter((order) => order.kind === 'pickup' && statusOf(order) > 1)
    .map((order) => ({ id: order.id, serial: order.serial, isReady: statusOf(order) === 4 }))

/** The orders of a busy counter: each is made within minutes, and waits a little until it is taken. */
export function orderNumbersNow(store?: Store): ScreenColumn[] {
  const latest = Math.floor(timestamp() / pace)
  const others = Array.from({ length: 40 }, (_, index) => {
    const id = latest - index
    const minutes = (timestamp() - id * pace) / 60
    const ready = figure(`${id}`, 4, 9)
    return {
      id,
      serial: (id % 900) + 100,
      isReady: minutes >= ready,
      isTaken: minutes >= ready + figure(`${id}`, 2, 5),
    }
  }).filter(({ isTaken }) => !isTaken)

  const orders = [...(store ? ownOrders(store) : []), ...others]
  const pagesWhere = (isReady: boolean) =>
    pagesOf(
      orders
        .filter((order) => order.isReady === isReady)
        .map(({ id, serial }) => ({ order_id: id, serial_sn: String(serial) })),
      perPage,
    )
  return [
    { key: 'preparing', title: '制作中', data: pagesWhere(false) },
    { key: 'prepared', title: '请取餐', data: pagesWhere(true) },
  ]
}
