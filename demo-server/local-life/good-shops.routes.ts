/*
 * Answers the requests about good shops: lists, search, the page of one shop, its reviews and the
 * sign-up of new ones. Lists and searches hand over to good-shops.ts, and shopIn finds the shop
 * for everything that concerns a single one. A sign-up first opens an account, then sends the
 * shop, and is told its next step by tellProgress. That step travels as a refusal with a code,
 * also when all went well.
 */
import type { GoodShopQuestions } from '../../src/records/good-shops'
import { refuse, type Ask, type Routes } from '../ask'
import { pageOf } from '../base/paging'
import { sentList, sentRecord } from '../base/sent'
import { sentPictures } from '../base/uploads'
import { toDealListRow } from '../deals/deal-goods'
import { deals, isOver } from '../deals/deals'
import { searchMemory } from '../home/search-history'
import { agreement } from '../information/agreements'
import { accountStep, merchantOf } from '../merchants/accounts'
import { composePage } from '../pages/compose'
import { checkMobile, newPictureCode } from '../people/account/mobile-proof'
import { favouritesOf } from '../people/favourites'
import { townCentre } from '../town/areas'
import { doorAt } from '../town/door'
import {
  goodShopCategories,
  goodShopOf,
  goodShopPage,
  newestGoodShops,
  searchGoodShops,
  toGoodShop,
} from './good-shops'
import { directoryHome } from './town-pages'
import { toShopPage } from './shop-page'
import { mayReview, reviewShop, reviewsOfShop, toShopReview } from './shop-reviews'
import { applyForListing, changeListing, listingPackages, progressOfShop, shopApplicationOf } from './shop-sign-up'

/** What the app goes by when somebody signs a shop up: the next step, or how the application stands. */
const [formToFill, underReview, listed, toPay] = [-1002, -1004, -1005, -1006]

/**
 * A shop that is not listed counts as missing here, so its page and its reviews are refused as
 * well.
 */
const shopIn = ({ data }: Ask<{ sid: unknown }>) => goodShopOf(data.sid) ?? refuse('商家不存在或已下架')
/**
 * One memory for this file, kept by customer id, so that search, history and clearing work on the
 * same entries.
 */
const { searchedBy, remember, forget } = searchMemory()
const account = accountStep('good-shop')

export default {
  'GET haodian/index/index': (ask) => composePage(directoryHome, ask),
  'GET haodian/index/store': goodShopPage,
  'GET haodian/index/category': (ask) => ({
    ...goodShopPage(ask),
    category: { title: goodShopCategories.find(({ id }) => id === Number(ask.data.haodian_cid))?.text },
    categorys: goodShopCategories,
  }),
  'GET haodian/index/favorite': ({ data, position, memberId }) => {
    // Favourites whose shop is no longer listed drop out before paging, so they leave no gaps in a
    // page.
    const shops = favouritesOf(memberId(), 'store').flatMap((id) => goodShopOf(id) ?? [])
    return pageOf(shops, data).rows.map((shop) => toGoodShop(shop, position))
  },

  'GET haodian/hunt/index': ({ customer }) => ({
    hotStores: { store: newestGoodShops(8) },
    searchHistorys: searchedBy(customer.id),
  }),
  'GET haodian/hunt/search': (ask) => {
    // Without a key the text is empty, and as every title contains the empty text, the search then
    // finds all listed shops.
    const key = ask.data.key?.trim() ?? ''
    remember(ask.customer.id, key)
    return { stores: { store: searchGoodShops(key, ask) } }
  },
  'POST haodian/hunt/truncate': ({ customer }) => {
    forget(customer.id)
    return '历史记录已清除'
  },

  'GET haodian/index/detail': (ask) => {
    const shop = shopIn(ask)
    // Deals of one kind in this shop that are not over yet. They come all at once, while the
    // reviews below are paged.
    const dealsOf = (kind: string) =>
      deals.filter((deal) => deal.kind === kind && deal.store.id === shop.id && !isOver(deal)).map(toDealListRow)
    return {
      store: toShopPage(shop, ask),
      kanjia: dealsOf('kanjia'),
      pintuan: dealsOf('pintuan'),
      seckill: dealsOf('seckill'),
      can_comment: mayReview(shop, ask.customer.id) ? 1 : 0,
      comment: pageOf(reviewsOfShop(shop), ask.data).rows.map(toShopReview),
    }
  },
  'GET haodian/index/comment': (ask) => ({
    comment: pageOf(reviewsOfShop(shopIn(ask)), ask.data).rows.map(toShopReview),
  }),
  'GET haodian/comment/index': (ask) => {
    const shop = shopIn(ask)
    // The same question decides can_comment on the shop's page, so a form opened in another way
    // gets the same answer.
    if (!mayReview(shop, ask.memberId())) refuse('您已评论过，请勿重复评论')
    return { store: toGoodShop(shop) }
  },
  'POST haodian/comment/post': (ask) => {
    const { haodianStar, note = '', thumbs } = ask.data
    // Whole stars from 0 to 5: '4.7' gives 4, '9' gives 5, and '-2', a missing value or plain
    // words give 0.
    const stars = Math.min(5, Math.max(0, Math.trunc(Number(haodianStar) || 0)))
    const photos = sentPictures(sentList<{ filename: string }>(thumbs))
    reviewShop(shopIn(ask), { memberId: ask.memberId(), stars, note, photos })
    return '评价成功'
  },

  'GET haodian/settle/account': account.questions,
  'GET haodian/settle/captcha': newPictureCode,
  'POST haodian/settle/account': account.open,
  'GET haodian/settle/store': (ask) => tellProgress(merchantOf('good-shop', ask)),
  'POST haodian/settle/store': (ask) => {
    // The account has to be there before the shop, as the application is filed under the member it
    // belongs to.
    const memberId = merchantOf('good-shop', ask)
    const form = sentRecord(ask.data.store)
    // A required field, trimmed. One that is missing or only spaces is refused with its own
    // message, so the first gap in the order below is the one reported.
    const text = (name: string, missing: string) => String(form[name] ?? '').trim() || refuse(missing)
    const title = text('title', '商户名称不能为空')
    // A filename may be given and still yield no picture, which is why logo is checked again where
    // the photos are put together.
    const [logo] = sentPictures([{ filename: text('logo', '请上传商户Logo') }])
    const address = text('address', '商户地址不能为空')
    const telephone = checkMobile(text('telephone', '手机号不能为空'))
    const parent = goodShopCategories.find(({ id }) => id === Number(form.haodian_cid)) ?? refuse('请选择行业分类')
    // Only the first qualification is looked at. It has to yield a picture, but the record of the
    // shop does not keep it.
    const [licence] = Object.values(sentRecord(ask.data.qualification)) as { filename?: string }[]
    if (!sentPictures([licence ?? {}]).length) refuse('请上传营业执照照片')
    // The place comes from the address if that is known, else from where the customer is, else
    // from the town's centre. The logo must lead the photos, since logoOf takes the first. A
    // sub-category that was not chosen becomes 0, which leaves the shop under its section alone.
    const shop = {
      title,
      address,
      telephone,
      ...(doorAt(address) ?? ask.position ?? townCentre),
      about: String(form.content ?? ''),
      photos: [logo ?? refuse('请上传商户Logo'), ...sentPictures(sentList(ask.data.thumbs))],
      picture: { thing: '🏪', tint: 'honey' as const },
      parentId: Number(parent.id),
      categoryId: Number(form.haodian_child_id) || 0,
      hours: '请电话咨询',
      tags: ['新店'],
    }
    // A name that means harm stands for all that the platform's people would turn down.
    const isFit = !/测试|违规/.test(title)
    applyForListing(memberId, shop, Number(sentRecord(ask.data.meal).selectIndex), isFit)
    // Answers from the application just filed, so the app learns at once whether to pay or to
    // wait.
    return tellProgress(memberId)
  },
} satisfies Routes

/**
 * Each case ends in refuse, hence never: the app reads the code, not a normal reply. Where an
 * order or a shop is named, the application is there, as its progress came from it.
 */
function tellProgress(memberId: string): never {
  const application = shopApplicationOf(memberId)
  switch (progressOfShop(application)) {
    case 'unpaid':
      return refuse({ order_id: application!.id, message: '商户入驻申请待支付,请先进行支付' }, toPay)
    case 'review':
      return refuse({ message: '资料审核中，请耐心等待' }, underReview)
    case 'listed':
      return refuse({ message: `恭喜，${application!.shop.title}已入驻好店` }, listed)
    case 'refused':
      // Has to come before the refusal, since nothing after refuse runs.
      changeListing(application!)
      return refuse('审核未通过：商户名称不符合规范，请修改后重新提交')
    case 'form':
      return refuse('请完善好店信息', formToFill, { ...shopForm() })
  }
}

/**
 * Built for each answer. The form wants title where the categories say text, and a section without
 * children gets an empty list.
 */
const shopForm = (): GoodShopQuestions => ({
  agreement: { value: agreement('settle').agreement },
  config: { qualification_verify_status: 1, meal: listingPackages },
  categorys: goodShopCategories.map(({ id, text, children = [] }) => ({
    id,
    title: text,
    // The first stands for all of them: no shop is just that.
    child: children.slice(1).map(({ id, text }) => ({ id, title: text })),
  })),
})
