/*
 * Plays a customer in a store: choosing dishes, filling the cart, signing in on the way and
 * switching between delivery and pickup. Much of it concerns the cart's count, which the app shows
 * before the platform has answered and which must still be right when a step is refused, lost or
 * late. The small helpers at the top look at the page on top of the stack whenever they are
 * called, so they go on working after the customer moves to another page.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { expectSoundPages } from './all-manners'
import { openApp, signIn, topPage, usePhone } from './phone'

usePhone()

const goods = (page: Page, title: string) => topPage(page).locator('article').filter({ hasText: title }).first()
const plus = (page: Page, title: string) => goods(page, title).getByLabel('增加').tap()
/**
 * An empty cart shows no number, so the count is then '' and not '0'.
 */
const cartCount = async (page: Page) => (await topPage(page).getByLabel('购物车').innerText()).trim()
const scroller = (page: Page) => topPage(page).locator('.page-scroller')

it('leads from home to a store, through choices into the cart, and keeps it while the customer looks around', async () => {
  const { page, faults, open } = await openApp()
  await topPage(page).getByText('老巷子牛肉粉·滨江店').first().tap()
  await goods(page, '红烧牛肉粉').getByText('选规格').tap()
  const picker = topPage(page).getByRole('dialog')
  for (const choice of ['大碗', '微辣', '煎蛋']) await picker.getByRole('button', { name: choice }).tap()
  await picker.getByText('已选规格: 大碗+微辣+煎蛋').waitFor()
  // Takes the figure behind the first ￥ of the picker, such as 25.8, to compare it with the cart
  // later.
  const price = /￥\s*([\d.]+)/.exec(await picker.innerText())![1]!
  await picker.getByLabel('增加').tap()
  await picker.getByRole('button', { name: '选好了' }).tap()
  await plus(page, '鲜肉煎饺')
  await plus(page, '鲜肉煎饺')
  // One bowl and two portions of dumplings make 3; 增加 and 选好了 together count the bowl once.
  await expect.poll(() => cartCount(page)).toBe('3')

  await topPage(page).getByLabel('购物车').tap()
  // The picker is a dialog as well, so the cart is told apart by its line with the number of
  // items.
  const sheet = topPage(page)
    .getByRole('dialog')
    .filter({ hasText: /共\d件商品/ })
  await sheet.getByText('共3件商品').waitFor()
  // What the app has worked out is what the platform charges, which alone knows of boxes.
  await sheet.getByText('另需').waitFor()
  // The same price has to follow the same choices in the cart. The pattern reaches across line
  // breaks, and the closing word boundary keeps 25.8 from matching 25.85.
  await expect.poll(() => sheet.innerText()).toMatch(new RegExp(`大碗\\+微辣\\+煎蛋[^]*￥\\s*${price}\\b`))
  await sheet.getByLabel('减少').last().tap()
  await sheet.getByText('共2件商品').waitFor()
  await topPage(page).getByLabel('购物车').tap()
  await sheet.waitFor({ state: 'hidden' })

  await scroller(page).evaluate((element) => element.scrollTo(0, 1200))
  // Both conditions must hold for one button: the category has become the current one through
  // scrolling alone, without being tapped.
  await topPage(page).getByRole('button', { name: '粉面' }).and(page.locator('[aria-current=true]')).waitFor()
  await topPage(page).getByRole('button', { name: '评价' }).tap()
  await topPage(page).getByText('只看有内容的评价').waitFor()
  // Below two others a page is not even laid out.
  await open('/core/pages/public/richtext?key=agreement')
  await page.locator('section.page').nth(1).waitFor({ state: 'hidden' })
  await page.goBack()
  await topPage(page).getByText('只看有内容的评价').waitFor()
  await page.goBack()
  // The menu was hidden in between, and its place in the list must have outlived that.
  await expect.poll(() => scroller(page).evaluate((element) => element.scrollTop)).toBe(1200)
  await expect.poll(() => cartCount(page)).toBe('2')

  await topPage(page).getByRole('button', { name: '去结算' }).tap()
  // Where the order is confirmed, a guest signs in first.
  await expect.poll(() => page.url()).toContain('/core/pages/auth/login')
  expect(faults).toEqual([])
})

it('puts a dish into the cart as it was chosen, or leaves the choice open and says why not', async () => {
  const { page, desk } = await openApp('/core/pages/store/goods?sid=1')
  await goods(page, '红烧牛肉粉').getByText('选规格').tap()
  const picker = topPage(page).getByRole('dialog')
  await picker.getByRole('button', { name: '大碗' }).tap()
  await desk.refuseNext('POST tovmo/store/goods/cart', '今天卖完了')
  await picker.getByRole('button', { name: '选好了' }).tap()
  await page.getByText('今天卖完了').waitFor()
  // The refused dish is not counted, and the picker stays open with its choice.
  expect([await picker.isVisible(), await cartCount(page)]).toEqual([true, ''])

  // Only one refusal was ordered, and 大碗 is not tapped again: the choice still standing is what
  // goes through now.
  await picker.getByRole('button', { name: '选好了' }).tap()
  await picker.waitFor({ state: 'hidden' })
  await expect.poll(() => cartCount(page)).toBe('1')
})

it('shows menus of every layout the same, however loosely the platform answers', () =>
  expectSoundPages([7, 19, 23, 46, 62].map((sid) => `core/pages/store/goods?sid=${sid}`)))

it('cuts no name, mark or price off on the narrowest phones, in any layout', async () => {
  const { page, open } = await openApp('/core/pages/store/goods?sid=1')
  await page.setViewportSize({ width: 320, height: 3000 })
  await page.route('**/wxapp.php**', async (route) => {
    const response = await route.fetch()
    // Puts a unit wherever the platform names none, so that the rows are as full as they can get.
    // The status and headers of the real answer are kept.
    const sold = (await response.text()).replaceAll('"unitname_cn":""', '"unitname_cn":"/500g"')
    await route.fulfill({ response, body: sold })
  })
  for (const sid of [1, 12, 19, 20, 46, 62]) {
    await open(`/core/pages/store/goods?sid=${sid}`)
    const articles = topPage(page).locator('article')
    await articles.nth(5).waitFor()
    const cut = await articles.evaluateAll((rows) =>
      rows.flatMap((row) => {
        const edge = row.getBoundingClientRect()
        const parts = [...row.querySelectorAll('.text > *, .text button > span')]
        const isCut = (part: Element) => {
          const { right, bottom } = part.getBoundingClientRect()
          // Only the right and bottom edges matter here, and one pixel is allowed for fractions in
          // the layout.
          return right > edge.right + 1 || bottom > edge.bottom + 1
        }
        return parts.filter(isCut).map((part) => part.textContent)
      }),
    )
    expect(cut, `store ${sid}`).toEqual([])
  }
})

it('counts right, whether a step is refused, lost or late', async () => {
  const { page, desk } = await openApp('/core/pages/store/goods?sid=10')
  const step = 'POST tovmo/store/goods/cart'
  // Dishes with choices have a button for those instead, so this takes the first one that can be
  // added with a single tap.
  const title = await topPage(page).locator('article:has([aria-label="增加"]) h3').first().innerText()

  await desk.refuseNext(step, '今天卖完了')
  await plus(page, title)
  await page.getByText('今天卖完了').waitFor()
  // The refused step is taken back, and the cart is as empty as before.
  await expect.poll(() => cartCount(page)).toBe('')

  await desk.dropNext(step)
  await plus(page, title)
  await page.getByText('网络不给力').waitFor()
  // A lost step is not a refused one: the customer is told about the line, but the dish stays
  // counted.
  await expect.poll(() => cartCount(page)).toBe('1')

  let saved = 0
  page.on('requestfinished', (call) => (saved += Number(call.url().includes('ta=cart'))))
  const saving = await desk.holdNext(step)
  // The first of these is held back, yet the count must rise at once from 1 to 4.
  for (let i = 0; i < 3; i++) await plus(page, title)
  await expect.poll(() => cartCount(page)).toBe('4')
  await goods(page, title).getByLabel('减少').tap()
  await saving.answer()
  // Three steps up and one down. All four have to be finished before the reload, which would break
  // off those still under way.
  await expect.poll(() => saved).toBe(4)
  await page.reload()
  // 1 + 3 - 1 = 3, with the dish whose step was lost among them.
  await expect.poll(() => cartCount(page)).toBe('3')
})

it('keeps the cart of a guest who signs in on the way', async () => {
  const { page, open } = await openApp('/core/pages/store/goods?sid=9')
  const title = await topPage(page).locator('article:has([aria-label="增加"]) h3').first().innerText()
  await plus(page, title)
  await plus(page, title)
  // A guest cannot mark a store as a favourite, so this tap leads to the sign-in.
  await topPage(page).getByLabel('收藏').tap()
  await signIn(page)
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  await open('/core/pages/store/goods?sid=9')
  await expect.poll(() => cartCount(page)).toBe('2')
  await topPage(page).getByLabel('收藏').tap()
  await topPage(page).getByLabel('取消收藏').waitFor()
})

it('delivers or hands over as was last chosen, on whichever page of the store', async () => {
  const { page, desk } = await openApp('/core/pages/store/goods?sid=12&ziti_type=1')
  const top = topPage(page)
  const chosen = () => topPage(page).locator('nav [aria-pressed=true]').innerText()
  await expect.poll(chosen).toBe('自取')
  // The menu for 外送 is lost on its way. Loading again must ask for 外送 once more and not fall back
  // to the 自取 that the link began with.
  await desk.dropNext('GET tovmo/store/goods/index')
  await top.getByRole('button', { name: '外送' }).tap()
  await top.getByText('重新加载').tap()
  await top.getByRole('button', { name: /起送/ }).waitFor()

  await top.getByRole('button', { name: '商家', exact: true }).tap()
  await topPage(page).getByText('查看食品安全档案').waitFor()
  await topPage(page).getByRole('button', { name: '商品', exact: true }).tap()
  await topPage(page).locator('article').first().waitFor()
  // The choice was made on the menu and has to hold after a visit to the store's own page,
  // although the link asked for 自取.
  await expect.poll(chosen).toBe('外送')

  await top.getByRole('button', { name: '商家', exact: true }).tap()
  await topPage(page).getByText('查看食品安全档案').waitFor()
  await topPage(page).getByRole('button', { name: '自取' }).tap()
  // Waiting starts before the tap and is awaited after it, since the request could otherwise be
  // gone before anyone listens. The new menu must be asked for with the choice just made on the
  // other page.
  const reloaded = page.waitForRequest(/ta=index.*order_type=2/)
  await topPage(page).getByRole('button', { name: '商品', exact: true }).tap()
  await reloaded
  await expect.poll(chosen).toBe('自取')
  // It is still the menu that the customer came by.
  await expect.poll(() => page.locator('section.page').count()).toBe(1)
})
