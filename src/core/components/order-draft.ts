import { same } from '@/common/utils/values'
import { onHide, onShow } from '@/page-stack/page'
import type { OrderExtra } from '@/records/drafts'
import type { Figure } from '@/records/platform'
import { state, writeState } from '@/state'
import { orderTypeOf } from './menu-screen/menu-question'

/**
 * Goes on with the draft of an order at this store, or starts one. A menu of another store starts its own;
 * back on this page, this one counts again.
 */
export function keepOrderDraft({ sid, ziti_type }: { sid: Figure; ziti_type: Figure }) {
  const last = state.v_orderExtra
  const order_type = orderTypeOf({ ziti_type })
  const fresh = (): OrderExtra => ({
    sid,
    yinsihao_status: 0,
    invoiceTitle: '',
    person_num: 1,
    fixedtime: last.fixedtime,
    phf_sync: 1,
    order_type,
    ziti_type,
    services_order: {},
  })
  let draft = same(last.sid, sid) ? { ...last, order_type, ziti_type } : fresh()
  writeState('v_orderExtra', draft)

  onHide(() => (draft = state.v_orderExtra))
  onShow(() => {
    const { v_orderExtra: current } = state
    // A placed order leaves an empty draft behind.
    if (!same(current.sid, sid)) writeState('v_orderExtra', current.sid ? draft : fresh())
  })
}
