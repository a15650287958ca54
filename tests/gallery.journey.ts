import { readdirSync } from 'node:fs'
import { expect, it } from 'vitest'
import { openApp, topPage, usePhone } from './phone'

usePhone()

it('draws every block that operators can build pages with', { timeout: 300_000 }, async () => {
  const { page, faults, open } = await openApp('/pages/diy/index?id=gallery')
  const families = readdirSync('demo-server/pages/gallery').map((file) => file.replace('.ts', ''))
  const troubles: Record<string, string[]> = {}
  for (const family of families) {
    faults.length = 0
    await open(`/pages/diy/index?id=${family}`)
    const top = topPage(page)
    await top.getByLabel('加载中').waitFor({ state: 'detached' })
    await top.locator('.page-scroller').evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight))
    await page.waitForTimeout(300)
    if (faults.length) troubles[family] = [...faults]
  }
  expect(troubles).toEqual({})
})
