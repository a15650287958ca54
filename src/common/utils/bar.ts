import { paintStatusBar } from '@/device/status-bar'
import { topPage } from '@/page-stack/stack'

/** The title in the frame of the page on top, and the window's. */
export function setBarTitle(title: string): true {
  const page = topPage()
  if (page) page.barTitle = title
  return true
}

interface BarColors {
  navigationtextcolor?: string
  frontColor?: string
  navigationbackground?: string
  backgroundColor?: string
}

export const setBarColor = (colors: BarColors) =>
  setNavigationBarColor({
    frontColor: colors.navigationtextcolor || colors.frontColor || '#FFFFFF',
    backgroundColor: colors.navigationbackground || colors.backgroundColor || '#FF2D4B',
  })

/** Colours of the phone's own bar above the page. */
export function setNavigationBarColor({ frontColor, backgroundColor }: { frontColor: string; backgroundColor: string }): true {
  paintStatusBar({ background: backgroundColor, text: frontColor })
  return true
}
