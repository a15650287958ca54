import { systemInfo } from '@/device/system'
import type { ThemeColors } from '@/records/platform'
import { getGlobalStorage } from './global-config'
import { isOn, num } from './values'

const env = import.meta.env

export interface Site {
  siteRoot: string
  apiUrl: string
  uniacid: string
  lang?: 'zh' | 'en'
  theme?: string
  version?: string
  defaultAddress?: string
  private?: string
  approle?: string
  roleid?: string
  homeUrl?: string
}

/** An address that others are put behind, which need not have been set with its last "/". */
const rootOf = (address = '') => address.replace(/\/*$/, '/')

const siteRoot = rootOf(env.VITE_SITE_ROOT)
const assetRoot = env.VITE_ASSET_ROOT ? rootOf(env.VITE_ASSET_ROOT) : siteRoot

/** The site this build is made for; without settings, the demo platform beside it. */
export const SiteInfo: Site = {
  siteRoot,
  apiUrl: env.VITE_API_URL || `${siteRoot}app/wxapp.php`,
  uniacid: env.VITE_UNIACID || '2',
  lang: 'zh',
  theme: 'h5',
  version: '6.0.5',
  defaultAddress: '1',
  private: env.VITE_SITE_PRIVATE,
}

const testRoot = env.VITE_TEST_SITE_ROOT && rootOf(env.VITE_TEST_SITE_ROOT)
const testSite: Site | undefined = testRoot
  ? { siteRoot: testRoot, apiUrl: env.VITE_TEST_API_URL || `${testRoot}app/wxapp.php`, uniacid: '1' }
  : undefined

export const getSiteInfo = (options: { useTest?: unknown } = {}): Site =>
  (num(options.useTest) === 1 && testSite) || SiteInfo

/** Whether an address lies with the operator. */
export const isOperators = (address: string) =>
  [SiteInfo.siteRoot, SiteInfo.apiUrl].some((own) => new URL(own, location.href).host === new URL(address).host)

export const userAgent = () => ({ source: env.VITE_CLIENT_KIND || 'app', agent: 'vozovu' })

/** An iPhone or iPad, whether the app or a browser runs there. An iPad calls itself a Mac, but is touched. */
export const isIos = () =>
  systemInfo.platform === 'ios' ||
  /iPhone|iPad/.test(navigator.userAgent) ||
  (/Macintosh/.test(navigator.userAgent) && navigator.maxTouchPoints > 0)

/** A picture of the app itself, such as "kix_tovmo/wxapp/empty-cart.png". */
export const asset = (name: string) => `${assetRoot}${name}`

export interface Theme {
  class: string
  color: string | undefined
  borderRadius: number
  colorSet: ThemeColors
  store: Record<string, unknown>
}

export const mainColor = '#FF2D4B'
const colors: Record<string, string> = {
  red: mainColor,
  h5: mainColor,
  green: '#2AB70D',
  yellow: '#FFCC33',
  blue: '#30BCF8',
}

export function getTheme(): Theme {
  const theme = getGlobalStorage('theme')
  return {
    class: theme ? `theme-${theme.themecolor}` : '',
    color: colors[(theme && theme.themecolor) || 'red'],
    borderRadius: num(theme && theme.page?.borderRadius) || 5,
    colorSet: (theme && theme.colorSet) || {},
    store: (theme && theme.store) || {},
  }
}

/** The theme as the last run left it; a newer one reaches pages through `v_theme`. */
let themeAtStart: Theme | undefined
export const themeInfo = () => (themeAtStart ??= getTheme())

export function themeColor(): string | undefined {
  const theme = getGlobalStorage('theme')
  return colors[SiteInfo.theme || (theme && theme.themecolor) || 'red']
}

export const cssMainColor = () => themeInfo().colorSet.activeColor || themeInfo().color

const variables = {
  mainColor: '--main-color',
  darkColor: '--main-color-dark',
  lightColor: '--main-color-light',
  textColor: '--main-color-text',
  borderColor: '--main-color-border',
  activeColor: '--active-color',
} as const

/** The theme as style variables, for a page's root or body. */
export function themeVariables(colorSet: ThemeColors | undefined, borderRadius: number): Record<string, string> {
  const style: Record<string, string> = { '--border-radius': `${borderRadius}px` }
  for (const [name, variable] of Object.entries(variables)) {
    const color = colorSet?.[name as keyof typeof variables]
    if (color) style[variable] = color
  }
  return style
}

/** For pages that draw their own root instead of the page frame. */
export const commonStyle = () => themeVariables(themeInfo().colorSet, themeInfo().borderRadius)
export const themeClass = () => themeInfo().class

export const hasDefaultAddress = () => isOn(SiteInfo.defaultAddress)
