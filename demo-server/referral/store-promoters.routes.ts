/*
 * Answers the app's pages for store promoters: their summary, cash-outs, changes and stores. Every
 * request reaches `storePromoterOf` through `asking`, which refuses other members and counts new
 * bills and errands before any figure is read. Sums, records and cash-outs then come from the same
 * ledger functions that serve those who bring friends.
 */
import type { Ask, Routes } from '../ask'
import { priceText, yuan } from '../base/money'
import { pageOf } from '../base/paging'
import { findMember, toFriend } from '../people/members'
import { cashOut, cashOutRecords, cashOutTerms, entriesOf, figuresOf } from './ledger'
import { storePromoterOf, toPromotedStore } from './store-promoters'

const asking = ({ memberId }: Pick<Ask<object>, 'memberId'>) => storePromoterOf(memberId())

/** Counted in another way than those of who brings friends. */
const numbers = { applied: 1, paid: 2, revoked: 3 }

/**
 * Serves as a handler itself and as a part of two others, so it asks for nothing but the member.
 */
function summaryOf(ask: Pick<Ask<object>, 'memberId'>) {
  const { memberId, account } = asking(ask)
  const { total, available, applied, paid } = figuresOf(account)
  return {
    storebd_user: { ...toFriend(memberId), realname: findMember(memberId)!.realname, credit2: priceText(available) },
    commission: { total: priceText(total), getcash_apply: priceText(applied), getcash_success: priceText(paid) },
  }
}

export default {
  'GET storebd/index/index': (ask) => {
    // `summaryOf` asks for the account once more; counting again adds nothing to it.
    const { account, bonds } = asking(ask)
    return {
      ...summaryOf(ask),
      current: account.changes.length,
      getcash: account.cashOuts.length,
      stores: bonds.length,
      config: { setting_meta_title: '' },
    }
  },
  'GET storebd/index/commission': summaryOf,
  'GET storebd/getcash/application': (ask) => ({
    storebd_user: summaryOf(ask).storebd_user,
    config: { fee_getcash: { get_cash_fee_limit: yuan(cashOutTerms.least), get_cash_fee_rate: cashOutTerms.rate } },
  }),
  'POST storebd/getcash/application': (ask) => {
    // Without the third argument it is not instant: there is no channel to choose, and the money
    // waits as an application.
    cashOut(asking(ask).account, ask.data.fee)
    return '申请成功，1天内到账'
  },
  'GET storebd/getcash/index': (ask) => ({
    records: pageOf(cashOutRecords(asking(ask).account, numbers, ask.data), ask.data).rows,
  }),
  'GET storebd/current': (ask) => ({ current: pageOf(entriesOf(asking(ask).account, ask.data), ask.data).rows }),
  'GET storebd/store': (ask) => ({ stores: pageOf(asking(ask).bonds, ask.data).rows.map(toPromotedStore) }),
} satisfies Routes
