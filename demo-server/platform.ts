import { setTimeout as wait } from 'node:timers/promises'
import { deskOf, takeSurprise, type Desk } from './base/desk'
import { carryOut } from './desk/wishes'
import { pictureAt } from './drawing/answers'
import { tileAt } from './drawing/tiles'
import { readCall, reply } from './entry'
import { hearNotice } from './pay/provider'
import { listen } from './base/push'
import { openLine } from './chat/lines'
import { soundAt } from './base/sounds'
import { within } from './base/surroundings'
import { upload, uploadAt } from './base/uploads'
import { videoAt } from './videos/videos'

export interface Incoming {
  method: string
  /** With its host where there is one, else just the path and query. */
  url: string
  /** Form-encoded unless the headers say otherwise. */
  body?: string | Uint8Array<ArrayBuffer>
  headers?: Record<string, string>
}

interface Visit {
  url: URL
  request: Request
  desk: Desk
  /** Runs what needs the town's clock or an absolute address. */
  here<Result>(run: () => Result): Result
}

const doors: Record<string, (visit: Visit) => Response | Promise<Response>> = {
  '/app/wxapp.php': (visit) => (visit.url.searchParams.get('do') === 'upload' ? takePicture(visit) : answerApp(visit)),
  '/demo/pushes': ({ desk }) => listen(desk),
  '/demo/live': ({ url, here }) => here(() => openLine(url.searchParams.get('istate') ?? '', here)),
  '/demo/payment-notice': async ({ url, request, here }) => {
    const notice = request.method === 'GET' ? url.searchParams : await request.formData()
    return new Response(
      here(() => hearNotice(notice)),
      { headers: open },
    )
  },
  '/desk': async ({ request, desk, here }) => {
    const order = await request.json()
    return json(here(() => carryOut(desk, order)))
  },
}

/** Answers whatever reaches the platform. An answer of type "error" means: hang up. */
export async function answer(incoming: Incoming): Promise<Response> {
  try {
    return await visit(incoming)
  } catch (reason) {
    // Faults of the platform's own pages end in a reply, so this is a call that makes no sense.
    console.warn(`The demo platform cannot read ${incoming.method} ${incoming.url}`, reason)
    return new Response('', { status: 400, headers: open })
  }
}

function visit({ method, url: address, body, headers }: Incoming): Response | Promise<Response> {
  const url = new URL(address, 'http://platform.demo')
  const type = { 'content-type': 'application/x-www-form-urlencoded' }
  const request = new Request(url, { method, body, headers: { ...type, ...headers } })
  const desk = deskOf(request.headers.get('x-desk'))
  const visit: Visit = { url, request, desk, here: (run) => within({ origin: url.origin, desk }, run) }
  return (doors[url.pathname] ?? showFile)(visit)
}

async function answerApp({ url, request, desk, here }: Visit): Promise<Response> {
  const call = readCall(request.method, url.searchParams, request.body ? await request.formData() : [])
  const surprise = takeSurprise(desk, call)
  const content = here(() => reply(call, surprise?.refuse))
  while (surprise?.turn && surprise.turn > desk.turn) await wait(10)
  return surprise?.drop ? Response.error() : json(content)
}

async function takePicture({ request, here }: Visit): Promise<Response> {
  const file = (await request.formData()).get('file')
  const bytes = file instanceof Blob ? Buffer.from(await file.arrayBuffer()) : undefined
  return json(here(() => upload(bytes)))
}

async function showFile({ url, request }: Visit): Promise<Response> {
  const file =
    uploadAt(url.pathname) ??
    videoAt(url.pathname) ??
    soundAt(url.pathname) ??
    tileAt(url.pathname) ??
    (await pictureAt(url))
  if (!file) return new Response('', { status: 404 })
  // Safari plays a video only from a server that can send parts of it.
  const [range, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.get('range') ?? '') ?? []
  const start = Number(from ?? 0)
  const part = range ? file.slice(start, to ? Number(to) + 1 : file.size, file.type) : file
  return new Response(part, {
    status: range ? 206 : 200,
    headers: {
      ...open,
      'accept-ranges': 'bytes',
      'cache-control': 'max-age=86400',
      'content-length': String(part.size),
      'x-content-type-options': 'nosniff',
      ...(range && { 'content-range': `bytes ${start}-${start + part.size - 1}/${file.size}` }),
    },
  })
}

/** The phone app has another origin than the platform. */
const open = { 'access-control-allow-origin': '*' }

const json = (content: unknown) => Response.json(content, { headers: { ...open, 'cache-control': 'no-store' } })
