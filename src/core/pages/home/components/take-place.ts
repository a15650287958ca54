import { num } from '@/common/utils/values'
import type { PlaceChoice } from '@/records/delivery-places'
import type { LocationInfo } from '@/records/platform'
import { state, writeState } from '@/state'

/** Makes a place the one to deliver to, its city by name alone; pages that depend on it load again when shown. */
export function takePlace(place: LocationInfo) {
  const last_location_x = state.v_locationInfo.location_x
  writeState('v_locationInfo', { last_location_x, ...place, citycode: undefined, expire: 600 })
  // Without an earlier place, the state cannot tell that this one is new.
  if (!num(last_location_x)) writeState('v_locationChange', 1)
}

export const takeChoice = ({ address, location_x, location_y, city }: PlaceChoice) =>
  takePlace({ address, location_x, location_y, city, is_handle: 1 })
