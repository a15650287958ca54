import { refuse, type Ask, type Routes } from '../../ask'
import { addToGlobal, platformLogo } from '../../base/global'
import { enrol, handOver, memberByMobile, memberByWechat, type Member } from '../members'
import { profileOf } from '../session'
import { countries, searchCountries } from './countries'
import { signInHint } from './demo-member'
import { newPictureCode, proveMobile, sendCode, smsHint } from './mobile-proof'
import { fits, newPassword } from './password'

/** The hint stands in for the platform's name: it is the one line that these pages always show. */
const look = (hint: string) => ({ title: hint, logo: platformLogo(), CountryType: 2, country_code_default: '86' })

function signIn({ customer }: Ask, member: Member) {
  if (!customer.isMember) handOver(customer.id, member)
  return { member: profileOf(member) }
}

function register(ask: Ask) {
  const mobile = proveMobile(ask.data)
  if (memberByMobile(mobile)) refuse('该手机号已注册，请直接登录')
  return signIn(ask, enrol({ mobile, password: newPassword(ask.data) }))
}

function resetPassword(ask: Ask) {
  const member = memberByMobile(proveMobile(ask.data)) ?? refuse('该手机号尚未注册')
  member.password = newPassword(ask.data)
  return signIn(ask, member)
}

/** Whoever knows a WeChat id could claim to be its owner, so only ids made up for the demo count here. */
function signInWithWechat(ask: Ask) {
  const { openid = '', nickname } = ask.data
  if (!openid.startsWith('demo-')) refuse('演示平台只接受体验用的微信账号')
  return signIn(ask, memberByWechat(openid) ?? enrol({ openid, nickname: nickname || '微信用户' }))
}

/** Accounts are open to phones from abroad; everything else wants a number that a rider can call. */
addToGlobal((_, route) =>
  /^(tovmo\/auth|tovmo\/member\/profile|system\/common\/co(de|untry))\b/.test(route) ? { DollarType: 'world' } : {},
)

export default {
  'GET tovmo/auth/login': () => ({ config_mall: look(signInHint) }),
  'POST tovmo/auth/login': (ask) => {
    const member = memberByMobile(ask.data.mobile ?? '')
    return member && fits(ask.data.password ?? '', member.password) ? signIn(ask, member) : refuse('手机号或密码错误')
  },
  'GET tovmo/auth/register': (ask) => ({ config_mall: look(smsHint), verify: 1, ...newPictureCode(ask) }),
  'POST tovmo/auth/register': register,
  'GET tovmo/auth/forget': (ask) => ({ config_mall: look(smsHint), ...newPictureCode(ask) }),
  'POST tovmo/auth/forget': resetPassword,
  'POST tovmo/auth/account': signInWithWechat,
  'GET tovmo/auth/register/captcha': newPictureCode,
  'GET system/common/code': sendCode,
  'POST system/common/code': sendCode,
  'GET system/common/country': () => ({ list: countries, indexList: countries.map(({ index }) => index) }),
  'GET system/common/country/search': ({ data }) => ({ countrys: searchCountries(data.keyword ?? '') }),
} satisfies Routes
