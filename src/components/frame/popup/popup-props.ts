import type { CSSProperties } from 'vue'

export interface PopupProps {
  position?: 'bottom' | 'center' | 'top'
  title?: string
  /** Draws the close mark. */
  closeable?: boolean
  /** Only what stands in it closes it: neither a tap beside it nor the back key. */
  isLocked?: boolean
  /** No box of its own, such as for a picture; the close mark stands below. */
  plain?: boolean
  /** The look of what lies between the pop-up and the page. */
  mask?: CSSProperties
  /** Puts it lower than above everything, such as behind a bar of its page. */
  zIndex?: number
}
