import type { Desk } from '../desk/desk'

/** As phones get it: a page to open, and a sound for members. */
export interface PushMessage {
  title?: string
  path?: string
  resource?: string
}

const phones = new Map<Desk, Set<ReadableStreamDefaultController<string>>>()

/** A browser that stands in for a phone keeps this open and hears its push messages, one a line as JSON. */
export function listen(desk: Desk): Response {
  const listening = phones.get(desk) ?? new Set()
  phones.set(desk, listening)
  let phone: ReadableStreamDefaultController<string>
  const messages = new ReadableStream<string>({
    start(controller) {
      phone = controller
      phone.enqueue(': listening\n\n')
      listening.add(phone)
    },
    cancel: () => void listening.delete(phone),
  })
  return new Response(messages.pipeThrough(new TextEncoderStream()), {
    headers: { 'content-type': 'text/event-stream', 'cache-control': 'no-store', 'access-control-allow-origin': '*' },
  })
}

export function push(desk: Desk, message: PushMessage): void {
  phones.get(desk)?.forEach((phone) => phone.enqueue(`data: ${JSON.stringify(message)}\n\n`))
}
