import { expect, it } from 'vitest'
import { openApp, topPage, usePhone } from './phone'

usePhone()

it('shows the code of one neighbourhood chat at a time', async () => {
  const { page } = await openApp('/pages/diy/index?id=group-meals')
  const chats = topPage(page).getByRole('button', { name: '福利群' })
  const open = topPage(page).locator('[aria-expanded=true]')

  await chats.nth(0).tap()
  await expect.poll(() => open.innerText()).toContain('最佳匹配')
  await chats.nth(1).tap()
  await expect.poll(() => open.innerText()).not.toContain('最佳匹配')
  await expect.poll(() => topPage(page).getByText('长按识别二维码进群').count()).toBe(1)
  await chats.nth(1).tap()
  await expect.poll(() => open.count()).toBe(0)
})

it('turns to further order numbers by itself', async () => {
  const { page } = await openApp('/pages/diy/index?id=screens')
  const preparing = topPage(page).locator('section', { hasText: '制作中' }).first()
  const before = await preparing.innerText()
  await expect.poll(() => preparing.innerText(), { timeout: 8000 }).not.toBe(before)
})
