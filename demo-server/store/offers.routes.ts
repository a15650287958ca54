/*
 * Answers requests about a store's offers and lets members take its voucher pack or trade a red
 * packet for the store's own. The handlers sort out who asks, which store is meant and which
 * packet is given, and leave the change itself to the wallet and super-member modules. Checks end
 * in refuse with a text for the customer, and the lines after such a check count on it not
 * returning.
 */
import { refuse, type Ask, type Routes } from '../ask'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import { storesPacket, takeSuperPacket } from '../super-members/packets'
import type { Store } from '../town/records'
import { storeOf } from '../town/town'
import { isMember } from '../wallet/memberships'
import { exchangeRedPacket, packetToGive, storePacketOf, type RedPacket } from '../wallet/red-packets'
import { takeVoucherPack } from '../wallet/vouchers'
import { askedStore } from './asked'
import { toStoreOffers } from './offers'
import { svipPacketAt } from './svip-packet'

export default {
  'GET tovmo/store/goods/activity': (ask) => ({ store: toStoreOffers(askedStore(ask), ask.customer.id) }),

  'POST tovmo/channel/coupon/get': (ask) => {
    // Arguments are evaluated left to right, so a request without a member fails before the store
    // is looked up.
    takeVoucherPack(ask.memberId(), askedStore(ask))
    return '领取成功，下单时可用'
  },

  'POST tovmo/order/create/exchange': (ask) => {
    const [memberId, store] = [ask.memberId(), askedStore(ask)]
    // A missing oldid becomes NaN and "0" becomes 0. Both are falsy and mean that no packet is
    // given, so the store's packet is taken instead.
    const given = Number(ask.data.oldid)
    const packet = given
      ? exchangeRedPacket(memberId, given, 'svip', store)
      : takeSuperPacket(memberId, storesPacket(store) ?? refuse('本店没有会员红包'))
    // Read after the exchange, so the page gets the state that the exchange has left behind.
    return {
      svip_redpacket: svipPacketAt(store, memberId),
      redpacket_id: packet.id,
    }
  },

  'GET vipRedpacket/index/exchange': (ask) => {
    // Only a preview: exchange holds what the store offers, redpacket what the member would give
    // for it. Nothing is exchanged until the POST.
    const store = exchangeStore(ask)
    const better = storePacketOf(store, 'vip') ?? refuse('本店不支持兑换红包')
    const packet = packetToGive(ask.memberId(), 'vip') ?? refuse(noneLeft(ask.memberId()))
    return {
      exchange: { id: store.id, logo: picture(store.picture), ...toAmounts(better) },
      redpacket: { id: packet.id, ...toAmounts(packet) },
    }
  },
  'POST vipRedpacket/index/exchange': (ask) => {
    const memberId = ask.memberId()
    // The packet named in the request goes first, then the one that packetToGive picks; with
    // neither, the request is refused.
    const packetId = Number(ask.data.redpacket_id) || packetToGive(memberId, 'vip')?.id || refuse(noneLeft(memberId))
    const packet = exchangeRedPacket(memberId, packetId, 'vip', exchangeStore(ask))
    return `升级成功，已换成${yuan(packet.off)}元店铺红包`
  },

  'POST mealRedpacket/meal/do_exchange': (ask) => {
    // Unlike the vip exchange, this one picks no packet by itself, so a missing or zero id is
    // refused.
    if (!Number(ask.data.redpacket_id)) refuse('请选择要升级的红包')
    const packet = exchangeRedPacket(ask.memberId(), Number(ask.data.redpacket_id), 'meal', askedStore(ask))
    return `升级成功，已换成${yuan(packet.off)}元店铺红包`
  },
} satisfies Routes

/**
 * Members are told to buy more packets, others to join first.
 */
const noneLeft = (memberId: string) =>
  isMember(memberId, 'vip') ? '会员红包已用完，可以购买加量包' : '开通会员红包后即可兑换'

/** What a store makes of a member's red packet goes by the store's id. */
const exchangeStore = ({ data }: Ask): Store => storeOf(data.exchange_id) ?? refuse('店铺红包不存在')

const toAmounts = ({ title, off, from }: Pick<RedPacket, 'title' | 'off' | 'from'>) => ({
  title,
  discount: yuan(off),
  condition: yuan(from),
})
