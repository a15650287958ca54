/*
 * Drives the app on phone-sized pages through three offers: a red packet to grab, a greeting with
 * red packets for new members, and an invitation that floats over a scrolling page. The first two
 * tests sign in through openAppAs, and their first try at taking a packet leads to the form that
 * bindMobile fills in. Only after that does postsOf start to listen, so that what it gathers
 * belongs to the taking itself.
 */
import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import type { DeskOrder } from '../demo-server/desk/wishes'
import { openApp, topPage, usePhone } from './phone'

usePhone()

/** A phone in the hands of somebody who signs in with WeChat, and so may have no mobile yet. */
async function openAppAs(name: string, home: DeskOrder['home'] = {}) {
  const phone = await openApp('/core/pages/auth/login')
  // The wish comes before the sign-in, so that it is in force when home first loads.
  await phone.desk.order({ home })
  const top = topPage(phone.page)
  await top.getByText('已认真阅读并同意').tap()
  await top.getByRole('button', { name: '微信' }).tap()
  await phone.page.getByText(name).tap()
  // Returning only once home is reached keeps a caller's next open() from racing the navigation of
  // the sign-in.
  await expect.poll(() => phone.page.url()).toContain('/pages/home/index')
  return phone
}

async function bindMobile(page: Page, mobile: string) {
  const top = topPage(page)
  const picture = await top.getByAltText('换一张').getAttribute('src')
  // The address of the picture holds its markup percent-encoded, with each digit alone between two
  // tags: `>4</text><text>7<` gives "47". Without any digits the code would be empty.
  const code = [...decodeURIComponent(picture!).matchAll(/>(\d)</g)].map(([, digit]) => digit).join('')
  await top.getByPlaceholder('请输入手机号').fill(mobile)
  await top.getByPlaceholder('请输入图形验证码').fill(code)
  await top.getByRole('button', { name: '获取验证码' }).tap()
  await page.getByText('验证码发送成功').waitFor()
  await top.getByPlaceholder('请输入短信验证码').fill('666666')
  await top.getByPlaceholder('请设置登录密码').fill('abcd1234')
  await top.getByRole('button', { name: '绑定', exact: true }).tap()
  await page.getByText('绑定成功').waitFor()
}

function postsOf(page: Page) {
  const posts: string[] = []
  // The list stays live after it is returned: later POSTs still join it, while those sent before
  // the call are missing.
  page.on('request', (request) => request.method() === 'POST' && posts.push(request.url()))
  return posts
}

it('gives a red packet once, as soon as the customer has bound a mobile', async () => {
  const { page, faults, open } = await openAppAs('陈先生')
  const rowOn = (page: Page) => topPage(page).locator('article').filter({ hasText: '夜宵红包' })
  const tapTake = (page: Page) => rowOn(page).getByRole('button', { name: '抢红包' }).tap()
  await open('/pages/diy/index?id=offers')
  await tapTake(page)
  await bindMobile(page, '13911112001')

  const posts = postsOf(page)
  await tapTake(page)
  await page.getByText('确定领取该红包吗').waitFor()
  await page.getByRole('button', { name: '取消' }).tap()
  // The question alone must send nothing; the POST belongs to 确定.
  expect(posts).toEqual([])

  const other = await openAppAs('陈先生')
  await other.open('/pages/diy/index?id=offers')
  // The second phone must show the row before the first one takes the packet. Loaded later, it
  // could already know of the taking, and the refusal below would not be tested.
  await rowOn(other.page).waitFor()

  await tapTake(page)
  await page.getByRole('button', { name: '确定' }).tap()
  await page.getByText('领取成功').waitFor()
  await rowOn(page).getByRole('button', { name: '去使用' }).waitFor()

  await tapTake(other.page)
  await other.page.getByRole('button', { name: '确定' }).tap()
  await other.page.getByText('您已经领取过了').waitFor()
  expect(faults).toEqual([])
})

it('greets new members with red packets once they have agreed, to be taken where they are', async () => {
  const { page, desk, faults } = await openAppAs('小云', { showAgreement: 1, memberAgreement: '我们的约定' })
  const top = topPage(page)
  const takeAll = top.getByRole('button', { name: '立即领取' })
  await top.getByText('我们的约定').waitFor()
  // isVisible() looks once and does not wait, so the agreement has to be on show before this says
  // anything.
  expect(await takeAll.isVisible()).toBe(false)
  await top.getByRole('button', { name: '同意', exact: true }).tap()

  await takeAll.tap()
  await top.getByPlaceholder('请输入手机号').waitFor()
  await top.getByRole('button', { name: '关闭' }).last().tap()
  await takeAll.tap()
  await bindMobile(page, '13911112002')

  const posts = postsOf(page)
  // Holding the answer back makes the second tap fall while the first request is still under way,
  // which is when a second POST could slip out.
  const taking = await desk.holdNext('POST tovmo/channel/redpacket/gift')
  await takeAll.tap()
  await takeAll.tap()
  await taking.answer()
  await page.getByText('红包已到账').waitFor()
  expect(posts).toHaveLength(1)
  await takeAll.waitFor({ state: 'detached' })
  // A tap fails while something covers its target, so this also shows that the greeting has left
  // the page free.
  await top.getByText('老巷子牛肉粉·滨江店').tap()
  await topPage(page).getByText('选规格').first().waitFor()
  expect(faults).toEqual([])
})

it('keeps an invitation in sight while the page scrolls, above the bottom bar, until it is closed', async () => {
  const { page } = await openApp('/pages/diy/index?id=guides')
  const top = topPage(page)
  const button = top.getByRole('button', { name: '去进群' }).last()
  await button.waitFor()
  await top.locator('.page-scroller').evaluate((scroller) => scroller.scrollTo(0, 400))
  // A tap reaches only what nothing else covers.
  await button.tap({ trial: true })
  await top.getByRole('button', { name: '关闭' }).last().tap()
  await top.getByText('还差一步，进群领夜宵券').waitFor({ state: 'detached' })
})
