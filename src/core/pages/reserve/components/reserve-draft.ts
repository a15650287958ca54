import { same } from '@/common/utils/values'
import { onShow } from '@/page-stack/page'
import type { Figure } from '@/records/platform'
import { state, writeState } from '@/state'

/** Each store has a draft of its own for a reservation. That of the page on top stands in the state, the others wait there. */
export function keepReserveDraft(sid: Figure) {
  turnTo(sid)
  onShow(() => turnTo(sid))
}

function turnTo(sid: Figure) {
  const { v_reserveExtra: draft, v_otherReservations: others } = state
  if (same(draft.sid, sid)) return
  const all = draft.sid ? { ...others, [draft.sid]: draft } : others
  const { [sid]: own = { sid }, ...rest } = all
  writeState('v_otherReservations', rest)
  writeState('v_reserveExtra', own)
}

/** The reservation is placed. Who has left its page meanwhile may have begun another one. Answers the note that was written. */
export function endReserveDraft(sid: Figure): string | undefined {
  const { sid: onTop } = state.v_reserveExtra
  turnTo(sid)
  const { note } = state.v_reserveExtra
  writeState('v_reserveExtra', {})
  if (onTop && !same(onTop, sid)) turnTo(onTop)
  return note
}
