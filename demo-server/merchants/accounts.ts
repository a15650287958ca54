import type { AccountQuestions } from '../../src/records/merchant-sign-up'
import { refuse, type Ask } from '../ask'
import { newPictureCode, proveMobile } from '../people/account/mobile-proof'
import { newPassword } from '../people/account/password'
import { onMerge } from '../people/members'
import { areas } from '../town/areas'

/** What a member signs up as. Each is an account of its own. */
export type MerchantKind = 'store' | 'good-shop' | 'errand-shop'

interface Account {
  kind: MerchantKind
  memberId: string
  mobile: string
  /** Hashed. */
  password: string
}

let accounts: Account[] = []

/** The app then goes on to the next step. */
const nextStep = -1000

export const accountOf = (kind: MerchantKind, memberId: string): Account | undefined =>
  accounts.find((account) => account.kind === kind && account.memberId === memberId)
const hasAccount = (kind: MerchantKind, memberId: string): boolean => !!accountOf(kind, memberId)

export function openAccount(account: Account): void {
  const { kind, memberId, mobile } = account
  if (hasAccount(kind, memberId)) return
  if (accounts.some((other) => other.kind === kind && other.mobile === mobile)) refuse('该手机号已申请过入驻')
  accounts.push(account)
}

/** The member who signs up; ends the call when the account is not there yet. */
export function merchantOf(kind: MerchantKind, { memberId }: Pick<Ask, 'memberId'>): string {
  return hasAccount(kind, memberId()) ? memberId() : refuse('请先创建商家账号', nextStep)
}

/** The account step is alike for all merchants: what it asks, and what becomes of the answers. */
export const accountStep = (kind: MerchantKind) => ({
  questions(ask: Ask): AccountQuestions {
    if (hasAccount(kind, ask.memberId())) refuse('账号已创建，请完善商家信息', nextStep)
    return {
      mobile_verify_status: 1,
      CountryType: 1,
      country_code_default: '86',
      isagent: 1,
      agents: areas.map(({ id, title }) => ({ id, text: title })),
      ...newPictureCode(ask),
    }
  },
  open({ data, memberId }: Ask): never {
    if (!data.title?.trim()) refuse('请输入您的真实姓名')
    if (!areas.some(({ id }) => id === Number(data.agentid))) refuse('请选择所属区域')
    const password = newPassword(data)
    openAccount({ kind, memberId: memberId(), password, mobile: proveMobile(data) })
    refuse('账号已创建，请完善商家信息', nextStep)
  },
})

onMerge((goneId, memberId) => {
  const doubled = (account: Account) => account.memberId === goneId && hasAccount(account.kind, memberId)
  accounts = accounts.filter((account) => !doubled(account))
  for (const account of accounts) if (account.memberId === goneId) account.memberId = memberId
})
