/*
 * Gives merchant pages a bottom bar with their own tabs in place of the usual list. Importing the
 * file is enough to register it. The bar is added when the call asks for a menufooter and its
 * route, here without the method, starts with errander/store; otherwise nothing is added.
 */
import { addToGlobal } from '../base/global'
import { menuFooter } from '../pages/menu-footer'
import { tabIcon, type TabIcon } from '../base/pictures'
import { grey, red } from '../pages/look'

const tabs: { text: string; path: string; icon: TabIcon }[] = [
  { text: '首页', path: '/pages/home/index', icon: 'home' },
  { text: '订单', path: '/plugin/pages/paotui/store/order/index', icon: 'orders' },
  { text: '运营', path: '/plugin/pages/paotui/store/home', icon: 'purse' },
  { text: '设置', path: '/plugin/pages/paotui/store/setting', icon: 'me' },
]

/** Merchants at their desk have a bottom bar of their own. */
addToGlobal(({ data }, route) =>
  data.menufooter && route.startsWith('errander/store')
    ? {
        menufooter: {
          ...menuFooter(),
          list: tabs.map(({ text, path, icon }) => ({
            text,
            pagePath: path,
            iconPath: tabIcon(icon, grey),
            selectedIconPath: tabIcon(icon, red),
          })),
        },
      }
    : {},
)
