import type { Refusal } from '@/controller/funcCommon'
import type { Figure, NavTarget } from '@/records/platform'
import { aloud, asPage } from '@/page-stack/asking'
import { onUnload, usePage } from '@/page-stack/page'
import { topPage } from '@/page-stack/stack'
import { askForOrder } from './unanswered'
import { confirm } from './utils/dialogs'
import { follow, jsUrl } from './utils/navigation'
import { isLost } from './utils/request'
import { routeOf } from './utils/urls'
import { isFilled, isRecord } from './utils/values'

/** How one kind of order is paid once it is placed. */
interface Placing {
  /** By which the cashier knows it, such as "takeout". */
  kind: string
  /**
   * Where customers find their orders of this kind, to look when an answer was lost. Without it they just try again:
   * what nobody has paid costs nothing.
   */
  orders?: NavTarget
  /** The cashier takes the place of this page, unless the customer shall come back to it. */
  opensAbove?: boolean
  /**
   * What the customer has chosen: another choice is another order. Without it, the order has used up what
   * could be ordered, as it empties a cart.
   */
  wish?(): unknown
  /** The customer knows of the order: what was typed for it has served. */
  placed?(): void
}

/** The platform answers with the order's id, bare or in a record. */
type Placed = Figure | { id: Figure }

export const idIn = (reply: Placed) => (typeof reply === 'object' ? reply.id : reply)

/** What an answer names, such as an order. One that names nothing is as good as lost: the post hears so. */
export function idOf(reply: Placed): Figure {
  const id = idIn(reply)
  if (!isFilled(id)) throw new Error('The answer names nothing')
  return id
}

const cashier = '/core/pages/public/pay'

/** A wish by its members, each as text. */
type Chosen = Record<string, string | undefined>
const isSame = (one: Chosen, other: Chosen) =>
  Object.keys({ ...one, ...other }).every((name) => one[name] === other[name])

/**
 * Places an order, then opens the cashier.
 *
 *     const placing = usePlacing({ kind: 'recharge', wish: () => price.value })
 *     if (!placing.resume()) setData(page, { url, data, ...placing.outcome() })
 */
export function usePlacing({ kind, orders, opensAbove = false, wish, placed }: Placing) {
  const page = usePage()
  function chosen(): Chosen {
    const all = wish?.()
    const members = Object.entries(isRecord(all) ? all : { all })
    return Object.fromEntries(members.map(([name, value]) => [name, JSON.stringify(value)]))
  }
  /** The order that was placed, and for what, until the cashier stands. */
  let unpaid: { id: Figure; wish: Chosen } | undefined
  let isOpening = false

  const bill = (order_id: Figure) => ({ path: cashier, query: { order_id, order_type: kind } })

  async function pay({ id }: { id: Figure }) {
    if (isOpening) return
    isOpening = true
    await follow({ ...bill(id), type: opensAbove ? 'navigate' : 'redirect' })
    isOpening = false
    if (topPage()?.route === routeOf(cashier)) settle()
    else if (page.closed) remind(id)
  }

  function settle() {
    if (unpaid) placed?.()
    unpaid = undefined
  }

  /** Who left the page before the cashier stood hears of the order. */
  const remind = (id: Figure) =>
    asPage(undefined, () =>
      confirm({
        message: '您的订单已经提交，还没有支付。',
        confirmText: '去支付',
        cancelText: '稍后支付',
        success: () => jsUrl(bill(id)),
      }),
    )
  onUnload(() => {
    if (unpaid && !isOpening) remind(unpaid.id)
    settle()
  })

  /** The order that waits for its cashier, unless the customer has chosen something else since. */
  const waiting = () => (unpaid && isSame(unpaid.wish, chosen()) ? unpaid : undefined)

  return {
    /** What was ordered is not priced anew until the cashier stands: much of it can be had only once. */
    isWaiting: () => !!waiting(),
    /**
     * The order is there, but the cashier did not open: tries once more, when the customer submits the same again
     * or comes back to the page. False while there is no order.
     */
    resume(): boolean {
      const order = waiting()
      if (order) void aloud(() => pay(order))
      return !!order
    },
    /** For what an answer of the platform changes in the wish: by that alone it is no other one. */
    takeOver(change: () => void) {
      const before = chosen()
      change()
      const ordered = unpaid?.wish ?? {}
      for (const [name, value] of Object.entries(chosen())) if (ordered[name] === before[name]) ordered[name] = value
    },
    /** Belongs into the post; `refuse` hears what the platform has against the order, as `fail` does. */
    outcome: (refuse: (why: Refusal) => unknown = () => false) => ({
      mask: '',
      success(reply: Placed) {
        const order = { id: idOf(reply), wish: chosen() }
        unpaid = order
        page.whenShown(() => void pay(order))
      },
      late(reply: Placed) {
        if (!isFilled(idIn(reply))) return void (orders && askForOrder(orders))
        placed?.()
        remind(idOf(reply))
      },
      fail: (why: Refusal) => (orders && isLost(why) ? askForOrder(orders) : refuse(why)),
    }),
  }
}
