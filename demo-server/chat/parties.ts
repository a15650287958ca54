/*
 * Settles whom a member can talk to and what the other side answers. partyOf looks up the relation
 * and gets the other side's details, or nothing when the store or rider cannot be found for this
 * member. isReachable is a separate question, asked when a chat is shown or written to, so a chat
 * may open and yet be closed for writing.
 */
import type { ChatMessage } from '../../src/records/chat'
import { platformTitle, serviceNumber } from '../base/global'
import { ordersOf } from '../orders/orders'
import { isRunning } from '../orders/progress'
import { riderOf, riderToken } from '../orders/riders'
import type { Picture } from '../base/pictures'
import { storeOf } from '../town/town'

/** Whom a member talks to. */
export interface Party {
  relation: string
  /** By which the app names them; a store's stands for the clerk and the store. */
  openid: string
  /**
   * Relation and `openid` together; openChat finds a member's existing chat by it.
   */
  key: string
  title: string
  portrait: Picture
  mobile: string
  greeting: string
}

type Known = Omit<Party, 'relation' | 'openid' | 'key'>

const parties: Record<string, (memberId: string, openid: string) => Known | undefined> = {
  member2clerk(_, openid) {
    const store = storeOf(openid)
    return (
      store && {
        title: store.title,
        portrait: store.picture,
        mobile: store.telephone,
        greeting: '您好，请问有什么可以帮您？',
      }
    )
  },
  member2deliveryer(memberId, openid) {
    // Searches the member's orders without asking whether they are still running, so the chat with
    // an earlier rider can be read again.
    const rider = ordersOf(memberId)
      .map(riderOf)
      .find((rider) => riderToken(rider) === openid)
    return rider && { title: rider.name, portrait: rider.portrait, mobile: '', greeting: '您好，我是骑手，在路上了。' }
  },
  member2kefu: () => ({
    title: `${platformTitle}客服`,
    portrait: { thing: '🎧', tint: 'sky' },
    mobile: serviceNumber,
    greeting: '您好，这里是平台客服，请描述您遇到的问题。',
  }),
}

/** Riders are there for those whom they have ridden for. */
export function partyOf(memberId: string, relation: string, openid: string): Party | undefined {
  // Only the table's own names count; an inherited one such as `toString` would otherwise be
  // called as a relation.
  const known = Object.hasOwn(parties, relation) ? parties[relation]!(memberId, openid) : undefined
  // Whatever `openid` comes along, a member has a single chat with the platform's service.
  const own = relation === 'member2kefu' ? '' : openid
  return known && { ...known, relation, openid: own, key: `${relation} ${own}` }
}

/** Nobody talks to a rider whose way has ended. */
export const isReachable = ({ relation, openid }: Party, memberId: string): boolean =>
  relation !== 'member2deliveryer' ||
  ordersOf(memberId).some((order) => isRunning(order) && riderToken(riderOf(order)) === openid)

/**
 * The first match wins, so the order matters: 什么时候退款 holds both 什么时候 and 退, and gets the answer
 * about waiting.
 */
const answers: [about: RegExp, answer: string][] = [
  [/多久|什么时候|到哪|催/, '正在抓紧，预计几分钟内就好，请您稍等。'],
  [/少|漏|错/, '实在抱歉！请拍张照片发过来，我们马上核实处理。'],
  [/退|取消/, '可以在订单页面申请售后，我们收到后会尽快处理。'],
  [/谢/, '不客气，祝您生活愉快！'],
]

export function answerTo(
  { relation }: Party,
  { type, content }: Pick<ChatMessage, 'type'> & { content: string },
): string {
  // The type is settled before the words, since the content of a picture or an order is a file
  // name or an id.
  if (type === 'image') return '照片收到了，我看一下。'
  if (type === 'orderTakeout') return '订单收到了，正在为您查询。'
  const known = answers.find(([about]) => about.test(content))?.[1]
  return known ?? (relation === 'member2deliveryer' ? '好的，收到！' : '好的，已经为您记下了。')
}
