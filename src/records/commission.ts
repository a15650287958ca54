import type { Figure, Loose } from './platform'

/** A change of a promoter's commission. */
export interface CommissionEntry {
  id: Figure
  /** 1 = earned, 2 = cashed out, 3 = any other. */
  trade_type: Figure
  trade_type_cn: string
  /** Below 0 when it was taken. */
  fee: Figure
  /** What the account held then. */
  amount: Figure
  addtime_cn: string
}

/** Commission that a promoter wants to have paid. */
export interface CashOutRecord {
  trade_no: string
  /** What was applied for, what of it is paid, and the income tax. */
  get_fee: Figure
  final_fee: Figure
  take_fee: Figure
  addtime_cn: string
  /** 3 = revoked. Paid is 1 for who brings friends and 2 for who looks after stores; applied for, the other way round. */
  status: Figure
  status_cn: string
}

export interface Bank {
  id: Figure
  title: string
}

/** Where a member's commission is paid to. */
export interface PayoutAccounts {
  bank: Bank & { account: string; realname: string }
  alipay: { account: string; realname: string }
}

export const newPayoutAccounts = (): PayoutAccounts => ({
  bank: { id: '', title: '', account: '', realname: '' },
  alipay: { account: '', realname: '' },
})

declare global {
  interface PlatformRoutes {
    'GET tovmo/member/account': {
      reply: Partial<PayoutAccounts> & {
        /** 1 = this kind is on offer. */
        status?: { bank?: Loose; alipay?: Loose }
        bank_list?: Bank[]
      }
    }
    /** `params`: both accounts as JSON. */
    'POST tovmo/member/account': { ask: { params: string }; reply: string }
  }
}
