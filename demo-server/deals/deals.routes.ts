/*
 * Answers the requests for deals: lists by kind, detail pages, comments, favourites and posters.
 * The three kinds share listOf and toDealPage, and their routes differ mostly in the names under
 * which the parts are sent. When the module loads it also registers a function with addToGlobal,
 * which supplies the title, picture and link for sharing a deal.
 */
import type { DealKind, DealListReply, DealListRow } from '../../src/records/deals'
import type { Ask, Routes } from '../ask'
import { addToGlobal } from '../base/global'
import { yuan, yuanText } from '../base/money'
import { pageOf } from '../base/paging'
import { icon, picture, poster } from '../base/pictures'
import { absolute } from '../base/surroundings'
import { composePage } from '../pages/compose'
import { favouritesOf, isFavourite, keepFavourite } from '../people/favourites'
import { categories } from './catalogue'
import { channel } from './channel'
import { moreLike, purchasesOf, toDealListRow, toDealPage } from './deal-goods'
import { kindTag } from './deal-order-rows'
import { dealOf, deals, isOver, type Deal } from './deals'
import { opinionsOf, toDealComment } from './opinions'
import { openTeamsOf, ownTeam } from './teams'
import { toDealTeam } from './team-rows'

/**
 * A category's id is its position here plus 1, so reordering the categories changes what existing
 * links lead to.
 */
const categoryTitles = Object.keys(categories)

function listOf(kind: DealKind, data: Ask['data']): { rows: DealListRow[] } & Omit<DealListReply, 'records'> {
  // An id of '2' picks the second title. A missing id gives NaN and 0 gives -1; neither finds a
  // title, and the list then holds all categories.
  const title = categoryTitles[Number(data.cateid ?? data.cid) - 1]
  // filter makes a new array, so the sorting below does not disturb the order of deals itself.
  const found = deals.filter((deal) => deal.kind === kind && (!title || deal.category === title))
  // What is over comes last.
  const sorted = found.sort((one, other) => Number(isOver(one)) - Number(isOver(other)))
  // Pages are cut after sorting; the other way round, ended deals would come last only within
  // their own page. The links name the category cateid for kanjia and cid for the rest, and both
  // names are read above.
  return {
    rows: pageOf(sorted, data).rows.map(toDealListRow),
    navs: [
      categoryTitles.map((title, index) => ({
        id: index + 1,
        title,
        thumb: icon(categories[title]!),
        link: `/gohome/pages/${kind}/category?${kind === 'kanjia' ? 'cateid' : 'cid'}=${index + 1}`,
      })),
    ],
    category: title ? { title } : undefined,
  }
}

const recordsOf = (kind: DealKind, data: Ask['data']) => {
  // Only the name of the rows changes; navs and category pass through as they are.
  const { rows, ...rest } = listOf(kind, data)
  return { records: rows, ...rest }
}

/**
 * The size of 8 stands before the spread, so a psize in the request replaces it. Detail pages pass
 * an empty object and keep the 8.
 */
const commentsOn = (deal: Deal, data: Ask['data']) =>
  pageOf(opinionsOf(deal), { psize: '8', ...data }).rows.map(toDealComment)

export default {
  'GET gohome/home/index': (ask) => composePage(channel, ask),
  'GET kanjia/activity/index': ({ data }) => recordsOf('kanjia', data),
  'GET seckill/goods/index': ({ data }) => recordsOf('seckill', data),
  'GET pintuan/index/index': ({ data }) => {
    // This list sends its rows as goods, where the other two kinds say records.
    const { rows, ...rest } = listOf('pintuan', data)
    return { goods: rows, ...rest }
  },

  'GET kanjia/activity/detail': ({ data, customer }) => {
    const deal = dealOf(data.id, 'kanjia')
    // Building the page also counts the customer as an onlooker of the deal.
    return { activity: toDealPage(deal, customer.id), danmu: purchasesOf(deal), comment: commentsOn(deal, {}) }
  },
  'GET pintuan/index/detail': ({ data, customer }) => {
    const deal = dealOf(data.id, 'pintuan')
    // A team_id of 0 says that the customer has no team of their own here. Once the deal is over
    // no teams are offered, since nobody could join them.
    return {
      detail: toDealPage(deal, customer.id),
      record: { team_id: ownTeam(customer.id, deal)?.id ?? 0 },
      teams: isOver(deal) ? [] : openTeamsOf(deal).map(toDealTeam),
      more_activity: moreLike(deal),
      danmu: purchasesOf(deal),
      comment: commentsOn(deal, {}),
    }
  },
  'GET seckill/goods/detail': ({ data, customer }) => {
    const deal = dealOf(data.id, 'seckill')
    // Like the page of a team deal, but without teams, and with similar deals under the name
    // recommend.
    return {
      goods: toDealPage(deal, customer.id),
      recommend: moreLike(deal),
      danmu: purchasesOf(deal),
      comment: commentsOn(deal, {}),
    }
  },

  'GET gohome/common/comment': ({ data }) => ({ comment: commentsOn(dealOf(data.id), data) }),

  'POST gohome/favorite/favorite': ({ data, memberId }) => {
    const { id } = dealOf(data.goods_id)
    // One route both adds and removes: the new state is the opposite of the present one. It is
    // read before saving, because the answer has to tell what was done.
    const isWanted = !isFavourite(memberId(), 'deal', id)
    keepFavourite(memberId(), 'deal', id, isWanted)
    return isWanted ? '收藏成功' : '已取消收藏'
  },
  'GET gohome/favorite/list': ({ data, memberId }) => ({
    records: pageOf(
      favouritesOf(memberId(), 'deal').map((id) => dealOf(id)),
      data,
    ).rows.map((deal) => ({
      type: deal.kind,
      type_all: kindTag(deal.kind),
      goods_id: deal.id,
      goods: {
        name: deal.title,
        thumb: picture(deal.picture),
        price: yuan(deal.price),
        oldprice: yuan(deal.oldPrice),
        peoplenum: deal.teamSize,
      },
      store: { title: deal.store.title },
    })),
  }),

  'GET gohome/poster/index': ({ data }) => {
    const deal = dealOf(data.goods_id)
    return {
      respon: poster({
        ...deal.picture,
        title: deal.title,
        price: yuanText(deal.price),
        oldPrice: yuanText(deal.oldPrice),
        from: deal.store.title,
        link: `/gohome/pages/${deal.kind}/detail?id=${deal.id}`,
      }),
    }
  },
} satisfies Routes

/** What friends see when a deal, a bargain or a team is sent to them. */
const invitations: Record<string, (deal: Deal, data: Ask['data']) => { title: string; path: string }> = {
  'kanjia/activity/share': (deal, { uid = '' }) => ({
    title: `请你帮忙砍一刀：${deal.title}`,
    path: `/gohome/pages/kanjia/share?goods_id=${deal.id}&uid=${uid}`,
  }),
  'pintuan/index/share': (deal, { team_id = '' }) => ({
    title: `就差你了，一起拼：${deal.title}`,
    path: `/gohome/pages/pintuan/share?id=${deal.id}&team_id=${team_id}`,
  }),
}
/**
 * Routes that share the deal's own page; the two in invitations have wording and a path of their
 * own.
 */
const details = ['kanjia/activity/detail', 'pintuan/index/detail', 'seckill/goods/detail']

addToGlobal(({ data }, route) => {
  // An empty activityid falls through to id as well, because of ||. With neither, NaN equals no id
  // and no deal is found.
  const deal = deals.find(({ id }) => id === Number(data.activityid || data.id))
  // Many routes carry an id that belongs to something else, such as an order, so a matching number
  // is not enough: the route has to be one that shares deals.
  if (!deal || !(route in invitations || details.includes(route))) return {}
  const usual = {
    title: `￥${yuanText(deal.price)} ${deal.title}`,
    path: `/gohome/pages/${deal.kind}/detail?id=${deal.id}`,
  }
  // The routes in details have no entry in invitations and so take the usual title and path.
  const { title, path } = invitations[route]?.(deal, data) ?? usual
  return { share: { title, imgUrl: picture(deal.picture), link: absolute(`/#${path}`) } }
})
