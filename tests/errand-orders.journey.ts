/*
 * Walks errand orders through the app as a customer and as a shop. A test enrols a fresh member,
 * opens the app as that member, and lets `desk` prepare or advance orders behind the app's back
 * while the taps go through the page. Titles and messages are awaited between taps, because a tap
 * made too early would meet the previous page. The tests share nothing but the small helpers, so
 * they hold in any order.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { enrolMember } from './desk'
import { expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

const pixel = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==',
  'base64',
)

/**
 * Exact names matter: '取消' would otherwise also match '取消订单'. `press` looks in the top page alone,
 * whereas `agree` searches the whole document for its button.
 */
const press = (page: Page, name: string) => topPage(page).getByRole('button', { name, exact: true }).tap()
const agree = (page: Page) => page.getByRole('button', { name: '确定', exact: true }).tap()
/**
 * Serves as an assertion, since `waitFor` throws when the text never shows. `first()` is needed
 * because a locator with several matches is refused.
 */
const say = (page: Page, text: string | RegExp) => page.getByText(text).first().waitFor()

/**
 * Expects the cashier to be open already or on its way; the title is checked first so that the
 * taps cannot hit the page before it.
 */
async function payFromAccount(page: Page) {
  await expectTitle(page, '支付收银台')
  await topPage(page).getByText('余额支付').tap()
  await press(page, '确认支付')
}

test('an errand is paid, followed to the door and called about, each step within one look', async () => {
  const member = await enrolMember()
  const { page, desk, open, faults } = await openApp('/pages/home/index', { member })
  // Unpaid, so that the order page offers '立即支付'; the hidden number is what brings up the relay
  // notice when the rider is called.
  const errandFor = { memberId: String(member.uid), inHours: 5, isPaid: false, wish: { hidesNumber: true } }
  const { errandFor: id = 0 } = await desk.order({ errandFor })
  await open('/plugin/pages/paotui/order')
  await press(page, '立即支付')
  await payFromAccount(page)
  const top = topPage(page)
  const status = (text: string) => top.getByRole('heading', { name: text, exact: true })
  // Either heading will do, as a rider may have accepted before the page is looked at.
  await status('等待骑手接单').or(status('骑手已接单')).waitFor()

  // Installed before the reload, so that the timers the page starts afterwards obey this clock and
  // can be fast-forwarded.
  await page.clock.install()
  await desk.order({ moveErrandOn: { id, until: 2 } })
  await page.reload()
  await status('骑手已接单').waitFor()
  await expect.poll(() => top.locator('.leaflet-marker-icon').count()).toBe(3)
  await press(page, '联系骑士')
  await say(page, '将通过转播的方式保护您的隐私')
  await page.getByRole('button', { name: '取消', exact: true }).tap()

  // No reload follows: the page has to notice the new status by itself within the ten seconds that
  // are skipped, which cost no real waiting.
  await desk.order({ moveErrandOn: { id } })
  await page.clock.fastForward(10_000)
  await status('骑手正在配送').waitFor()
  await top.getByText('取货凭证').waitFor()
  // `count()` does not wait, so it has to follow the two waits that prove the delivery view is
  // drawn.
  expect(await top.getByRole('button', { name: '取消订单' }).count()).toBe(0)
  await press(page, '确认送达')
  await agree(page)
  await status('订单已完成').waitFor()
  // With `first()`, detached means that no marker is left on the page.
  await top.locator('.leaflet-marker-icon').first().waitFor({ state: 'detached' })
  expect(faults).toEqual([])
})

test('who cancels while somebody rides reads the rules first, and finds the errand and its refund by a search', async () => {
  const member = await enrolMember()
  const { page, desk, open } = await openApp('/pages/home/index', { member })
  await desk.order({ errandFor: { memberId: String(member.uid), inHours: 5, status: 2 } })
  const cancels: string[] = []
  // Listens before the first cancellation, as requests already sent are not reported later. A
  // request without a body counts as an empty string.
  page.on('request', (call) => call.url().includes('ac=order&op=cancel') && cancels.push(call.postData() ?? ''))

  await open('/core/pages/order/search')
  const top = topPage(page)
  await top.getByRole('button', { name: /跑腿订单/ }).tap()
  await expectTitle(page, '订单搜索结果')
  await top.getByRole('searchbox').fill('江南里')
  await top.getByRole('button', { name: '搜索', exact: true }).tap()
  const card = top.getByRole('article').filter({ hasText: '江南里' })
  // The first round stops at the rules and the second goes through. That makes three requests: one
  // per '确定', neither forced, and one for '确认取消' carrying `force_cancel=1`.
  await card.getByRole('button', { name: '取消订单' }).tap()
  await agree(page)
  await page.getByRole('button', { name: '不取消' }).tap()
  await card.getByRole('button', { name: '取消订单' }).tap()
  await agree(page)
  await page.getByRole('button', { name: '确认取消' }).tap()
  await say(page, /￥15已退回账户余额/)
  expect(cancels.map((sent) => sent.includes('force_cancel=1'))).toEqual([false, false, true])

  await card.getByRole('button', { name: '查看退款' }).tap()
  await top.getByText('退款成功').first().waitFor()
  await top.getByText('15.00').waitFor()
})

test('a shop that runs out of deposit tops it up, pays its rider, cancels and has its money back to the cent', async () => {
  const member = await enrolMember()
  const memberId = String(member.uid)
  const { page, desk, open, faults } = await openApp('/pages/home/index', { member })
  // The deposit is given in cents: 333 shows as ￥3.33. The errand costs 8.50, hence the 5.17 that
  // are missing below.
  const { openErrandShop: shopId } = await desk.order({ openErrandShop: { memberId, title: '小满烘焙', deposit: 333 } })
  await desk.order({ openErrandShop: { memberId, title: '小满花房' } })
  await desk.order({ errandFor: { memberId, shopId, inHours: 5, isPaid: false } })

  await open('/plugin/pages/paotui/store/shop/select')
  const top = topPage(page)
  await top.getByText('小满烘焙').tap()
  await expectTitle(page, '订单列表')
  await press(page, '立即支付')
  await agree(page)
  await say(page, /预存金余额不足，还差5.17元/)

  await press(page, '运营')
  await top.getByText('预存金充值').tap()
  await top.getByText('其他金额').tap()
  // One cent below the minimum is refused; 10.01 is accepted, and its odd cent would reveal
  // rounding in the balances.
  await top.getByPlaceholder('最低10元').fill('9.99')
  await press(page, '去充值')
  await say(page, '最低充值10元')
  await top.getByPlaceholder('最低10元').fill('10.01')
  await press(page, '去充值')
  await payFromAccount(page)
  await expectTitle(page, '预存金明细')
  const balances = () => top.getByText(/^余额:/).allInnerTexts()
  // Newest first: 3.33 + 10.01 = 13.34.
  await expect.poll(balances).toEqual(['余额:￥13.34', '余额:￥3.33'])

  await open('/plugin/pages/paotui/store/order/index')
  await press(page, '立即支付')
  await agree(page)
  await say(page, '支付成功，正在呼叫骑手')
  await press(page, '取消订单')
  await agree(page)
  await say(page, /已退回预存金/)
  await top.getByRole('article').first().waitFor({ state: 'detached' })
  await open('/plugin/pages/paotui/store/finance/yucunjin')
  // Paying leaves 13.34 − 8.50 = 4.84, and the cancellation brings back 13.34 as an entry of its
  // own, so earlier entries stay.
  await expect.poll(balances).toEqual(['余额:￥13.34', '余额:￥4.84', '余额:￥13.34', '余额:￥3.33'])
  expect(faults).toEqual([])
})

test('who has no shop is led to the sign-up, and from there to the orders of the new shop', async () => {
  const member = await enrolMember()
  const { page } = await openApp('/plugin/pages/paotui/store/order/index', { member })
  const top = topPage(page)
  await expectTitle(page, '我要入驻')
  // Taps near the left edge of the text instead of its centre, where `tap` lands by default.
  await top.getByText('我已阅读并同意').tap({ position: { x: 10, y: 8 } })
  await press(page, '我准备好了')
  await expectTitle(page, '商户入驻')
  const fill = (hint: string, text: string) => top.getByPlaceholder(hint).fill(text)
  // Pads the uid to eight digits, so 42 gives 19900000042: eleven digits, and a different number
  // for another member.
  const mobile = `199${String(member.uid).padStart(8, '0')}`
  await fill('请输入手机号', mobile)
  // The picture is an SVG in a data URL, so its digits can be read from the markup: `>7<` followed
  // by `>3<` gives 73.
  const picture = (await top.locator('img[src^="data:image/svg"]').getAttribute('src')) ?? ''
  const digits = [...decodeURIComponent(picture).matchAll(/>(\d)</g)].map(([, digit]) => digit)
  await fill('请输入图形验证码', digits.join(''))
  await press(page, '获取验证码')
  await say(page, '验证码发送成功, 请注意查收')
  await fill('请输入短信验证码', '666666')
  await fill('请输入您的登录密码', 'abcd1234')
  await fill('请确认您的登录密码', 'abcd1234')
  await fill('请输入您的真实姓名', '林小满')
  // Goes on without a district first, to see that the form insists on one.
  await press(page, '下一步')
  await say(page, '请选择所属区域')
  await top.getByPlaceholder('点击选择').tap()
  await page.getByRole('button', { name: '确认', exact: true }).tap()
  await press(page, '下一步')
  await expectTitle(page, '商户信息')

  await fill('请输入商户名称', '小禾水果')
  await fill('请输入商户地址', '桂花街 12 号')
  await fill('请输入商家联系电话', mobile)
  await top.getByText('我已阅读并同意').tap({ position: { x: 10, y: 8 } })
  await press(page, '提交')
  await say(page, '请上传营业执照照片')
  // The wait starts before the tap and is awaited after it; started later, it could miss the
  // event.
  const chooser = page.waitForEvent('filechooser')
  await top.getByRole('button', { name: '点击上传' }).first().tap()
  await (await chooser).setFiles({ name: 'licence.png', mimeType: 'image/png', buffer: pixel })
  // Shows that the upload has arrived, which the second '提交' depends on.
  await top.getByRole('button', { name: '重新上传' }).waitFor()
  await press(page, '提交')
  await say(page, /小禾水果已通过审核/)
  await expectTitle(page, '订单列表')
  await top.getByText('没有符合条件的数据').waitFor()
})
