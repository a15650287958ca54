/*
 * Takes one new member all the way to an open store: account, form, refusal, second try, opening.
 * The steps share a session and a desk, so each answer rests on the ones before. The errno tells
 * the stage: -1000 asks for an account, -1002 for the form, -1001 means that the decision is
 * pending, 0 that the store is open, and -1 is a refusal.
 */
import { expect, it } from 'vitest'
import { call } from '../desk/caller'
import { deskOf } from '../base/desk'
import { enrol } from '../people/members'
import { profileOf } from '../people/session'

it('leads from the account over a refusal to an open store', async () => {
  const session = { istate: profileOf(enrol()).token }
  const ask = async (route: `${'GET' | 'POST'} ${string}`, data = {}) =>
    (await call(route, data, { session, desk: 'sign-up' })).message
  // Has to name the same desk as `ask`. A decision takes one minute, so `pass(2)` is enough to get
  // past it.
  const pass = (minutes: number) => (deskOf('sign-up').clockAhead += minutes * 60_000)

  expect(await ask('GET tovmo/store/settle/store')).toMatchObject({ errno: -1000 })
  const { message } = (await ask('GET tovmo/store/settle')) as { message: { captcha: string } }
  // Each digit stands alone between two tags: `>4<` and later `>7<` give `47`.
  const captcha = [...decodeURIComponent(message.captcha).matchAll(/>(\d)</g)].map(([, digit]) => digit).join('')
  const mobile = '13912345678'
  const account = { mobile, title: '王掌柜', agentid: 1, password: 'laoban666', repassword: 'laoban666' }
  await ask('POST system/common/code', { mobile, captcha })
  expect(await ask('POST tovmo/store/settle', { ...account, code: '000000' })).toMatchObject({ errno: -1 })
  expect(await ask('POST tovmo/store/settle', { ...account, code: '666666' })).toMatchObject({ errno: -1000 })
  expect(await ask('GET tovmo/store/settle')).toMatchObject({ errno: -1000 })

  expect(await ask('GET tovmo/store/settle/store')).toMatchObject({
    errno: -1002,
    config: { qualification_verify_status: 1 },
    agreement: { value: expect.stringContaining('入驻') },
  })
  const [licence, permit, sample] = [
    { filename: 'a.jpg', update: 1 },
    { filename: 'b.jpg', update: 1 },
    { url: 'kd-4.jpg' },
  ]
  const store = { title: '王记馄饨', address: '滨江路 8 号', location_x: 30.2, location_y: 120.2, telephone: mobile }
  const apply = (pictures: object[], more = {}) =>
    ask('POST tovmo/store/settle/store', { ...store, ...more, qualification: JSON.stringify(pictures) })

  expect(await apply([sample])).toMatchObject({ errno: -1, message: '请上传营业执照照片' })
  expect(await apply([licence], { title: '老巷子牛肉粉·滨江店' })).toMatchObject({ errno: -1 })
  // A sample is no upload, so the form is accepted without a permit, and `progressOf` makes that a
  // refusal a minute later.
  expect(await apply([licence, sample])).toMatchObject({ errno: 0 })
  expect(await ask('GET tovmo/store/settle/store')).toMatchObject({ errno: -1001 })
  pass(2)
  expect(await ask('GET tovmo/store/settle/store')).toMatchObject({ errno: -1 })
  // The refusal is told once; asking again brings the form back.
  expect(await ask('GET tovmo/store/settle/store')).toMatchObject({ errno: -1002 })
  // The same title passes again, as `applyForStore` leaves the member's own application out of the
  // taken ones.
  expect(await apply([licence, permit])).toMatchObject({ errno: 0 })
  pass(2)
  expect(await ask('GET tovmo/store/settle/store')).toMatchObject({ errno: 0 })
})
