import type { GlobalConfig, LocationInfo, Query, ServerReply } from '@/records/platform'
import { getGlobal } from './global-config'
import { getSiteInfo, userAgent } from './site'
import { getStorage } from './storage'
import { getUrlParam, splitOnce, toQuery } from './urls'
import { isOn, isRecord, num, withoutNulls } from './values'

/** What goes over the line, as the platform reads it. */
export interface SentCall {
  /** Two to four names joined by "/". */
  url: string
  method?: 'get' | 'post'
  data: Query
}

export const refusal = (errno: number | string, message = ''): ServerReply<never> => ({
  message: { errno, message: message as never },
})
const offline = refusal('offline', '网络不给力，请稍后再试')
/** Something came, but not what was asked for. */
export const broken = refusal('broken', '服务器开小差了，请稍后再试')
export const brokenAnswer = broken.message
export const offlineAnswer = offline.message

/** Answers on their way to pages whose code is still loading, by what was asked. */
const ahead = new Map<string, Promise<ServerReply<never>>>()

/** The same for the same members in any order. */
const nameOf = ({ url, data }: SentCall) => [url, currentToken(), ...toQuery(data).split('&').sort()].join()

/** Asks now what a page will ask once its code is there. `send` then finds the answer, unless it comes too late. */
export function askAhead(call: SentCall): Promise<ServerReply<never>> {
  const name = nameOf(call)
  const answer = send(call)
  ahead.set(name, answer)
  setTimeout(() => ahead.delete(name), 30_000)
  return answer
}

/** Why the last answer did not come, for lists: they only know that theirs has failed. */
export let lastLoss: ServerReply<never>['message'] | undefined

/** Sends a call. Always ends: a lost one comes back as a refusal with a text of ours. */
export async function send(call: SentCall): Promise<ServerReply<never>> {
  const name = nameOf(call)
  const answer = ahead.get(name)
  ahead.delete(name)
  const reply = await (answer ?? transfer(call))
  lastLoss = reply === offline || reply === broken ? reply.message : undefined
  return reply
}

async function transfer({ url, method = 'post', data }: SentCall): Promise<ServerReply<never>> {
  const { useTest, u, ...sent } = data
  if (/tovmo\/(store\/(goods|table|reserve)|order\/create)\//.test(url)) sent.newCart = 1
  const address = addSession(getFullUrl(url, { useTest, u }), sent)
  const body = toQuery({ ...sent, ...(isOn(useTest as number) && { useTest }) })
  const isGet = method === 'get'
  try {
    const { text } = await fetchWhole(isGet && body ? `${address}&${body}` : address, {
      method: method.toUpperCase(),
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
      body: isGet ? undefined : body,
    })
    const reply = withoutNulls(JSON.parse(text) as ServerReply<never> | undefined)
    if (reply?.message?.errno === undefined) return broken
    // Platforms write no settings as an empty list, which must not replace those that are known.
    if (!isRecord(reply.global)) delete reply.global
    return reply
  } catch (fault) {
    return fault instanceof SyntaxError ? broken : offline
  }
}

/** `fetch` for an answer in text. */
export const fetchWhole = (url: string, init?: RequestInit) =>
  withinAMinute(async (signal) => {
    const answer = await fetch(url, { ...init, signal })
    return { status: answer.status, text: await answer.text() }
  })

/** Gives up what takes longer: a line can die without a word. */
export function withinAMinute<Result>(ask: (signal: AbortSignal) => Promise<Result>): Promise<Result> {
  const abort = new AbortController()
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      abort.abort()
      // Phones send posts in a way that no signal ends.
      reject(new Error('No answer came'))
    }, 60_000)
    void ask(abort.signal)
      .then(resolve, reject)
      .finally(() => clearTimeout(timer))
  })
}

/** Adds where the customer is, when that is known. */
export function addPlace(data: Query, { location_x, location_y, city, citycode, is_handle }: LocationInfo) {
  if (!num(location_x)) return
  if (city) data.city = city
  if (citycode) data.citycode = citycode
  data.lat = data.__lat = location_x
  data.lng = data.__lng = location_y
  if (isOn(is_handle)) data.location_handle = 1
}

export const currentToken = () => getStorage<string>('userInfo.member.token') || undefined

function addSession(url: string, data: Query): string {
  const token = currentToken()
  const session: Query = {}
  const sessionid = getStorage<string>('sessionid')
  if (token) {
    if (!getUrlParam(url, 'istate') && !data.istate) session.istate = token
  } else if (sessionid && !getUrlParam(url, 'state') && !data.state) session.state = `kixsid-${sessionid}`
  const clientid = getStorage<string>('clientid')
  if (Object.keys(session).length && clientid) session.clientid = clientid
  return Object.keys(session).length ? `${url}&${toQuery(session)}` : url
}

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
