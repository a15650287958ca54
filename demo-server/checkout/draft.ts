import { newOrderExtra, type OrderExtra } from '../../src/records/drafts'
import { extend, isRecord } from '../../src/common/utils/values'

/** The draft that travels as JSON text. It comes from outside, so a list may be anything. */
export function readDraft(text = ''): OrderExtra {
  const draft = extend(newOrderExtra(), parse(text))
  return {
    ...draft,
    note: String(draft.note ?? '').trim(),
    member_choice: records(draft.member_choice),
    extra_fee_detail: records(draft.extra_fee_detail),
  }
}

function parse(text: string): object {
  try {
    const draft: unknown = JSON.parse(text)
    return isRecord(draft) ? draft : {}
  } catch {
    return {}
  }
}

const records = <Entry>(list: Entry[] | undefined): Entry[] => (Array.isArray(list) ? list.filter(isRecord) : [])
