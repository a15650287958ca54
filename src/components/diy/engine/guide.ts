import { getStorage, num, setStorage } from '@/common/utils/util'
import type { GuideSettings } from '@/records/decorated-page'
import type { Figure } from '@/records/platform'

/** How often the guide pictures were shown. Counting starts again when the operator changes the rules. */
interface GuideCount {
  type: string
  showed_num: number
  total: Figure
  /** In seconds. */
  lasttime: number
}

/** Whether the guide pictures pop up now; if so, it counts. */
export function isGuideDue(
  { show_setting, show_num, interval_time }: GuideSettings,
  storage = 'guideStorage',
): boolean {
  const now = Math.floor(Date.now() / 1000)
  const stored = getStorage<GuideCount>(storage)
  const isSameRule = stored && !('show' in stored) && stored.type === show_setting && stored.total === show_num
  const count = isSameRule ? stored : { type: show_setting, showed_num: 0, total: show_num, lasttime: 0 }

  const isTooEarly = show_setting === 'interval' && count.lasttime + 60 * num(interval_time) > now
  const isDue = !isTooEarly && (!num(show_num) || count.showed_num < num(show_num))
  if (isDue) {
    if (num(show_num)) count.showed_num++
    count.lasttime = now
  }
  setStorage(storage, count)
  return isDue
}
