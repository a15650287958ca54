/*
 * Checks `clearPlace` on a screen of 375 by 812 px, with coordinates worked out by hand. Each case
 * compares only the fields it names, so a place may carry others unchecked.
 */
import { expect, it } from 'vitest'
import { clearPlace, type Box, type Place } from './clear-place'

const box = (left: number, top: number, width: number, height: number): Box => ({
  left,
  top,
  right: left + width,
  bottom: top + height,
})
const screen = box(0, 0, 375, 812)
const button = box(318, 600, 45, 45)
/**
 * No `worth`, so only the hidden share costs: 45 × 45 of 76 × 74 is about 0.36, more than the 0.1
 * for changing edges.
 */
const categories = Array.from({ length: 12 }, (_, index) => box(0, 60 + index * 74, 76, 74))
const word = (left: number, top: number, width: number): Box => ({ ...box(left, top, width, 20), worth: 1 })
const small = (left: number, top: number): Box => ({ ...box(left, top, 44, 44), worth: 3 })
/**
 * The gaps are 6 px, so a button 45 px high hides a word at any height beside these lines.
 */
const lines = (left: number, width: number) => Array.from({ length: 30 }, (_, index) => word(left, index * 26, width))

// Pictures between words: 318 − 0.7 × 306 = 103.8, between 80 and 180.
it.each<[string, Box, Box[], Partial<Place>]>([
  ['over nothing', button, [box(20, 600, 200, 48)], { across: 0, down: 0, isClear: true }],
  ['over a phone button', button, [small(310, 610)], { across: 0, down: -40 }],
  ['over a corner of a shop’s name', button, [word(20, 640, 310)], { across: 0, down: -8 }],
  ['over a word rather than a button', box(165, 600, 45, 45), [...lines(0, 375), small(165, 640)], { isClear: false }],
  ['near the top', box(318, 100, 45, 45), [small(310, 90)], { across: 0, down: 40 }],
  ['over a card that can be tapped anywhere', button, [box(12, 500, 351, 200)], { across: 0, down: 0 }],
  ['over a column of categories', box(15, 667, 45, 45), categories, { across: 1, down: 0 }],
  [
    'over pictures between words',
    button,
    [...lines(0, 80), ...lines(180, 195)],
    { across: 0.7, down: 0, isClear: true },
  ],
])('what floats %s', (_, own, others, place) => expect(clearPlace(own, others, screen, 240)).toMatchObject(place))
