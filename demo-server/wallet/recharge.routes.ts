/*
 * Answers the app's requests about recharges and recharge cards, turning cents into yuan on the
 * way out. Submitting an amount only creates an order and answers its id; the money comes when
 * that is paid. A card has to be verified by its code before the two `rechargeCard` routes accept
 * its id from the same member.
 */
import type { Routes } from '../ask'
import { agreement } from '../information/agreements'
import { findMember } from '../people/members'
import { yuan } from '../base/money'
import { cardKnownTo, redeem, showCode, toRechargeCard } from './recharge-cards'
import { least, orderRecharge, rechargeOffers, toRechargeItem } from './recharges'

export default {
  'GET tovmo/member/recharge/index': ({ memberId }) => {
    // The member has to exist here, as there is no fallback.
    const { balance, nickname } = findMember(memberId())!
    return {
      recharge: {
        status: 1,
        diy_status: 1,
        diy_min: yuan(least),
        items: rechargeOffers.map(toRechargeItem),
      },
      member: { credit2: yuan(balance), nickname },
      agreement: agreement('recharge').agreement,
    }
  },
  'POST tovmo/member/recharge/submit': ({ data, memberId }) => orderRecharge(memberId(), data.price),

  'POST tovmo/member/rechargeCard/verify': ({ data, memberId }) => ({
    card: toRechargeCard(showCode(memberId(), data.code)),
  }),
  'GET tovmo/member/rechargeCard': ({ data, memberId }) => ({ card: toRechargeCard(cardKnownTo(memberId(), data.id)) }),
  'POST tovmo/member/rechargeCard': ({ data, memberId }) =>
    redeem(cardKnownTo(memberId(), data.id), findMember(memberId())!),
} satisfies Routes
