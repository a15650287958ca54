/*
 * Turns tables and their types into the records that the app expects. A missing table or type
 * becomes zeros and empty texts instead of absent members.
 */
import type { DiningTable, TableCategory } from '../../src/records/drafts'
import { yuan } from '../base/money'
import { priceNow } from '../base/prices'
import { orderAt } from './open-tables'
import type { Table, TableType } from './tables'

/** Every member every time: the app lays a newer answer over an older one. */
export function toDiningTable(table: Table | undefined): DiningTable {
  // The open order decides two members together: status 2 with its id, or status 1 with order_id
  // 0.
  const order = table && orderAt(table)
  return {
    id: table?.id ?? 0,
    sid: table?.store.id ?? 0,
    title: table?.title ?? '',
    category: { title: table?.type.title ?? '' },
    status: order ? 2 : 1,
    order_id: order?.id ?? 0,
  }
}

export const toTableCategory = (type: TableType | undefined): TableCategory => ({
  id: type?.id ?? 0,
  title: type?.title ?? '',
  limit_price: yuan(type?.least ?? 0),
  reservation_price: yuan(type ? priceNow(type.deposit) : 0),
})
