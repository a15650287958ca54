import { isOn } from '@/common/utils/values'
import type { DeliverySlot } from '@/records/decorated-page'

/** The one for any time always is. */
export const isAvailable = ({ key, is_avail }: DeliverySlot) => !key || isOn(is_avail ?? 1)
