// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { createApp } from 'vue'
import { createPage, pageKey } from '@/page-stack/page'
import DiyAdItem from './diy-ad-item.vue'
import { preload } from './registry'

it('stands between the rows of any list, not only on decorated pages', async () => {
  const ad = { id: 'listAd', params: { template: 1, title: '夏夜小吃节' }, style: {} }
  // Its stores may be gone by now.
  const stores = { id: 'selective', params: { title: '小吃名店' }, style: {}, data: [] }
  // Fetches the code of both blocks first, since the text is read right after mounting, without
  // waiting.
  await preload([ad, stores])
  const place = document.createElement('div')
  // Only the page is provided, not the context of a decorated page, so a block that calls `useDiy`
  // would throw here.
  createApp(DiyAdItem, { page: { id: 1, data: { items: { ad, stores } } } })
    .provide(pageKey, createPage('core/pages/home/search', {}, '/core/pages/home/search'))
    .mount(place)
  expect(place.textContent).toMatch(/夏夜小吃节.*小吃名店/s)
})
