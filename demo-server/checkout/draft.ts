import { newOrderExtra, type OrderExtra } from '../../src/records/drafts'
import { extend } from '../../src/common/utils/values'
import { records, sentRecord } from '../base/sent'

/** The draft that travels with every question of the checkout. */
export function readDraft(text?: string): OrderExtra {
  const draft = extend(newOrderExtra(), sentRecord(text))
  return {
    ...draft,
    note: String(draft.note ?? '').trim(),
    member_choice: records(draft.member_choice),
    extra_fee_detail: records(draft.extra_fee_detail),
  }
}
