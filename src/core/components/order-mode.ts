import { onShow, usePage } from '@/page-stack/page'
import { stack } from '@/page-stack/stack'
import { writeState } from '@/state'

/** How the customer orders: 1 takeaway, 3 at a table, 4 with a reservation. */
export type OrderMode = 1 | 3 | 4

/** Pages that say how. */
const menus: [path: RegExp, mode: OrderMode][] = [
  [/^core\/pages\/store\/goods(Scroll)?$/, 1],
  [/^core\/pages\/table\//, 3],
  [/^core\/pages\/reserve\//, 4],
]

/**
 * The mode is shared by all pages and outlives them, so a store's page writes its own again whenever it is shown.
 * Pages that serve every mode have that of the menu below them.
 */
export function keepOrderMode(mode?: OrderMode) {
  const page = usePage()
  const below = stack.slice(
    0,
    stack.findIndex((open) => open.page === page),
  )
  const own = mode ?? modeAbove(below.map((open) => open.page.route))
  writeState('v_omode', own)
  onShow(() => writeState('v_omode', own))
}

/** The mode of a page that stands on these; takeaway where nothing says otherwise. */
export function modeAbove(routes: string[]): OrderMode {
  const modes = routes.map((route) => menus.find(([path]) => path.test(route))?.[1])
  return modes.reverse().find(Boolean) ?? 1
}
