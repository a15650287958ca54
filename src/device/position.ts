import { DeviceFailure } from './failure'
import { toGcj02, type Place } from './gcj02'
import { isDemo, systemInfo } from './system'

let underway: Promise<Place> | undefined

/** Where the device is, in GCJ-02. All who ask while it looks share the answer. */
export const locate = (): Promise<Place> => (underway ??= find().finally(() => (underway = undefined)))

const options = { enableHighAccuracy: true, timeout: 10_000, maximumAge: 30_000 }

async function find(): Promise<Place> {
  try {
    const { coords } = await (systemInfo.isPhone ? askPhone() : askBrowser())
    const place = toGcj02({ lat: coords.latitude, lng: coords.longitude })
    return isDemo && !isNearDemoTown(place) ? demoTown : place
  } catch (reason) {
    if (isDemo) return demoTown
    const { code = '', message = '' } = reason as { code?: number | string; message?: string }
    throw new DeviceFailure(failures[code] ?? `getLocation:fail ${message}`)
  }
}

const askPhone = async () => (await import('@capacitor/geolocation')).Geolocation.getCurrentPosition(options)
const askBrowser = () =>
  new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, options),
  )

const denied = 'getLocation:fail auth deny'
const switchedOff = 'getLocation:fail:system permission denied'
/** By the browser's number or the plugin's code. */
const failures: Record<number | string, string> = {
  1: denied,
  'OS-PLUG-GLOC-0003': denied,
  'OS-PLUG-GLOC-0007': switchedOff,
  'OS-PLUG-GLOC-0008': switchedOff,
  'OS-PLUG-GLOC-0009': switchedOff,
  'OS-PLUG-GLOC-0017': switchedOff,
}

/** The demo town lies nowhere. Who visits it from more than some 50 km away, or has no position, stands in its centre. */
const demoTown: Place = { lat: 30.205, lng: 120.21 }
const isNearDemoTown = ({ lat, lng }: Place) => Math.abs(lat - demoTown.lat) < 0.5 && Math.abs(lng - demoTown.lng) < 0.5
