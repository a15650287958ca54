/*
 * Checks how a path of areas becomes a place, and what remains of a pasted address once the place
 * is cut out.
 */
import { expect, it } from 'vitest'
import { doorIn, placeInAreas } from './address-form'

const row = (id: number, title: string) => ({ id, title, extra: { location_x: id, location_y: id } })
const [a, b, c] = [row(1, 'A'), row(2, 'B'), row(3, 'C')] as const

it('names a place by all levels of its area, and puts it where the last one is', () => {
  const atC = { location_x: 3, location_y: 3 }
  expect(placeInAreas([a, b, c])).toEqual({ address: 'ABC', ...atC, area_parentid: 1, area_id: 2, area_childid: 3 })
  // Levels count from the end: with two, A becomes the area and the parent stays 0.
  expect(placeInAreas([a, c])).toEqual({ address: 'AC', ...atC, area_parentid: 0, area_id: 1, area_childid: 3 })
})

// Spaces are dropped before comparing, and the address is tried before the name: the second text
// lacks 江南区江南里, so it is cut after 桂花街12号.
it.each([
  ['江南区桂花街12号江南里3幢 402室', { address: '江南里', name: '桂花街 12 号' }, '3幢402室'],
  ['桂花街12号 3幢', { address: '江南区江南里', name: '桂花街 12 号' }, '3幢'],
  ['江南里', { address: '江南里', name: [] }, ''],
  ['江南里3幢', { address: '栗城大学', name: '' }, ''],
  ['', { address: '', name: '' }, ''],
])('of %s and the place %o it keeps the door %s', (pasted, place, door) => expect(doorIn(pasted, place)).toBe(door))
