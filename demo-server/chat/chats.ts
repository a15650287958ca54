import { addSeconds } from 'date-fns'
import type { ChatMessage } from '../../src/records/chat'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { onMerge } from '../people/members'
import { answerTo, partyOf, type Party } from './parties'

export interface Message {
  id: number
  /** Of the other side. */
  isTheirs: boolean
  type: ChatMessage['type']
  /** Text, the file name of a picture, or the id of an order. */
  content: string
  at: Date
}

/** What a member and one other side have written to each other. */
export interface Chat {
  id: number
  memberId: string
  party: Party
  /** The oldest first. */
  messages: Message[]
  /** The newest message that the member has seen. */
  seenId: number
  /** Out of the member's list until the next message. */
  isHidden: boolean
  /** What the other side is about to say. */
  due: { text: string; at: Date }[]
}

const chats: Chat[] = []
let lastMessageId = 0

type Listener = (chat: Chat, message: Message) => void
const listeners: Listener[] = []
/** Runs for each message of the other side. */
export const onMessage = (run: Listener) => void listeners.push(run)

export function chatsOf(memberId: string): Chat[] {
  const own = chats.filter((chat) => chat.memberId === memberId)
  own.forEach(catchUp)
  return own
    .filter(({ isHidden, messages }) => !isHidden && messages.length)
    .sort((one, other) => other.messages.at(-1)!.id - one.messages.at(-1)!.id)
}

export function ownChat(memberId: string, id: string | undefined): Chat {
  const chat = chats.find((chat) => chat.id === Number(id) && chat.memberId === memberId) ?? refuse('会话不存在')
  catchUp(chat)
  return chat
}

export const unreadIn = ({ messages, seenId }: Chat): Message[] =>
  messages.filter(({ id, isTheirs }) => isTheirs && id > seenId)

export function markAsSeen(chat: Chat): void {
  chat.seenId = lastMessageId
}

/** The first look begins a chat. */
export function openChat(memberId: string, relation: string, openid: string): Chat {
  const party = partyOf(memberId, relation, openid) ?? refuse('会话不存在')
  let chat = chats.find((chat) => chat.memberId === memberId && chat.party.key === party.key)
  if (!chat) {
    chat = { id: chats.length + 1, memberId, party, messages: [], seenId: 0, isHidden: false, due: [] }
    chats.push(chat)
    say(chat, party.greeting)
  }
  catchUp(chat)
  return chat
}

function keep(chat: Chat, wish: Omit<Message, 'id' | 'at'>, at = now()): Message {
  const message = { ...wish, id: ++lastMessageId, at }
  chat.messages.push(message)
  chat.isHidden = false
  return message
}

/** The other side says something. */
export function say(chat: Chat, text: string, at = now()): void {
  const message = keep(chat, { isTheirs: true, type: 'text', content: text }, at)
  listeners.forEach((hear) => hear(chat, message))
}

const secondsToAnswer = 3

/** The member says something, and is answered a little later. */
export function write(chat: Chat, type: Message['type'], content: string): Message {
  const message = keep(chat, { isTheirs: false, type, content })
  chat.due.push({ text: answerTo(chat.party, message), at: addSeconds(now(), secondsToAnswer) })
  // Who keeps looking hears it as soon as it is said.
  setTimeout(() => catchUp(chat), secondsToAnswer * 1000 + 50).unref()
  return message
}

function catchUp(chat: Chat): void {
  const said = chat.due.filter(({ at }) => at <= now())
  chat.due = chat.due.filter((answer) => !said.includes(answer))
  said.forEach(({ text, at }) => say(chat, text, at))
}

onMerge((goneId, memberId) => {
  for (const chat of chats) if (chat.memberId === goneId) chat.memberId = memberId
})
