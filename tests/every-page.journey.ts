/*
 * Opens the routes of the page table that have a `.vue` file, grouped by subject so that subjects
 * run side by side, and leaves the judgement to `expectSoundPages`. A last test covers a route
 * outside the table.
 */
import { existsSync } from 'node:fs'
import { describe, expect, test } from 'vitest'
import { pages } from '../src/page-table'
import { expectSoundPages } from './all-manners'
import { openApp, topPage, usePhone } from './phone'

usePhone()

/** What pages need to have something to show, by subject. */
const options: Record<string, string> = Object.assign(
  {},
  ...Object.values(import.meta.glob('./page-options/*.ts', { eager: true, import: 'default' })),
)
const storePages = 'sid=1&id=1'

const built = Object.keys(pages).filter((route) => existsSync(`src/${route}.vue`))
/**
 * 'core/pages/order/detail' gives 'core/pages/order', and 'pages/home/index' gives 'pages'. A
 * route of neither shape would throw here.
 */
const subjectOf = (route: string) => /^\w+\/pages\/\w+|^pages/.exec(route)![0]
const subjects = [...new Set(built.map(subjectOf))]

describe.concurrent('every page shows something and breaks nothing, however the platform answers', () => {
  test.for(subjects)('%s', { timeout: 600_000 }, (subject) =>
    expectSoundPages(
      built.filter((route) => subjectOf(route) === subject).map((route) => `${route}?${options[route] ?? storePages}`),
    ),
  )
})

test('a page that is not in the table opens nothing', async () => {
  const { page, open } = await openApp('/core/pages/auth/login')
  await topPage(page).getByText('立即注册').waitFor()
  await open('/core/pages/store/goodsComment?sid=1')
  // Nothing is expected to happen, so there is nothing to wait for but time.
  await page.waitForTimeout(300)
  expect(await topPage(page).getByText('立即注册').isVisible()).toBe(true)
})
