/*
 * Decides which memberships and member red packets the checkout shows. Two things are combined
 * throughout: what the customer already has, and what this very quote adds, so a membership in the
 * order counts before it is paid. canBuyAlong rules on the sale, while storePacketOf tells whether
 * the store gives a packet of that kind.
 */
import type { CheckoutOrder, SvipPacket, VipPacketOffer } from '../../src/records/checkout'
import { agreement } from '../information/agreements'
import { yuan, yuanText } from '../base/money'
import { perksOf } from '../people/perks'
import { picture } from '../base/pictures'
import { svipPacketAt } from '../store/svip-packet'
import { isMember, memberships } from '../wallet/memberships'
import { packetToGive, storePacketOf } from '../wallet/red-packets'
import { canBuyAlong } from './additions'
import type { Quote } from './quote'

type MembershipOffers = Pick<
  CheckoutOrder,
  'vipRedpackets' | 'meal_redpackets' | 'show_buy_svip' | 'svip_meal' | 'svip_agreement'
>

/**
 * Looks at what the quote really charges, not at what the draft asked for.
 */
const buys = ({ price }: Quote, kind: string) => price.additions.some((addition) => addition.kind === kind)

export function toMembershipOffers(quote: Quote): MembershipOffers {
  const { store, customerId } = quote.cart
  const { svip, meal } = memberships
  // A super membership in the quote keeps its offer visible even when canBuyAlong says no.
  return {
    show_buy_svip: canBuyAlong('svip', store, customerId) || buys(quote, 'svip') ? 1 : 0,
    svip_meal: { price: yuanText(svip.price) },
    svip_agreement: agreement('richtext_2').agreement,
    vipRedpackets: toVipOffer(quote),
    meal_redpackets: canBuyAlong('meal', store, customerId)
      ? {
          title: meal.title,
          price: yuanText(meal.price),
          placeholder: `${meal.packets} 个 ${yuanText(meal.off)} 元红包`,
          total_discount: yuanText(meal.packets * meal.off),
        }
      : undefined,
  }
}

function toVipOffer(quote: Quote): VipPacketOffer {
  const { store, customerId } = quote.cart
  // The old price is the worth of all packets: 6 packets of 500 cents would make 30 yuan.
  const { title, price, packets, off } = memberships.vip
  const offered = storePacketOf(store, 'vip')
  const isBought = buys(quote, 'vip')
  // Being a member is not enough; without a purchase there must still be a packet to give.
  const isUsable = isBought || packetToGive(customerId, 'vip')
  return {
    member_status: isBought || isMember(customerId, 'vip') ? 1 : 0,
    show_buy: canBuyAlong('vip', store, customerId) ? 1 : 0,
    storeVipRedpacket:
      offered && isUsable
        ? { id: store.id, title: offered.title, discount: yuan(offered.off), logo: picture(store.picture) }
        : undefined,
    data: {
      params: {
        title,
        price: yuanText(price),
        old_price: yuanText(packets * off),
        placeholder: `每月 ${packets} 个`,
      },
      redpacket: { condition: 0 },
    },
  }
}

/** The red packet for super members, for those who have one to take and those who become members with the order. */
export function toSvipPacket(quote: Quote): SvipPacket | undefined {
  const { store, customerId } = quote.cart
  const packet = svipPacketAt(store, customerId)
  // Who is no super member yet sees the packet as an offer, a super member only while take_status
  // is set.
  const isOpen = !perksOf(customerId).isSuperMember || packet.take_status
  return storePacketOf(store, 'svip') && isOpen ? packet : undefined
}
