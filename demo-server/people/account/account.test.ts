/*
 * Takes customers through registering, signing in and out, binding a mobile and deleting an
 * account, all by the routes that the app calls. `register` first has an SMS sent through
 * `sendCode`, then answers the new member, from whom `sessionOf` makes the session for later
 * calls. Accounts outlast the test that made them, so each test registers mobiles of its own.
 */
import { expect, test, vi } from 'vitest'
import type { MemberProfile } from '../../../src/records/platform'
import { call } from '../../desk/caller'
import { wait } from '../../desk/member.fixture'
import { findMember, onMerge, onSignIn } from '../members'

interface SignedIn {
  member: MemberProfile
}

const password = 'abcd1234'
const sessionOf = ({ member }: SignedIn) => ({ istate: member.token })

/** Has an SMS sent, with the code read off the picture as a customer would. */
async function sendCode(mobile: string, session: Record<string, string>, country_code = '') {
  const { message } = await call<{ captcha: string }>('GET tovmo/auth/register/captcha', {}, { session })
  // The picture arrives percent-encoded, so it is decoded before the search. Each digit stands
  // alone between two tags: `>4<` and later `>7<` give "47".
  const captcha = [...decodeURIComponent(message.message.captcha).matchAll(/>(\d)</g)]
    .map(([, digit]) => digit)
    .join('')
  return call('POST system/common/code', { mobile, captcha, country_code }, { session })
}

async function register(mobile: string) {
  // Makes each mobile a guest of its own: `kixsid-13911110001` is the guest whom the first test
  // expects as `guest-13911110001`.
  const session = { state: `kixsid-${mobile}` }
  await sendCode(mobile, session)
  const form = { mobile, code: '666666', password, repassword: password }
  return (await call<SignedIn>('POST tovmo/auth/register', form, { session })).message.message
}

const refusalOf = async (reply: ReturnType<typeof call>) => (await reply).message.message

test('a new customer registers, and takes along what the guest had', async () => {
  const handedOver = vi.fn()
  // Must be listening before the registration, because the guest is handed over during it.
  onSignIn(handedOver)
  const { member } = await register('13911110001')
  expect(handedOver).toHaveBeenCalledWith('guest-13911110001', member.uid)

  // Sent without the guest's session, so the account is found by mobile and password alone.
  const again = await call<SignedIn>('POST tovmo/auth/login', { mobile: '13911110001', password })
  expect(again.message.message.member.uid).toBe(member.uid)
  expect(await refusalOf(call('POST tovmo/auth/login', { mobile: '13911110001', password: 'x' }))).toBe(
    '手机号或密码错误',
  )
})

test('an SMS code needs the right picture code, comes once a minute, and proves only its own number', async () => {
  const [mobile, session] = ['13911110002', { state: 'kixsid-sms' }]
  expect(await refusalOf(call('GET system/common/code', { mobile, captcha: '0' }, { session }))).toBe('图形验证码错误')
  // Succeeds right after the refusal above, so an attempt with a wrong picture code does not start
  // the minute's wait.
  expect((await sendCode(mobile, session)).message.errno).toBe(0)
  expect(await refusalOf(sendCode(mobile, session))).toBe('验证码发送太频繁，请稍后再试')

  // The SMS went to the number ending in 0002, while this form claims the one ending in 0003.
  const form = { mobile: '13911110003', code: '666666', password, repassword: password }
  expect(await refusalOf(call('POST tovmo/auth/register', form, { session }))).toBe('短信验证码错误或已过期')
})

// The refusal comes as soon as an SMS is asked for, before there is any code to register or reset
// a password with.
test('the same digits abroad are another phone, and do not open the account of this one', async () => {
  const answer = await sendCode('13800002233', { state: 'kixsid-abroad' }, '49')
  expect(answer.message.message).toBe('该号码已在其他国家或地区使用')
})

test('signing out ends this sign-in alone; a deleted account is gone, and its mobile free', async () => {
  const mobile = '13911110006'
  const first = sessionOf(await register(mobile))
  wait(1)
  const login = await call<SignedIn>('POST tovmo/auth/login', { mobile, password })
  const second = sessionOf(login.message.message)
  const errnoOf = async (session: { istate: string }) =>
    (await call('GET tovmo/member/profile', {}, { session })).message.errno

  await call('POST tovmo/member/profile/loginout', {}, { session: first })
  // 41009 is what a session gets once its sign-in has ended; the other sign-in of the same member
  // still answers 0.
  expect([await errnoOf(first), await errnoOf(second)]).toEqual([41009, 0])
  await call('POST tovmo/member/profile/delete', {}, { session: second })
  expect(await errnoOf(second)).toBe(41009)
  // The text is the same as for a wrong password, so it does not tell whether the mobile has an
  // account.
  expect(await refusalOf(call('POST tovmo/auth/login', { mobile, password }))).toBe('手机号或密码错误')
})

test('binding the mobile of another account asks first, then makes one of the two', async () => {
  const merged = vi.fn()
  onMerge(merged)
  const old = await register('13911110004')
  findMember(String(old.member.uid))!.balance = 500
  // The id has to begin with `demo-`, or the sign-in is refused.
  const wechat = { sns: 'wx', openid: 'demo-test', nickname: '小云' }
  const now = (await call<SignedIn>('POST tovmo/auth/account', wechat)).message.message
  const session = sessionOf(now)

  const form = { mobile: '13911110004', code: '666666', password, notCheckRepassword: 1 }
  // Without `force` the answer is only the question, -2, and the two accounts stay apart.
  expect((await call('POST tovmo/member/profile/bind', { ...form, force: 0 }, { session })).message.errno).toBe(-2)
  const { message, global } = await call('POST tovmo/member/profile/bind', { ...form, force: 1 }, { session })
  expect(message.errno).toBe(0)
  expect(global?.bind_mobile).toBeUndefined()
  // The account that goes comes first, the one that stays second. The account signed in now
  // survives and takes over the balance and the mobile of the older one.
  expect(merged).toHaveBeenCalledWith(old.member.uid, now.member.uid)
  expect(findMember(String(now.member.uid))).toMatchObject({ balance: 500, mobile: '13911110004' })
  expect((await call('POST system/paycenter/pay', {}, { session: sessionOf(old) })).message.errno).toBe(41009)
})

test('whoever knows a real WeChat id does not become its owner', async () => {
  expect((await call('POST tovmo/auth/account', { openid: 'oX1y2z3', nickname: '?' })).message.errno).not.toBe(0)
})

test('a restart signs nobody out', async () => {
  const signedIn = await register('13911110005')
  wait(1)
  // Empties the module cache, so the import below loads new modules with nothing in memory, as
  // after a restart. The `call` imported at the top would still use the old ones.
  vi.resetModules()
  const restarted = await import('../../desk/caller')
  // Names no order, so the payment itself cannot succeed. What matters is that the refusal is not
  // 41009 and that the member is still recognised.
  const { message, global } = await restarted.call('POST system/paycenter/pay', {}, { session: sessionOf(signedIn) })
  expect(message.errno).not.toBe(41009)
  expect(global?.inviteid).toBe(signedIn.member.uid)
})
