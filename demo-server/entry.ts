import type { ReplyMessage, ServerReply } from '../src/records/platform'
import { Beside, Refusal, refuse, type Ask, type Handler, type Routes } from './ask'
import { globalFor } from './base/global'
import { customerWith } from './people/session'
import { loosen } from './base/loose'
import { payBackDeals } from './deals/deal-orders'
import { lapseUnpaid, ordersOf } from './orders/orders'
import { surroundings } from './base/surroundings'

const handlers = new Map<string, Handler>()
for (const [file, routes] of Object.entries(
  import.meta.glob<Routes>('./**/*.routes.ts', { eager: true, import: 'default' }),
)) {
  for (const [route, handler] of Object.entries(routes)) {
    if (handlers.has(route)) throw new Error(`${route} is answered twice, the second time in ${file}`)
    handlers.set(route, handler)
  }
}

/** What the app writes into every address, before the names that belong to the page. */
const envelope = ['i', 'p', 'theme', 'mv', 'v', 'm', 'c', 'do', 'ctrl', 'ac', 'op', 'ta', 'lv', 'device', 'from']

export interface Call {
  /** Method and route, such as "GET tovmo/store/goods/index". */
  route: string
  data: Record<string, string>
}

/** A page's own value may have the name of one in the envelope; the first of the two is the envelope's. */
export function readCall(method: string, query: URLSearchParams, body: Iterable<[string, unknown]> = []): Call {
  const names = ['ctrl', 'ac', 'op', 'ta'].map((name) => query.get(name)).filter(Boolean)
  const inEnvelope = new Set(envelope)
  const own = [...query].filter(([name]) => !inEnvelope.delete(name))
  const typed = [...body].filter((pair): pair is [string, string] => typeof pair[1] === 'string')
  return { route: `${method} ${names.join('/')}`, data: Object.fromEntries([...own, ...typed]) }
}

/** `refused` is a refusal that a test has ordered. */
export function reply({ route, data }: Call, refused?: ReplyMessage): ServerReply {
  const customer = customerWith(data)
  const [lat, lng] = [Number(data.lat), Number(data.lng)]
  const ask: Ask = {
    data,
    customer,
    position: lat && lng ? { lat, lng } : undefined,
    memberId: () => (customer.isMember ? customer.id : refuse('请先登录', 41009)),
  }
  const message = refused ?? outcome(ask, route)
  const global = globalFor(ask, route.replace(/^\w+ /, ''))
  if (!surroundings().desk.loose) return { message, global }
  // Central numbers stay numbers: the app tells some of them from their digits.
  return { message: { ...Object(loosen(message)), errno: message.errno }, global: Object(loosen(global)) }
}

function outcome(ask: Ask, route: string): ReplyMessage {
  try {
    const { closedBecause } = surroundings().desk
    if (closedBecause) refuse(closedBecause, -3000)
    lapseUnpaid()
    // Whoever looks at orders brings them up to date, so refunds are on the account before anybody looks there.
    if (ask.customer.isMember) {
      ordersOf(ask.customer.id)
      payBackDeals(ask.customer.id)
    }
    const handler = handlers.get(route)
    if (!handler) console.warn(`The demo platform has no answer to ${route}`)
    const payload = handler ? handler(ask) : refuse('演示平台还没有开通这项服务')
    return payload instanceof Beside
      ? { errno: 0, message: payload.payload, ...payload.beside }
      : { errno: 0, message: payload ?? '' }
  } catch (reason) {
    if (reason instanceof Refusal) return { errno: reason.errno, message: reason.payload, ...reason.beside }
    console.error(route, reason)
    return { errno: -1, message: '平台开小差了，请稍后再试' }
  }
}
