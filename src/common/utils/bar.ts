import { actingPage } from '@/page-stack/stack'

/** The title in the page's frame and of the window, until the page closes. */
export function setBarTitle(title: string): true {
  const page = actingPage()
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

/** Colours of the phone's own bar above the page, until the page closes. */
export function setNavigationBarColor(colors: { frontColor: string; backgroundColor: string }): true {
  const page = actingPage()
  if (page) page.barColors = colors
  return true
}
