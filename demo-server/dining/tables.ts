import { cents } from '../base/money'
import type { Store } from '../town/records'
import { stores } from '../town/town'

export interface TableType {
  id: number
  title: string
  /** Begins the names of its tables, and the numbers of those who wait for one. */
  letter: string
  /** So many can sit there. */
  seats: [from: number, to: number]
  /** For a reservation without dishes, and the least to order in advance otherwise. In cents. */
  deposit: number
  least: number
  /** One of them gets free every so many minutes when all are taken. */
  minutes: number
}

export interface Table {
  id: number
  title: string
  type: TableType
  store: Store
}

const kinds: (Omit<TableType, 'id'> & { tables: number })[] = [
  { title: '双人桌', letter: 'A', seats: [1, 2], tables: 6, deposit: 10, least: 60, minutes: 6 },
  { title: '四人桌', letter: 'B', seats: [3, 4], tables: 8, deposit: 20, least: 120, minutes: 9 },
  { title: '八人包间', letter: 'C', seats: [5, 8], tables: 3, deposit: 50, least: 300, minutes: 15 },
]

/** Every restaurant of the town is furnished alike; ids tell the store: 12 has the types 121 to 123. */
function furnish(store: Store): Table[] {
  if (!store.offersTables && !store.offersReservations && !store.offersQueue) return []
  return kinds.flatMap(({ tables, deposit, least, ...kind }, index) => {
    const id = store.id * 10 + index + 1
    const type: TableType = { ...kind, id, deposit: cents(deposit), least: cents(least) }
    return Array.from({ length: tables }, (_, place) => ({
      id: id * 100 + place + 1,
      title: `${type.letter}${place + 1}`,
      type,
      store,
    }))
  })
}

const tables = stores.flatMap(furnish)

export const tablesOf = (store: Store): Table[] => tables.filter((table) => table.store === store)
export const typesOf = (store: Store): TableType[] => [...new Set(tablesOf(store).map(({ type }) => type))]

/** Ids come from the app as text. */
export const tableAt = (store: Store, id: string | undefined): Table | undefined =>
  tablesOf(store).find((table) => table.id === Number(id))
export const typeAt = (store: Store, id: string | undefined): TableType | undefined =>
  typesOf(store).find((type) => type.id === Number(id))
