/*
 * Serves the pages of the delivery card: the member's card, its benefits, the packages for sale,
 * the purchase and the exchange of a gift code. Card times are kept in cards.ts; here they are
 * only read, extended and put into words. Bought and exchanged time alike is added after whatever
 * the member already has.
 */
import { addDays, format } from 'date-fns'
import type { Routes } from '../ask'
import { yuan, yuanText } from '../base/money'
import { icon } from '../base/pictures'
import { priceNow } from '../base/prices'
import { agreement } from '../information/agreements'
import { avatarOf, findMember } from '../people/members'
import { agentAt } from '../super-members/agent'
import { redeemGiftCode } from '../wallet/gift-codes'
import { addCardTime, cardMeals, cardNow, lastCard, nextStart, orderCard, type CardTerms } from './cards'

const day = (date: Date) => format(date, 'yyyy-MM-dd')

/**
 * In both terms 0 means no limit, hence the separate texts: 2 and 500 read as two orders a day and
 * up to 5 yuan off each, 0 and 0 as every order with the whole fee off.
 */
const toTerms = ({ ordersADay, mostOff }: CardTerms) => ({
  free_limit_cn: ordersADay ? `每日${ordersADay}单享受特权` : '每日不限次享受特权',
  deliveryfee_free_cn: mostOff ? `每单最高减免配送费${yuanText(mostOff)}元` : '每单配送费全免',
})

const powers = [
  { thing: '🛵', title: '免配送费', url: '/package/pages/deliveryCard/power' },
  { thing: '🍜', title: '平台商家', url: '/pages/home/index' },
  { thing: '🧧', title: '我的红包', url: '/pages/member/redPacket/index' },
  { thing: '👑', title: '超级会员', url: '/package/pages/svip/index' },
]

export default {
  'GET deliveryCard/index': (ask) => {
    const member = findMember(ask.memberId())!
    const [valid, last] = [cardNow(member.id), lastCard(member.id)]
    // The running card comes first, since its terms hold now even if another was bought to follow.
    // Without one the last expired card is shown; a member who never had any gets id 0 and blank
    // terms.
    const shown = valid ?? last
    // The period shown reaches from the start of this card to the end of the last one. A week from
    // 1 January followed by 31 days reads as 1 January to 8 February.
    return {
      member: {
        avatar: avatarOf(member),
        nickname: member.nickname,
        setmeal_id: shown?.mealId ?? 0,
        mealtime_cn: shown && `有效期 ${day(shown.from)} 至 ${day(last!.until)}`,
        ...(shown ? toTerms(shown) : { free_limit_cn: '', deliveryfee_free_cn: '' }),
      },
      deliveryCard_setmeal_ok: valid ? 1 : 0,
      agreement: agreement('deliveryCard').agreement,
      agent: agentAt(ask),
      diypower: powers.map(({ thing, ...power }) => ({ ...power, img: icon(thing) })),
      power_col: 4,
    }
  },
  'GET deliveryCard/index/power': () => ({
    diytips: [
      '由平台配送的商家，下单时自动减免配送费',
      '可与商家满减、红包同时使用',
      '订单取消后，当日次数会退回',
      '续费后，有效期从当前会员卡到期时算起',
    ].map((text) => ({ text })),
  }),

  'GET deliveryCard/apply/index': ({ memberId }) => {
    // All packages are offered from the same day: the end of the last card if that is still ahead,
    // otherwise today.
    const start = nextStart(memberId())
    return cardMeals.map(({ id, title, price, days, ordersADay, mostOff }) => ({
      id,
      title,
      price: yuan(priceNow(price)),
      starttime: day(start),
      endtime: day(addDays(start, days)),
      day_free_limit: ordersADay,
      delivery_fee_free_limit: yuan(mostOff),
    }))
  },
  'POST deliveryCard/apply/pay1': ({ data, memberId }) => orderCard(memberId(), data.setmeal_id, data.final_fee),

  'GET deliveryCard/deliveryExchange/index': ({ memberId }) => ({
    member: { nickname: findMember(memberId())!.nickname },
  }),
  'POST deliveryCard/deliveryExchange/exchange': ({ data, memberId }) => {
    // The code decides only the number of days; the terms are those of the second package. It is
    // redeemed before addCardTime runs, so a code that fails with an error adds no time.
    addCardTime(memberId(), cardMeals[1]!, redeemGiftCode('deliveryCard', data.code))
    return '兑换成功'
  },
} satisfies Routes
