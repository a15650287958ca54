/*
 * Checks that discounts bought along with an order come and go with the membership that brings
 * them, and that the sum returns to where it started. Each purchase is switched on, its packet
 * used, and the purchase switched off again, always measured against the sum read at the
 * beginning.
 */
import { expect, it } from 'vitest'
import { enrolMember } from './desk'
import { orderDumplings } from './ordering'
import { openApp, topPage, usePhone } from './phone'

usePhone()

it('takes a red packet back with the membership that brought it, and charges the sum that was confirmed', async () => {
  const { page, faults } = await openApp('/core/pages/store/goods?sid=2', { member: await enrolMember() })
  const top = topPage(page)
  await orderDumplings(page)

  const packets = top.getByRole('button').filter({ hasText: '平台红包' })
  // Without an amount on the page this is NaN, which is not greater than 0, so the first poll
  // keeps waiting until a price appears.
  const sum = async () => Number(/待支付\s*￥\s*([\d.]+)/.exec(await top.innerText())?.[1])
  const buy = (membership: string) => top.getByRole('switch', { name: membership }).tap()
  await expect.poll(sum).toBeGreaterThan(0)
  const before = await sum()

  await buy('成为超级会员')
  await packets.tap()
  await top.getByText('超级会员红包').first().waitFor()
  await top.getByRole('button', { name: '立即使用' }).tap()
  await expect.poll(() => packets.innerText()).toContain('-￥8')
  // The membership adds 15 and its packet takes off 8, so the sum rises by 7.
  expect(await sum()).toBe(before + 15 - 8)
  await buy('成为超级会员')
  await expect.poll(() => packets.innerText()).toContain('领超级会员红包立减')
  expect(await sum()).toBe(before)

  await buy('套餐红包')
  await packets.tap()
  await top.getByText('请在红包有效期内使用').tap()
  await expect.poll(() => packets.innerText()).toContain('-￥6')
  await buy('套餐红包')
  // Switching the purchase off must take both its price and its packet out of the sum.
  await expect.poll(sum).toBe(before)

  await top.getByRole('button', { name: '提交订单' }).tap()
  await top.getByText('支付收银台').waitFor()
  await expect.poll(() => top.innerText()).toContain(`￥${before.toFixed(2)}`)
  expect(faults).toEqual([])
})
