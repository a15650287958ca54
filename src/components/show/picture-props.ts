/** What `i-image` and `i-lazy-load` take. */
export interface PictureProps {
  src?: string
  /** In rpx, or with a unit of their own, such as "100%" and "45vw". */
  width?: number | string
  height?: number | string
  mode?: 'scaleToFill' | 'aspectFit' | 'aspectFill' | 'widthFix' | 'heightFix'
  shape?: 'square' | 'circle'
  borderRadius?: number | string
  /** What stands there while the picture is on its way, or when there is none. */
  loadingType?: 'goods' | ''
  /** A long press offers the phone's picture menu, as for a QR code. */
  showMenuByLongpress?: boolean
  /** Loads only when it comes near the screen. */
  lazy?: boolean
}
