/*
 * Finds the customer's place, lets them pick one, shows one on a map and asks the phone for
 * permissions. A search takes the service area's position if one is wished for and known,
 * otherwise the device's, which the platform is then asked to name. Answers come late, so the
 * asking page is noted before the first wait and every callback runs through `asPage` on its
 * behalf. Failures of the device are reported by `slog` before the customer hears of them.
 */
import type { LocationInfo } from '@/records/platform'
import { openMap } from '@/device/map'
import { gotoAppPermissionSetting, judgeIosPermission, requestAndroidPermission } from '@/device/permissions'
import { locate } from '@/device/position'
import { askingPage, asPage } from '@/page-stack/asking'
import { openOverlay } from '@/common/overlays'
import { alert, confirm, toast } from './dialogs'
import { router } from './navigation'
import { actsCentrally, isRefused, request } from './request'
import { isIos } from './site'
import { extend, isFilled, num } from './values'

export interface Fix {
  lat: number
  lng: number
  location_x: number
  location_y: number
  res: unknown
}

export interface LocationFailure {
  errno: 'getLocationFail'
  errMsg: string
}

/**
 * `successLocation` comes first, with bare coordinates or the whole area; `successAddress` follows
 * once the place has a name. Without `successAddress` no name is asked for. `fail` hears only of
 * the device's failure, not of a refused area or name.
 */
interface LocationWish {
  /** Above 0 = the position of this service area instead of the device's. */
  agentid?: number | string
  successLocation?(fix: Fix | LocationInfo): void
  successAddress?(place: LocationInfo): void
  fail?(failure: LocationFailure): void
  MapType?: string
}

/** Finds out where the customer is, and what that place is called. */
export async function getLocation(wish: LocationWish) {
  // Must be read before the first `await`: afterwards another page may be the one that asks.
  const page = askingPage()
  if (num(wish.agentid) > 0) {
    const { message } = await request({
      url: 'system/common/agent',
      data: { agentid: wish.agentid! },
    })
    const area = isRefused(message) ? undefined : message.message?.location
    if (isFilled(area)) {
      // The area's record serves both callbacks as it is, so neither the device nor the naming
      // service is asked.
      asPage(page, () => {
        wish.successLocation?.(area!)
        wish.successAddress?.(area!)
      })
      return
    }
    // A refusal does not end the search: it is told here, unless `actsCentrally` claims it, and
    // the device is asked next. An area without a location goes the same way in silence.
    if (isRefused(message) && !actsCentrally(message)) toast(message.message)
  }
  try {
    const { lat, lng } = await locate()
    const fix: Fix = { lat, lng, location_x: lat, location_y: lng, res: { latitude: lat, longitude: lng } }
    asPage(page, () => wish.successLocation?.(fix))
    // `nameOf` reads the asking page anew, so it has to be started within `asPage`.
    if (wish.successAddress) await asPage(page, () => nameOf(fix, wish))
  } catch (failure) {
    asPage(page, () => explain({ errno: 'getLocationFail', errMsg: messageOf(failure) }, wish.fail))
  }
}

/** A place that the platform cannot name is still the place. */
async function nameOf({ lat, lng }: Fix, { MapType, successAddress }: LocationWish) {
  const page = askingPage()
  const { message } = await request({
    url: MapType === 'google' ? 'system/common/map/regeo_google' : 'system/common/map/regeo',
    data: { latitude: lat, longitude: lng },
  })
  if (isRefused(message) && !actsCentrally(message)) toast(message.message)
  // After a refusal nothing is laid over the defaults, so the callback still gets the coordinates,
  // with an empty address.
  const place = isRefused(message) ? {} : message.message
  asPage(page, () => successAddress?.(extend({ location_x: lat, location_y: lng, address: '' }, place)))
}

/**
 * Position failures carry their text in `errMsg`, which `explain` compares word for word; anything
 * else is turned into text whole.
 */
const messageOf = (failure: unknown) =>
  typeof failure === 'object' && failure && 'errMsg' in failure ? String(failure.errMsg) : String(failure)

function explain(failure: LocationFailure, fail: LocationWish['fail']) {
  slog('gukelocationerror', '顾客端定位失败', JSON.stringify(failure))
  if (['getLocation:fail auth deny', 'getLocation:fail:auth denied'].includes(failure.errMsg)) {
    confirm({
      title: '授权提示',
      message: '检测到您未开启地理位置权限，是否前往开启？',
      confirmText: '前往开启',
      success: gotoAppPermissionSetting,
    })
  } else if (failure.errMsg === 'getLocation:fail:system permission denied') {
    alert('亲,你没有给微信APP授权定位权限,请在授权使用位置后下拉刷新进入平台！')
  }
  // Who passes `fail` takes over from here: neither the question nor the search page below
  // appears.
  if (fail) return fail(failure)
  // Asked before the page opens. Once the asking page is hidden, `confirm` would hold the question
  // back until the customer returns to it.
  confirm({ message: '获取定位失败,请手动搜索位置', confirmText: '搜索地址', showCancel: false, title: '' })
  void router('/core/pages/home/location?getlocationfail=1')
}

export async function getDefaultAddress({ agentid }: { agentid?: number | string } = {}) {
  const { message } = await request({
    url: 'system/common/map/default_address',
    data: { agentid },
  })
  return isRefused(message) ? undefined : message.message?.address
}

export function jsLocation(place: { lat: unknown; lng: unknown; name?: string; address?: string }): boolean {
  const [lat, lng] = [num(place.lat), num(place.lng)]
  // A zero in either one counts as not set; the caller learns from `false` that no map opened.
  if (!lat || !lng) {
    toast('请先设置地址经纬度')
    return false
  }
  openMap({ lat, lng, name: place.name, address: place.address })
  return true
}

export interface PickedPlace {
  name: string
  address: string
  latitude: number
  longitude: number
}

export async function chooseLocation({
  keyword = '',
  success,
}: {
  keyword?: string
  success(place: PickedPlace): void
}) {
  const page = askingPage()
  const place = await openOverlay<PickedPlace>(() => import('@/components/map/place-picker.vue'), { keyword })
  // Closing the picker without a place calls nothing, so `success` is no sign that the picker has
  // ended.
  if (place) asPage(page, () => success(place))
}

const iosPermissions = ['location', 'push', 'camera', 'photoLibrary', 'record', 'contact', 'calendar', 'memo']
const androidPermissions: Record<string, string[]> = {
  location: ['ACCESS_FINE_LOCATION'],
  camera: ['CAMERA'],
  photoLibrary: ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'],
  record: ['RECORD_AUDIO'],
  contact: ['READ_CONTACTS'],
  calendar: ['READ_CALENDAR', 'WRITE_CALENDAR'],
  sms: ['READ_SMS', 'SEND_SMS', 'RECEIVE_SMS'],
  phoneState: ['READ_PHONE_STATE'],
  callPhone: ['CALL_PHONE'],
  callLog: ['READ_CALL_LOG'],
}

/** Asks the phone for what a function needs. With `force` 0 a refusal for good is not explained. */
export async function requestPermission(names: string | string[], { force = 1 } = {}): Promise<boolean> {
  const wanted = [names].flat()
  if (isIos()) {
    // One name that is not in the list refuses the whole request before the phone is asked: 'sms'
    // gives `false` here, 'push' does so on Android.
    if (!wanted.every((name) => iosPermissions.includes(name))) return false
    const granted = await Promise.all(wanted.map(judgeIosPermission))
    if (granted.every(Boolean)) return true
    void gotoAppPermissionSetting()
    return false
  }
  if (!wanted.every((name) => name in androidPermissions)) return false
  // All names go in one request with one outcome: 'camera' and 'calendar' together become three
  // Android permissions. Only 1 counts as granted.
  const outcome = await requestAndroidPermission(
    wanted.flatMap((name) => androidPermissions[name]!).map((name) => `android.permission.${name}`),
  )
  if (outcome === -1 && force === 1) {
    confirm({
      title: '授权提示',
      message: '系统需要获取相应的权限，才能进行下一步操作',
      success: gotoAppPermissionSetting,
    })
  }
  return outcome === 1
}

/** Tells the operator of a failure on the phone. */
export function slog(type: string, title: string, message: string): boolean {
  if (!type || !message) return false
  // Nobody waits for the reply: `true` means that the report was sent off, not that it arrived.
  void request({ url: 'system/common/slog', data: { type, title, message } })
  return true
}
