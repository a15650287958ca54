import { onShow, usePage } from '@/page-stack/page'
import { stack } from '@/page-stack/stack'
import { state, writeState, type State } from '@/state'

/** How the customer orders: 1 takeaway, 3 at a table, 4 with a reservation. */
export type OrderMode = 1 | 3 | 4

/** Where the dishes are eaten: at this table, or at one of this kind that is reserved. */
export type Seat = Pick<State, 'v_table' | 'v_tableCategory'>
export type ChangeSeat = (change: (seat: Seat) => Partial<Seat>) => void
const nowhere = (): Seat => ({ v_table: { category: {} }, v_tableCategory: {} })

/** Pages that say how. */
const menus: [path: RegExp, mode: OrderMode][] = [
  [/^core\/pages\/store\/goods(Scroll)?$/, 1],
  [/^core\/pages\/table\//, 3],
  [/^core\/pages\/reserve\//, 4],
]

/**
 * The way to order and the seat are shared by all pages and outlive them, so a store's page writes its own again
 * whenever it is shown. Pages that serve every way to order have that of the menu below them.
 * Answers what changes the seat.
 */
export function keepOrderMode(mode?: OrderMode, given?: Partial<Seat>): ChangeSeat {
  const page = usePage()
  const below = stack.slice(
    0,
    stack.findIndex((open) => open.page === page),
  )
  const own = mode ?? modeAbove(below.map((open) => open.page.route))
  const { v_table, v_tableCategory } = state
  const seat = { ...(own === 1 ? nowhere() : { v_table, v_tableCategory }), ...given }

  function write() {
    writeState('v_omode', own)
    writeState('v_table', seat.v_table)
    writeState('v_tableCategory', seat.v_tableCategory)
  }
  write()
  onShow(write)
  return (change) => {
    Object.assign(seat, change(seat))
    if (page.shown) write()
  }
}

/** The mode of a page that stands on these; takeaway where nothing says otherwise. */
export function modeAbove(routes: string[]): OrderMode {
  const modes = routes.map((route) => menus.find(([path]) => path.test(route))?.[1])
  return modes.reverse().find(Boolean) ?? 1
}
