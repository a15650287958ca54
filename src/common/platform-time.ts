import { getGlobalStorage } from './utils/global-config'

/** A time, or now, as the platform's clocks show it. The phone may be in another zone. */
export function platformTime(seconds = Date.now() / 1000): Date {
  const timeZone = getGlobalStorage('time_zone') || 'Asia/Shanghai'
  return new Date(new Date(seconds * 1000).toLocaleString('sv-SE', { timeZone }).replace(' ', 'T'))
}
