import type { DiyPageSettings } from '@/records/decorated-page'
import type { Figure } from '@/records/platform'
import { isOn, isRecord, num, rpx } from '@/common/utils/values'

/** Operators leave sizes empty that shall be as usual. */
const sizeOf = (size: Figure | undefined, usual: number | undefined) =>
  size === undefined || size === '' ? usual : size

/** Settings give sizes in px of a phone 375 wide; nothing for one that is neither set nor usual. */
export function px(size: Figure | undefined, usual?: number): string | undefined {
  const length = sizeOf(size, usual)
  return length === undefined ? undefined : `${num(length)}px`
}

/** The same for what reaches across the page and must keep its proportions: it grows with wider phones. */
export function columnPx(size: Figure | undefined, usual?: number): string | undefined {
  const length = sizeOf(size, usual)
  return length === undefined ? undefined : `calc(${num(length)} / 375 * var(--column))`
}

/** Of the page's own bar, the phone's status bar included. */
export const navbarHeightOf = ({ navigatorStatus }: DiyPageSettings) =>
  isOn(navigatorStatus) ? 'calc(44px + var(--safe-top))' : '0px'

/** A picture's address as styles have it. */
export const cssUrl = (address: string) => `url(${JSON.stringify(address)})`

/** Ready styles of the platform give lengths in rpx. */
export function toStyle(style: Record<string, Figure> | undefined): Record<string, string> {
  const members = Object.entries(isRecord(style) ? style : {})
  return Object.fromEntries(
    members.map(([name, value]) => [name, String(value).replace(/(-?[\d.]+)rpx/g, (_, length) => rpx(length))]),
  )
}
