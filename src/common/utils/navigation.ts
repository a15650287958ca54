import type { NavTarget, NavType } from '@/records/platform'
import { actingPage, closePages, home, openPage, stack, topPage, type Opening } from '@/page-stack/stack'
import { askingForm, isQuiet } from '@/page-stack/asking'
import type { Page } from '@/page-stack/page'
import { state } from '@/state'
import { openInBrowser } from '@/device/browser'
import { dial } from '@/device/dial'
import { scanCode } from '@/device/scanner'
import { hasWechat, openCustomerService, openMiniProgram } from '@/device/wechat'
import { toast } from './dialogs'
import { holdForm } from '@/controller/guard'
import { getGlobalStorage } from './global-config'
import { getStorage } from './storage'
import { routeOf, splitOnce, toQuery, webAddress } from './urls'
import { isRecord, num } from './values'

const openings: Record<NavType, Opening> = {
  navigate: 'push',
  navigateTo: 'push',
  redirect: 'replace',
  redirectTo: 'replace',
  switch: 'restart',
  switchTab: 'restart',
  reLaunch: 'restart',
  return: 'return',
  resume: 'resume',
}

/** Old paths of the main package whose pages now live in "core". */
const movedToCore = new Set(
  `home/allcategory home/category home/help home/location home/search home/notice auth/login auth/register auth/forget
  order/cart order/create order/detail order/zhunshibao store/comment store/goods store/goodsDetail store/index store/home
  store/paybill store/settle member/redPacket/index member/coupon/index member/address member/agreement member/comment
  member/favorite member/recharge public/pay public/aliPay table/goods table/create reserve/goods reserve/create`
    .split(/\s+/)
    .map((path) => `/pages/${path}`),
)

/** The path under which a page is found today. */
export function packageUrlBuild(path: string): string {
  if (!path) return path
  const [route, query] = splitOnce(path, '?')
  const from = `/${route.replace(/^\/+/, '')}`
  const to = movedToCore.has(from) ? `/core${from}` : from.replace(/^\/tangshi\//, '/core/')
  return query ? `${to}?${query}` : to
}

/** What a target may ask for besides a page, named before its first ":". */
const actions: Record<string, (rest: string, target: string) => unknown> = {
  webview(link) {
    const address = webAddress(link)
    if (address) openInBrowser(address)
  },
  tel: dial,
  miniProgram: (_, target) => jsMiniProgram(target),
  wx: (what) => what === 'scanCode' && scanCode(),
  async weixinchat(rest) {
    const [link] = rest.slice(rest.lastIndexOf(':') + 1).split(',')
    return link ? (await plusWeixin()) && openCustomerService(`https:${link}`) : undefined
  },
}

/** Opens whatever a link of the app or of the server names. Ends when the page stands, or nothing opened. */
export async function router(
  target: string | NavTarget,
  query?: unknown,
  type: NavType = 'navigate',
): Promise<boolean> {
  if (typeof target !== 'string') {
    return router(target.path || target.url || '', target.query, target.type)
  }
  if (target === 'back') {
    if (stack.length > 1) await closePages(Math.max(1, num(query)))
    else await openPage(home)
    return true
  }
  if (target === 'refresh') {
    await openPage(topPage()?.fullPath ?? home, 'replace')
    return true
  }
  if (!target || target === 'close' || /^(https?:\/\/|\/static\/index\.html)/.test(target)) return true

  const [name, rest] = splitOnce(target, ':')
  if (/^\w+$/.test(name) && target.includes(':')) return (await actions[name]?.(rest, target)) !== false

  const address = packageUrlBuild(target)
  const members = isRecord(query) ? toQuery(query) : ''
  // Operators leave the type of their links empty.
  const how = openings[type || 'navigateTo']
  if (how) await openPage(members ? `${address}${address.includes('?') ? '&' : '?'}${members}` : address, how)
  return true
}

/** Taps arrive twice: what a page asks for again at once is opened once. */
let last: { page?: Page; wish: string; at: number } = { wish: '', at: 0 }

/** `router` for handlers that go on without waiting. What a closed page still asks for is dropped. */
export function jsUrl(target: string | NavTarget, query?: unknown, type?: NavType): true {
  void follow(target, query, type)
  return true
}

/** The same for who wants to know when that is over. The form that asked stays closed meanwhile. */
export async function follow(target: string | NavTarget, query?: unknown, type?: NavType): Promise<void> {
  const page = actingPage()
  if (page?.closed || isQuiet()) return
  const wish = JSON.stringify([target, query, type])
  if (page === last.page && wish === last.wish && Date.now() - last.at < 500) return
  last = { page, wish, at: Date.now() }
  const form = askingForm()
  const free = form && holdForm(form)
  await router(target, query, type).finally(free)
  // Who comes back from there and taps again means it.
  if (topPage() !== page) last.at = 0
}

/**
 * Ends a form or a choice: back to the page that opened it, with what was typed there, or to a new one in place
 * of this. A page that waits below asks again in `onShow`.
 */
export const returnTo = (target: string, query?: unknown) => jsUrl(target, query, 'return')

/** Whether WeChat can be used here; the customer hears when it cannot. */
export async function plusWeixin(): Promise<boolean> {
  const isThere = await hasWechat()
  if (!isThere) toast('当前环境不支持微信操作!')
  return isThere
}

export async function jsMiniProgram(target: string) {
  const pieces = (target.split(':')[1] ?? '').split(',').map((piece) => splitOnce(piece, '_'))
  const { originid, path } = Object.fromEntries(pieces)
  return originid ? (await plusWeixin()) && openMiniProgram(originid, path).catch(() => undefined) : undefined
}

export const getCurPage = () => topPage()

export function parsePage(path: string) {
  const route = routeOf(path)
  return { route, path: `/${route}`, full: path }
}

export function isInMenuFooter(route: string): boolean {
  const origin = getGlobalStorage('originMenufooter')
  const paths = state.v_menufooter.paths?.length ? state.v_menufooter.paths : (origin && origin.paths) || []
  return paths.includes(route)
}

export const getLastPage = () => getStorage<string>('lifeData.v_lastpage') || `/${home}`

const loginPage = '/core/pages/auth/login'

/** Sends the customer to sign in, once, however many calls were refused. */
export function login(): false {
  if (topPage()?.route !== routeOf(loginPage)) jsUrl(loginPage, undefined, 'redirect')
  return false
}

export const isChain = () => num(getStorage('chainid')) > 0
