/*
 * Turns the background settings of a decorated page into inline CSS: a colour, and over it either
 * an image or a gradient whose stops are measured in hundredths of the column's width.
 */
import type { PageBackground } from '@/records/decorated-page'
import { cssUrl } from './styles'

/** The phone column is narrower than a desktop window: 1vw of the design is a hundredth of the column. */
export const columnWidth = (hundredths: unknown) => `calc(${Number(hundredths) || 0} * var(--column) / 100)`

export function pageBackground(page: PageBackground): Record<string, string> {
  const style: Record<string, string> = { backgroundRepeat: 'no-repeat', transition: 'background-image 0.3s' }
  if (page.background) style.backgroundColor = page.background
  if (page.backgroundTopType === 'img') {
    if (page.backgroundImageUrl) style.backgroundImage = cssUrl(page.backgroundImageUrl)
    if (page.backgroundSize) style.backgroundSize = page.backgroundSize
  } else if (page.bgGradientStart && page.bgGradientStop) {
    // The text is built even when no middle colour is set; the test on the colour itself, further
    // down, then keeps it out of the gradient.
    const middle = `${page.bgGradientMiddle} ${columnWidth(page.bgGradientMiddlePosition)}`
    const stop = `${page.bgGradientStop} ${columnWidth(page.bgGradientStopPosition)}`
    style.backgroundImage = `linear-gradient(${[page.bgGradientStart, page.bgGradientMiddle && middle, stop].filter(Boolean).join(', ')})`
  }
  return style
}
