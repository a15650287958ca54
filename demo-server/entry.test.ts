/*
 * Checks how the demo platform reads an address, and what its answers carry when a call succeeds,
 * is refused or can't be read. The first table gives addresses straight to readCall; the later
 * tests go through call, or through answer for raw requests. A desk name ties the arrangements of
 * a test to the calls that should feel them.
 */
import { expect, test, vi } from 'vitest'
import { call } from './desk/caller'
import { readCall } from './entry'

const frame = 'i=2&p=&theme=h5&mv=550&v=6.0.5&m=kix_tovmo&c=entry&do=mobile'
/**
 * Opens with its own ampersand, so the first case below holds an empty pair between two of them.
 */
const end = '&lv=v6&device=wxapp&from=app&u=vozovu'

// The frame already has an empty p and the end a from, so a second p or from is the page's own and
// stays in the data. A repeated u is in no envelope: both pass, and the later one wins.
test.each([
  ['two names and an empty pair', `${frame}&ctrl=chain&ac=index&${end}`, 'GET chain/index', { u: 'vozovu' }],
  ['four names', `${frame}&ctrl=a&ac=b&op=c&ta=d${end}`, 'GET a/b/c/d', { u: 'vozovu' }],
  [
    "a page's own value beside the envelope's",
    `${frame}&ctrl=a&ac=b${end}&from=location&p=7`,
    'GET a/b',
    { u: 'vozovu', from: 'location', p: '7' },
  ],
  ['the inviter in place of the agent word', `${frame}&ctrl=a&ac=b${end}&u=25`, 'GET a/b', { u: '25' }],
  [
    'signs in a value',
    `${frame}&ctrl=a&ac=b${end}&key=A%26sid%3D9+50%25`,
    'GET a/b',
    { u: 'vozovu', key: 'A&sid=9 50%' },
  ],
])('an address with %s', (_, address, route, data) => {
  expect(readCall('GET', new URLSearchParams(address))).toEqual({ route, data })
})

test('a token that nobody signed is a guest, and is sent to sign in where a member is needed', async () => {
  const session = { istate: 'eyJpZCI6IjEwMDAwMDAxIn0.forged' }
  const open = await call('POST system/common/map/default_address', {}, { session })
  const closed = await call('POST system/paycenter/pay', {}, { session })
  expect(open.message.errno).toBe(0)
  expect(open.global?.sessionid).toBeTruthy()
  expect(closed.message.errno).toBe(41009)
  // The refusal still brings the session id, the same one as the open call.
  expect(closed.global?.sessionid).toBe(open.global?.sessionid)
})

test('a refusal brings the bottom bar that was asked for, or later pages would lose it', async () => {
  const { message, global } = await call('GET no/such/route', { menufooter: 1 })
  expect(message.errno).not.toBe(0)
  expect(global?.menufooter?.list).toHaveLength(4)
  expect(global?.menufooter?.css).toBeDefined()
})

test('what a test arranges at its desk reaches only its own calls', async () => {
  const { answer } = await import('./platform')
  const order = (body: object) =>
    answer({ method: 'POST', url: '/desk', body: JSON.stringify(body), headers: { 'x-desk': 'mine' } })
  // The order of the calls matters: the other desk asks first and must not use up the surprise,
  // which then refuses one call of this desk and is gone by the next.
  const ask = (desk: string) => call('GET tovmo/home/mallclose', {}, { desk })

  await order({ surprise: { route: 'GET tovmo/home/mallclose', refuse: { errno: -2000, message: '不在服务区' } } })
  expect((await ask('other')).message.errno).toBe(0)
  expect((await ask('mine')).message).toEqual({ errno: -2000, message: '不在服务区' })
  expect((await ask('mine')).message.errno).toBe(0)

  await order({ closedBecause: '春节休息' })
  expect((await ask('mine')).message).toMatchObject({ errno: -3000, message: '春节休息' })
  expect((await ask('other')).message.errno).toBe(0)
})

// Broken JSON, a multipart body without parts and a cut-off percent escape: each must end in a
// bare 400 with an empty body.
test.each([
  ['POST', '/desk', '{', 'application/json'],
  ['POST', '/app/wxapp.php?ctrl=a&ac=b', 'no parts', 'multipart/form-data'],
  ['GET', '/demo/pictures/%E0%A4%A', undefined, ''],
])('%s %s with %j is refused, and nothing of the platform shows', async (method, url, body, type) => {
  const { answer } = await import('./platform')
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  const refused = await answer({ method, url, body, headers: { 'content-type': type } })
  expect([refused.status, await refused.text()]).toEqual([400, ''])
})
