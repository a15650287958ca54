// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { asPage } from '@/page-stack/asking'
import { createPage } from '@/page-stack/page'

/**
 * Lifted with the mocks above the imports: the factory below runs before ordinary constants of
 * this module are set.
 */
const device = vi.hoisted(() => ({ payWithWechat: vi.fn() }))
vi.mock('@/device/wechat', async (original) => ({
  ...(await original<object>()),
  // Only these two are replaced, so `payAtProvider` always finds WeChat there and ends in the spy;
  // the rest of the module stays real.
  hasWechat: () => Promise.resolve(true),
  payWithWechat: device.payWithWechat,
}))

import { pages } from '@/page-table'
import { notices } from './dialogs'
import { packageUrlBuild } from './navigation'
import { pay, payRouters } from './pay'
import { routeOf } from './urls'

let sent: URLSearchParams[]
/**
 * What is passed is laid over a successful reply: `{ errno: -1 }` makes a refusal, and an inner
 * `message` replaces the empty one. Every request gets the same answer, and its body is kept in
 * `sent` in the order of sending.
 */
const answerWith = (message: object) =>
  vi.stubGlobal(
    'fetch',
    vi.fn((_: string, { body }: { body: string }) => {
      sent.push(new URLSearchParams(body))
      // A new Response for each call, because a body can be read only once.
      return Promise.resolve(new Response(JSON.stringify({ message: { errno: 0, message: {}, ...message } })))
    }),
  )

function openCashier() {
  const { page, tell } = createPage('core/pages/public/pay', {}, '/core/pages/public/pay')
  tell('show')
  // Set to false so that a later true shows that `openForm` has run; after a payment that succeeds
  // it stays false.
  page.islegal = false
  return page
}

/**
 * `pay` returns no promise, so the tests wait on a real timer while its chain of awaits runs out.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 10))

beforeEach(() => {
  sent = []
  notices.toast = ''
  // Also drops a rejection that was queued with `mockRejectedValueOnce` and never used.
  device.payWithWechat.mockReset()
})

test('a cancelled payment can be tried again and is nobody’s fault, a failed one is reported', async () => {
  answerWith({ message: { prepayid: 'p1', paySign: 's1', timestamp: 1767312000 } })
  const page = openCashier()
  device.payWithWechat.mockRejectedValueOnce({ errMsg: 'requestPayment:fail cancel' })
  pay({ order_type: 'takeout', order_id: 77, page })
  await settled()
  // The number has become a text, and `paySign` arrives under the name `sign`.
  expect(device.payWithWechat).toHaveBeenCalledWith(
    expect.objectContaining({ prepayid: 'p1', sign: 's1', timestamp: '1767312000' }),
  )
  // The single request is the payment itself: a cancel is neither told nor logged.
  expect([page.islegal, notices.toast, notices.masks.length, sent.length]).toEqual([true, '', 0, 1])

  page.islegal = false
  device.payWithWechat.mockRejectedValueOnce({ errMsg: 'requestPayment:fail' })
  pay({ order_type: 'takeout', order_id: 77, page })
  await settled()
  expect([page.islegal, notices.toast]).toEqual([true, '支付失败，请重试或换一种支付方式'])
  // The first two requests are the two payments; the third is the log entry that `payAtProvider`
  // writes for a real failure.
  expect(sent[2]!.get('type')).toBe('pay')
})

test('the platform may settle an order itself, whatever was chosen', async () => {
  // The reply's `pay_type` wins over the default "wechat". Credit is settled with the reply, so
  // the null `message` does not count as a broken answer.
  answerWith({ pay_type: 'credit', message: null })
  const page = openCashier()
  pay({ order_type: 'svip', order_id: 5, page, studentNumber: '7' })
  await settled()
  expect(device.payWithWechat).not.toHaveBeenCalled()
  expect(notices.toast).toBe('支付成功')
  expect(page.islegal).toBe(false)
  // Student data goes along only when the chosen way is "school" or "schoolDdjd".
  expect(sent[0]!.has('studentNumber')).toBe(false)
})

test.each([
  ['wechat', ''],
  ['credit', '支付成功'],
])(
  'who leaves the cashier while it pays by %s is asked for nothing more, and told what was paid',
  async (way, told) => {
    answerWith({ message: { prepayid: 'p1' } })
    const { page, tell } = createPage('core/pages/public/pay', {}, '/core/pages/public/pay')
    tell('show')
    // Runs as this page, so that `settle` remembers it and finds it closed when the reply comes.
    // WeChat would only start paying then, so nothing is said; credit has already taken the money,
    // so `tellOutcome` reports it.
    asPage(page, () => pay({ pay_type: way, order_type: 'takeout', order_id: 77, page }))
    tell('unload')
    await settled()
    expect(device.payWithWechat).not.toHaveBeenCalled()
    expect(notices.toast).toBe(told)
  },
)

test('a platform that refuses without a reason leaves nobody wondering', async () => {
  // The empty text makes `reasonOf` supply the general sentence.
  answerWith({ errno: -1, message: '' })
  const page = openCashier()
  pay({ pay_type: 'credit', order_type: 'takeout', order_id: 77, page })
  await settled()
  expect([page.islegal, notices.toast]).toEqual([true, '操作没有成功，请稍后再试'])
})

test.each(['wechat', 'abcpay', 'peerpay'])('a reply that says nothing of how %s is paid leads nowhere', async (way) => {
  // The order then lacks `prepayid`, `qrcode` or `wheel_url`, and `settle` puts `brokenAnswer` in
  // place of the reply, although its errno is 0.
  answerWith({ message: [] })
  const page = openCashier()
  const onShowAbcpayQrcode = vi.fn()
  pay({ pay_type: way, order_type: 'takeout', order_id: 77, page, onShowAbcpayQrcode })
  await settled()
  expect([page.islegal, notices.toast]).toEqual([true, '服务器开小差了，请稍后再试'])
  expect(onShowAbcpayQrcode).not.toHaveBeenCalled()
})

test('a lost line lifts the mask and lets the customer pay again', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('connection lost')))
  const page = openCashier()
  pay({ order_type: 'takeout', order_id: 77, page })
  // Already true without waiting: `pay` runs up to the request in the same turn, and `showMask`
  // comes before it.
  expect(notices.masks).toHaveLength(1)
  await settled()
  expect([notices.masks.length, page.islegal]).toEqual([0, true])
})

// Guards the table in `pay.ts` against paths that lead nowhere. Paths pass through
// `packageUrlBuild` first, as they do in `router`, since a few are written in their old form.
test('what was paid for is shown on a page that there is', () => {
  const without = Object.entries(payRouters()).filter(
    ([, { url_detail }]) => !(routeOf(packageUrlBuild(url_detail.path!)) in pages),
  )
  // Their pages are in other apps of the platform.
  expect(without.map(([kind]) => kind)).toEqual(['mall', 'seckill', 'vip'])
})
