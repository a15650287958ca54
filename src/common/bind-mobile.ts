import { setData, type Refusal } from '@/controller/funcCommon'
import type { Host } from '@/page-stack/page'
import type { MobileProofForm, PasswordForm } from '@/records/account'
import { same } from './utils/values'

interface Binding {
  form: MobileProofForm & Partial<PasswordForm> & { notCheckRepassword?: 1 }
  /** Gets the platform's confirmation. */
  success(text: string): void
  /** The mobile belongs to another account; the customer is asked whether the two become one. */
  taken?(): void
  /** They shall not. */
  cancel?(): void
}

/** Gives the member's account a mobile. */
export function bindMobile(host: Host, binding: Binding, force: 0 | 1 = 0) {
  const { form, success, taken, cancel } = binding
  void setData(host, {
    url: 'tovmo/member/profile/bind',
    data: { ...form, force },
    confirm: force ? '该手机号已绑定其他账号，确定进行合并吗' : undefined,
    cancel,
    success,
    fail({ errno }: Refusal) {
      if (force || !same(errno, -2)) return false
      taken?.()
      bindMobile(host, binding, 1)
    },
  })
}
