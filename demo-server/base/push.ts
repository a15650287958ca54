import type { Desk } from './desk'
import { eventStream, type Tell } from './event-stream'

/** As phones get it: a page to open, and a sound for members. */
export interface PushMessage {
  title?: string
  path?: string
  resource?: string
}

const phones = new Map<Desk, Set<Tell>>()

/** A browser that stands in for a phone keeps this open and hears its push messages, one a line as JSON. */
export function listen(desk: Desk): Response {
  const listening = phones.get(desk) ?? new Set()
  phones.set(desk, listening)
  return eventStream((phone) => {
    listening.add(phone)
    return () => listening.delete(phone)
  })
}

export function push(desk: Desk, message: PushMessage): void {
  phones.get(desk)?.forEach((phone) => phone(message))
}
