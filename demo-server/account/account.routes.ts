/*
 * Answers requests for signing in, registering, resetting a password, using a demo WeChat id and
 * binding a mobile number. Handlers that change an account take the number from `proveMobile` and
 * the password from `newPassword`, then look up, enrol or merge members. Each way in ends in
 * `signIn`, which moves a guest's things to the member before it returns the profile.
 */
import { refuse, type Ask, type Routes } from '../ask'
import { platformLogo } from '../global'
import { enrol, findMember, handOver, memberByMobile, memberByWechat, merge, type Member } from '../members'
import { profileOf } from '../session'
import { signInHint } from './demo-member'
import { checkMobile, newPictureCode, proveMobile, sendCode, smsHint } from './mobile-proof'
import { fits, newPassword } from './password'

/** The hint stands in for the platform's name: it is the one line that these pages always show. */
const look = (hint: string) => ({ title: hint, logo: platformLogo(), CountryType: 1, country_code_default: '86' })

/**
 * The hand-over runs only while the session's customer is no member yet, so signing in again from
 * a member's session moves nothing between accounts.
 */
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
  // A missing `openid` has become an empty string, which fails this test too, so nobody is
  // enrolled without an id.
  if (!openid.startsWith('demo-')) refuse('演示平台只接受体验用的微信账号')
  return signIn(ask, memberByWechat(openid) ?? enrol({ openid, nickname: nickname || '微信用户' }))
}

function bindMobile({ data, memberId }: Ask): string {
  const member = findMember(memberId())!
  const mobile = proveMobile(data)
  // Read before `merge`, so that a password which is turned down leaves both accounts as they
  // were.
  const password = newPassword(data)
  const other = memberByMobile(mobile)
  // The member's own number passes this test, so binding it once more just replaces the password.
  if (other && other !== member) {
    // The code -2 sets this refusal apart from the others here. The same request with `force` set
    // to '1' goes on to the merge.
    if (data.force !== '1') refuse('该手机号已绑定其他账号', -2)
    merge(other, member)
  }
  Object.assign(member, { mobile, password })
  return '绑定成功'
}

export default {
  'GET tovmo/auth/login': () => ({ config_mall: look(signInHint) }),
  'POST tovmo/auth/login': (ask) => {
    const member = memberByMobile(checkMobile(ask.data.mobile))
    // An unknown number and a wrong password get the same answer, so it does not tell which
    // numbers are registered.
    return member && fits(ask.data.password ?? '', member.password) ? signIn(ask, member) : refuse('手机号或密码错误')
  },
  'GET tovmo/auth/register': (ask) => ({ config_mall: look(smsHint), verify: 1, ...newPictureCode(ask) }),
  'POST tovmo/auth/register': register,
  'GET tovmo/auth/forget': (ask) => ({ config_mall: look(smsHint), ...newPictureCode(ask) }),
  'POST tovmo/auth/forget': resetPassword,
  'POST tovmo/auth/account': signInWithWechat,
  'GET tovmo/member/profile/info': ({ memberId }) => {
    const { mobile, nickname } = findMember(memberId())!
    return { mobile, realname: nickname, isverifymobile: 1, CountryType: 1, country_code_default: '86' }
  },
  'POST tovmo/member/profile/bind': bindMobile,
  'GET tovmo/auth/register/captcha': newPictureCode,
  'GET tovmo/member/profile/captcha': newPictureCode,
  'GET system/common/code': sendCode,
  'POST system/common/code': sendCode,
} satisfies Routes
