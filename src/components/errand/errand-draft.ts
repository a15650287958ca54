import { isRecord, num, without } from '@/common/utils/values'
import {
  newTypedPlace,
  type ErrandDraft,
  type ErrandPicture,
  type ErrandPlace,
  type ErrandStoreDraft,
} from '@/records/errand-forms'
import type { Figure } from '@/records/platform'

/** Begins the next errand after one was ordered. */
export const nextErrandDraft = (): ErrandDraft => ({
  buyAddressType: 'nearby',
  extra_fee: {},
  thumbs: {},
  partData: {},
  yinsihao_status: 1,
})

export const nextErrandStoreDraft = (): ErrandStoreDraft => ({
  extra_fee: {},
  address_input: newTypedPlace(),
  address_type: '',
  goods_type: '',
  goods_weight: 0,
  serial_sn: '',
})

/** Platforms write a record as a list when it is empty, or when its names are 0, 1, 2 and so on. */
export const recordOf = <Value extends object>(value: Value | undefined | null): Value =>
  (isRecord(value) ? value : Array.isArray(value) ? { ...value } : {}) as Value

/** A place that cannot be used is none. */
export const placeIn = (place: ErrandPlace | { errno: Figure } | undefined): ErrandPlace =>
  isRecord(place) && !('errno' in place && num(place.errno)) ? (place as ErrandPlace) : {}

/**
 * The draft with what the platform has settled. What was changed since it was sent stays as it is: the answer knows
 * nothing of it yet.
 */
export function settle<Draft extends object>(draft: Draft, sent: Draft, settled: Partial<Draft>): Draft {
  const isUntouched = (name: string) =>
    JSON.stringify(draft[name as keyof Draft]) === JSON.stringify(sent[name as keyof Draft])
  const taken = Object.entries(settled).filter(
    ([name, value]) => value !== undefined && value !== null && isUntouched(name),
  )
  return { ...draft, ...Object.fromEntries(taken) }
}

type Fees = ErrandDraft['extra_fee']

/** Chooses an option that costs extra, or drops it. */
export function toggleFee(fees: Fees, pindex: string, cindex: string): Fees {
  const group = recordOf(fees[pindex])
  if (cindex in group)
    return { ...(without('current', fees) as Fees), [pindex]: without(cindex, group) as typeof group }
  return { ...fees, [pindex]: { ...group, [cindex]: cindex }, current: { pindex, cindex } }
}

/** Without the option that was chosen last; nothing when that is gone already. */
export function withoutLastFee(fees: Fees): Fees | undefined {
  const { pindex = '', cindex = '' } = fees.current ?? {}
  const group = recordOf(fees[pindex])
  return cindex in group ? { ...fees, [pindex]: without(String(cindex), group) as typeof group } : undefined
}

/** Pictures that have arrived on the server. */
export const arrived = (pictures: ErrandPicture[]) => pictures.filter(({ url, filename }) => url && filename)
