/*
 * Follows one filter state through a series of choices, so each step builds on the one before.
 */
import { expect, it } from 'vitest'
import { newStoreExtra } from '@/components/diy/model'
import { choose, type StoreChoice } from './choices'

it('marks filters until a button applies them, and clears all but the speed', () => {
  const extra = newStoreExtra()
  const pick = (type: StoreChoice['type'], value?: string | number, title?: string) =>
    choose(extra, { type, value, title })

  expect([pick('mode', 1), pick('speed', 'distance_2'), pick('discounts', 'discount')]).toEqual([false, false, false])
  expect(pick('finish')).toBe(true)
  expect(extra.condition).toEqual({ order: '', mode: 1, dis: 'discount', speed: 'distance_2' })

  // Choosing the same value again takes it back, and the text '1' matches the number 1. The title
  // 'refresh' makes a discount apply at once.
  pick('mode', '1')
  expect(pick('discounts', 'discount', 'refresh')).toBe(true)
  expect(extra.condition).toMatchObject({ mode: '', dis: '' })

  pick('order', 'score')
  expect(pick('clear')).toBe(true)
  expect(extra.condition).toEqual({ order: '', mode: '', dis: '', speed: 'distance_2' })
})
