/*
 * Answers the requests of the chat pages. Requests with a chat id go through ownChat, which
 * refuses a chat of another member before anything is read or changed. Finding a chat also brings
 * in the answers that have fallen due, so what follows works on the current messages. Messages are
 * kept by the chats module, while quick replies are held in memory here.
 */
import type { ChatLog } from '../../src/records/chat'
import { refuse, type Routes } from '../ask'
import { pageOf } from '../base/paging'
import { sentPictures } from '../base/uploads'
import { shownOrdersOf } from '../orders/orders'
import { chatsOf, markAsSeen, openChat, ownChat, write, type Chat } from './chats'
import { isReachable } from './parties'
import { toChatOrder, toChatRow, toMessage } from './rows'

/** Messages before one of them, or the newest; `min` asks for those before. */
function batchOf(chat: Chat, { min, psize }: { min?: string; psize?: string }): ChatLog {
  // A missing, zero or unreadable size becomes 100; others are held between 1 and 100, so -5 gives
  // 1.
  const size = Math.min(Math.max(Number(psize) || 100, 1), 100)
  const older = Number(min) ? chat.messages.filter(({ id }) => id < Number(min)) : chat.messages
  const batch = older.slice(-size)
  // `min` is the oldest id sent, to be passed back for the next batch, and 0 once nothing older is
  // left. With ids 1 to 250 and a size of 100, the batches start at 151, 51 and 1, and their `min`
  // is 151, 51 and 0.
  return { logs: batch.map((message) => toMessage(chat, message)), min: batch.length < older.length ? batch[0]!.id : 0 }
}

const usual: Record<string, string[]> = {
  member2clerk: ['请问什么时候能做好？', '麻烦多放一份餐具', '少了一样东西'],
  member2deliveryer: ['放门口就行，谢谢', '到楼下给我打电话', '请问到哪里了？'],
  member2kefu: ['我想申请退款', '红包用不了', '怎么开发票？'],
}
/**
 * Keyed by member and relation; a stored list takes the place of the usual one.
 */
const replies = new Map<string, string[]>()
const repliesOf = (memberId: string, relation: string) =>
  replies.get(`${memberId} ${relation}`) ?? (Object.hasOwn(usual, relation) ? usual[relation]! : [])

const mostLetters = 500

export default {
  'GET kefu/member/index': ({ data, memberId }) => ({
    chats: { chats: pageOf(chatsOf(memberId()), data).rows.map(toChatRow) },
  }),
  'POST kefu/member/delete': ({ data, memberId }) => {
    // The messages stay, and the next one from either side brings the chat back into the list.
    ownChat(memberId(), data.chatid).isHidden = true
    return '已移除'
  },

  'GET kefu/member/chat': ({ data, memberId }) => {
    const chat = openChat(memberId(), data.relation ?? '', data.kefuopenid ?? '')
    // Comes after openChat, so that answers which fell due on opening count as seen too.
    markAsSeen(chat)
    const isOpen = isReachable(chat.party, memberId())
    const { title, mobile } = chat.party
    return {
      chat: { id: chat.id, status: isOpen ? 1 : 0, reason: isOpen ? '' : '订单已经结束，会话已关闭' },
      kefu: { title, mobile, mobile_cn: mobile && `联系电话 ${mobile}` },
      reply: repliesOf(memberId(), chat.party.relation),
      chatlog: batchOf(chat, { psize: data.psize }),
    }
  },
  'GET kefu/member/more': ({ data, memberId }) => ({ chatlog: batchOf(ownChat(memberId(), data.chatid), data) }),

  'POST kefu/member/addchat': ({ data, memberId }) => {
    const chat = ownChat(memberId(), data.chatid)
    const { type = '', content = '' } = data
    if (!isReachable(chat.party, memberId())) refuse('会话已关闭')
    // A picture must be among those sent in, and an order among the member's own, or its content
    // is refused.
    const isSound = {
      text: !!content.trim(),
      image: sentPictures([{ filename: content }]).length > 0,
      orderTakeout: shownOrdersOf(memberId()).some(({ id }) => String(id) === content),
    }
    if (type !== 'text' && type !== 'image' && type !== 'orderTakeout') return refuse('暂不支持这种消息')
    if (!isSound[type]) refuse('消息没有内容')
    return { log: toMessage(chat, write(chat, type, content.slice(0, mostLetters))) }
  },
  'POST kefu/member/addreply': ({ data, memberId }) => {
    const { content = '', relation = '' } = data
    const known = repliesOf(memberId(), relation)
    const text = content.trim().slice(0, 100) || refuse('请输入快捷回复')
    // A reply already known keeps its place. A new one goes last, and beyond 20 the oldest falls
    // out; the first one a member adds joins the usual replies.
    const reply = known.includes(text) ? known : [...known, text].slice(-20)
    replies.set(`${memberId()} ${relation}`, reply)
    return { reply }
  },
  'POST kefu/member/zero': ({ data, memberId }) => {
    markAsSeen(ownChat(memberId(), data.chatid))
    return ''
  },
  'GET kefu/member/order': ({ data, memberId }) => {
    const { party } = ownChat(memberId(), data.chatid)
    const orders = shownOrdersOf(memberId())
    // For a clerk the `openid` is the store's id, so only orders from that store are offered.
    const meant =
      party.relation === 'member2clerk' ? orders.filter(({ store }) => String(store.id) === party.openid) : orders
    return { orders: meant.slice(0, 5).map(toChatOrder) }
  },
} satisfies Routes
