/*
 * Checks address lookup, area coverage and place search against the town's real data, so moving a
 * street, estate or area can change the expected results.
 */
import { expect, test } from 'vitest'
import { areasAt, townCentre } from './areas'
import { addressAt, searchPlaces } from './places'

test.each([
  ['an estate where one stands in it', 30.2051, 120.2102, '滨江花园', '江南区'],
  ['a house of the nearest street elsewhere', 30.2185, 120.168, '江北大道 175 号', '湖滨区'],
  ['no street of the town far outside it', 31.23, 121.47, '栗城以外', ''],
])('an address is %s', (_, lat, lng, address, district) => {
  expect(addressAt({ lat, lng })).toMatchObject({ address, district })
})

test('areas overlap in the middle and end at their edge', () => {
  expect(areasAt(townCentre).map(({ id }) => id)).toEqual([1])
  // About 2.4 km from area 2 and 2.7 km from area 1, within both radii.
  expect(areasAt({ lat: 30.228, lng: 120.22 }).map(({ id }) => id)).toEqual([2, 1])
  expect(areasAt({ lat: 30.3, lng: 120.4 })).toEqual([])
})

test('places are found by name and address, nearest first', () => {
  expect(searchPlaces('湖滨').map(({ title }) => title)).toEqual(['湖滨路', '湖滨雅居', '云汀湖畔中心'])
  expect(searchPlaces('江南区桂花街 江南里 3 幢').map(({ title }) => title)).toEqual(['桂花街', '江南里'])
  expect(searchPlaces('没有这个地方')).toEqual([])
})
