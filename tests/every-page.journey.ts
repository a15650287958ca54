import { existsSync } from 'node:fs'
import { expect, inject, test } from 'vitest'
import { pages } from '../src/page-table'
import { expectSoundPages } from './all-manners'
import { openApp, topPage, usePhone } from './phone'

usePhone()

const built = Object.keys(pages).filter((route) => existsSync(`src/${route}.vue`))

/** Of the orders that the demo's member starts with: one that was delivered, and has a refund. */
const delivered = 'id=20270006'

/** What pages need to have something to show. */
const options: Record<string, string> = {
  'pages/diy/index': 'id=1',
  'pages/chain/index': 'chainid=1',
  'pages/home/cover': `url=${inject('address')}icon.svg`,
  'core/pages/home/searchResult': 'keyword=牛肉粉',
  // Without a text, it shows what is around the phone once that has been found.
  'core/pages/member/addressLocation': 'key=大学',
  'core/pages/public/richtext': 'key=agreement',
  'core/pages/public/peerpay/index': 'pid=1',
  'core/pages/order/award': delivered,
  'core/pages/order/cancel': delivered,
  'core/pages/order/comment': delivered,
  'core/pages/order/detail': delivered,
  'core/pages/order/refund': delivered,
  'core/pages/order/service': delivered,
  'core/pages/order/zhunshibao': 'id=20270005',
  'core/pages/report/detail': 'id=2027000300',
  'core/pages/report/index': 'order_id=20270003',
  'core/pages/store/paybill': 'sid=14',
  'core/pages/store/goodsDetail': 'sid=1&id=10001',
  'core/pages/goodsVideo/index': 'sid=1&goods_id=10001',
}
const storePages = 'sid=1&id=1'

test(
  'every page opens, lifts its cover, shows something and breaks nothing, however the platform answers',
  { timeout: 600_000 },
  () => expectSoundPages(built.map((route) => `${route}?${options[route] ?? storePages}`)),
)

test('a page that is not in the table opens nothing', async () => {
  const { page, open } = await openApp('/core/pages/auth/login')
  await topPage(page).getByText('立即注册').waitFor()
  await open('/core/pages/store/goodsComment?sid=1')
  await page.waitForTimeout(300)
  expect(await topPage(page).getByText('立即注册').isVisible()).toBe(true)
})
