import type { Figure, Loose, PageAsk } from './platform'

/** With whom a customer talks: the clerk of a store, the rider of an order, or the platform. */
export type ChatRelation = 'member2clerk' | 'member2deliveryer' | 'member2kefu'

/** What names a chat. */
export interface ChatParty {
  relation: ChatRelation | (string & {})
  kefuopenid: Figure
  kefuunionid: Figure
}

export interface ChatListItem extends ChatParty {
  id: Figure
  kefuavatar: string
  kefunickname: string
  notread: Figure
  lasttime_cn: string
  content: string
}

export interface ChatOrder {
  id?: Figure
  logo: string
  title: string
  status_cn: string
  goods_title: string
  final_fee: Figure
}

interface MessageFrame {
  id: Figure
  chatid: Figure
  /** 1 = written by the other side. */
  isleft: Loose
  avatar: string
  /** Stands above the message when it says something. */
  addtime_cn?: string
  /** The order that a card opens. */
  orderid?: Figure
}

export type ChatMessage = MessageFrame &
  ({ type: 'text' | 'image'; content: string } | { type: 'orderTakeout'; content: ChatOrder })

export interface ChatLog {
  /** The oldest first. */
  logs?: ChatMessage[]
  /** Asks for the messages before these; empty when there are none. */
  min?: Figure
}

export interface ChatReply {
  /** `status`: 1 = open; others say in `reason` why not. */
  chat: { id: Figure; status: Figure; reason?: string }
  kefu: { title: string; mobile?: string; mobile_cn?: string }
  /** Answers that are sent by a tap. */
  reply?: string[]
  chatlog?: ChatLog
}

declare global {
  interface PlatformRoutes {
    'GET kefu/member/index': { ask: PageAsk; reply: { chats: { chats?: ChatListItem[] } } }
    'POST kefu/member/delete': { ask: { chatid: Figure }; reply: string }
    'GET kefu/member/chat': { ask: ChatParty & { orderid: Figure; min: 0; psize: number }; reply: ChatReply }
    'GET kefu/member/more': { ask: { chatid: Figure; min: Figure; psize: number }; reply: { chatlog?: ChatLog } }
    'POST kefu/member/addchat': {
      ask: { chatid: Figure; type: ChatMessage['type']; content: Figure }
      reply: { log: ChatMessage }
    }
    'POST kefu/member/addreply': { ask: { content: string; relation: string }; reply: { reply?: string[] } }
    'POST kefu/member/zero': { ask: { chatid: Figure }; reply: string }
    'GET kefu/member/order': { ask: { chatid: Figure }; reply: { orders?: ChatOrder[] } }
  }
}
