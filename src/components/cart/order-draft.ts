import { currentToken } from '@/common/utils/line'
import { same } from '@/common/utils/values'
import { onHide, onShow } from '@/page-stack/page'
import type { OrderExtra } from '@/records/drafts'
import type { Figure } from '@/records/platform'
import { state, writeState } from '@/state'
import { orderTypeOf } from '../menu/menu-question'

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
 * Goes on with the draft of an order at this store, or starts one. A menu of another store starts its own;
 * back on this page, this one counts again.
 */
export function keepOrderDraft({ sid, ziti_type }: { sid: Figure; ziti_type: Figure }) {
  const last = state.v_orderExtra
  const order_type = orderTypeOf({ ziti_type })
  const fresh = () => ({ ...newDraft(sid, last), order_type, ziti_type, services_order: {} })
  writeState('v_orderExtra', same(last.sid, sid) ? { ...last, order_type, ziti_type } : fresh())
  // A placed order leaves an empty draft behind.
  keepWhileCovered(sid, (own) => (state.v_orderExtra.sid ? own : fresh()))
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

/** Pages above may start drafts for other stores. What a member has written does not come back once they signed out. */
export function keepWhileCovered(sid: Figure, again = (own: Partial<OrderExtra>) => own) {
  const asItStands = () => ({ own: state.v_orderExtra, writer: currentToken() })
  let left = asItStands()
  onHide(() => (left = asItStands()))
  onShow(() => {
    if (same(state.v_orderExtra.sid, sid)) return
    const isTheirs = !left.writer || left.writer === currentToken()
    writeState('v_orderExtra', again(isTheirs ? left.own : newDraft(sid, {})))
  })
}

export function changeOrderDraft(changes: Partial<OrderExtra>) {
  for (const [name, value] of Object.entries(changes)) writeState(`v_orderExtra.${name}`, value)
}
