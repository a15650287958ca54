/*
 * Serves the calls by which members open, join, leave and unlock a group order, and the one that
 * shows the bill of a placed order. `askedGroup` settles which group is meant for viewing and
 * joining; leaving goes by the number of a part, and unlocking by the member's own group. A hook
 * registered at the end adds share data to the page of a group.
 */
import { toQuery } from '../../src/common/utils/urls'
import { refuse, type Ask, type Routes } from '../ask'
import { addToGlobal, platformLogo, platformTitle } from '../base/global'
import { askedOrder } from '../orders/asked'
import { picture } from '../base/pictures'
import { askedStore } from '../store/asked'
import { storeOf } from '../town/town'
import { toGroupOrderBill } from './bill'
import { toGroupOrder, toGroupReply } from './group-reply'
import { beginGroup, findGroup, findGroupOf, leave, NO_GROUP, ownGroup, partOf, takePart, type Group } from './groups'

/** The app then offers to order alone. */
const CANNOT_JOIN = -1001

/** The group that is meant; without an id the member's own, which begins with the first call. */
function askedGroup(ask: Ask<{ sid: number; pindan_id?: number }>): Group {
  const [store, memberId] = [askedStore(ask), ask.memberId()]
  // A missing or unreadable id becomes NaN, which counts as no id, just as 0 does.
  const id = Number(ask.data.pindan_id)
  const group = id ? findGroup(id) : (ownGroup(memberId, store) ?? beginGroup(memberId, store))
  // Also refuses a group that exists but belongs to another store than the one asked for.
  return group?.store === store ? group : refuse('拼单不存在或已取消', NO_GROUP)
}

export default {
  'GET tovmo/store/goods/pindan': (ask) => {
    const group = askedGroup(ask)
    // Those who take part can still look at a locked or ordered group; outsiders are turned away.
    if (group.state !== 'open' && !partOf(group, ask.memberId())) refuse('来晚了一步，拼单已经结束', CANNOT_JOIN)
    return toGroupReply(group, ask.memberId(), ask.position)
  },
  'POST tovmo/store/goods/takePartPindan': (ask) => {
    takePart(askedGroup(ask), ask.memberId())
    return '已加入拼单'
  },
  'POST tovmo/store/goods/giveupPindan': ({ data, memberId }) => {
    const partId = Number(data.cart_id)
    const group = findGroupOf(partId) ?? refuse('拼单不存在或已取消', NO_GROUP)
    leave(group, partId, memberId())
    // Read after `leave`: a founder who sent somebody away still takes part and gets 0, while
    // whoever left gets 1. If the founder left, the group has no parts and its status is 0.
    return {
      pindan: toGroupOrder(group, memberId()),
      extra: { not_takepart: partOf(group, memberId()) ? 0 : 1 },
    }
  },
  'POST tovmo/store/goods/continuePindan': (ask) => {
    // `ownGroup` passes over ordered groups, so this cannot reopen one that has been submitted.
    const group = ownGroup(ask.memberId(), askedStore(ask)) ?? refuse('拼单不存在或已取消', NO_GROUP)
    group.state = 'open'
    return '已解锁，可以继续拼单'
  },
  'GET tovmo/order/index/pindan_detail': (ask) => ({
    order: toGroupOrderBill(askedOrder(ask)),
    config: { logo: platformLogo(), title: platformTitle },
  }),
} satisfies Routes

/** Whoever opens the card that the founder shares comes to the same group. */
addToGlobal(({ data, customer }, route) => {
  const store = route === 'tovmo/store/goods/pindan' ? storeOf(data.sid) : undefined
  // Looks a group up without beginning one, unlike `askedGroup`.
  const group = store && (findGroup(data.pindan_id) ?? ownGroup(customer.id, store))
  if (!group) return {}
  const path = `/core/pages/store/pindan?${toQuery({ sid: store.id, pindan_id: group.id })}`
  return { share: { title: `一起点${store.title}，快来选`, imgUrl: picture(store.picture), path, link: '' } }
})
