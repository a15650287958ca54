/*
 * Lets people take a share of the red packets that came with somebody's order, and gives that
 * customer the card to hand them out. A guest first sees the activity, then leaves a mobile
 * number, then asks for the grant; a member can go straight to the grant. The link carries a
 * random code, which sharedOrder turns back into the order on all three routes.
 */
import { format } from 'date-fns'
import type { SuperRedpacket, SuperRedpacketActivity, SuperRedpacketTaker } from '../../../src/records/shared-packets'
import { refuse, type Customer, type Routes } from '../../ask'
import { addToGlobal } from '../../base/global'
import { yuan } from '../../base/money'
import { banner, picture } from '../../base/pictures'
import { absolute } from '../../base/surroundings'
import { findOrder, type Order } from '../../orders/orders'
import { bringsPackets, packetsToShare } from '../../orders/sharing'
import { checkMobile } from '../../people/account/mobile-proof'
import { findMember, masked, toFriend } from '../../people/members'
import type { RedPacket } from '../../wallet/red-packets'
import { isOver, linkCodeOf, sharedOrder, takerOf, takersOf, takeShared, totalOf, type Taker } from './shared-packets'

const orange = '#e36e07'

/**
 * Status 2 depends on time alone: a share whose packets have all been taken still shows 1 until
 * its days are over.
 */
const toActivity = (order: Order): SuperRedpacketActivity => ({
  name: '分享超级红包',
  status: isOver(order) ? 2 : 1,
  data: {
    activity: {
      image: banner({ title: '好友请你领红包', subtitle: '手快有，手慢无', thing: '🧧', tint: 'peach' }),
      agreement:
        `<p>1. 每个分享有${packetsToShare}份红包，先到先得，每人一份。</p>` +
        '<p>2. 红包放入您填写的手机号所属账号，7天内有效。</p>',
      backgroundColor: orange,
      color: '#ff2d4b',
      button: { backgroundColor: orange, color: '#ffffff' },
    },
  },
})

const toPacket = ({ title, off, from, until }: RedPacket): SuperRedpacket => ({
  title,
  discount: yuan(off),
  condition: yuan(from),
  condition_cn: `${format(until, 'yyyy-MM-dd')}前有效`,
  category_cn: '外卖订单可用',
})

/** Whoever types a number must not learn whose it is. */
const toRow = (taker: Taker): SuperRedpacketTaker => ({
  ...toFriend(taker.memberId),
  ...(taker.mobile && { nickname: masked(taker.mobile) }),
  granttime_cn: format(taker.at, 'MM-dd HH:mm'),
  total_discount: yuan(totalOf(taker)),
})

/** Numbers that guests have typed in. */
const typed = new Map<string, string>()

/** To whom the red packets go; nothing as long as nobody knows. */
function takerBehind({ id, isMember }: Customer) {
  // A member is known by id and a guest by the number typed earlier, so one of the two fields
  // stays empty. The numbers live in memory under the customer's id and are gone after a restart.
  const mobile = typed.get(id)
  return isMember ? { memberId: id, mobile: '' } : mobile ? { memberId: '', mobile } : undefined
}

export default {
  'GET superRedpacket/share/index': ({ data, customer }) => {
    const activity = toActivity(sharedOrder(data.order_id))
    // Whoever can already be credited is turned away with -1000, which tells the client to skip
    // the form.
    return takerBehind(customer) ? refuse('可以直接领取', -1000) : { activity }
  },
  'POST superRedpacket/share/index': ({ data, customer }) => {
    // Called just for its refusal: no number is kept for a link that leads nowhere.
    sharedOrder(data.order_id)
    typed.set(customer.id, checkMobile(data.mobile))
    return '手机号已提交'
  },
  'GET superRedpacket/share/grant': ({ data, customer }) => {
    const order = sharedOrder(data.order_id)
    const who = takerBehind(customer) ?? refuse('请先填写手机号')
    // Must come before takeShared, which does not itself check whether this person has had a
    // share.
    const before = takerOf(order, who)
    const taker = before ?? takeShared(order, who)
    const member = findMember(who.memberId)
    // The two flags tell three cases apart: 1 and 0 for packets taken just now, 0 and 1 for
    // somebody who had them before and sees them again, 0 and 0 with an empty list when it is too
    // late or none are left. The rankings are read after taking, so a new taker stands in them, at
    // the top.
    return {
      get_status: taker && !before ? 1 : 0,
      is_get: before ? 1 : 0,
      activity: toActivity(order),
      member: { nickname: member?.nickname ?? '', mobile: masked(member?.mobile ?? who.mobile) },
      redpackets: taker?.packets.map(toPacket) ?? [],
      rankings: takersOf(order).map(toRow),
    }
  },
} satisfies Routes

/** The card with which the customer hands them out. */
addToGlobal((ask, route) => {
  const order = route === 'tovmo/order/index/order' ? findOrder(ask.data.id) : undefined
  if (order?.memberId !== ask.customer.id || !bringsPackets(order)) return {}
  // The code is made on the first visit and found again for the same order later, so links already
  // sent keep working.
  const path = `/package/pages/superRedpacket/share?order_id=${linkCodeOf(order)}`
  return {
    share: {
      title: `${packetsToShare}份外卖红包，先到先得`,
      imgUrl: picture({ thing: '🧧', tint: 'peach' }),
      path,
      link: absolute(`/#${path}`),
    },
  }
})
