/*
 * Answers for the page of one channel and for the overview of all channels. `categoryPage` turns
 * the request into a store query, narrows the result to a red packet if one is named, cuts out a
 * page and puts a head above it. `allCategories` counts the nearby stores for each channel
 * instead. Both describe channels through `toCategory`.
 */
import type { StoreCondition } from '../../src/records/decorated-page'
import type { CategoryHead, CategoryPage, CountedCategory } from '../../src/records/store-search'
import type { Ask } from '../ask'
import { perksOf } from '../people/perks'
import { picture } from '../base/pictures'
import { servingAreas } from '../town/serving-areas'
import { channels, type Channel } from '../town/channels'
import { isGoodAt, redPacketsOf } from '../wallet/red-packets'
import { entriesAbove, slidesAbove } from './category-extras'
import { filterIn, pageOf } from '../base/paging'
import { offerChoices, queryStores, sortChoices } from './store-query'
import { toStoreListItem } from './store-row'

type CategoryAsk = Ask<PlatformRoutes['GET tovmo/home/search/index']['ask']>

export function categoryPage(ask: CategoryAsk): CategoryPage {
  const { position, customer, data } = ask
  servingAreas(ask)
  // `cid` can name a red packet in place of a channel: `redpacket_12` gives 12. Anything else
  // gives NaN, which equals no id, so no packet is found.
  const packetId = Number(/^redpacket_(\d+)$/.exec(data.cid ?? '')?.[1])
  const packet = redPacketsOf(customer.id).find(({ id }) => id === packetId)
  // A child channel goes before its parent. For a red packet `Number(data.cid)` is NaN, so without
  // a child the channel falls back to 0. The packet is looked up among the customer's own; if it
  // is not there, the list is not narrowed by it.
  const found = queryStores({
    position,
    channelId: Number(data.child_id) || Number(data.cid) || 0,
    hasPickup: Number(data.delivery_type) === 2,
    condition: filterIn<StoreCondition>(data.condition),
  }).filter(({ id }) => !packet || isGoodAt(packet, id))
  // Paged after the filter for the packet, so that `pagetotal` counts the stores that are left.
  const { rows, pagetotal } = pageOf(found, data)
  return {
    stores: { stores: rows.map((store) => toStoreListItem(store, ask)), pagetotal },
    discounts: offerChoices,
    orderbys: sortChoices,
    config: {
      is_has_svip: perksOf(customer.id).isSuperMember ? 1 : 0,
      is_has_zhunshibao: 0,
      store_show_sailed: 1,
      delivery_title: '平台专送',
    },
    carousel: headOf(data, !!packet),
  }
}

function headOf({ cid, delivery_type }: CategoryAsk['data'], isForPacket: boolean): CategoryHead {
  const channel = channels.find(({ id }) => id === Number(cid))
  const [slide, nav] = [slidesAbove(channel?.title), entriesAbove(channel?.title)]
  // Used when `cid` matches no channel. The packet goes before pickup if both apply.
  const title = isForPacket ? '红包可用商家' : Number(delivery_type) === 2 ? '到店自取' : '附近商家'
  // Without a channel the head has id 0 and no children. The status flags follow from whether
  // there are slides or entries, so the two cannot disagree.
  return {
    ...(channel ? toCategory(channel) : { id: 0, parentid: 0, title }),
    // Stands for all of them, beside the pictures of the parts.
    thumb: picture({ thing: '🏪', tint: 'sky' }),
    child: channels.filter(({ parentId }) => channel && parentId === channel.id).map(toCategory),
    slide_status: slide.length ? 1 : 0,
    slide,
    nav_status: nav.length ? 1 : 0,
    nav,
    page: { ...look, navigatorCenterText: channel?.title ?? title },
  }
}

export const toCategory = ({ id, parentId, title, thing }: Channel) => ({
  id,
  parentid: parentId,
  title,
  thumb: picture({ thing, tint: 'honey' }),
})

const look: CategoryHead['page'] = {
  backgroundTopType: 'bg',
  bgGradientStart: '#ff2d4b',
  bgGradientMiddle: '#ff5a68',
  bgGradientMiddlePosition: 28,
  bgGradientStop: '#f5f5f5',
  bgGradientStopPosition: 56,
  navigationbackground: 'transparent',
  navigatorCenterType: 'icon',
  navigatorCenterTextSize: 17,
  navigatorCenterTextColor: '#ffffff',
}

/** All channels, with the number of stores that the customer finds in each. */
export function allCategories(ask: Ask): CountedCategory[] {
  servingAreas(ask)
  // Queried once and counted for each channel below. A store that lists several channels counts in
  // each of them.
  const nearby = queryStores({ position: ask.position })
  const count = (channel: Channel) => ({
    ...toCategory(channel),
    store_num: nearby.filter(({ categoryIds }) => categoryIds.includes(channel.id)).length,
  })
  // Channels without a parent form the top level; their children are counted by their own ids and
  // not added to the parent's number.
  return channels
    .filter(({ parentId }) => !parentId)
    .map((channel) => ({
      ...count(channel),
      child: channels.filter(({ parentId }) => parentId === channel.id).map(count),
    }))
}
