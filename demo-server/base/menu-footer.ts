/*
 * Builds the bottom bar from one list of tabs, so that its entries and `paths` stay in step.
 * `tabPaths` is fixed on loading, but icon addresses take the origin of the current call, so the
 * footer has to be built anew while a call is being answered.
 */
import type { MenuFooter } from '../../src/records/platform'
import { grey, red } from '../pages/look'
import { tabIcon, type TabIcon } from './pictures'

const tabs: { text: string; path: string; icon: TabIcon }[] = [
  { text: '首页', path: 'pages/home/index', icon: 'home' },
  { text: '跑腿', path: 'pages/paotui/guide', icon: 'errand' },
  { text: '订单', path: 'pages/order/index', icon: 'orders' },
  { text: '我的', path: 'pages/member/mine', icon: 'me' },
]

/**
 * Without a leading slash; `pagePath` adds one.
 */
export const tabPaths = tabs.map((tab) => tab.path)

export function menuFooter(): MenuFooter {
  return {
    list: tabs.map(({ text, path, icon }) => ({
      text,
      pagePath: `/${path}`,
      iconPath: tabIcon(icon, grey),
      selectedIconPath: tabIcon(icon, red),
    })),
    css: { iconColor: grey, iconColorActive: red, textColor: grey, textColorActive: red, iconFontSize: 25 },
    paths: tabPaths,
    data: [],
    params: {},
  }
}
