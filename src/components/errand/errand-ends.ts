import { isValidMobile } from '@/common/utils/mobile'
import type { ErrandDraft, ErrandPlace, ErrandQuote, ErrandStoreDraft } from '@/records/errand-forms'

export const isChosen = ({ address, title }: ErrandPlace) => !!(address || title)

/** The place with house and room. */
export const placeText = ({ address, number }: ErrandPlace) => [address, number].filter(Boolean).join('-')

/** Why the errand cannot begin or end there; `end` is "取货" or "收货". */
export function faultAt(place: ErrandPlace, end: string): string | undefined {
  if (!isChosen(place)) return `请选择${end}地址`
  return isValidMobile(place.mobile ?? '') ? undefined : `${end}联系人手机号格式不正确`
}

/** When the rider comes; `soon` is what as soon as possible is called. */
export function timeText(draft: ErrandDraft | ErrandStoreDraft, order: ErrandQuote, soon = '立即取件'): string {
  const { delivery_day, delivery_time } = draft
  if (!delivery_time) return ''
  const time = delivery_time === order.delivery_nowtime ? `${soon}(约${delivery_time})` : delivery_time
  return [delivery_day, time].filter(Boolean).join(' ')
}
