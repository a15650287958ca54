/*
 * Builds the page of a store's member card from small block builders. cardPageOf looks up the
 * customer's card once and lets it decide what is shown: the holder's details, or the invitation
 * with the welcome coupons. The rows inside the blocks come from card-rows, and the builders are
 * exported so that they can be used singly too.
 */
import type { Ask } from '../ask'
import { memberCard } from '../base/pictures'
import { toStoreListItem } from '../home/store-row'
import type { Block, Layout } from '../pages/layout'
import { card, grey, ink, inset, litTitled, red } from '../pages/look'
import type { Store } from '../town/records'
import { cardPowers, pointsCoupons, toCardHolder, toCardStore, welcomeCoupons } from './card-rows'
import { cardOf, type MemberCard } from './cards'

/**
 * Shared by both coupon blocks; pointsBlock adds the colours of its exchange button.
 */
const couponStyle = { background: '#ffffff', discountcolor: red, infocolor: grey, titlecolor: ink }

/** The card itself: the customer's own, or an invitation to join. */
export const cardBlock = (store: Store, held?: MemberCard): Block => ({
  id: 'vipcard',
  params: {
    store: toCardStore(store),
    thumb: memberCard(store.picture),
    is_vip: held ? 1 : 0,
    member: held && toCardHolder(held),
  },
  style: { textcolor: '#f9dfb0', btnbackground: red },
  componentStyle: inset,
})

/**
 * The powers are the same for every store, so this is a constant and not a function.
 */
export const powersBlock: Block = {
  id: 'vippower',
  componentStyle: { ...card, padding: '14px 6px' },
  data: cardPowers,
}

export const pointsBlock = (store: Store): Block => ({
  id: 'vipcoupon',
  params: { store: toCardStore(store) },
  style: { ...couponStyle, exchangebackground: red, exchangecolor: '#ffffff' },
  componentStyle: inset,
  data: pointsCoupons(store),
})

export const welcomeBlock = (store: Store): Block => ({
  id: 'vipbindcoupon',
  params: { store: toCardStore(store) },
  style: couponStyle,
  componentStyle: inset,
  data: welcomeCoupons(),
})

/**
 * Needs the ask as well as the store, because the store's list row is made for a particular
 * request.
 */
export const storeBlock = (store: Store, ask: Ask): Block => ({
  id: 'vipstore',
  params: { store: toStoreListItem(store, ask), showdiscount: 1 },
  style: { titlecolor: ink, scorecolor: red },
  componentStyle: inset,
})

export const joinBlock = (store: Store): Block => ({
  id: 'vipjoin',
  params: { store: toCardStore(store), title: '免费加入会员' },
  style: { btnbackground: red, color: '#ffffff' },
})

const heading = (title: string): Block => ({
  id: 'title',
  params: { title },
  style: { color: ink, fontsize: 15 },
  componentStyle: { padding: '6px 14px 8px' },
})

/** The page of a store's card, for who holds it and for who may join. */
export function cardPageOf(store: Store, customerId: string): Layout {
  // Looked up when the layout is made, not when its blocks are, so a card issued in between would
  // not show. The is_vip setting and the blocks thereby agree.
  const held = cardOf(customerId, store.id)
  return {
    settings: { title: '会员卡详情', ...litTitled, is_vip: held ? 1 : 0 },
    // Who holds the card sees no welcome coupons, as those are given on joining.
    blocks: (ask) => [
      cardBlock(store, held),
      powersBlock,
      ...(held ? [] : [heading('入会即送'), welcomeBlock(store)]),
      heading('积分兑换'),
      pointsBlock(store),
      heading('适用门店'),
      storeBlock(store, ask),
      joinBlock(store),
    ],
  }
}
