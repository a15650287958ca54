import type { GlobalConfig } from '../../src/records/platform'
import type { Ask } from '../ask'
import { absolute, surroundings } from './surroundings'

type Part = (ask: Ask, route: string) => GlobalConfig

const parts: Part[] = []

/** Lets a part of the platform tell something with every reply, such as the newest running order. */
export function addToGlobal(part: Part): void {
  parts.push(part)
}

export const platformTitle = '栗橙跑腿'
/** Where the platform's people can be called. */
export const serviceNumber = '0500-96001230'
export const platformLogo = () => absolute('/icon.svg')

/** The settings that go out with every reply, refusals included. */
export function globalFor(ask: Ask, route: string): GlobalConfig {
  const all = [common, ...parts].map((part) => part(ask, route))
  return Object.assign({}, ...all, surroundings().desk.global)
}

const ownTheme = {
  themecolor: 'red',
  page: { borderRadius: 10 },
  store: { logostyle: 1 },
  headerStyle: { background: '#f5f5f5', titleColor: '#1f2329', backIconColor: '#1f2329' },
}

function common({ data }: Ask): GlobalConfig {
  const theme = { ...ownTheme, ...surroundings().desk.global.theme }
  return {
    theme,
    share: { title: `${platformTitle}，附近的好店半小时送到`, imgUrl: platformLogo(), link: '' },
    configmall: { title: platformTitle, logo: platformLogo(), grayscale: 0 },
    gconfig: data.gconfig ? { app: { customer: { login: { qq: 0, wx: 1 } } } } : undefined,
    follow: { status: 0 },
    order: { id: 0 },
    DollarType: 'zh-cn',
    time_zone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  }
}
