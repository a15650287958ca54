import { expect, test } from 'vitest'
import { enrolMember } from './desk'
import { openApp, topPage, usePhone } from './phone'

usePhone()

test('home reminds of the order that is under way, and of none that has arrived', async () => {
  const member = await enrolMember()
  const { page, desk } = await openApp('/pages/home/index', { member })
  const bubble = topPage(page).getByRole('complementary').filter({ hasText: '请耐心等待' })
  await topPage(page).getByText('附近商家').first().waitFor()
  expect(await bubble.count()).toBe(0)

  const id = await desk.orderFor({ memberId: String(member.uid) })
  await desk.moveOn(id, 4)
  await page.reload()
  await bubble.getByText('骑手正在送货').waitFor()

  await desk.moveOn(id, 5)
  await page.reload()
  await topPage(page).getByText('附近商家').first().waitFor()
  expect(await bubble.count()).toBe(0)
})
