/*
 * Serves the member card pages: cards held and cards to be had nearby, a card's details, joining,
 * the history of points and their exchange. Reading and writing of cards is left to the cards
 * module; this one checks the request, words the refusals and shapes the answers. Joining takes
 * two calls, join for the form and bind for its answers, and both start with joinableStore.
 */
import { format } from 'date-fns'
import type { CardOffer, HeldCard } from '../../src/records/member-card'
import { refuse, type Ask, type Routes } from '../ask'
import { yuan } from '../base/money'
import { pageOf } from '../base/paging'
import { memberCard, picture } from '../base/pictures'
import { queryStores } from '../home/store-query'
import { agreement } from '../information/agreements'
import { composePage } from '../pages/compose'
import { proveMobile } from '../people/account/mobile-proof'
import { findMember } from '../people/members'
import { storeCard } from '../people/perks'
import { kilometresBetween, townCentre } from '../town/areas'
import type { Store } from '../town/records'
import { storeOf } from '../town/town'
import { cardPageOf } from './card-page'
import { cardPowers } from './card-rows'
import { cardOf, cardsOf, exchangePoints, hasCard, joinStore, welcomeOffers, type CardEntry } from './cards'

const toHeldCard = (store: Store): HeldCard => ({
  sid: store.id,
  thumb: memberCard(store.picture),
  store_logo: picture(store.picture),
  store_title: store.title,
  group_title: storeCard.title,
})

/**
 * Without a known position the distance is measured from the town centre.
 */
const toOffer = (store: Store, position = townCentre): CardOffer => ({
  id: store.id,
  sid: store.id,
  logo: picture(store.picture),
  title: store.title,
  powers: cardPowers.map(({ title }) => title),
  address: store.address,
  location_x: store.lat,
  location_y: store.lng,
  distance: kilometresBetween(position, store),
})

/** Sends the app to the card's page. */
const seeCard = -2

/**
 * Ends the call unless the store exists, has a card and the member doesn't hold it yet. The last
 * two refusals send the app to the card's page instead of just showing a message.
 */
function joinableStore({ data, memberId }: Ask<{ sid: unknown }>): Store {
  const store = storeOf(data.sid) ?? refuse('商家不存在')
  if (!hasCard(store)) refuse('该商家暂未开通会员卡', seeCard)
  if (cardOf(memberId(), store.id)) refuse('您已经是该商家的会员了', seeCard)
  return store
}

const entryTitles: Record<CardEntry['why'], string> = { order: '订单赠送', exchange: '兑换代金券', other: '其他' }

export default {
  'GET kabao/index/index': ({ data, customer, position }) => {
    // Filtered before paging, so that stores without a card or with one already held leave no gaps
    // in a page.
    const near = queryStores({ position, condition: { order: 'distance' } }).filter(
      (store) => hasCard(store) && !cardOf(customer.id, store.id),
    )
    return {
      cards_mine: cardsOf(customer.id).map(({ storeId }) => toHeldCard(storeOf(storeId)!)),
      cards_store: pageOf(near, data).rows.map((store) => toOffer(store, position)),
    }
  },
  'GET kabao/index/detail': (ask) => {
    const store = storeOf(ask.data.sid)
    return store && hasCard(store)
      ? composePage(cardPageOf(store, ask.customer.id), ask)
      : refuse('该商家暂未开通会员卡')
  },

  'GET kabao/index/join': (ask) => {
    const store = joinableStore(ask)
    // A member without a number gets an empty one. The form shows it with the middle hidden:
    // 13800002233 becomes 138****2233.
    const { mobile = '' } = findMember(ask.memberId()) ?? {}
    return {
      store: {
        id: store.id,
        title: store.title,
        logo: picture(store.picture),
        vip_thumb: memberCard(store.picture),
        powers: cardPowers,
      },
      member: { mobile_secret: mobile.replace(/^(\d{3})\d{4}/, '$1****') },
      agreement: agreement('storeCard').agreement,
    }
  },
  'POST kabao/index/bind': (ask) => {
    // The order counts: who holds the card already is told so before any code is checked, and no
    // card is issued until the mobile is proved.
    const store = joinableStore(ask)
    proveMobile(ask.data)
    joinStore(ask.memberId(), store)
    // The type of welcomeOffers is a tuple of one, so the first offer is known to exist. The app
    // shows a single coupon after joining; a second offer would be given but not mentioned.
    const [{ off, from, days }] = welcomeOffers
    return { coupon: { discount: yuan(off), condition: yuan(from), use_days_limit: days } }
  },
  'GET kabao/index/record': ({ data, memberId }) => {
    // Without a card the history is empty, not an error. A trade_type such as 'exchange' keeps
    // just those entries, and none keeps them all.
    const entries = cardOf(memberId(), Number(data.sid))?.entries ?? []
    const asked = entries.filter(({ why }) => !data.trade_type || why === data.trade_type)
    return {
      records: pageOf(asked, data).rows.map(({ why, points, at, after }) => ({
        trade_type_cn: entryTitles[why],
        fee: points,
        addtime_cn: format(at, 'yyyy-MM-dd HH:mm'),
        amount: after,
      })),
    }
  },
  'POST kabao/index/exchange': ({ data, memberId }) => {
    // A missing or unreadable id becomes NaN, which matches no offer and is refused.
    exchangePoints(memberId(), Number(data.coupon_id))
    return '兑换成功，下单时可用'
  },
} satisfies Routes
