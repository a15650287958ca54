/*
 * Describes a hub section with two rows, for topping up the balance and for redeeming a card.
 */
import type { HubSection } from '../pages/hub'

export default {
  title: '充值',
  place: 90,
  rows: [
    { text: '余额充值', thing: '💰', placeholder: '充得多送得多', linkurl: '/pages/member/recharge' },
    { text: '充值卡', thing: '💳', placeholder: '凭码兑换', linkurl: '/core/pages/member/rechargeExchange' },
  ],
} satisfies HubSection
