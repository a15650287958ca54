/*
 * Turns what the platform says about a store's offers into tickets that the offers sheet can draw.
 * voucherTickets makes one ticket per voucher, while memberTickets strings together those for
 * super members, members and meal bundles, in this sequence, and leaves out kinds that are
 * switched off. The nested choices come down to one action per ticket, so the sheet need not know
 * the membership rules. Nothing here posts or keeps state.
 */
import { isOn, num } from '@/common/utils/values'
import { thresholdText } from '@/common/discount'
import { t } from '@/common/messages'
import type { Figure } from '@/records/platform'
import type { MealExchange, StoreOffers, SvipOffer, VipRedpacketOffer, VoucherPack } from '@/records/offers'

/** What the button of a ticket does. */
export type OfferAction =
  | 'collect'
  | 'takeSvip'
  | 'exchangeSvip'
  | 'joinSvip'
  | 'exchangeVip'
  | 'useVip'
  | 'joinVip'
  | 'exchangeMeal'
  | 'joinMeal'

/** A voucher or red packet as the offers sheet draws it. */
export interface OfferTicket {
  /** Nothing when the customer has none to show. */
  amount: Figure | undefined
  /** Whose it is. */
  tag: string
  title: string
  terms: string[]
  /** What it takes, told beside the button. */
  price?: string
  /**
   * Missing when there is nothing left to do: the voucher is collected, or the super member has no
   * packet to take or exchange.
   */
  action?: OfferAction
  button?: string
  isTaken?: boolean
}

const anyGoods = '全部商品可用'
/**
 * Also called with 0 for the meal bundle, which comes without a threshold of its own.
 */
const from = (condition: Figure | undefined) => thresholdText(condition, '元可用')

/**
 * A voucher gets either isTaken or an action with its button, never both.
 */
export const voucherTickets = ({ coupons }: VoucherPack): OfferTicket[] =>
  coupons.map(({ discount, title, condition, use_days_limit, isget }) => ({
    amount: discount,
    tag: '店铺',
    title,
    terms: [`满￥${condition}可用, 领取后${use_days_limit}天内有效`, anyGoods],
    ...(isOn(isget) ? { isTaken: true } : { action: 'collect', button: '领取' }),
  }))

/** Red packets of the customer's memberships, and those that a membership would bring. */
export const memberTickets = ({ svip, vipRedpacket, mealExchange }: StoreOffers): OfferTicket[] => [
  ...(isOn(svip.status) ? [svipTicket(svip)] : []),
  ...(isOn(vipRedpacket.status) ? vipTickets(vipRedpacket) : []),
  ...(num(mealExchange.id) > 0 ? [mealTicket(mealExchange)] : []),
]

function svipTicket({ store_redpacket: packet, member_status, svip_redpacket }: SvipOffer): OfferTicket {
  const ticket = {
    amount: packet.discount,
    tag: '超级会员',
    title: '超级会员店铺红包',
    terms: [thresholdText(packet.condition, t('dollarSignCn')), `领取后${packet.use_days_limit}天内有效`],
  }
  // Membership comes first: take_status is not looked at for somebody who has yet to join.
  if (!isOn(member_status)) return { ...ticket, action: 'joinSvip', button: '去开通' }
  if (svip_redpacket.take_status === 'take') return { ...ticket, action: 'takeSvip', button: '领取' }
  if (svip_redpacket.take_status === 'exchange') return { ...ticket, action: 'exchangeSvip', button: '兑换' }
  // Any other take_status, such as '', still shows the packet, but without a button.
  return ticket
}

function vipTickets({
  member_status,
  storeVipRedpacket,
  vipRedpacket,
  showRedpacket,
}: VipRedpacketOffer): OfferTicket[] {
  if (!isOn(member_status)) {
    // Without a discount to promise, a customer who is no member sees no ticket.
    if (!showRedpacket?.discount) return []
    const { discount, title, condition } = showRedpacket
    return [
      {
        amount: discount,
        tag: '会员红包',
        title,
        terms: [from(condition), anyGoods],
        action: 'joinVip',
        button: '去开通',
      },
    ]
  }
  // A store packet with an id above 0 takes the place of the platform's packet, so a member sees
  // one ticket and not both.
  if (storeVipRedpacket && num(storeVipRedpacket.id) > 0) {
    const { discount, condition } = storeVipRedpacket
    return [
      {
        amount: discount,
        tag: '店铺',
        title: '大额会员红包',
        terms: [from(condition), anyGoods],
        price: '需1个红包兑换',
        action: 'exchangeVip',
        button: '兑换',
      },
    ]
  }
  // A member gets this ticket even without a packet: a discount that is missing or 0 becomes an
  // undefined amount, and the button stays.
  return [
    {
      amount: vipRedpacket?.discount || undefined,
      tag: '平台',
      title: '会员红包',
      terms: [from(vipRedpacket?.condition), anyGoods],
      action: 'useVip',
      button: '去使用',
    },
  ]
}

function mealTicket({ discount, meal_status }: MealExchange): OfferTicket {
  const ticket = { amount: discount, tag: '店铺', title: '大额套餐红包', terms: [from(0), anyGoods] }
  // The holder of a bundle is told the price of the exchange; everybody else is sent to buy the
  // bundle first.
  if (!isOn(meal_status)) return { ...ticket, action: 'joinMeal', button: '去开通' }
  return { ...ticket, price: '需1个套餐红包', action: 'exchangeMeal', button: '兑换' }
}
