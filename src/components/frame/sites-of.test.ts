/*
 * Pins which hosts `sitesOf` allows beside the page's own origin.
 */
import { expect, test } from 'vitest'
import { sitesOf } from './sites-of'

// Sharing a parent with our host leaves only the origin: `shop.town.cn` shortens to `town.cn`,
// which `app.town.cn` also ends in.
test.each([
  ['https://www.flowers.cn/menu', 'app.example', 'https://www.flowers.cn flowers.cn *.flowers.cn'],
  ['https://flowers.cn', 'app.example', 'https://flowers.cn flowers.cn *.flowers.cn'],
  ['https://shop.town.cn', 'app.town.cn', 'https://shop.town.cn'],
  ['https://town.cn', 'app.town.cn', 'https://town.cn'],
  ['https://www.town.cn', 'town.cn', 'https://www.town.cn'],
  ['http://127.0.0.1:5000', '127.0.0.1', 'http://127.0.0.1:5000'],
])('%s leads on within its own site, and not to %s', (address, ours, sites) => {
  expect(sitesOf(address, ours)).toBe(sites)
})
