import type { DiyPageSettings } from '@/records/decorated-page'
import type { Figure } from '@/records/platform'
import { isOn, isRecord, num, rpx } from '@/common/utils/values'

/** Settings give sizes in px of a phone 375 wide; nothing for a size that is not set. */
export const px = (size: Figure | undefined): string | undefined =>
  size === undefined || size === '' ? undefined : `${num(size)}px`

/** The same for what reaches across the page and must keep its proportions: it grows with wider phones. */
export const columnPx = (size: Figure | undefined): string | undefined =>
  size === undefined || size === '' ? undefined : `calc(${num(size)} / 375 * var(--column))`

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
