/*
 * Answers the app's questions about where to deliver: the start page with saved addresses and
 * served areas, the list of cities, a search in it, and the page for places without service. City
 * rows have one shape, made by toRow, and cityList feeds both the start page and the list.
 */
import type { CityList, CityRow, DeliveryPlaces } from '../../src/records/delivery-places'
import { addressesOf, toAddressInfo } from '../people/addresses'
import type { Routes } from '../ask'
import { composePage } from '../pages/compose'
import type { Layout } from '../pages/layout'
import { surroundings } from '../base/surroundings'
import { areas, metresBetween, townCentre } from '../town/areas'
import { cities, popularCities, type City } from './cities'

/**
 * x is the latitude and y the longitude; swapping them would put places elsewhere.
 */
const toRow = ({ title, address, lat, lng }: City): CityRow => ({
  city: title,
  address,
  location_x: lat,
  location_y: lng,
})

/**
 * The Set drops repeated letters but keeps their first order, so 栗城 and 柳溪镇 share one group under
 * L.
 */
const cityList = (): CityList => ({
  hots: popularCities.map(toRow),
  list: [...new Set(cities.map(({ letter }) => letter))].map((index) => ({
    index,
    data: cities.filter(({ letter }) => letter === index).map(toRow),
  })),
})

const noService: Layout = {
  settings: {
    title: '当前区域暂无服务',
    background: '#ffffff',
    navigatorStatus: 1,
    navigationbackground: '#ffffff',
    navigationtextcolor: '#1f2329',
  },
  blocks: () => [{ id: 'noservice' }],
}

/**
 * The areas are copied before sorting, because sort works in place and would reorder the shared
 * list. An empty search key matches every city.
 */
export default {
  'GET tovmo/home/newLocation/index': ({ customer, position = townCentre }): DeliveryPlaces => ({
    locationType: 1,
    ...cityList(),
    addresses: addressesOf(customer.id).map(toAddressInfo),
    city: { title: '栗城', url: '/core/pages/home/city' },
    agents: [...areas]
      .sort((one, other) => metresBetween(one, position) - metresBetween(other, position))
      .map(({ title, lat, lng }) => ({ address: title, location_x: lat, location_y: lng })),
    agent_num: areas.length,
    ...surroundings().desk.places,
  }),
  'GET tovmo/home/newLocation/city': cityList,
  'GET tovmo/home/newLocation/citySearch': ({ data: { key = '' } }) => ({
    citys: cities.filter(({ title, address }) => `${title}${address}`.includes(key.trim())).map(toRow),
  }),
  'GET tovmo/common/noservice/index': (ask) => composePage(noService, ask),
} satisfies Routes
