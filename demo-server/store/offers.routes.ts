import { refuse, type Ask, type Routes } from '../ask'
import { yuan } from '../base/money'
import { storesPacket, takeSuperPacket } from '../super-members/packets'
import type { Store } from '../town/records'
import { storeOf } from '../town/town'
import { exchangeRedPacket, isExchangeable, redPacketsOf, storePacketOf, type RedPacket } from '../wallet/red-packets'
import { takeVoucherPack } from '../wallet/vouchers'
import { askedStore } from './asked'
import { toStoreOffers } from './offers'
import { svipPacketAt } from './svip-packet'

export default {
  'GET tovmo/store/goods/activity': (ask) => ({ store: toStoreOffers(askedStore(ask), ask.customer.id) }),

  'POST tovmo/channel/coupon/get': (ask) => {
    takeVoucherPack(ask.memberId(), askedStore(ask))
    return '领取成功，下单时可用'
  },

  'POST tovmo/order/create/exchange': (ask) => {
    const [memberId, store] = [ask.memberId(), askedStore(ask)]
    const given = Number(ask.data.oldid)
    const packet = given
      ? exchangeRedPacket(memberId, given, 'svip', store)
      : takeSuperPacket(memberId, storesPacket(store) ?? refuse('本店没有会员红包'))
    return {
      svip_redpacket: svipPacketAt(store, memberId),
      redpacket_id: packet.id,
    }
  },

  'GET vipRedpacket/index/exchange': (ask) => {
    const packet = redPacketsOf(ask.memberId()).find((packet) => packet.kind === 'vip' && isExchangeable(packet))
    const better = storePacketOf(exchangeStore(ask), 'vip')
    if (!packet || !better) refuse('没有可以升级的会员红包')
    return { exchange: toAmounts(better), redpacket: { id: packet.id, ...toAmounts(packet) } }
  },
  'POST vipRedpacket/index/exchange': (ask) => {
    const packet = exchangeRedPacket(ask.memberId(), Number(ask.data.redpacket_id), 'vip', exchangeStore(ask))
    return `升级成功，已换成${yuan(packet.off)}元店铺红包`
  },

  'POST mealRedpacket/meal/do_exchange': (ask) => {
    if (!Number(ask.data.redpacket_id)) refuse('请选择要升级的红包')
    const packet = exchangeRedPacket(ask.memberId(), Number(ask.data.redpacket_id), 'meal', askedStore(ask))
    return `升级成功，已换成${yuan(packet.off)}元店铺红包`
  },
} satisfies Routes

/** What a store makes of a member's red packet goes by the store's id. */
const exchangeStore = ({ data }: Ask): Store => storeOf(data.exchange_id) ?? refuse('店铺红包不存在')

const toAmounts = ({ title, off, from }: Pick<RedPacket, 'title' | 'off' | 'from'>) => ({
  title,
  discount: yuan(off),
  condition: yuan(from),
})
