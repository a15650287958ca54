/*
 * Answers the requests by which members see and change their own account: profile, mobile, name,
 * password, picture, signing out and deletion. Most handlers find the member through `asking` and
 * change that record in place. `refuse` ends the call, so the checks stand before the changes that
 * depend on them. Signing out and deletion also end the customer's session.
 */
import type { AccountChange } from '../../../src/records/account'
import { refuse, type Ask, type Routes } from '../../ask'
import { agreement } from '../../information/agreements'
import { platformTitle } from '../../base/global'
import { findMember, isHeld, memberByMobile, merge, removeMember, type Member } from '../members'
import { scanCode } from '../../base/pictures'
import { endSession, profileOf } from '../session'
import { absolute } from '../../base/surroundings'
import { newPictureCode, proveMobile } from './mobile-proof'
import { fits, newPassword } from './password'

const asking = ({ memberId }: Ask): Member => findMember(memberId())!

/**
 * Proof of the phone and the new password are both checked before any account is touched, so a
 * refused form changes nothing.
 */
function bindMobile(ask: Ask): string {
  const member = asking(ask)
  const mobile = proveMobile(ask.data)
  const password = newPassword(ask.data)
  const other = memberByMobile(mobile)
  if (other && other !== member) {
    // The code -2 sets this refusal apart from the others; the same form with `force` as '1' goes
    // on to the merge.
    if (ask.data.force !== '1') refuse('该手机号已绑定其他账号', -2)
    merge(other, member)
  }
  Object.assign(member, { mobile, password })
  return '绑定成功'
}

function changeAccount(ask: Ask<AccountChange>): string {
  const member = asking(ask)
  const { type, realname = '', password = '', newpassword, repassword } = ask.data
  if (type === 'username') {
    // The refusal comes before either assignment, so a blank name leaves both fields as they were.
    member.nickname = member.realname = realname.trim() || refuse('用户名不能为空')
    return '用户名已修改'
  }
  if (type !== 'account') refuse('没有需要保存的内容')
  // Without a password there is no current one to compare with; the first is set through
  // `bindMobile`.
  if (!member.password) refuse('请先在“手机号”中设置密码')
  if (!fits(password, member.password)) refuse('当前密码错误')
  member.password = newPassword({ password: newpassword, repassword })
  return '密码已修改'
}

export default {
  'GET tovmo/member/profile': (ask) => ({ ...profileOf(asking(ask)), token: undefined }),
  'GET tovmo/member/profile/info': (ask) => {
    const { mobile, nickname } = asking(ask)
    return { mobile, realname: nickname, isverifymobile: 1, CountryType: 2, country_code_default: '86' }
  },
  'GET tovmo/member/profile/captcha': newPictureCode,
  'POST tovmo/member/profile/bind': bindMobile,
  'POST tovmo/member/profile/edit': changeAccount,
  'POST tovmo/member/profile/avatar': (ask) => {
    asking(ask).photo = ask.data.avatar || refuse('没有收到图片')
    return '头像已更新'
  },
  'GET tovmo/member/profile/language': () => ({ languages: [{ key: 'zh-CN', title: '简体中文' }] }),
  'POST tovmo/member/profile/loginout': (ask) => {
    // Called only to turn away whoever is not signed in; the id itself is not needed.
    ask.memberId()
    endSession(ask.customer)
    return '已退出登录'
  },
  'GET tovmo/member/profile/delete': (ask) => ({
    member: { mobile: asking(ask).mobile },
    agreement: agreement('cancellation').agreement,
  }),
  'POST tovmo/member/profile/delete': (ask) => {
    const member = asking(ask)
    // Must come before the removal, since members with unfinished orders or after-sales are to
    // keep their account.
    if (isHeld(member)) refuse('还有未完成的订单或售后，暂时不能注销')
    removeMember(member)
    endSession(ask.customer)
    return '账号已注销'
  },
  'GET tovmo/auth/bind': () => ({ config: { qrcode: scanCode(platformTitle), oauthUrl: absolute('/') } }),
} satisfies Routes
