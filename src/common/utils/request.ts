import type { GlobalConfig, Query, ReplyMessage, ServerReply } from '@/records/platform'
import type { DataOf, Method, ReplyOf, UrlOf } from '@/records/routes'
import { asPage, askingPage, type Page } from '@/page-stack/page'
import { fullPathOf, topPage } from '@/page-stack/stack'
import { state, writeState } from '@/state'
import { toast } from './dialogs'
import { getGlobal } from './global-config'
import { getLocation } from './location'
import { jsUrl, login, packageUrlBuild } from './navigation'
import { openNoService } from './no-service'
import { applyGlobal } from './platform-settings'
import { isSignedIn, signOut } from './session'
import { getSiteInfo, SiteInfo, userAgent } from './site'
import { getStorage } from './storage'
import { getUrlParam, splitOnce, toQuery } from './urls'
import { isOn, isRecord, num, same } from './values'

export type RequestOptions<M extends Method, Url extends UrlOf<M>> = DataOf<M, Url> & {
  /** Two to four names joined by "/". */
  url: Url
  /** 1 leaves the platform's settings as they are. */
  easy?: 0 | 1
  success?(reply: ServerReply<ReplyOf<M, Url>>): void
}

const offline = '网络不给力，请稍后再试'

export const isRefused = ({ errno }: ReplyMessage) => !same(errno, 0) && !same(errno, '')
/** The text of a refusal; a few come with a record instead. */
export const textOf = ({ message }: ReplyMessage) => (typeof message === 'string' ? message : '')
/** No answer came, or none that makes sense: asking again may help. */
export const isLost = ({ errno }: { errno: number | string }) => errno === 'offline' || errno === 'broken'

const refusal = (errno: number | string, message = ''): ServerReply<never> => ({
  message: { errno, message: message as never },
})
const broken = refusal('broken', '服务器开小差了，请稍后再试')
/** Something came, but not what was asked for. */
export const brokenAnswer = broken.message

/** A call whose contents nobody has checked against its route; pages use `request`, `getData` and `setData`. */
interface Call {
  url: string
  method?: 'get' | 'post'
  data?: object
  easy?: 0 | 1
  success?(reply: ServerReply<never>): void
}

/** Posts to the platform, or asks it with method "get". */
export const request: {
  <Url extends UrlOf<'GET'>>(
    call: RequestOptions<'GET', Url> & { method: 'get' },
  ): Promise<ServerReply<ReplyOf<'GET', Url>>>
  <Url extends UrlOf<'POST'>>(
    call: RequestOptions<'POST', Url> & { method?: 'post' },
  ): Promise<ServerReply<ReplyOf<'POST', Url>>>
} = callPlatform

/** Always ends: a lost call comes back as a refusal with a text of ours. */
export async function callPlatform(options: Call): Promise<ServerReply<never>> {
  if (!SiteInfo.uniacid || !SiteInfo.siteRoot) {
    toast('公众号id参数错误')
    return refusal('site', '公众号id参数错误')
  }
  const page = askingPage() ?? topPage()
  const data: Query = { scene: '', ...options.data }
  if (!(data.lat && data.lng)) addLocation(data)
  if (num(data.forceLocation) === 1 && !num(data.lat)) {
    const failure = await locate(page)
    if (failure) return failure
    addLocation(data)
  }
  if (/tovmo\/(store\/(goods|table|reserve)|order\/create)\//.test(options.url)) data.newCart = 1

  const { useTest, u, ...sent } = data
  const token = currentToken()
  const reply = await send(addSession(getFullUrl(options.url, { useTest, u }), sent, token), options.method, {
    ...sent,
    ...(isOn(useTest as number) && { useTest }),
  })

  if (reply.global && !options.easy) applyGlobal(reply.global, { page, data })
  if (page?.closed) return reply
  if (leadsInCircles(reply.message, page)) return broken
  asPage(page, () => {
    const { message } = reply
    if (actsCentrally(message)) centralRefusals[num(message.errno)]!(message, token)
    else if (!isLost(message)) options.success?.(reply)
  })
  return reply
}

function addLocation(data: Query) {
  const { location_x, location_y, city, citycode, is_handle } = state.v_locationInfo
  if (!num(location_x)) return
  if (city) data.city = city
  if (citycode) data.citycode = citycode
  data.lat = data.__lat = location_x
  data.lng = data.__lng = location_y
  if (isOn(is_handle)) data.location_handle = 1
}

function locate(page: Page | undefined): Promise<ServerReply<never> | undefined> {
  return new Promise((resolve) =>
    getLocation({
      successAddress(place) {
        const { location_x, location_y, address, city, citycode } = place
        writeState('v_locationInfo', { location_x, location_y, address, city, citycode, expire: 600 })
        resolve(undefined)
      },
      fail({ errno }) {
        openNoService(page, { message: '获取定位失败,请手动搜索位置' })
        resolve(refusal(errno))
      },
    }),
  )
}

const currentToken = () => getStorage<string>('userInfo.member.token') || undefined

function addSession(url: string, data: Query, token: string | undefined): string {
  const session: Query = {}
  const sessionid = getStorage<string>('sessionid')
  if (token) {
    if (!getUrlParam(url, 'istate') && !data.istate) session.istate = token
  } else if (sessionid && !getUrlParam(url, 'state') && !data.state) session.state = `kixsid-${sessionid}`
  const clientid = getStorage<string>('clientid')
  if (Object.keys(session).length && clientid) session.clientid = clientid
  return Object.keys(session).length ? `${url}&${toQuery(session)}` : url
}

async function send(url: string, method = 'post', data: Query): Promise<ServerReply<never>> {
  const body = toQuery(data)
  const isGet = method === 'get'
  try {
    const { text } = await fetchWhole(isGet && body ? `${url}&${body}` : url, {
      method: method.toUpperCase(),
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
      body: isGet ? undefined : body,
    })
    const reply = JSON.parse(text) as ServerReply<never> | null
    return reply?.message?.errno === undefined ? broken : reply
  } catch (fault) {
    return fault instanceof SyntaxError ? broken : refusal('offline', offline)
  }
}

/** `fetch` for an answer in text that gives up after a minute: a line can die without a word. */
export async function fetchWhole(url: string, init: RequestInit): Promise<{ status: number; text: string }> {
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), 60_000)
  try {
    const answer = await fetch(url, { ...init, signal: abort.signal })
    return { status: answer.status, text: await answer.text() }
  } finally {
    clearTimeout(timer)
  }
}

const elsewhere = 41100
const targetOf = ({ message }: ReplyMessage) => (isRecord(message) && message.url ? String(message.url) : '')
/** Sent to where it stands, a page would only ask again, without end. */
const leadsInCircles = (message: ReplyMessage, page: Page | undefined) =>
  same(message.errno, elsewhere) && fullPathOf(packageUrlBuild(targetOf(message))) === page?.fullPath

const closedPage = 'core/pages/public/mallClose'

/** Refusals that mean the same on every page, and where they lead the customer. */
const centralRefusals: Record<number, (message: ReplyMessage, token: string | undefined) => unknown> = {
  [elsewhere]: (message) => jsUrl(targetOf(message), undefined, 'redirect'),
  51200: (message) =>
    toast(textOf(message), { path: '/plugin/pages/paotui/store/settle/index', type: 'redirect' }, 1500),
  41009(message, token) {
    message.message = ''
    // A late answer to an old sign-in must not end the new one.
    if (currentToken() !== token) return
    signOut()
    askingPage()?.whenShown(() => isSignedIn() || login())
  },
  [-3000]: () => askingPage()?.route === closedPage || jsUrl(`/${closedPage}`, undefined, 'redirect'),
  [-3001]: (message) => openNoService(askingPage(), { message: textOf(message) }),
}

export const actsCentrally = ({ errno }: { errno: number | string }) => num(errno) in centralRefusals

/** The address of a route, or of the upload query that has no "/". */
export function getFullUrl(route: string, extra: { useTest?: unknown; u?: unknown } = {}): string {
  const site = getSiteInfo(extra)
  const { source, agent } = userAgent()
  const base = `${site.apiUrl}?${toQuery({
    i: site.uniacid,
    p: site.private ?? '',
    theme: site.theme ?? '',
    mv: 550,
    v: site.version ?? '',
  })}`
  if (!route.includes('/')) return `${base}&${route}`

  const { ilanguage, invite }: GlobalConfig = getGlobal()
  const [path, query] = splitOnce(route, '?')
  const [ctrl, ac, op, ta] = path.split('/')
  const psid = num(getStorage('psid'))
  const members = toQuery({
    m: 'kix_tovmo',
    c: 'entry',
    do: 'mobile',
    ilanguage: ilanguage || undefined,
    inviteid: invite?.id || undefined,
    psid: psid > 0 ? psid : undefined,
    ctrl,
    ac,
    op,
    ta,
  })
  const tail = toQuery({
    useTest: extra.useTest || undefined,
    lv: 'v6',
    device: 'wxapp',
    from: source,
    u: extra.u || agent,
  })
  return [base, members, query, tail].filter(Boolean).join('&')
}
