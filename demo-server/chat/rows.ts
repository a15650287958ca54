/*
 * Turns stored chats and messages into the records that the chat pages show. toMessage converts
 * one message within its chat, because its time label depends on the message before it; toChatRow
 * condenses a chat into a row built on its last message. An order message holds an order id as its
 * content, and the order is looked up at each conversion, so the card tells the current step.
 */
import { differenceInMinutes, format, isSameDay } from 'date-fns'
import type { ChatListItem, ChatMessage, ChatOrder } from '../../src/records/chat'
import { now } from '../base/clock'
import { priceText } from '../base/money'
import { picture } from '../base/pictures'
import { uploadAddress } from '../base/uploads'
import { findOrder, type Order } from '../orders/orders'
import { currentStep } from '../orders/progress'
import { toFriend } from '../people/members'
import { unreadIn, type Chat, type Message } from './chats'

const clock = (time: Date) => format(time, isSameDay(time, now()) ? 'HH:mm' : 'MM-dd HH:mm')

export const toChatOrder = (order: Order): ChatOrder => ({
  id: order.id,
  logo: picture(order.store.picture),
  title: order.store.title,
  status_cn: currentStep(order).title,
  goods_title: order.lines.map(({ title }) => title).join('、'),
  final_fee: priceText(order.price.final),
})

const minutesBetweenTimes = 5

export function toMessage(chat: Chat, message: Message): ChatMessage {
  const { id, isTheirs, type, content, at } = message
  // Found by identity, so the message must be the very object held by the chat. The first one has
  // nothing before it and always gets a time.
  const before = chat.messages[chat.messages.indexOf(message) - 1]
  // Part minutes are dropped: a gap of 4:59 counts as 4 and shows no time, 5:00 shows one.
  const isLater = !before || differenceInMinutes(at, before.at) >= minutesBetweenTimes
  const frame = {
    id,
    chatid: chat.id,
    isleft: isTheirs ? 1 : 0,
    avatar: isTheirs ? picture(chat.party.portrait) : toFriend(chat.memberId).avatar,
    addtime_cn: isLater ? clock(at) : '',
  }
  if (type === 'orderTakeout') return { ...frame, type, orderid: content, content: toChatOrder(findOrder(content)!) }
  return { ...frame, type, content: type === 'image' ? uploadAddress(content) : content }
}

const shortly = { text: '', image: '[图片]', orderTakeout: '[订单]' }

export function toChatRow(chat: Chat): ChatListItem {
  const { id, party, messages } = chat
  // Needs a chat with at least one message.
  const last = messages.at(-1)!
  return {
    id,
    relation: party.relation,
    kefuopenid: party.openid,
    kefuunionid: party.openid,
    kefuavatar: picture(party.portrait),
    kefunickname: party.title,
    notread: unreadIn(chat).length,
    lasttime_cn: clock(last.at),
    content: shortly[last.type] || last.content,
  }
}
