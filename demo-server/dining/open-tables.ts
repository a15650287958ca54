import { runningOrdersAt, type Order } from '../orders/orders'
import type { Table } from './tables'

/** Who has ordered at a table sits there until the order has ended. */
export const orderAt = (table: Table): Order | undefined =>
  runningOrdersAt(table.store).find((order) => order.kind === 'table' && order.table === table)
