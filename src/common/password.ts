/** What is wrong with a password that a customer chooses; nothing when it will do. */
export function passwordFault(password: string): string {
  if (!password) return '密码不能为空'
  if (password.length < 8 || password.length > 20) return '请输入8-20位密码'
  return /[a-z]\d|\d[a-z]/i.test(password) ? '' : '密码必须由数字和字母组合'
}
