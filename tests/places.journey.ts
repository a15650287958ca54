/*
 * Checks which place the app settles on when a customer picks a region, types a search or lets the
 * phone find its position. Several tests hold an answer back, let the customer go on, and release
 * it only then: what comes late must not replace the newer choice. Nothing can be awaited for a
 * thing that should not happen, so a fixed pause of 300 ms gives the late answer time to do its
 * harm before the check.
 */
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { expectTitle, openApp, topPage, usePhone } from './phone'

usePhone()

it('leads a customer whom nobody serves to a place where somebody does, and on to what they wanted', async () => {
  const { page, faults } = await openApp()
  const top = topPage(page)

  await top.getByText('滨江花园').first().click()
  await top.getByText('栗城', { exact: true }).click()
  await expectTitle(page, '选择区域')
  await top.getByText('白石镇').click()
  await top.getByText('白石镇政府').waitFor()
  await top.getByLabel('返回').click()

  // Going back from the town that was just picked ends at this notice, since nobody serves it.
  await top.getByText('您所在的位置暂未开通服务').waitFor()
  await top.getByText('切换地址').click()
  await top.getByText('湖滨片区').click()
  await top.getByText('湖滨片区').first().waitFor()
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  // Nothing is left below home: back must leave the app, not return to the bad news.
  await expect.poll(() => page.locator('section.page').count()).toBe(1)
  expect(faults).toEqual([])
})

it('brings nobody to a refused store who went back and chooses another address later', async () => {
  const { page, desk, open } = await openApp()
  await topPage(page).getByText('滨江花园').first().waitFor()
  // Has to be ordered before the store opens, because it meets only the next request of this kind.
  await desk.refuseNext('GET tovmo/store/goods/index', '这里不送', -3001)
  await open('/core/pages/store/goods?sid=9')
  await page.getByText('这里不送').waitFor()
  await page.goBack()
  await topPage(page).getByText('滨江花园').first().tap()
  await topPage(page).getByText('湖滨片区').tap()
  // The address chosen must lead home. Leaving the store by going back ends the wish to get there,
  // unlike a change of address made from the refusal itself.
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  await topPage(page).getByText('湖滨片区').first().waitFor()
})

it('finds a place by what is typed last, however late the first answer comes', async () => {
  const { page, desk } = await openApp('/core/pages/home/location')
  const top = topPage(page)
  const field = top.getByPlaceholder('请输入您的收货地址')

  const late = await desk.holdNext('GET system/common/map/suggestion')
  await field.fill('大学')
  // Waits until the request for 大学 has really been made. Otherwise the hold could catch the one
  // for 火车站, and the answers would not come in the wrong order.
  await late.asked()
  await field.fill('火车站')
  await top.getByText('栗城火车站').waitFor()
  await late.answer()
  await page.waitForTimeout(300)
  // The late answer for 大学 would bring this entry back if it replaced the newer results.
  expect(await top.getByText('栗城大学').count()).toBe(0)

  // The keyboard's own key looks for it on the map.
  await field.press('Enter')
  await page.getByRole('dialog', { name: '选择位置' }).getByLabel('返回').tap()
  await top.getByText('栗城火车站').click()
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  await top.getByText('栗城火车站').first().waitFor()
})

it('keeps a late position from replacing the place that was picked meanwhile', async () => {
  const { page, desk } = await openApp('/core/pages/home/location')
  const top = topPage(page)
  const position = await desk.holdNext('POST system/common/map/regeo')
  await top.getByText('湖滨片区').click()
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  // Released only after home is open, so the position arrives when the picked place is already in
  // use.
  await position.answer()
  await page.waitForTimeout(300)
  await top.getByText('湖滨片区').first().waitFor()
})

it('moves nobody when the phone finds a place without a name, or one that comes after the customer went on', async () => {
  const { page, desk } = await openApp()
  const top = topPage(page)
  const regeo = 'POST system/common/map/regeo'
  await desk.order({ places: { agent_num: 11 } })
  await top.getByText('滨江花园').first().click()
  await desk.refuseNext(regeo, '暂时无法识别位置')
  await top.getByText('重新获取定位').click()
  await page.getByText('暂时无法识别位置').waitFor()
  // A refused position leaves the former place as it was.
  await top.getByText('滨江花园').waitFor()

  const position = await desk.holdNext(regeo)
  await top.getByText('重新获取定位').click()
  // The customer moves on to the regions while the position is still being looked up.
  await top.getByText('查看更多').click()
  await position.answer()
  await page.waitForTimeout(300)
  // Had the late position been acted on, the customer would have been taken away from this page.
  await expectTitle(page, '选择区域')
})

it('finds out again what is near when the place that was picked went with the sign-in', async () => {
  const { page, desk, open } = await openApp('/core/pages/home/location', { member: await enrolMember() })
  const top = topPage(page)
  await top.getByText('江南片区').tap()
  await page.waitForURL(/pages\/home\/index/)
  await open('/core/pages/home/category?cid=1')
  await top.getByText('老巷子牛肉粉·滨江店').waitFor()
  // The place picked above goes with the sign-in, so the pages below in the history hold results
  // for a place that no longer counts.
  await desk.expireSignIn()
  await open('/core/pages/member/redPacket/index')
  await top.getByPlaceholder('请输入密码').waitFor()
  await page.goBack()
  // The list is not opened anew but returned to, and must still show the distance from the place
  // that counts now.
  await top.getByText('1.2km').first().waitFor()
  await page.goBack()
  // Home, too, has gone back from 江南片区 to the place found by the phone.
  await top.getByText('滨江花园').first().waitFor()
})
