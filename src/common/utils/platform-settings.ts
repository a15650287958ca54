import type { GlobalConfig, Query, ShareInfo } from '@/records/platform'
import type { Page } from '@/page-stack/page'
import { newHeaderStyle, writeState } from '@/state'
import { toast } from './dialogs'
import { keepGlobal } from './global-config'
import { getStorage, removeStorage, setStorage } from './storage'
import { buildUrl } from './urls'
import { isFilled, isRecord, num, phrase } from './values'

/** Applies what a reply says of the platform: bar, theme, share card, referral, session. */
export function applyGlobal(config: GlobalConfig, { page, data }: { page: Page | undefined; data: Query }) {
  if (isFilled(config.share) && page) {
    page.shareInfo = config.shareInfo = completeShare(config.share, page, config.inviteid)
  }
  if (data.menufooter) {
    writeState('v_menufooter', { ...(isRecord(config.menufooter) ? config.menufooter : {}), status: 1 })
  }
  if (isFilled(config.theme)) {
    writeState('v_theme', config.theme)
    // What the operator has not set is left out, or empty.
    const colors = Object.entries(config.theme.headerStyle ?? {}).filter(([, color]) => color)
    writeState('v_headerStyle', { ...newHeaderStyle(), ...Object.fromEntries(colors) })
  }
  if (isFilled(config.spread)) announceReferral(config.spread, data.code)
  if (isFilled(config.bind_mobile)) setStorage('bind_mobile', config.bind_mobile)
  else removeStorage('bind_mobile')
  writeState('v_isBindMobile', num(config.isBindMobile))
  keepGlobal(config)
}

function completeShare(share: ShareInfo, page: Page, inviteid: GlobalConfig['inviteid']): ShareInfo {
  const path = `/${(share.path || page.route).replace(/^\/+/, '')}`
  return { ...share, path: buildUrl(path, { ...page.query, ...(inviteid ? { inviteid } : {}) }) }
}

/** Who recommended the platform is told once for each code. */
function announceReferral({ errno, message }: NonNullable<GlobalConfig['spread']>, code: unknown) {
  // The code comes from a link and may hold dots: it is one name, never a path into a record.
  const key = `spread-${String(code ?? '').replace(/\./g, '_')}`
  if (!getStorage(key)) {
    const isNotice = num(errno) === 0 && typeof message !== 'string'
    toast(isNotice ? phrase`${message?.nickname}向您推荐了${message?.plateform_title},快去下单吧!` : message)
  }
  setStorage(key, message)
}
