/*
 * Answers the app's calls about the monthly bundle and the Plus sets: for each a page with the
 * offer, a submit that places the order, and a list of purchases. Amounts are kept in cents and
 * leave as yuan. The pages price with priceNow just as the order functions do, so what is shown
 * and what is charged come from the same calculation.
 */
import { refuse, type Routes } from '../ask'
import { priceText, yuan } from '../base/money'
import { pageOf } from '../base/paging'
import { icon, picture } from '../base/pictures'
import { priceNow } from '../base/prices'
import { absolute } from '../base/surroundings'
import { now } from '../base/clock'
import { queryStores } from '../home/store-query'
import { agreement } from '../information/agreements'
import { toMealRedpacket } from '../store/offers'
import { memberships, packetOf } from '../wallet/memberships'
import { isSpendable, redPacketsOf, storePacketOf } from '../wallet/red-packets'
import { canBuyBundle, orderBundle, orderPlus, purchasesOf } from './bundles'
import { campaignId } from './campaign'
import { plusMeals } from './plus'

const gold = '#7a3208'

/**
 * Built for each request, so that the price follows priceNow at that moment.
 */
const toCampaign = () => ({
  id: campaignId,
  data: {
    params: {
      title: memberships.meal.title,
      placeholder: '每个都能在参加活动的商家升级成更大的红包',
      price: priceText(priceNow(memberships.meal.price)),
      btnText: '立即购买',
      backgroundImage: absolute('/kix_tovmo/wxapp/diy-store-brand-bg.png'),
      exchangeStatus: 1,
      tips: [
        { thing: '🍜', text: '外卖可用' },
        { thing: '🎁', text: '无门槛' },
        { thing: '📈', text: '可升级' },
      ].map(({ thing, text }) => ({ imgurl: icon(thing), color: gold, text })),
    },
    style: {
      rulesColor: gold,
      titleColor: gold,
      placeholderColor: gold,
      btnColor: '#ffffff',
      btnBackground: '#ff2d4b',
    },
    rules: agreement('richtext_3').agreement,
  },
})

export default {
  'GET mealRedpacket/meal/index': (ask) => {
    const memberId = ask.memberId()
    const canBuy = canBuyBundle(memberId)
    // Packets that have run out are dropped, but used ones stay in the list. That is why
    // useful_num counts again with isSpendable.
    const own = redPacketsOf(memberId).filter(({ kind, until }) => kind === 'meal' && until > now())
    // A preview for those who can still buy: copies of the bundle's packet, numbered from 1 only
    // to tell them apart. They are in nobody's wallet.
    const given = Array.from({ length: memberships.meal.packets }, (_, index) => ({
      ...packetOf('meal'),
      id: index + 1,
    }))
    // Stores without a larger packet for the bundle fall out here, before paging, so the pages
    // have no gaps. The packet is kept next to its store to save a second lookup.
    const exchanges = queryStores(ask).flatMap((store) => {
      const better = storePacketOf(store, 'meal')
      return better ? [{ store, better }] : []
    })
    // Who can buy sees the preview, and who has bought sees the packets of their own.
    return {
      mealRedpacket: toCampaign(),
      canBuy,
      redpackets: (canBuy ? given : own).map(toMealRedpacket),
      useful_num: own.filter(isSpendable).length,
      exchanges: pageOf(exchanges, ask.data).rows.map(({ store, better }) => ({
        id: store.id,
        store_id: store.id,
        sid: store.id,
        title: store.title,
        logo: picture(store.picture),
        discount: yuan(better.off),
        condition: yuan(better.from),
      })),
    }
  },
  'POST mealRedpacket/meal/submit': ({ data, memberId }) => {
    // A missing id becomes NaN and is refused like a wrong one.
    if (Number(data.mealRedpacket_id) !== campaignId) refuse('活动已结束')
    return orderBundle(memberId(), data.final_fee)
  },
  'GET mealRedpacket/meal/mealorder': ({ data, memberId }) => ({
    orders: pageOf(purchasesOf(memberId(), 'bundle'), data).rows,
  }),

  'GET mealRedpacket/plus/home': () => {
    // The app gets one row for each single packet, not for each sort: the second set, with counts
    // of 2 and 3, gives five rows. Number-like keys are listed in rising order, so the first meal
    // is the set with key 1.
    const meals = Object.entries(plusMeals).map(([key, { name, price, oldPrice, packets }]) => ({
      key,
      name,
      price: yuan(priceNow(price)),
      old_price: yuan(oldPrice),
      data: packets.flatMap(({ title, off, from, count }) =>
        Array.from({ length: count }, () => ({ name: title, discount: yuan(off), condition: yuan(from) })),
      ),
    }))
    // The sets are keyed by the value that plus/submit expects as meal_id. The default keeps its
    // key inside, as it stands alone.
    return {
      plus: {
        id: campaignId,
        name: '套餐红包Plus',
        data: {
          placeholder: '购买后立即到账，31天内有效',
          redpackets: Object.fromEntries(meals.map(({ key, ...meal }) => [key, meal])),
          rules: agreement('richtext_3').agreement,
        },
      },
      default: meals[0],
    }
  },
  'POST mealRedpacket/plus/submit': ({ data, memberId }) => orderPlus(memberId(), data.meal_id, data.final_fee),
  'GET mealRedpacket/plus/mealorder': ({ data, memberId }) => pageOf(purchasesOf(memberId(), 'plus'), data).rows,
} satisfies Routes
