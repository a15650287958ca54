import type { PasswordForm } from '@/records/account'

/** What is wrong with a password that a customer chooses; nothing when it will do. */
export function passwordFault(password: string): string {
  if (!password) return '密码不能为空'
  if (password.length < 8 || password.length > 20) return '请输入8-20位密码'
  return /[a-z]\d|\d[a-z]/i.test(password) ? '' : '密码必须由数字和字母组合'
}

/** The same for one that has to be typed twice. */
export function newPasswordFault({ password, repassword }: PasswordForm): string {
  const fault = passwordFault(password)
  if (fault) return fault
  if (!repassword) return '请重复输入密码'
  return repassword === password ? '' : '两次密码输入不一致'
}
