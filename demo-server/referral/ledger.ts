import { addDays, format } from 'date-fns'
import type { CashOutRecord, CommissionEntry } from '../../src/records/commission'
import { refuse, type Ask } from '../ask'
import { now } from '../base/clock'
import { cents, priceText, yuanText } from '../base/money'
import { sum } from '../base/sum'

/** What a promoter earns and cashes out. Every figure is computed from it. Money in cents, the newest first. */
export interface CommissionAccount {
  changes: Change[]
  cashOuts: CashOut[]
}

type Kind = 'earned' | 'cashOut' | 'other'

interface Change {
  id: number
  kind: Kind
  amount: number
  at: Date
  /** As the promoter reads it. */
  why: string
  /** What it was earned by, such as an order. */
  source?: string
}

export interface CashOut {
  number: string
  fee: number
  /** What the platform and the tax office keep. */
  charge: number
  tax: number
  at: Date
  /** It was paid at once, onto the member's own account. */
  isInstant: boolean
  isRevoked: boolean
}

export const newAccount = (): CommissionAccount => ({ changes: [], cashOuts: [] })

let lastId = 0
function change(account: CommissionAccount, what: Pick<Change, 'kind' | 'amount' | 'why' | 'source'>): void {
  account.changes.unshift({ ...what, id: ++lastId, at: now() })
}

const changesBy = ({ changes }: CommissionAccount, source: string) =>
  changes.filter((change) => change.source === source)
export const earnedBy = (account: CommissionAccount, source: string): number =>
  sum(changesBy(account, source), ({ amount }) => amount)

/**
 * Brings what a source has earned to `due`. Told again, it changes nothing; after a refund it takes back the part
 * that is no longer due. Who has cashed it out meanwhile owes it.
 */
export function earn(account: CommissionAccount, source: string, due: number, title: string): void {
  const isKnown = changesBy(account, source).length > 0
  const amount = due - earnedBy(account, source)
  if (amount)
    change(account, { kind: isKnown ? 'other' : 'earned', amount, why: isKnown ? `${title}退款` : title, source })
}

const balanceOf = ({ changes }: CommissionAccount): number => sum(changes, ({ amount }) => amount)

type State = 'applied' | 'paid' | 'revoked'

/** The platform pays within a day. */
const stateOf = ({ isRevoked, isInstant, at }: CashOut): State =>
  isRevoked ? 'revoked' : isInstant || addDays(at, 1) <= now() ? 'paid' : 'applied'

export function figuresOf(account: CommissionAccount): Record<'total' | 'available' | 'applied' | 'paid', number> {
  const cashedOut = (state: State) =>
    sum(
      account.cashOuts.filter((cashOut) => stateOf(cashOut) === state),
      ({ fee }) => fee,
    )
  const [available, applied, paid] = [balanceOf(account), cashedOut('applied'), cashedOut('paid')]
  return { total: available + applied + paid, available, applied, paid }
}

/** The least in cents; what the platform keeps in percent. */
export const cashOutTerms = { least: 1000, rate: 1 }

/** A fifth of what goes beyond this is income tax. */
const taxFree = 80_000

/** Takes the money from the account at once, and answers what will be paid of it. */
export function cashOut(account: CommissionAccount, typed = '', isInstant = false): number {
  const fee = /^\d+(\.\d{1,2})?$/.test(typed) ? cents(typed) : 0
  if (!fee) refuse('请输入正确的提现金额')
  if (fee < cashOutTerms.least) refuse(`最低提现金额为${yuanText(cashOutTerms.least)}元`)
  if (fee > balanceOf(account)) refuse('可提现佣金不足')
  const at = now()
  const number = `TX${format(at, 'yyyyMMddHHmmss')}${String(lastId + 1).padStart(4, '0')}`
  const charge = Math.ceil((fee * cashOutTerms.rate) / 100)
  const tax = Math.round(Math.max(0, fee - taxFree) / 5)
  change(account, { kind: 'cashOut', amount: -fee, why: `提现申请 ${number}` })
  account.cashOuts.unshift({ number, fee, charge, tax, at, isInstant, isRevoked: false })
  return fee - charge - tax
}

/** Gives back what has not been paid yet. */
export function revoke(account: CommissionAccount, cashOut: CashOut): void {
  if (stateOf(cashOut) !== 'applied') return
  cashOut.isRevoked = true
  change(account, { kind: 'other', amount: cashOut.fee, why: `提现撤销 ${cashOut.number}` })
}

/** Two accounts turn out to be one person's. */
export function join(account: CommissionAccount, other: CommissionAccount): void {
  const newestFirst = (one: { at: Date }, next: { at: Date }) => next.at.getTime() - one.at.getTime()
  account.changes = [...account.changes, ...other.changes].sort(newestFirst)
  account.cashOuts = [...account.cashOuts, ...other.cashOuts].sort(newestFirst)
}

const timeText = (at: Date) => format(at, 'yyyy-MM-dd HH:mm')

const kinds: Record<Kind, [number: number, text: string]> = {
  earned: [1, '佣金入账'],
  cashOut: [2, '申请提现'],
  other: [3, '其他变动'],
}

/** All changes, or those of the kind that is asked for. */
export function entriesOf(
  account: CommissionAccount,
  { trade_type }: Ask['data'] = {},
): (CommissionEntry & { remark: string })[] {
  let balance = balanceOf(account)
  return account.changes
    .map(({ id, kind, amount, at, why }) => {
      const [type, text] = kinds[kind]
      const entry = { id, trade_type: type, trade_type_cn: text, fee: priceText(amount), amount: priceText(balance) }
      balance -= amount
      return { ...entry, addtime_cn: timeText(at), remark: why }
    })
    .filter((entry) => !Number(trade_type) || entry.trade_type === Number(trade_type))
}

const stateTexts: Record<State, string> = { applied: '申请中', paid: '提现成功', revoked: '已撤销' }

/** All cash-outs, or those with the status that is asked for; each kind of promoter counts them in its own way. */
export const cashOutRecords = (
  account: CommissionAccount,
  numbers: Record<State, number>,
  { status }: Ask['data'],
): CashOutRecord[] =>
  account.cashOuts
    .map((cashOut) => {
      const { number, fee, charge, tax, at } = cashOut
      const state = stateOf(cashOut)
      return {
        trade_no: number,
        get_fee: priceText(fee),
        final_fee: priceText(fee - charge - tax),
        take_fee: priceText(tax),
        addtime_cn: timeText(at),
        status: numbers[state],
        status_cn: stateTexts[state],
      }
    })
    .filter((record) => !Number(status) || record.status === Number(status))
