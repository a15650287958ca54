/*
 * Describes the tab bar at the foot of the app, with one icon in a quiet and a chosen colour for
 * each tab.
 */
import type { MenuFooter } from '../src/records/platform'
import { tabIcon, type TabIcon } from './pictures'

const tabs: { text: string; path: string; icon: TabIcon }[] = [
  { text: '首页', path: 'pages/home/index', icon: 'home' },
  { text: '跑腿', path: 'pages/paotui/guide', icon: 'errand' },
  { text: '订单', path: 'pages/order/index', icon: 'orders' },
  { text: '我的', path: 'pages/member/mine', icon: 'me' },
]

/**
 * Without a leading slash, unlike pagePath in the footer, so the two can't be compared as they
 * are.
 */
export const tabPaths = tabs.map((tab) => tab.path)

const quiet = '#9aa0a8'

export function menuFooter(chosen: string): MenuFooter {
  return {
    list: tabs.map(({ text, path, icon }) => ({
      text,
      pagePath: `/${path}`,
      iconPath: tabIcon(icon, quiet),
      selectedIconPath: tabIcon(icon, chosen),
    })),
    css: { iconColor: quiet, iconColorActive: chosen, textColor: quiet, textColorActive: chosen, iconFontSize: 25 },
    paths: tabPaths,
    data: [],
    params: {},
  }
}
