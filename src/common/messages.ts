import { SiteInfo } from './utils/site'

const messages = {
  zh: { 'themeColor.red': '#FF2D4B', dollarSignCn: '元' },
  en: { 'themeColor.red': '#FF2D4B', dollarSignCn: 'yuan' },
}

/** A word of the app's own in the language of the site; most texts come from the server. */
export const t = (key: keyof (typeof messages)['zh']) => messages[SiteInfo.lang ?? 'zh'][key]
