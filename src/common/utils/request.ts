import type { Query, ReplyMessage, ServerReply } from '@/records/platform'
import type { DataOf, Method, ReplyOf, UrlOf } from '@/records/routes'
import { asPage, askingPage, isQuiet, sameAsNow } from '@/page-stack/asking'
import type { Page } from '@/page-stack/page'
import { actingPage, fullPathOf } from '@/page-stack/stack'
import { state, writeState } from '@/state'
import { toast } from './dialogs'
import { addPlace, broken, currentToken, refusal, send } from './line'
import { getLocation } from './location'
import { jsUrl, login, packageUrlBuild } from './navigation'
import { openNoService } from './no-service'
import { applyGlobal } from './platform-settings'
import { isSignedIn, signOut } from './session'
import { SiteInfo } from './site'
import { isFilled, isRecord, num, same } from './values'

export type RequestOptions<M extends Method, Url extends UrlOf<M>> = DataOf<M, Url> & {
  /** Two to four names joined by "/". */
  url: Url
  /** 1 leaves the platform's settings as they are. */
  easy?: 0 | 1
  success?(reply: ServerReply<ReplyOf<M, Url>>): void
}

export const isRefused = ({ errno }: ReplyMessage) => !same(errno, 0) && !same(errno, '')
/** The text of a refusal; a few come with a record instead. */
export const textOf = ({ message }: Pick<ReplyMessage, 'message'>) => (typeof message === 'string' ? message : '')
/** Why something was refused, for the customer to read: platforms may give no reason. */
export const reasonOf = (refused: Pick<ReplyMessage, 'message'>) => textOf(refused) || '操作没有成功，请稍后再试'
/** No answer came, or none that makes sense: asking again may help. */
export const isLost = ({ errno }: { errno: number | string }) => errno === 'offline' || errno === 'broken'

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

export async function callPlatform(options: Call): Promise<ServerReply<never>> {
  if (!SiteInfo.uniacid || !SiteInfo.siteRoot) {
    toast('公众号id参数错误')
    return refusal('site', '公众号id参数错误')
  }
  const page = actingPage()
  const data: Query = { scene: '', ...options.data }
  if (!(data.lat && data.lng)) addPlace(data, state.v_locationInfo)
  if (num(data.forceLocation) === 1 && !num(data.lat)) {
    const failure = await locate(page)
    if (failure) return failure
    addPlace(data, state.v_locationInfo)
  }
  const token = currentToken()
  const asAsked = asPage(page, sameAsNow)
  const reply = withPayload(await send({ url: options.url, method: options.method, data }))

  if (isFilled(reply.global) && !options.easy) applyGlobal(reply.global, { page, data })
  if (page?.closed) return reply
  if (leadsInCircles(reply.message, page)) return broken
  asAsked(() => {
    const { message } = reply
    if (actsCentrally(message)) {
      if (!isQuiet()) centralRefusals[num(message.errno)]!(message, { isPost: options.method !== 'get', token })
    } else if (!isLost(message)) options.success?.(reply)
  })
  return reply
}

/**
 * Nothing, however it is written, comes as an empty list: it has no members and no rows, and yet is an answer.
 * So what was done without a word is done, and a list has ended.
 */
function withPayload(reply: ServerReply<never>): ServerReply<never> {
  const { message } = reply
  if (isRefused(message) || isFilled(message.message)) return reply
  const payload: never[] = []
  if (!Array.isArray(message.message)) unsaid.add(payload)
  return { ...reply, message: { ...message, message: payload as never } }
}
const unsaid = new WeakSet<object>()
/** Whether an answer held nothing at all, not even an empty list. */
export const saysNothing = (payload: unknown) => unsaid.has(Object(payload))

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

const elsewhere = 41100
const targetOf = ({ message }: ReplyMessage) => (isRecord(message) && message.url ? String(message.url) : '')
/** Sent to where it stands, a page would only ask again, without end. */
const leadsInCircles = (message: ReplyMessage, page: Page | undefined) =>
  same(message.errno, elsewhere) && fullPathOf(packageUrlBuild(targetOf(message))) === page?.fullPath

/** Only shops can use the page. It says so, and leads on. */
const notAShop = 51200
export const isForShops = ({ errno }: { errno: number | string }) => num(errno) === notAShop

const closedPage = 'core/pages/public/mallClose'

interface Asked {
  isPost: boolean
  /** Of whoever was signed in then. */
  token?: string
}

/** Refusals that mean the same on every page, and where they lead the customer. */
const centralRefusals: Record<number, (message: ReplyMessage, asked: Asked) => unknown> = {
  // A form that was filled in stays below what it leads to. Some pages load with a post: there is nothing to come back to.
  [elsewhere](message, { isPost }) {
    const isForm = isPost && !askingPage()?.showPreLoading
    jsUrl(targetOf(message), undefined, isForm ? 'navigate' : 'redirect')
  },
  [notAShop]: (message) =>
    toast(textOf(message), { path: '/plugin/pages/paotui/store/settle/index', type: 'redirect' }, 1500),
  41009(message, { token }) {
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
