import { onHide, onShow } from '@/page-stack/page'
import { state, writeState } from '@/state'
import type { Figure, LocationInfo } from '@/records/platform'
import { getDefaultAddress, getLocation, hasDefaultAddress, isRefused, num, request } from './utils/util'

/**
 * Sees to it that the customer has a place before a page asks what is near: the one chosen earlier, else the
 * operator's default address, else where the phone is. With a service area, a place in that area.
 */
export async function settleLocation(agentid: Figure = 0) {
  if (num(agentid) > 0) writeState('v_locationInfo', {})
  if (!hasPlace() && hasDefaultAddress()) await takeDefaultAddress(agentid)
  if (!hasPlace()) await locate(agentid)
  else void nameAgain()
}

export const hasPlace = () => num(state.v_locationInfo.location_x) !== 0
/** The place went with an expired sign-in or a closed platform. One that could not be found says so. */
export const isPlaceForgotten = () => !hasPlace() && !state.v_locationInfo.address

/** The line may have been lost when the phone's place was to get its name. */
export async function nameAgain() {
  const place = state.v_locationInfo
  if (!hasPlace() || place.address) return
  const { message } = await request({
    url: 'system/common/map/regeo',
    data: { latitude: num(place.location_x), longitude: num(place.location_y) },
  })
  if (isRefused(message) || state.v_locationInfo !== place) return
  writeState('v_locationInfo', { ...place, ...message.message })
}

async function takeDefaultAddress(agentid: Figure) {
  const answer = await getDefaultAddress({ agentid })
  if (!answer || num(answer.status) !== 1 || hasPlace()) return
  takeUsualPlace(answer)
}

/** Where the platform takes customers to be who have told no place. */
export function takeUsualPlace({ address, location_x, location_y }: LocationInfo) {
  // A latitude far away, so that pages below notice the new place.
  writeState('v_locationInfo', { last_location_x: 37.74805, address, location_x, location_y, expire: 259_200 })
}

/**
 * Takes the place where the phone is, with `changes` to what is found out about it. Ends as soon as the position is
 * known; what the place is called may follow.
 */
export function locate(agentid: Figure = 0, changes: LocationInfo = {}): Promise<void> {
  return new Promise((resolve) => {
    let known = state.v_locationInfo
    const write = (place: LocationInfo) => {
      // The customer may have picked a place while the phone was looking.
      if (state.v_locationInfo === known) {
        writeState('v_locationInfo', place)
        known = state.v_locationInfo
      }
      resolve()
    }
    void getLocation({
      agentid,
      successLocation: ({ location_x, location_y }) => write({ location_x, location_y, expire: 600 }),
      successAddress: (place) => write({ ...place, ...changes, expire: 600 }),
      fail: () => write({ last_location_x: 0, location_x: 0, address: '获取定位失败' }),
    })
  })
}

const currentPlace = () => [state.v_locationInfo.location_x, state.v_locationInfo.location_y].map(num)
/** The platform keeps fewer digits than a phone gives: what is less than a metre apart is one place. */
const metre = 1e-5

/**
 * For pages whose contents depend on the place: tells whether the customer has chosen another one since it was
 * last asked. `const hasMoved = watchPlace()`, then `onShow(() => hasMoved() && load())`.
 */
export function watchPlace(): () => boolean {
  let known = currentPlace()
  return () => {
    const before = known
    known = currentPlace()
    return known.some((degrees, axis) => Math.abs(degrees - before[axis]!) > metre)
  }
}

/** Runs when the customer comes back to the page and has chosen another place meanwhile. */
export function onMoved(run: () => unknown) {
  const hasMoved = watchPlace()
  let hadPlace = hasPlace()
  onHide(() => {
    // While the page was open, only its own first question can have found the place.
    hasMoved()
    // It may have gone with the sign-in already while the page was on top.
    hadPlace ||= hasPlace()
  })
  onShow(async () => {
    if (hadPlace && isPlaceForgotten()) await settleLocation()
    if (hasMoved()) void run()
  })
}
