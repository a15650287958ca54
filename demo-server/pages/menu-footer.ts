/*
 * Describes the tab bar at the foot of the app and the shortcuts of the round button. Importing
 * the module is enough to register the footer with the global reply, which then carries it for
 * requests that ask for it.
 */
import type { MenuFooter, QuickEntry } from '../../src/records/platform'
import { addToGlobal } from '../base/global'
import { tabIcon, type TabIcon } from '../base/pictures'
import { grey, red } from './look'

/**
 * Paths are kept without the leading slash, as `paths` wants them; pagePath adds it, so
 * 'pages/order/index' becomes '/pages/order/index'.
 */
const tabs: { text: string; path: string; icon: TabIcon }[] = [
  { text: '首页', path: 'pages/home/index', icon: 'home' },
  { text: '跑腿', path: 'pages/paotui/guide', icon: 'errand' },
  { text: '订单', path: 'pages/order/index', icon: 'orders' },
  { text: '我的', path: 'pages/member/mine', icon: 'me' },
]

const tabPaths = tabs.map((tab) => tab.path)

/** What the round button on pages of deals and shops unfolds into. */
const shortcuts: QuickEntry[] = [
  { text: '首页', link: '/pages/home/index', icon: 'home' },
  { text: '优惠', link: '/gohome/pages/home/index', icon: 'present' },
  { text: '券单', link: '/gohome/pages/order/index', icon: 'order' },
  { text: '收藏', link: '/gohome/pages/member/favorite', icon: 'favor' },
]

/**
 * Any `_navc` that is not empty brings the shortcuts; otherwise the list is empty.
 */
export function menuFooter({ _navc }: { _navc?: string } = {}): MenuFooter {
  return {
    list: tabs.map(({ text, path, icon }) => ({
      text,
      pagePath: `/${path}`,
      iconPath: tabIcon(icon, grey),
      selectedIconPath: tabIcon(icon, red),
    })),
    css: { iconColor: grey, iconColorActive: red, textColor: grey, textColorActive: red, iconFontSize: 25 },
    paths: tabPaths,
    data: _navc ? shortcuts : [],
    params: {},
  }
}

// The paths go out every time, the full footer only on request.
addToGlobal(({ data }) => ({
  originMenufooter: { paths: tabPaths },
  menufooter: data.menufooter ? menuFooter(data) : undefined,
}))
