/*
 * Answers the app's calls about the red packet membership: its home page, the stores, buying it or
 * a pack, and the records of what was bought. The home page works with the customer's id and needs
 * no membership, while membersOnly guards the packets and the packs. Orders go to purchases.ts.
 * The pages note the customer's area first, because the later submit passes on no place and the
 * purchase takes the area last noted.
 */
import { refuse, type Ask, type Routes } from '../ask'
import { pageOf } from '../base/paging'
import { banner } from '../base/pictures'
import { offerChoices, sortChoices } from '../home/store-query'
import { agentAt } from '../super-members/agent'
import { servingAreas } from '../town/serving-areas'
import { isMember } from '../wallet/memberships'
import { memberCategories, memberStorePage, memberStores } from './member-stores'
import { toPlan } from './plan'
import { noteArea, orderMembership, orderPack, packs, purchasesOf } from './purchases'
import { currentPackets, toPack, toPacketMember, toPurchase, toSuperBrand } from './rows'

/** The app asks for another place, instead of leaving the page. */
const NOT_HERE = -2

const slides = () => [
  {
    thumb: banner({ title: '超级会员', subtitle: '每月再领 5 个红包', thing: '👑', tint: 'honey', height: 180 }),
    link: '/package/pages/svip/index',
  },
  {
    thumb: banner({ title: '套餐红包', subtitle: '4 个无门槛红包', thing: '🎁', tint: 'rose', height: 180 }),
    link: '/package/pages/mealRedpacket/meal',
  },
]

/**
 * Gives the id back, so that a route gets the check and the member in one call.
 */
function membersOnly({ memberId }: Pick<Ask, 'memberId'>): string {
  if (!isMember(memberId(), 'vip')) refuse('您还没有开通会员红包')
  return memberId()
}

export default {
  'GET vipRedpacket/index/home': (ask) => {
    const { id } = ask.customer
    // The result is not used. The call stands before noteArea, so if it refuses, no area is noted.
    servingAreas(ask)
    noteArea(id, agentAt(ask))
    // super_stores and stores draw on the same query: the first keeps only stores that belong to a
    // chain, the second follows the chosen filters and is paged.
    return {
      member: toPacketMember(id),
      vipRedpacket: toPlan(id),
      meals: packs.map((pack) => toPack(pack, id)),
      slides: slides(),
      super_stores: memberStores(ask)
        .filter(({ chainId }) => chainId)
        .map((store) => toSuperBrand(store, ask)),
      categorys: memberCategories(ask),
      discounts: offerChoices,
      orderbys: sortChoices,
      config: { delivery_title: '平台专送' },
      stores: memberStorePage(ask),
    }
  },
  'GET vipRedpacket/index/store': (ask) => ({ stores: memberStorePage(ask).stores }),
  'GET vipRedpacket/index/redpacket': (ask) => {
    const memberId = membersOnly(ask)
    return {
      member: toPacketMember(memberId),
      vipRedpacket: toPlan(memberId),
      redpackets: currentPackets(memberId),
    }
  },

  'GET vipRedpacket/order/create': (ask) => {
    const [memberId, area] = [ask.memberId(), agentAt(ask)]
    // Refused before noteArea, so a place without an agent does not replace the area noted
    // earlier.
    if (!area.id) refuse('您所在的位置暂未开通会员红包', NOT_HERE)
    noteArea(memberId, area)
    return { member: toPacketMember(memberId), vipRedpacket: toPlan(memberId) }
  },
  'POST vipRedpacket/order/create': ({ data, memberId }) => ({ id: orderMembership(memberId(), data.final_fee) }),
  'GET vipRedpacket/index/meals': (ask) => {
    // orderPack makes the same check itself, so sending the purchase without opening this page
    // gets no further.
    const memberId = membersOnly(ask)
    return { member: toPacketMember(memberId), meals: packs.map((pack) => toPack(pack, memberId)) }
  },
  'POST vipRedpacket/index/meal': ({ data, memberId }) => ({ id: orderPack(memberId(), data.id, data.final_fee) }),

  'GET vipRedpacket/index/record': ({ data, memberId }) => {
    // An order_type of 2 asks for packs. Anything else, or nothing, asks for the purchases of the
    // membership itself.
    const wanted = purchasesOf(memberId()).filter(({ pack }) => !!pack === (Number(data.order_type) === 2))
    return { records: pageOf(wanted, data).rows.map(toPurchase) }
  },
  'GET vipRedpacket/index/detail': ({ data, memberId }) => {
    // Only the member's own purchases are searched, so the id of someone else's gets the same
    // answer as one that does not exist.
    const purchase = purchasesOf(memberId()).find(({ id }) => id === Number(data.id))
    return { order: toPurchase(purchase ?? refuse('购买记录不存在')) }
  },
} satisfies Routes
