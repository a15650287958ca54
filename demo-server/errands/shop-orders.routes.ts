/*
 * Lets a merchant search the errands of a shop, open one, pay for it, end it or cancel it. The
 * conditions table drives the search twice: its titles describe the input to the app, and its read
 * functions give the text in which the list route looks. Routes for a single order get it from
 * shopErrand and hand it on to the shared errand actions or reply builders.
 */
import type { ErrandSearch } from '../../src/records/errand-orders'
import { refuse, type Routes } from '../ask'
import { now } from '../base/clock'
import { pageOf } from '../base/paging'
import { cancelErrand, receiveErrand, shopErrand } from './errand-actions'
import { statusOf } from './errand-progress'
import { toErrandStoreCard, toErrandStoreOrder } from './errand-reply'
import { errandsOfShop, type Errand } from './errands'
import { shopOf, takeFromDeposit } from './shops'

/** What the desk's search can ask, and what of an order answers it. */
const conditions: Record<string, { title: string; placeholder: string; read(errand: Errand): string }> = {
  serial_sn: { title: '订单流水号', placeholder: '卡片左上角的号码', read: ({ serial }) => String(serial) },
  username: { title: '联系人', placeholder: '姓名', read: ({ from, to }) => `${from.name} ${to.name}` },
  mobile: { title: '联系电话', placeholder: '手机号', read: ({ from, to }) => `${from.mobile} ${to.mobile}` },
  address: { title: '地址', placeholder: '小区、街道或门牌', read: ({ from, to }) => `${from.address} ${to.address}` },
}

/**
 * Copies the title and placeholder only, since read is a function and has no place in a reply.
 */
const search: ErrandSearch = {
  input: Object.fromEntries(
    Object.entries(conditions).map(([name, { title, placeholder }]) => [name, { title, placeholder }]),
  ),
  list: { status: { name: 'status', options: [0, 1, 2, 3, 4].map((value) => ({ value })) } },
}

export default {
  'GET errander/storeOrder/index': (ask) => {
    const data: Record<string, string | undefined> = ask.data
    // Goes through the known conditions rather than what was sent, so other parameters, such as
    // those for paging, never act as filters.
    const asked = Object.entries(conditions).filter(([name]) => data[name])
    // Missing, 0 or not a number all mean every status.
    const status = Number(data.status) || 0
    // An errand has to meet all the conditions asked. Names, phones and addresses of both ends are
    // joined into one text, so a match at either end is enough.
    const errands = errandsOfShop(shopOf(ask).id).filter(
      (errand) =>
        (!status || statusOf(errand) === status) &&
        asked.every(([name, { read }]) => read(errand).includes(data[name]!)),
    )
    return { records: pageOf(errands, ask.data).rows.map(toErrandStoreCard) }
  },
  'GET errander/storeOrder/newDetail': (ask) => ({ order: toErrandStoreOrder(shopErrand(ask)) }),
  'GET errander/storeOrder/search': (ask) => {
    shopOf(ask)
    return { filter: search }
  },
  'POST errander/storeOrder/pay': (ask) => {
    // The order matters: a paid or cancelled errand is refused before money moves, and
    // takeFromDeposit refuses a short deposit before the payment is noted. Setting payment is what
    // makes a second call fail.
    const errand = shopErrand(ask)
    if (errand.payment || errand.cancelled) refuse(errand.payment ? '订单已支付，请勿重复支付' : '订单已取消')
    takeFromDeposit(shopOf(ask), errand.sum)
    errand.payment = { way: 'deposit', at: now() }
    return '支付成功，正在呼叫骑手'
  },
  'POST errander/storeOrder/end': (ask) => receiveErrand(shopErrand(ask)),
  'POST errander/storeOrder/cancel': (ask) => cancelErrand(shopErrand(ask)),
} satisfies Routes
