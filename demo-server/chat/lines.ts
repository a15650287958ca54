import { eventStream } from '../base/event-stream'
import { customerWith, onSignOut } from '../people/session'
import { chatsOf, onMessage, unreadIn, type Chat, type Message } from './chats'
import { toMessage } from './rows'

/** A phone that waits for messages. */
interface Line {
  memberId: string
  token: string
  hear(chat: Chat, message: Message): void
  hangUp(): void
}
const lines = new Set<Line>()

/** What is unread comes first: it may have been said while nobody listened. `here` writes addresses for this phone. */
export function openLine(istate: string, here: <Result>(run: () => Result) => Result): Response {
  const { id: memberId, isMember } = customerWith({ istate })
  if (!isMember) return new Response(null, { status: 204 })
  return eventStream((tell, hangUp) => {
    const hear = (chat: Chat, message: Message) => here(() => tell({ chat: toMessage(chat, message) }))
    const line = { memberId, token: istate, hear, hangUp }
    lines.add(line)
    for (const chat of chatsOf(memberId)) unreadIn(chat).forEach((message) => hear(chat, message))
    return () => lines.delete(line)
  })
}

onMessage((chat, message) => lines.forEach((line) => line.memberId === chat.memberId && line.hear(chat, message)))
onSignOut((token) => lines.forEach((line) => line.token === token && line.hangUp()))
