/*
 * Lists the branches of a store chain for a customer to choose from, and picks the one nearest to
 * them. Both routes build on branchesNear, so the pages of the list and the single pick follow the
 * same order by distance. Where no position is sent, distances count from the town centre.
 */
import type { BranchRow } from '../../src/records/store'
import { refuse, type Routes } from '../ask'
import { favouritesOf } from '../people/favourites'
import { pageOf } from '../base/paging'
import { kilometresBetween, metresBetween, townCentre, type Point } from '../town/areas'
import type { Store } from '../town/records'
import { stores } from '../town/town'
import { openingHours, takesOrders } from './opening'

export default {
  'GET chain/store/select': ({ data, customer, position = townCentre }) => {
    const favourites = favouritesOf(customer.id, 'store')
    // A chain_type of 1 narrows the list to the customer's favourite stores. This happens before
    // paging, so that pages are cut from what is left.
    const branches = branchesNear(position, data.chainid).filter(
      ({ id }) => Number(data.chain_type) !== 1 || favourites.includes(id),
    )
    const { rows, pagetotal } = pageOf(branches, data)
    return {
      pagetotal,
      map: { latitude: position.lat, longitude: position.lng },
      stores: rows.map((store) => toBranchRow(store, position)),
    }
  },

  'GET chain/store/store': ({ data, position }) => {
    // The list is sorted by distance, so its first element is the answer; an empty list leaves it
    // undefined and leads to the refusal.
    const [nearest] = branchesNear(position, data.chainid)
    return { sid: nearest?.id ?? refuse('附近没有门店') }
  },
} satisfies Routes

/** The branches of one chain, or of the first there is; the nearest in front. */
function branchesNear(position: Point = townCentre, chainId?: string): Store[] {
  // A missing, zero or unreadable id falls back to the chain of the first store that has one. The
  // filter below makes a new array, so sorting it leaves the order of the shared stores alone.
  const wanted = Number(chainId) || stores.find((store) => store.chainId)?.chainId
  return stores
    .filter((store) => store.chainId && store.chainId === wanted)
    .sort((one, other) => metresBetween(one, position) - metresBetween(other, position))
}

const toBranchRow = (store: Store, position: Point): BranchRow => ({
  id: store.id,
  title: store.title,
  address: store.address,
  is_rest: takesOrders(store) ? 0 : 1,
  business_hours_cn: openingHours(store).join('、'),
  distance: kilometresBetween(store, position),
  telephone: store.telephone,
  location_x: store.lat,
  location_y: store.lng,
})
