import { randomInt } from 'node:crypto'
import type { MobileProofForm, SmsWish } from '../../../src/records/account'
import { refuse, type Ask } from '../../ask'
import { now } from '../../base/clock'
import { memberByMobile } from '../members'

/** No phone rings in the demo: every SMS says this. */
const smsCode = '666666'
export const smsHint = `体验短信验证码 ${smsCode}`

const minute = 60_000
const pictureCodes = new Map<string, string>()
const sentAt = new Map<string, number>()

const home = '86'
/** Where the phones from abroad come from: the same digits may be another phone elsewhere. */
const countries = new Map<string, string>()

/** A new picture code for this customer, as the address of a drawing. */
export function newPictureCode({ customer }: Ask): { captcha: string } {
  const code = String(randomInt(1000, 10000))
  pictureCodes.set(customer.id, code)
  return { captcha: `data:image/svg+xml,${encodeURIComponent(drawn(code))}` }
}

function drawn(code: string): string {
  const digits = [...code].map((digit, index) => {
    const [x, y, turn] = [22 + index * 36, 44 + randomInt(-6, 7), randomInt(-24, 25)]
    return `<text x="${x}" y="${y}" transform="rotate(${turn} ${x + 10} ${y - 12})">${digit}</text>`
  })
  const scratches = [1, 2, 3].map(() => `M0 ${randomInt(64)}Q80 ${randomInt(64)} 160 ${randomInt(64)}`).join('')
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 64"><rect width="160" height="64" fill="#fef0f0"/>' +
    `<path d="${scratches}" fill="none" stroke="#ffb8c2" stroke-width="2"/>` +
    `<g font-family="Georgia,serif" font-size="38" font-weight="700" fill="#b0142f">${digits.join('')}</g></svg>`
  )
}

export function checkMobile(mobile = ''): string {
  return /^1[3-9]\d{9}$/.test(mobile) ? mobile : refuse('手机号格式错误')
}

const checkForeign = (mobile = '') => (/^\d{5,14}$/.test(mobile) ? mobile : refuse('手机号格式错误'))

export function sendCode({ data, customer }: Ask<SmsWish>): string {
  const country = data.country_code || home
  const mobile = country === home ? checkMobile(data.mobile) : checkForeign(data.mobile)
  const isKnown = customer.isMember && data.check_captcha === '0'
  if (!isKnown && (!data.captcha || data.captcha !== pictureCodes.get(customer.id))) refuse('图形验证码错误')
  const time = now().getTime()
  if (time - (sentAt.get(mobile) ?? 0) < minute) refuse('验证码发送太频繁，请稍后再试')
  if (memberByMobile(mobile) && country !== (countries.get(mobile) ?? home)) refuse('该号码已在其他国家或地区使用')
  sentAt.set(mobile, time)
  countries.set(mobile, country)
  return '验证码已发送'
}

/** Ends the call unless the customer holds the phone: the code is right, and was sent not long ago. */
export function proveMobile({ mobile = '', code }: Partial<MobileProofForm>): string {
  const age = now().getTime() - (sentAt.get(mobile) ?? 0)
  return code === smsCode && age < 10 * minute ? mobile : refuse('短信验证码错误或已过期')
}
