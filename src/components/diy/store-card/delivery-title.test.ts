/*
 * Runs deliveryTitle over a table of stores and card looks. Each row gives a name, a store, a
 * look, and the text and style expected, while the platform's colours stay the same throughout.
 * Wording and paint are separate settings, so some rows switch one and leave the other as it was.
 */
import { expect, it } from 'vitest'
import type { StoreCardStyle } from '@/records/card-styles'
import type { StoreListItem } from '@/records/store-list'
import { deliveryTitle } from './delivery-title'

const badge = { id: 1, title: '飞速送', background: 'gold', color: 'black' }
const platform: StoreListItem = { delivery_mode: 2, delivery_title: '平台专送', delivery_label: badge }
const own: StoreListItem = { delivery_mode: 1, delivery_label: badge }
/**
 * Passed for the store's own delivery too, which must ignore them: that row expects an undefined
 * background, not red.
 */
const colors = { color: 'white', background: 'red', fontSize: 10 }

it.each<[string, StoreListItem, StoreCardStyle, string | undefined, object]>([
  ['plain', platform, {}, '平台专送', { color: 'white', background: 'red', fontSize: '10px' }],
  ['nobody to name', { delivery_mode: 2, delivery_title: '' }, {}, '', {}],
  ['the badge speaks', platform, { deliveryTitleType: 1, deliveryTitleText: '0' }, '飞速送', { background: 'red' }],
  ['the badge paints', platform, { deliveryTitleTemplate: 0 }, '平台专送', { color: 'black', background: 'gold' }],
  [
    'no badge',
    { ...platform, delivery_label: { ...badge, id: 0 } },
    { deliveryTitleTemplate: 0 },
    '平台专送',
    { background: 'red' },
  ],
  ['the store itself', own, { storeDeliveryColor: 'green' }, '商家自送', { color: 'green', background: undefined }],
  [
    'its badge',
    own,
    { storeDeliveryType: 1, storeDeliveryText: 0, storeDeliveryTemplate: 0 },
    '飞速送',
    { color: 'black' },
  ],
  ['a picture', own, { storeDeliveryType: 2, storeDeliveryBgImage: 'a.png' }, '商家自送', { height: '20px' }],
])('delivery title: %s', (_, store, look, text, style) => {
  const title = deliveryTitle(store, look, colors)
  expect(title.text).toBe(text)
  // Compares only the keys a row names, so {} accepts any style.
  expect(title.style).toMatchObject(style)
})
