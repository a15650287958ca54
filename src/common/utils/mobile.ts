/*
 * Checks a phone number by region: eleven digits for `zh-cn` or no region, otherwise five or more.
 */
import { getGlobalStorage } from './global-config'

export function isValidMobile(mobile: string | number): boolean {
  const region = getGlobalStorage('DollarType')
  return (!region || region === 'zh-cn' ? /^[01][3-9]\d{9}$/ : /^\d{5,}$/).test(String(mobile))
}
