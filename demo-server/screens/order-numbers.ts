import type { ScreenColumn } from '../../src/records/screens'
import { timestamp } from '../clock'
import { pagesOf } from '../pages/compose'
import { figure } from '../town/figure'

/** A new order comes to the counter every so many seconds. */
const pace = 30
const perPage = 8

/** The orders of a busy counter: each is made within minutes, and waits a little until it is taken. */
export function orderNumbersNow(): ScreenColumn[] {
  const latest = Math.floor(timestamp() / pace)
  const orders = Array.from({ length: 40 }, (_, index) => {
    const id = latest - index
    const minutes = (timestamp() - id * pace) / 60
    const ready = figure(`${id}`, 4, 9)
    return { id, isReady: minutes >= ready, isTaken: minutes >= ready + figure(`${id}`, 2, 5) }
  }).filter(({ isTaken }) => !isTaken)

  const pagesWhere = (isReady: boolean) =>
    pagesOf(
      orders
        .filter((order) => order.isReady === isReady)
        .map(({ id }) => ({ order_id: id, serial_sn: String((id % 900) + 100) })),
      perPage,
    )
  return [
    { key: 'preparing', title: '制作中', data: pagesWhere(false) },
    { key: 'prepared', title: '请取餐', data: pagesWhere(true) },
  ]
}
