/*
 * Breaks the line at chosen spots and checks that the app recovers without losing or doubling
 * anything: pages, a video, scripts that load late, the first script, orders on their way to the
 * cashier, and files replaced by a newer release. Answers are lost through desk, files through
 * routes on the browser context. Where a fault must end midway, a flag that the route reads at
 * each call is switched. Orders and starts are counted from the requests themselves, because the
 * screen alone would not show a double one.
 */
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { orderDumplings } from './ordering'
import { expectTitle, openApp, topPage, usePhone, type Phone } from './phone'

usePhone()

it('offers a second try, and a way back, where nothing arrived', async () => {
  const { page, context, desk } = await openApp('/pages/diy/index?id=gallery')
  const top = topPage(page)
  await top.getByText('图片与视频组件').waitFor()

  // Only the next such call is lost, so 重新加载 can succeed without anything being put right first.
  await desk.dropNext('GET diypage/diy')
  await top.getByText('图片与视频组件').tap()
  await top.getByText('网络不给力').waitFor()
  await top.getByRole('button', { name: '返回' }).waitFor()
  await top.getByText('重新加载').tap()

  await context.route(/\.mp4/, (call) => call.abort())
  await top.getByRole('button', { name: '播放' }).tap()
  await page.getByText('网络不给力，请稍后再试').waitFor()
  await context.unroute(/\.mp4/)
  await top.getByRole('button', { name: '播放' }).tap()
  // The element may be there without playing. Only a time above 0 shows that the video runs.
  await expect
    .poll(() => top.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0)
})

it('keeps the stores of home where the code of a pop-up is lost, which comes as soon as it can', async () => {
  const { page, context } = await openApp()
  const top = topPage(page)
  await top.getByText('老巷子牛肉粉·滨江店').waitFor()

  let lost = 0
  page.on('requestfailed', (call) => void (lost += Number(call.url().includes('store-filter-sheet'))))
  // Two calls are stopped and the third gets through, which is the one that the filter needs.
  await context.route(/store-filter-sheet\S*\.js/, (call) => call.abort(), { times: 2 })
  await page.reload()
  // No tap lies between the reload and the second loss, so the page asks again by itself.
  await expect.poll(() => lost).toBe(2)
  await top.getByRole('button', { name: '筛选' }).tap()
  await top.getByRole('button', { name: '清除筛选' }).waitFor()
})

it('offers to load again where not even the first script arrived', async () => {
  const { page, context } = await openApp()
  const store = topPage(page).getByText('老巷子牛肉粉·滨江店')
  await store.waitFor()
  // Without this script the app cannot start, so the button below has to work without it.
  await context.route(/assets\/index-\S*\.js/, (call) => call.abort(), { times: 1 })
  await page.reload()
  await page.getByRole('button', { name: '网络不给力，点击重新加载' }).tap()
  await store.waitFor()
})

it('keeps an order until its cashier comes, and orders anew what was chosen or costs more by then', async () => {
  const { page, context, desk, open } = await openApp('/core/pages/auth/login', { member: await enrolMember() })
  let isDead = true
  // isDead is read at each call, so setting it to false later lets the cashier's code through
  // while the route stays.
  await context.route(/\/pay-[^/]*\.js/, (call) => (isDead ? call.abort() : call.continue()))
  const orders: string[] = []
  page.on('request', (call) => call.url().includes('op=buy') && orders.push(call.postData()!))
  await open('/package/pages/svip/purchase')
  const top = topPage(page)
  const submit = top.getByRole('button', { name: '立即开通' })
  for (let taps = 0; taps < 2; taps++) {
    await submit.tap()
    await page.getByText('页面没有加载成功').waitFor()
  }
  // Two taps, one order: the second tap goes on with the order that already exists.
  expect(orders).toHaveLength(1)

  await top.getByRole('radio', { name: '季卡' }).tap()
  // Raised after the page has shown its prices, so the customer submits with an outdated sum.
  await desk.raisePrices(100)
  await submit.tap()
  await page.getByText('订单金额已变为￥30.90').waitFor()
  await page.getByRole('button', { name: '确定' }).tap()
  isDead = false
  await top.getByText('首购￥30.9').last().waitFor()
  await submit.tap()
  await top.getByRole('button', { name: '确认支付' }).waitFor()
  await top.getByText('￥30.90').waitFor()
  // One order for the two failed taps, then two more: another card needs its own, and the changed
  // price needs a new one.
  expect(orders).toHaveLength(3)
})

async function fillErrand({ page, open }: Phone) {
  const top = topPage(page)
  await page.getByText('跑腿见面礼').waitFor()
  await open('/plugin/pages/paotui/diy?id=2')
  for (const end of ['在哪里取货', '送到哪里']) {
    await top.getByText(end).tap()
    await expectTitle(page, '我的地址')
    await top.getByText('滨江花园').tap()
    // The prompt gives way to the chosen address. Waiting for that keeps the next round from
    // tapping too early.
    await top.getByText(end).waitFor({ state: 'detached' })
  }
  await top.getByLabel('描述您的需求').fill('一串钥匙')
  await top.getByText('平台红包').tap()
  await top.getByRole('article').filter({ hasText: '跑腿红包' }).tap()
  // The order may be sent only once the packet is taken off the sum, since this case is about an
  // order that uses it up.
  await top.getByText('-￥3').waitFor()
}

async function chooseTable({ page }: Phone) {
  const top = topPage(page)
  await top.getByText('大后天', { exact: true }).tap()
  await top.getByRole('button', { name: '预定', exact: true }).first().tap()
  await top.getByText('包厢/桌号').tap()
  // Tables that are taken stand in the same column, so the first one without that mark is picked.
  await top.locator('.van-picker-column__item', { hasNotText: '已订' }).first().tap()
  await top.getByRole('button', { name: '确认', exact: true }).tap()
}

// Each row gives what the order uses up, where to start, how to fill the order, and a text on the
// checkout whose tap leads to another page.
it.each([
  ['a red packet', '/pages/paotui/guide', fillErrand, '滨江花园'],
  ['a table', '/core/pages/reserve/index?sid=14', chooseTable, '备注'],
  ['the cart', '/core/pages/store/goods?sid=1', ({ page }: Phone) => orderDumplings(page), '备注'],
])(
  'opens the cashier later for an order that has used up %s, and orders nothing twice',
  async (_, path, fill, otherPage) => {
    const phone = await openApp(path, { member: await enrolMember() })
    const { page, context } = phone
    let isDead = true
    await context.route(/\/pay-[^/]*\.js/, (call) => (isDead ? call.abort() : call.continue()))
    const orders: string[] = []
    // The rows submit through two kinds of address, and either counts as an order.
    page.on(
      'request',
      (call) => call.method() === 'POST' && /orderdiy&op=create|ta=submit/.test(call.url()) && orders.push(call.url()),
    )
    await fill(phone)

    const submit = topPage(page).getByRole('button', { name: '提交订单' })
    const notice = page.getByRole('alert').filter({ hasText: '页面没有加载成功' })
    await submit.tap()
    await notice.waitFor()
    // Kept to tell when the other page has really opened, so that going back does not come too
    // soon.
    const title = await page.title()
    await topPage(page).getByText(otherPage).first().tap()
    await expect.poll(() => page.title()).not.toBe(title)
    await page.goBack()
    // Who has read it tries once more.
    await notice.waitFor()
    await notice.waitFor({ state: 'detached' })
    isDead = false
    await submit.tap()
    await topPage(page).getByRole('button', { name: '确认支付' }).waitFor()
    // Submitted twice, with a visit to another page in between, and still only the first tap sent
    // an order.
    expect(orders).toHaveLength(1)
  },
)

it('loads itself anew where a newer release lies in its place, once, and asks first when something was typed', async () => {
  const { page, context } = await openApp('/core/pages/auth/login')
  const top = topPage(page)
  const mobile = top.getByPlaceholder('请输入手机号')
  await mobile.fill('138')

  // Many servers answer with the app's first page where a file is gone.
  const newer = { contentType: 'text/html', body: '<script type="module" src="./assets/index-newer.js"></script>' }
  // The app was opened before the routes are set, so its first start is not counted and starts
  // stays 0 until it loads itself anew.
  let [isGone, starts] = [true, 0]
  // The old files are answered with a page instead of a script while isGone holds. The (?!box)
  // lets files that begin with agreement-box through.
  await context.route(/\/(agreement|forget)-(?!box)[^/]*\.js/, (call) =>
    isGone ? call.fulfill(newer) : call.continue(),
  )
  await context.route(/:\d+\/(#|$)/, (call) => {
    // Only a real start of the document brings the files back and is counted. Any other call for
    // the first page just gets the newer one.
    if (call.request().resourceType() !== 'document') return call.fulfill(newer)
    isGone = false
    starts++
    return call.continue()
  })
  await top.getByText('用户服务协议').tap()
  await page.getByRole('button', { name: '取消' }).tap()
  // Declining must leave the page as it was, with the number still in its field.
  expect(await mobile.inputValue()).toBe('138')
  await top.getByText('隐私政策').tap()
  await page.getByRole('button', { name: '重新加载' }).tap()
  await top.getByRole('heading').first().waitFor()
  await page.goBack()

  // That start did not bring the newer release, so another one would not either.
  isGone = true
  // Nothing asks here and nothing reloads: a notice is all that comes, and starts remains at 1.
  await top.getByRole('button', { name: '忘记密码' }).tap()
  await page.getByText('页面没有加载成功').waitFor()
  expect(starts).toBe(1)
})
