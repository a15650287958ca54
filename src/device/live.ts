import { isRecord } from '@/common/utils/values'
import type { ChatMessage } from '@/records/chat'
import { isDemo } from './system'

/** Where new chat messages arrive while a page listens; without an address, chats are as new as their last look. */
const address = import.meta.env.VITE_LIVE_URL || (isDemo ? '/demo/live' : '')

/**
 * The line on which the platform tells of messages to the signed-in customer. It begins with what is still unread,
 * also when the browser takes it up again after it was lost: so none is missed.
 */
export const iwebsocket = {
  /** Hears each message, until another page listens or the line is closed. */
  onGetMessage: undefined as ((message: { chat?: ChatMessage }) => void) | undefined,
  line: undefined as EventSource | undefined,

  open(token: string) {
    if (!address || !token || iwebsocket.line) return
    const url = new URL(address, location.href)
    url.searchParams.set('istate', token)
    iwebsocket.line = new EventSource(url)
    iwebsocket.line.onmessage = ({ data }) => {
      const message: unknown = JSON.parse(data)
      if (isRecord(message)) iwebsocket.onGetMessage?.(message)
    }
  },

  close() {
    iwebsocket.line?.close()
    iwebsocket.line = undefined
  },
}
