/*
 * Compares shifted places with known map positions; five digits allow a difference of 0.000005
 * degrees, about half a metre of latitude.
 */
import { expect, it } from 'vitest'
import { toGcj02 } from './gcj02'

it.each([
  ['Beijing', [39.911954, 116.377817], [39.913345, 116.384047]],
  ['Shanghai', [31.1774276, 121.5272106], [31.175304, 121.531542]],
  ['Shenzhen', [22.543847, 113.912316], [22.540796, 113.917176]],
  ['Paris, which has no shift', [48.8566, 2.3522], [48.8566, 2.3522]],
])('finds %s on a Chinese map', (_, [lat, lng], [mapLat, mapLng]) => {
  const place = toGcj02({ lat: lat!, lng: lng! })
  expect(place.lat).toBeCloseTo(mapLat!, 5)
  expect(place.lng).toBeCloseTo(mapLng!, 5)
})
