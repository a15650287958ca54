import type { Page } from 'playwright-core'
import { expectTitle, press, topPage } from './phone'

/** Fills a cart at the noodle shop, whose menu must be open, and goes on to the confirmation. */
export async function orderDumplings(page: Page) {
  const dish = topPage(page).locator('article').filter({ hasText: '鲜肉煎饺' }).first()
  for (let unit = 0; unit < 3; unit++) await dish.getByLabel('增加').tap()
  await press(page, '去结算')
  await topPage(page).getByRole('button', { name: '提交订单' }).waitFor()
}

/** Waits for the cashier, which comes after every order. */
export async function pay(page: Page, way = '余额支付') {
  await expectTitle(page, '支付收银台')
  await topPage(page).getByRole('radio', { name: way }).tap()
  await press(page, '确认支付')
}
