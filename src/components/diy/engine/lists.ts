/*
 * Sets up the five endless lists that a decorated page may end in, hands them the rows that come
 * with the page's reply, and reads on when the customer reaches the end. Each list has its own
 * filter and question, and small readers bring the replies into one shape. The filters must be
 * laid into the model before `beginLists`, because `begin` notes the question that the brought
 * rows answer. From then on `followLists` brings newer rows, and `nextRows` continues one list at
 * a time.
 */
import { isOn, isRecord, num } from '@/common/utils/values'
import type { Page } from '@/page-stack/page'
import type { DiyPage, DiyPageReply } from '@/records/decorated-page'
import type { GoodShop } from '@/records/good-shops'
import type { ClassifiedPost } from '@/records/posts'
import type { Figure } from '@/records/platform'
import type { GoodsListItem, GoodsRows, StoreListItem, StoreRows } from '@/records/store-list'
import type { HotGoodsFilter, MallGoodsFilter, PageModel, StoreFilter } from '../model'
import { useEndlessList } from './endless-list'

/**
 * With a `pagetotal` of 3, page 2 is not the last and page 3 is. The default page serves rows that
 * come with the page's own load.
 */
const goodsOf = (answer: GoodsRows | undefined, page = 1) => ({
  rows: answer?.goods,
  isLast: num(answer?.pagetotal) <= page,
})
export const storesOf = (answer: StoreRows | undefined, page = 1) => ({
  rows: answer?.stores,
  isLast: num(answer?.pagetotal) <= page,
})

/** The endless lists that a page may end in. */
export function useLists(page: Page, model: () => PageModel) {
  /** The ad that the operator has chosen for this page of a list. */
  const adOf = (number: number, { list_ad_num }: { list_ad_num: Figure }) => ({
    ad_ids: (num(list_ad_num) > 0 && model().diy.ad_ids?.[number - 1]) || '',
  })

  const withPage = { comesWithPage: true }
  return {
    stores: useEndlessList<StoreListItem, StoreFilter, 'tovmo/home/index/store'>(page, {
      ...withPage,
      url: 'tovmo/home/index/store',
      filter: {
        cid: 0,
        child_id: 0,
        categorySelectedId: 0,
        rank_cid: page.query.rank_cid ?? 0,
        fixedtimeSelectId: '',
        store_areaid: 0,
        list_ad_num: 0,
        hotgoodsnum: 3,
      },
      // The result is also compared as JSON, to tell whether rows brought by the page still fit
      // what is asked. `categorySelectedId` is left out, so changing it alone asks for nothing
      // different. The condition is read from the model at the moment of asking.
      question: ({ cid, child_id, rank_cid, fixedtimeSelectId, store_areaid, list_ad_num, hotgoodsnum }) => ({
        cid,
        child_id,
        rank_cid,
        fixedtime_id: fixedtimeSelectId,
        store_areaid,
        list_ad_num,
        hotgoodsnum,
        condition: JSON.stringify(model().storeExtra.condition),
      }),
      // Once a time slot is chosen, the rows that come with a load do not count as an answer, and
      // the list asks for its first page itself.
      isNarrowed: ({ fixedtimeSelectId }) => fixedtimeSelectId !== '',
      perPage: adOf,
      read: (reply, { page }) => storesOf(reply, page),
    }),
    hotGoods: useEndlessList<GoodsListItem, HotGoodsFilter, 'tovmo/home/index/hotGoods'>(page, {
      ...withPage,
      url: 'tovmo/home/index/hotGoods',
      filter: { sailed_month: 0, is_hot: 0, comment_good_percent: 0 },
      question: (filter) => ({ filter: JSON.stringify(filter) }),
      // One filter that is on is enough to make the brought rows unfit.
      isNarrowed: (filter) => Object.values(filter).some(isOn),
      read: (reply, { page }) => goodsOf(reply, page),
    }),
    mallGoods: useEndlessList<GoodsListItem, MallGoodsFilter, 'tovmo/home/index/mallGoods'>(page, {
      ...withPage,
      url: 'tovmo/home/index/mallGoods',
      filter: { mall_goods_cid: 0, goods_type: 0, list_ad_num: 0 },
      question: (filter) => ({ filter: JSON.stringify(filter), list_ad_num: filter.list_ad_num }),
      perPage: adOf,
      read: (reply, { page }) => goodsOf(reply, page),
    }),
    tongcheng: useEndlessList<ClassifiedPost, object, 'tongcheng/index/information'>(page, {
      ...withPage,
      url: 'tongcheng/index/information',
      filter: {},
      // The question never varies, so first rows brought by the page always fit it.
      question: () => ({}),
      // This reply is read without a count of pages, so the rows are passed on alone, with no
      // `isLast`.
      read: ({ informations }) => informations ?? [],
    }),
    haodian: useEndlessList<GoodShop, object, 'haodian/index/store'>(page, {
      ...withPage,
      url: 'haodian/index/store',
      psize: 15,
      filter: {},
      // The choice lives in the model rather than in the list's filter, and is looked up on each
      // call because `fillModel` replaces `haodianExtra`.
      question: () => {
        const { orderby, haodian_cid, haodian_child_id } = model().haodianExtra
        return { orderby, haodian_cid, haodian_child_id }
      },
      read: ({ store }) => store ?? [],
    }),
  }
}

type Lists = ReturnType<typeof useLists>

/** The first rows of the lists that a page has come with its load. */
export const beginLists = (lists: Lists, reply: DiyPageReply) => handOver(lists, reply, 'begin')
/** So do newer ones, when the page is brought up to date. */
export const followLists = (lists: Lists, reply: DiyPageReply) => handOver(lists, reply, 'follow')

/**
 * The rows of stores and goods stand beside `diy` in the reply, those of the other two lists
 * within it. A list whose mark is not set is left untouched.
 */
function handOver(lists: Lists, { diy, stores, hotGoods, mallGoods }: DiyPageReply, how: 'begin' | 'follow') {
  const { haodian, tongcheng } = diy
  if (isOn(diy.is_has_allstore)) lists.stores[how](storesOf(stores))
  if (isOn(diy.is_has_hotGoods)) lists.hotGoods[how](goodsOf(hotGoods))
  if (isOn(diy.is_has_allgoods)) lists.mallGoods[how](goodsOf(mallGoods))
  if (isRecord(haodian)) lists.haodian[how](haodian.store ?? [])
  if (isRecord(tongcheng)) {
    // Here the reply tells outright whether everything has been delivered, so no page numbers are
    // compared.
    lists.tongcheng[how]({ rows: tongcheng.informationdata, isLast: isOn(tongcheng.has_get_all) })
  }
}

/** Reaching the end of the page asks for more of the list that it ends in. */
export function nextRows({ diy, showStoreOrGoods, ...lists }: PageModel) {
  // A page that ends in no list asks for nothing.
  const list = endingList(diy, showStoreOrGoods)
  if (list) void lists[list].next()
}

function endingList(diy: DiyPage, shown: PageModel['showStoreOrGoods']) {
  // An empty list is how some platforms write that there is none.
  if (isRecord(diy.tongcheng)) return 'tongcheng'
  // The order decides where a page carries several marks: with both `haodian` and
  // `is_has_allgoods`, only the shops read on.
  if (isRecord(diy.haodian)) return 'haodian'
  if (isOn(diy.is_has_allgoods)) return 'mallGoods'
  // Stores and hot goods share one place on the page, so the list that is switched to is the one
  // that grows, and the other stays as far as it was read.
  if (isOn(diy.is_has_allstore) || isOn(diy.is_has_hotGoods)) return shown === 'goods' ? 'hotGoods' : 'stores'
  return undefined
}
