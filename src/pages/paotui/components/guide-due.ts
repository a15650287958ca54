import { getStorage, isOn, isRecord, num, removeStorage, setStorage } from '@/common/utils/util'
import type { GuideSettings } from '@/records/decorated-page'

const key = 'erranderGuideStorage'

/** Whether the guide pictures pop up now: each time, or again after so many minutes. */
export function isGuideDue({ status, show_setting, interval_time }: Partial<GuideSettings> = {}): boolean {
  if (!isOn(status)) return false
  if (show_setting === 'everytime') return removeStorage(key)
  const shown = getStorage(key)
  if (show_setting !== 'interval' || (isRecord(shown) && shown.show)) return false
  setStorage(key, { show: 1 }, 60 * num(interval_time))
  return true
}
