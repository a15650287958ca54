/*
 * Tests what the app does around its pages, whichever page is open: signing in, the stack of pages
 * and the browser's history, strange links, foreign web pages in frames, and answers that
 * redirect, refuse or never come. The platform's behaviour is bent in two ways: through the desk,
 * which refuses or holds the next call to a route, and through routes set in the browser, which
 * cut the line or serve made-up pages. Such a change has to be in place before the step that is to
 * meet it.
 */
import { expect, inject, test } from 'vitest'
import { enrolMember } from './desk'
import { expectTitle, openApp, press, signIn, topPage, usePhone } from './phone'

usePhone()

const login = '/core/pages/auth/login'

test('signing in: what is missing is said, what was typed stays, a second tap sends nothing', async () => {
  const { page, desk } = await openApp(login)
  const posts: string[] = []
  page.on('request', (request) => request.method() === 'POST' && posts.push(request.url()))

  await topPage(page).getByPlaceholder('请输入密码').press('Enter')
  await page.getByText('手机号不能为空').waitFor()

  await desk.refuseNext('POST tovmo/auth/login', '密码错误')
  await signIn(page)
  await page.getByText('密码错误').waitFor()
  expect(await topPage(page).getByPlaceholder('请输入手机号').inputValue()).toBe('13800002233')

  const signingIn = await desk.holdNext('POST tovmo/auth/login')
  // Emptied in place, because the listener above keeps adding to this same array. The refused
  // attempt must not count among the taps that follow.
  posts.length = 0
  const button = topPage(page).getByRole('button', { name: '登录', exact: true })
  await button.tap()
  // The answer is still held back, so this tap comes while the first sign-in is under way.
  await button.tap()
  await signingIn.answer()
  await expect.poll(() => page.url()).toContain('#/pages/home/index')
  // Other calls may be posted as well, so only the addresses that belong to signing in are
  // counted.
  expect(posts.filter((url) => url.includes('op=login') || url.includes('ac=auth'))).toHaveLength(1)
})

test('the stack: typed text, place and address survive going on and back', async () => {
  const { page } = await openApp(login)
  // A space, &, % and # each mean something in an address. Text like this would spoil the address
  // checked below if it got there as typed.
  await topPage(page).getByPlaceholder('请输入手机号').fill('138 & 50% #1')
  await topPage(page).getByText('用户服务协议').tap()
  await expect.poll(() => page.url()).toContain('/core/pages/member/agreement')
  await page.reload()
  await topPage(page).getByRole('heading').first().waitFor()
  expect(page.url()).toContain('/core/pages/member/agreement')

  // After a reload the page stands alone: going back in the browser opens the one before afresh.
  await page.goBack()
  await topPage(page).getByText('立即注册').waitFor()
  await topPage(page).getByPlaceholder('请输入手机号').fill('138')
  await topPage(page).getByText('隐私政策').tap()
  // Two sections mean that the sign-in page is still there beneath the policy. That is why its 138
  // is found again after going back, with nothing loaded anew.
  await expect.poll(() => page.locator('section.page').count()).toBe(2)
  await page.goBack()
  await expect.poll(() => page.locator('section.page').count()).toBe(1)
  await expect.poll(() => topPage(page).getByPlaceholder('请输入手机号').inputValue()).toBe('138')
})

test('a poisoned link opens its page and nothing else', async () => {
  // The value of spread names the prototype that plain objects share. The scene decodes to a:100%,
  // whose lone percent sign makes decodeURIComponent throw if it is decoded a second time.
  const poison = 'spread=x.__proto__.toString&islegal=1&config=9&useTest=1&istate=stolen&scene=a%3A100%25'
  const { page, faults } = await openApp(`/core/pages/public/richtext?key=agreement&${poison}`)
  const asked: string[] = []
  page.on('request', (request) => asked.push(request.url()))
  // The listener was set after the first opening, so the page is loaded again to hear its requests
  // from the very start.
  await page.reload()
  await topPage(page).getByText('协议').first().waitFor()
  // An untouched prototype has 0 keys of its own to list, and '[object Object]' has 15 characters,
  // so the sum is 15. An added key or a replaced toString would change it or throw.
  expect(await page.evaluate(() => Object.keys(Object.prototype).length + ({} as object).toString().length)).toBe(15)
  // What stands behind the # is the link itself and may hold these words; they must not turn up in
  // what is sent.
  expect(asked.filter((url) => /stolen|useTest/.test(url.split('#')[0]!))).toEqual([])
  expect(faults).toEqual([])
})

test('a stranger’s page in a link works below the bar, and never reaches the customer’s sign-in', async () => {
  const { page, context, open } = await openApp('/core/pages/member/about', { member: await enrolMember() })
  const write = (text: string) => `<script>document.write(${text})</script>`
  const show = (address: string, body: string) =>
    context.route(address, (route) => route.fulfill({ contentType: 'text/html', body }))
  // The assignment yields 'red roses' only if the page may use storage of its own, so the words
  // appearing also prove that the frame allows it that.
  await show('http://flowers.test/', write(`localStorage.seen = 'red roses'`))
  // This one is served at any address ending in upload.html, and so also at the app's own, where
  // the customer's sign-in is stored. It tries to print that.
  await show('**/upload.html', `a file${write('localStorage.userInfo')}`)
  await show('http://flowers.test/on', `<script>location = '${inject('address')}upload.html'</script>`)

  await open('/pages/home/cover?url=http://flowers.test/')
  await topPage(page)
    .getByRole('button', { name: /首页|返回/ })
    .waitFor()
  const frame = page.frameLocator('iframe')
  // The stranger's page sits in a frame within a frame. The file further down is looked for one
  // level higher.
  await frame.frameLocator('iframe').getByText('red roses').waitFor()
  await page.goto('about:blank')
  await open('/core/pages/public/webview?url=http://flowers.test/on')
  // The text must end right there. A readable sign-in would follow it, and if storage could be
  // read but were empty, the word 'undefined' would.
  expect(await frame.getByText('a file').innerText()).toBe('a file')
})

test('who has followed links in a web page goes back to the page below it, and from there to the next', async () => {
  const { page, context, open } = await openApp('/core/pages/member/agreement')
  await context.route('http://flowers.test/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: `<a href="${route.request().url()}x">on</a>` }),
  )
  await open('/core/pages/member/about')
  await expectTitle(page, '关于')
  await open('/core/pages/public/webview?url=http://flowers.test/')
  const web = page.frameLocator('iframe').frameLocator('iframe')
  for (const next of ['/x', '/xx', '/xxx']) {
    await web.getByText('on').tap()
    await web.locator(`[href$="${next}x"]`).waitFor()
  }
  // Three links were followed, so one step back leads from /xxx to /xx, whose link ends in /xxx.
  await page.evaluate(() => history.back())
  await web.locator('[href$="/xxx"]').waitFor()
  // The frame still has /x and / behind it. The app's own button passes over both and lands on the
  // page below, and the next step back is not caught by them either.
  await press(page, '返回')
  await expectTitle(page, '关于')
  await page.goBack()
  await expect.poll(() => page.url()).toContain('/core/pages/member/agreement')
})

test('a page that a post is answered with opens above the filled form, or in place of what has not loaded', async () => {
  const { page, desk, open } = await openApp('/core/pages/order/invoice', { member: await enrolMember() })
  // Fixed as a tuple so that it can be spread into the last two arguments of refuseNext, here and
  // again below.
  const elsewhere = [{ url: '/core/pages/member/about' }, 41100] as const
  const title = topPage(page).getByPlaceholder('请填写准确的抬头名称')
  await title.fill('晴天花店')
  await topPage(page).getByPlaceholder('税号').fill('91330100')
  await desk.refuseNext('POST tovmo/member/invoice', ...elsewhere)
  await topPage(page).getByRole('button', { name: '保存' }).tap()
  await expectTitle(page, '关于')
  await page.goBack()
  // The form was only covered by the page that opened, so the typed heading is still in it.
  await expect.poll(() => title.inputValue()).toBe('晴天花店')

  await desk.refuseNext('POST system/paycenter/pay', ...elsewhere)
  // The payment page posts by itself as it opens and has nothing to show yet. The answer's page
  // takes its place, so going back leads to the invoice form and not to an empty payment.
  await open('/core/pages/public/pay?order_id=1&order_type=takeout')
  await expectTitle(page, '关于')
  await page.goBack()
  await expectTitle(page, '添加发票')
})

test('a closed platform says so once, and opens again by itself', async () => {
  const { page, context, desk, open } = await openApp(login)
  await desk.closePlatform('系统维护中，明早 8 点恢复')
  await open('/pages/home/index')
  await topPage(page).getByRole('button', { name: '返回首页' }).waitFor()
  await topPage(page).getByText('系统维护中，明早 8 点恢复').first().waitFor()
  expect(page.url()).toContain('/core/pages/public/mallClose')
  // The message is already written on the page and must not be announced a second time as an
  // alert.
  expect(await page.getByRole('alert').count()).toBe(0)

  const closed = { errno: -3000, message: '今日休息', url: '/package/pages/shareRedpacket/repeat' }
  await desk.order({ surprise: { route: 'GET tovmo/home/mallclose', refuse: closed } })
  await page.reload()
  await topPage(page).getByText('今日休息').first().waitFor()
  // This closing notice carries an address, and the button leads there instead of home.
  await press(page, '返回')
  await expectTitle(page, '分享有礼')
  await page.goBack()

  await desk.openPlatform()
  // The platform is open again, but the line is cut before the reload, so the page cannot find
  // that out and has to offer another try.
  await context.route('**/wxapp.php**', (route) => route.abort())
  await page.reload()
  await topPage(page).getByRole('button', { name: '重新加载' }).waitFor()
  await context.unroute('**/wxapp.php**')
  await press(page, '重新加载')
  await expect.poll(() => page.url()).toContain('/pages/home/index')
})

test('without a line the page offers to load again', async () => {
  const { page, context, open } = await openApp(login)
  // Awaited so that the first page has finished loading before the line is cut.
  await topPage(page).getByText('立即注册').waitFor()
  await context.route('**/wxapp.php**', (route) => route.abort())
  await open('/core/pages/public/richtext?key=agreement')
  await topPage(page).getByRole('button', { name: '重新加载' }).waitFor()
  await context.unroute('**/wxapp.php**')
  await press(page, '重新加载')
  await topPage(page).getByText('协议').first().waitFor()
})

test('a page that is not in the table opens nothing, and home when the app starts with it', async () => {
  const { page, open } = await openApp(login)
  await topPage(page).getByText('立即注册').waitFor()
  await open('/core/pages/store/goodsComment?sid=1')
  // Nothing is expected to happen, so there is nothing to wait for; the pause gives a wrong page
  // time to appear.
  await page.waitForTimeout(300)
  expect(await topPage(page).getByText('立即注册').isVisible()).toBe(true)
  // A plain object answers to this name without having it as an entry, so a careless lookup in the
  // table would find something.
  const started = await openApp('/__proto__')
  await expect.poll(() => started.page.url()).toContain('/pages/home/index')
})
