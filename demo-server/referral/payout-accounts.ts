/*
 * Keeps, in memory, one pair of payout accounts for each member who has sent any, and lets a form
 * change one kind without wiping the other. Reading falls back to a fresh pair and stores nothing.
 * Writing replaces the whole entry, put together from what was sent and what was known. When two
 * members are merged, the entry moves with them.
 */
import { newPayoutAccounts, type PayoutAccounts } from '../../src/records/commission'
import { filterIn } from '../base/paging'
import { onMerge } from '../people/members'

/**
 * Ids follow the order of this list, from 1, so 中国工商银行 is 2. Reordering it changes what an id from
 * the app means.
 */
export const banks = ['栗城银行', '中国工商银行', '中国农业银行', '中国银行', '中国建设银行', '招商银行'].map(
  (title, index) => ({ id: index + 1, title }),
)

const accounts = new Map<string, PayoutAccounts>()

export const payoutAccountsOf = (memberId: string): PayoutAccounts => accounts.get(memberId) ?? newPayoutAccounts()

/** The app sends both kinds, whichever it has shown. One without contents leaves what is known as it is. */
export function keepPayoutAccounts(memberId: string, sent: string | undefined): void {
  const known = payoutAccountsOf(memberId)
  const told = filterIn<PayoutAccounts>(sent)
  const text = (value: unknown) => (typeof value === 'string' ? value.trim() : '')
  const [bank, alipay] = [Object(told.bank), Object(told.alipay)]
  // An empty id becomes 0 and a missing one NaN. Neither matches a bank, so the known bank account
  // stays.
  const chosen = banks.find(({ id }) => id === Number(bank.id))
  accounts.set(memberId, {
    bank:
      chosen && text(bank.account)
        ? { ...chosen, account: text(bank.account), realname: text(bank.realname) }
        : known.bank,
    alipay: text(alipay.account) ? { account: text(alipay.account), realname: text(alipay.realname) } : known.alipay,
  })
}

onMerge((goneId, memberId) => {
  const gone = accounts.get(goneId)
  accounts.delete(goneId)
  // The remaining member's own entry wins whole; the two are not mixed.
  if (gone && !accounts.has(memberId)) accounts.set(memberId, gone)
})
