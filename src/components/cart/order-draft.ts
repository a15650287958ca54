import { currentToken } from '@/common/utils/line'
import { num, same } from '@/common/utils/values'
import { onHide, onShow } from '@/page-stack/page'
import type { OrderExtra, OrderKind } from '@/records/drafts'
import type { Figure } from '@/records/platform'
import { state, writeState } from '@/state'
import { orderTypeOf } from '../menu/menu-question'

/** What a page orders, by the options that it was opened with. */
export const orderKindOf = ({ phf_buytype }: { phf_buytype?: unknown } = {}): OrderKind =>
  num(phf_buytype) ? 'groupMeal' : state.v_omode === 3 ? 'table' : 'takeaway'

/** Each kind of order has a draft of its own. That of the page on top stands in the state, the others wait there. */
export function turnToDraft(kind: OrderKind) {
  const { v_orderExtra: draft, v_orderKind: last, v_otherOrders: others } = state
  if (kind === last) return
  writeState('v_otherOrders', { ...others, [last]: draft })
  writeState('v_orderKind', kind)
  // The meal for which the customer has looked for stores is the same for all.
  writeState('v_orderExtra', { ...others[kind], ...(draft.fixedtime && { fixedtime: draft.fixedtime }) })
}

/** The order is placed. Who has left its page meanwhile may have begun another one. Answers the note that was written. */
export function endDraft(kind: OrderKind): string | undefined {
  const onTop = state.v_orderKind
  turnToDraft(kind)
  const { note } = state.v_orderExtra
  writeState('v_orderExtra', {})
  turnToDraft(onTop)
  return note
}

/** A new draft keeps nothing of the last one but the meal for which the customer has looked for stores. */
const newDraft = (sid: Figure, last: Partial<OrderExtra>): Partial<OrderExtra> => ({
  sid,
  yinsihao_status: 0,
  invoiceTitle: '',
  person_num: 1,
  fixedtime: last.fixedtime,
  phf_sync: 1,
})

/**
 * Goes on with the draft of an order at this page's store, or starts one: what was chosen at another store says
 * nothing here. Pages above may start their own; back on this page, this one counts again. `ziti_type` is how the
 * link wants the order to be collected. To be run again when the page turns to another store.
 */
export function keepOrderDraft(store: () => Figure, ziti_type?: Figure): () => void {
  // Only menus for takeaway say how an order is collected.
  const kind = ziti_type === undefined ? orderKindOf() : 'takeaway'
  turnToDraft(kind)
  const { fixedtime } = state.v_orderExtra
  const ownDraft = draftWhenLeft()
  const terms = { order_type: orderTypeOf({ ziti_type }), ziti_type: ziti_type ?? 0 }

  function take() {
    turnToDraft(kind)
    const sid = store()
    const last = state.v_orderExtra
    if (!num(sid) || same(last.sid, sid)) return
    const own = ownDraft()
    // A placed order leaves an empty draft behind.
    const goesOn = last.sid && own && same(own.sid, sid)
    writeState('v_orderExtra', goesOn ? own : { ...newDraft(sid, { fixedtime }), ...terms, services_order: {} })
  }
  take()
  if (ziti_type !== undefined && same(state.v_orderExtra.sid, store())) {
    writeState('v_orderExtra', { ...state.v_orderExtra, ...terms })
  }
  onShow(take)
  return take
}

/** How the order is to be collected, as links to a menu tell it: 0 = it is delivered. */
export function chosenPickup(): Figure {
  const { order_type, ziti_type } = state.v_orderExtra
  return num(order_type) === 2 ? num(ziti_type) || 1 : 0
}

/** The draft to confirm an order with: as the store's menu has left it, or a new one. */
export function draftToConfirm(sid: Figure): Partial<OrderExtra> {
  const last = state.v_orderExtra
  const draft = same(last.sid, sid) ? last : { ...newDraft(sid, last), instoreAgreementStatus: 1 }
  return { credit1pay: { index: -1, diy_credit1: '' }, ...draft }
}

/** The draft of an order at a table. What a code or a link has put into it says nothing of the store. */
export function draftAtTable(sid: Figure): Partial<OrderExtra> {
  const last = state.v_orderExtra
  return same(last.sid ?? sid, sid) ? { ...last, sid } : newDraft(sid, last)
}

/** Pages above may start drafts for other stores, or other kinds of order. */
export function keepWhileCovered(sid: Figure, kind: OrderKind) {
  turnToDraft(kind)
  const ownDraft = draftWhenLeft()
  onShow(() => {
    turnToDraft(kind)
    if (!same(state.v_orderExtra.sid, sid)) writeState('v_orderExtra', ownDraft() ?? newDraft(sid, {}))
  })
}

/** The draft as this page was left with it. What a member has written does not come back once they signed out. */
function draftWhenLeft() {
  const asItStands = () => ({ draft: state.v_orderExtra, writer: currentToken() })
  let left = asItStands()
  onHide(() => (left = asItStands()))
  return () => (!left.writer || left.writer === currentToken() ? left.draft : undefined)
}

export function changeOrderDraft(changes: Partial<OrderExtra>) {
  for (const [name, value] of Object.entries(changes)) writeState(`v_orderExtra.${name}`, value)
}
