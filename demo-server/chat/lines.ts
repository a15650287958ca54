import { eventStream, type Tell } from '../base/event-stream'
import { customerWith } from '../people/session'
import { chatsOf, onMessage, type Chat, type Message } from './chats'
import { toMessage } from './rows'

/** Phones that wait for messages, by member. */
const lines = new Map<string, Set<(chat: Chat, message: Message) => void>>()

/** What is unread comes first: it may have been said while nobody listened. `here` writes addresses for this phone. */
export function openLine(istate: string, here: <Result>(run: () => Result) => Result): Response {
  const { id, isMember } = customerWith({ istate })
  if (!isMember) return new Response('', { status: 204 })
  return eventStream((tell: Tell) => {
    const hear = (chat: Chat, message: Message) => here(() => tell({ chat: toMessage(chat, message) }))
    const listening = lines.get(id) ?? new Set()
    lines.set(id, listening.add(hear))
    for (const chat of chatsOf(id)) {
      if (chat.unread) chat.messages.slice(-chat.unread).forEach((message) => hear(chat, message))
    }
    return () => listening.delete(hear)
  })
}

onMessage((chat, message) => lines.get(chat.memberId)?.forEach((hear) => hear(chat, message)))
