import { expect, it } from 'vitest'
import { clearPlace, type Box } from './clear-place'

const box = (left: number, top: number, width: number, height: number): Box => ({
  left,
  top,
  right: left + width,
  bottom: top + height,
})
const screen = box(0, 0, 375, 812)
const button = box(318, 600, 45, 45)
const categories = Array.from({ length: 12 }, (_, index) => box(0, 60 + index * 74, 76, 74))
const words = Array.from({ length: 30 }, (_, index) => box(165, index * 20, 45, 20))

it.each<[string, Box, Box[], { x: number; y: number }]>([
  ['over nothing', button, [box(20, 600, 200, 48)], { x: 0, y: 0 }],
  ['over a phone button', button, [box(310, 610, 44, 44)], { x: 0, y: -40 }],
  [
    'over part of a word rather than of a button',
    box(165, 600, 45, 45),
    [...words, { ...box(165, 640, 45, 45), isButton: true }],
    { x: 0, y: -8 },
  ],
  ['near the top', box(318, 100, 45, 45), [box(310, 90, 44, 44)], { x: 0, y: 40 }],
  ['over a card that can be tapped anywhere', button, [box(12, 500, 351, 200)], { x: 0, y: 0 }],
  ['over a column of categories', box(15, 667, 45, 45), categories, { x: 300, y: 0 }],
])('what floats %s', (_, own, others, place) => expect(clearPlace(own, others, screen, 240)).toEqual(place))
