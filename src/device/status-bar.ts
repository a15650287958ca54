import { systemInfo } from './system'

/**
 * Colours of the phone's own bar above the page. Its height is `--safe-top` in styles: pages draw below the bar
 * themselves. Only Android's older web views begin under it, and leave the colour behind it to the system.
 */
export async function paintStatusBar({ background, text }: { background: string; text: string }): Promise<void> {
  document.querySelector('meta[name=theme-color]')?.setAttribute('content', background)
  if (!systemInfo.isPhone) return
  const { StatusBar, Style } = await import('@capacitor/status-bar')
  const isLightText = /^(#f|white|rgba?\(2\d\d)/i.test(text)
  await StatusBar.setStyle({ style: isLightText ? Style.Dark : Style.Light })
  const height = getComputedStyle(document.documentElement).getPropertyValue('--safe-top')
  if (systemInfo.platform === 'android' && !parseFloat(height))
    await StatusBar.setBackgroundColor({ color: background })
}
