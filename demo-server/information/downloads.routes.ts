import type { Routes } from '../ask'
import { banner } from '../base/pictures'

/** Nothing can be installed in a demo: the links show what would be there. */
function linksTo(app: string) {
  const shop = (title: string) =>
    banner({ title: `${title} · ${app}`, subtitle: '应用商店会在这里打开', thing: '📲', tint: 'sky' })
  return { link_ios: shop('App Store'), link_android: shop('安卓应用商店') }
}

export default {
  'GET system/common/download': () => linksTo('骑手端'),
  'GET system/common/download/customer': () => linksTo('顾客端'),
  'GET system/common/download/manager': () => linksTo('商户端'),
  'GET system/common/download/plateform': () => linksTo('平台管理端'),
} satisfies Routes
