import { existsSync } from 'node:fs'
import { expect, inject, test } from 'vitest'
import { pages } from '../src/page-table'
import { openApp, signIn, topPage, usePhone } from './phone'

usePhone()

const built = Object.keys(pages).filter((route) => existsSync(`src/${route}.vue`))

/** What pages need to have something to show. */
const options: Record<string, string> = {
  'pages/diy/index': 'id=1',
  'pages/chain/index': 'chainid=1',
  'pages/home/cover': `url=${inject('address')}icon.svg`,
  'core/pages/public/richtext': 'key=agreement',
  'core/pages/store/goodsDetail': 'sid=1&id=10001',
  'core/pages/goodsVideo/index': 'sid=1&goods_id=10001',
}
const storePages = 'sid=1&id=1'

test('every page opens, lifts its cover, shows something and breaks nothing', { timeout: 600_000 }, async () => {
  const { page, faults, open } = await openApp('/core/pages/auth/login')
  await signIn(page)
  await expect.poll(() => page.url()).toContain('/pages/home/index')
  const troubles: Record<string, string[]> = {}
  for (const route of built) {
    faults.length = 0
    await open(`/${route}?${options[route] ?? storePages}`)
    const top = topPage(page)
    await top.waitFor()
    const cover = top.getByLabel('加载中')
    await cover.waitFor({ state: 'detached', timeout: 10_000 }).catch(() => faults.push('the cover stays'))
    const isFilled = async () =>
      !!(await top.innerText()).trim() || (await top.locator('img, iframe, video').count()) > 0
    await expect
      .poll(isFilled)
      .toBe(true)
      .catch(() => faults.push('nothing to see'))
    if (faults.length) troubles[route] = [...faults]
  }
  expect(troubles).toEqual({})
})

test('a page that is not in the table opens nothing', async () => {
  const { page, open } = await openApp('/core/pages/auth/login')
  await topPage(page).getByText('立即注册').waitFor()
  await open('/core/pages/store/goodsComment?sid=1')
  await page.waitForTimeout(300)
  expect(await topPage(page).getByText('立即注册').isVisible()).toBe(true)
})
