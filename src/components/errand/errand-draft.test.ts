/*
 * Covers the pure steps between a draft and the platform's answers: merging what was settled,
 * choosing extras, and reading places.
 */
import { expect, it } from 'vitest'
import { placeIn, settle, toggleFee, withoutLastFee } from './errand-draft'

it('takes over what the platform has settled, but for what was changed meanwhile', () => {
  const sent = { note: '钥匙', delivery_tips: 3, partData: { a: 1 }, redpacket_id: 7 }
  const draft = { ...sent, note: '钥匙和伞', partData: { a: 2 } }
  // Tips go from 3 to 5 because the draft still equals what was sent; the undefined red packet
  // leaves 7 in place.
  const settled = { note: '钥匙', delivery_tips: 5, partData: { a: 1 }, redpacket_id: undefined }
  expect(settle(draft, sent, settled)).toEqual({ ...draft, delivery_tips: 5 })
})

it('chooses several options of a group, drops them again, and takes back the last one', () => {
  const both = toggleFee(toggleFee({}, 'f_care', '0'), 'f_care', '1')
  expect(both).toEqual({ f_care: { 0: '0', 1: '1' }, current: { pindex: 'f_care', cindex: '1' } })
  // Dropping any option also forgets which was chosen last.
  expect(toggleFee(both, 'f_care', '0')).toEqual({ f_care: { 1: '1' } })
  expect(withoutLastFee(both)).toMatchObject({ f_care: { 0: '0' } })
  // After the first withdrawal "current" still names option 1, which is no longer in the group, so
  // the second finds nothing.
  expect(withoutLastFee(withoutLastFee(both)!)).toBeUndefined()
  // As it comes back from some platforms.
  expect(toggleFee({ f_care: ['0', '1'] } as never, 'f_care', '0')).toEqual({ f_care: { 1: '1' } })
})

it.each([
  [
    { address: '江南里', mobile: '13700006402' },
    { address: '江南里', mobile: '13700006402' },
  ],
  [{ errno: -1, message: '太远了' }, {}],
  [[], {}],
  [undefined, {}],
])('reads where an errand begins from %j', (told, place) => {
  expect(placeIn(told as never)).toEqual(place)
})
