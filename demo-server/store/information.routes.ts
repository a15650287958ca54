/*
 * Serves what a customer can learn about a store, namely its details, home page and certificates,
 * and takes complaints about it. The store comes from the request through askedStore, which
 * refuses an unknown one. The complaint form and the check of what it posts share one list of
 * reasons.
 */
import type { StoreHomeReply } from '../../src/records/store-home'
import { checkMobile } from '../people/account/mobile-proof'
import { refuse, type Routes } from '../ask'
import { platformLogo, platformTitle } from '../base/global'
import { findMember } from '../people/members'
import { banner } from '../base/pictures'
import type { Store } from '../town/records'
import { askedStore } from './asked'
import { storeHomePage } from './home-page'
import { toStoreInfo } from './store-info'

/**
 * Both offered by the form and required on posting, so a text changed here changes in both places.
 */
const reasons = ['商品与描述不符', '食品不卫生', '无证经营或证照不符', '价格虚高', '虚假宣传', '服务态度差', '其他问题']

export default {
  'GET tovmo/store/index': (ask) => ({ store: toStoreInfo(askedStore(ask), ask.customer.id) }),

  'GET tovmo/store/home/index': (ask): StoreHomeReply => ({
    diy: storeHomePage(askedStore(ask), ask.customer.id),
    config_mall: { title: platformTitle, logo: platformLogo() },
    superRedpacketData: { errno: -1 },
  }),

  'GET tovmo/store/goods/qualification': (ask) => ({ store: qualificationsOf(askedStore(ask)) }),

  'GET tovmo/store/report': (ask) => ({
    store: toStoreInfo(askedStore(ask), ask.customer.id),
    // In full: the form checks it like any other number.
    member: { mobile: findMember(ask.memberId())?.mobile ?? '' },
    reasons,
  }),

  'POST tovmo/store/report/post': (ask) => {
    ask.memberId()
    const { title = '', note = '', mobile } = ask.data
    // A missing title defaults to an empty text, which is not in the list, so it is refused like
    // an invented reason.
    if (!reasons.includes(title)) refuse('投诉类型不能为空')
    if (!note.trim()) refuse('投诉内容不能为空')
    checkMobile(mobile)
    // The store is looked up only now, so mistakes in the form are reported ahead of an unknown
    // store.
    return `已收到您对${askedStore(ask).title}的投诉`
  },
} satisfies Routes

/**
 * The picture of the kitchen check appears only for inspected stores; for others the list is empty
 * but still there.
 */
const qualificationsOf = ({ title, isInspected }: Store) => ({
  qualificate: [
    banner({ title: '营业执照', subtitle: title, thing: '📜', tint: 'honey', height: 500 }),
    banner({ title: '食品经营许可证', subtitle: title, thing: '🍽️', tint: 'sky', height: 500 }),
  ],
  more: isInspected ? [banner({ title: '后厨检查合格', subtitle: title, thing: '✅', tint: 'mint', height: 500 })] : [],
})
