import type { Dish } from '../town/records'

const dayNames = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

export function isOnSale({ saleTime }: Dish, at: Date): boolean {
  if (!saleTime) return true
  const minute = at.getHours() * 60 + at.getMinutes()
  return saleTime.days.includes(at.getDay()) && saleTime.from <= minute && minute < saleTime.to
}

/** "周六、周日" and "06:00~10:00"; no text for what always holds. */
export function saleTimeTexts({ saleTime }: Dish): { week_cn: string; time_cn: string } {
  if (!saleTime) return { week_cn: '', time_cn: '' }
  const { days, from, to } = saleTime
  return {
    week_cn: days.length < dayNames.length ? days.map((day) => dayNames[day]).join('、') : '',
    time_cn: `${clockTime(from)}~${clockTime(to)}`,
  }
}

/** Minutes since midnight as "06:00"; a shop that closes after midnight counts on. */
export function clockTime(minutes: number): string {
  const [hour, minute] = [Math.floor(minutes / 60) % 24, minutes % 60]
  return [hour, minute].map((part) => String(part).padStart(2, '0')).join(':')
}
