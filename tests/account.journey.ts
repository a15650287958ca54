/*
 * Plays whole account journeys in a browser: registering, taking over a mobile, and changing,
 * recovering and deleting an account. Each test opens the app at a page, acts through the visible
 * texts and waits for the next title or notice before it goes on. The `desk` enrols members and
 * makes chosen requests fail, so that the same button can be pressed again after a refusal or a
 * lost connection.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { enrolMember } from './desk'
import { addPicture, expectTitle, openApp, press, topPage, usePhone } from './phone'
import { agree, choosePassword, newMobile, prove } from './registration'

usePhone()

/** A page fills its fields with what it loads. */
async function opened(page: Page, title: string) {
  // The title alone is not enough: text typed while the loading sign still shows could be
  // overwritten by the reply.
  await expectTitle(page, title)
  await topPage(page)
    .filter({ hasNot: page.getByLabel('加载中') })
    .waitFor()
}
const atHome = (page: Page) => expect.poll(() => page.url()).toContain('/pages/home/index')

async function openProfile() {
  const member = await enrolMember()
  return { ...(await openApp('/core/pages/member/profile', { member })), mobile: member.mobile! }
}

test('a guest registers: nothing typed is lost on the way, the cart stays, and the forms are behind them', async () => {
  const { page, desk, open } = await openApp('/core/pages/store/goods?sid=9')
  // A locator is looked up anew at each use, so `top` follows whichever page is on top.
  const top = topPage(page)
  const cartCount = async () => (await top.getByLabel('购物车').innerText()).trim()
  await top.locator('article [aria-label="增加"]').first().tap()
  await expect.poll(cartCount).toBe('1')

  await open('/core/pages/auth/login')
  await press(page, '立即注册')
  await opened(page, '注册')
  await prove(page, newMobile())
  await choosePassword(page)
  await press(page, '立即注册')
  await page.getByText('请勾选下方的').waitFor()
  await page.getByRole('button', { name: '确定' }).tap()
  await agree(page)

  await top.getByText('+86').tap()
  await top.getByPlaceholder('输入归属地进行搜索').fill('香港')
  await top.getByText('+852').tap()
  await top.getByText('+852').waitFor()

  // Only the next request is refused. The second press succeeds without anything being typed
  // again, which shows that the form kept its fields.
  await desk.refuseNext('POST tovmo/auth/register', '现在注册的人太多了')
  await press(page, '立即注册')
  await page.getByText('现在注册的人太多了').waitFor()
  await press(page, '立即注册')
  await atHome(page)
  // Two pages are left in the stack, so the sign-in and registration forms are no longer among
  // them.
  await expect.poll(() => page.locator('section.page').count()).toBe(2)

  await open('/core/pages/store/goods?sid=9')
  await expect.poll(cartCount).toBe('1')
})

test('a mobile of another account is taken over only when asked for, and ends the other sign-in', async () => {
  // Two members on two phones: the second asks for the mobile that belongs to the first.
  const other = await openProfile()
  const { page, desk } = await openProfile()
  await topPage(page).getByText('手机号').tap()
  await opened(page, '变更手机号')
  await prove(page, other.mobile)
  await choosePassword(page)
  await agree(page)

  await press(page, '立即绑定')
  await page.getByText('确定进行合并吗').waitFor()
  // Going back leaves the question unconfirmed, so the mobile is not taken over yet. The next
  // attempt is lost on the network, and only the third is confirmed.
  await page.goBack()
  await desk.dropNext('POST tovmo/member/profile/bind')
  await press(page, '立即绑定')
  await page.getByText('网络不给力').waitFor()
  await press(page, '立即绑定')
  await page.getByRole('button', { name: '确定' }).tap()
  await expectTitle(page, '个人信息')
  await topPage(page).getByText(other.mobile).waitFor()

  // The first member's page learns on reloading that its sign-in has ended.
  await other.page.reload()
  await expectTitle(other.page, '登录')
})

test('an account changes its picture, name and password, signs out, is recovered, and ends for good', async () => {
  const { page, open, mobile, faults } = await openProfile()
  const top = topPage(page)
  // What covers the page for a while says why, also as the first notice of all.
  const isTold = page.getByText('上传中').waitFor()
  // Holds the first upload back until its notice has been seen; a fast reply could otherwise
  // remove the notice before the test looks. The wait has to begin before the picture is added.
  await page.route(/do=upload/, (route) => isTold.then(() => route.continue()), { times: 1 })
  await addPicture(top.getByLabel('更换头像'))
  await top.getByText('用户名').tap()
  await opened(page, '修改用户名')
  await top.getByPlaceholder('请输入用户名').fill('小林')
  await press(page, '保存修改')
  await expectTitle(page, '个人信息')
  await top.getByText('小林').waitFor()

  await press(page, '退出登录')
  await page.getByRole('button', { name: '确定' }).tap()
  await expectTitle(page, '登录')
  await top.getByText('忘记密码').tap()
  await opened(page, '找回密码')
  await prove(page, mobile)
  // Differs from the password used so far, and is the one tried again after the account is
  // deleted.
  await choosePassword(page, '5678efgh')
  await press(page, '立即找回')
  await atHome(page)

  await open('/core/pages/member/delete')
  await press(page, '注销')
  await page.getByText(`确定注销${mobile}所绑定的账号吗`).waitFor()
  await page.getByRole('button', { name: '确定' }).tap()
  await expectTitle(page, '登录')
  // Mobile and password were both right before the deletion, so the refusal shows that the account
  // is gone and not merely signed out.
  await top.getByPlaceholder('请输入手机号').fill(mobile)
  await top.getByPlaceholder('请输入密码').fill('5678efgh')
  await agree(page)
  await press(page, '登录')
  await page.getByText('手机号或密码错误').waitFor()
  expect(faults).toEqual([])
})
