import { openOverlay } from '@/common/overlays'
import { systemInfo } from './system'

/** A place to show, in GCJ-02. */
export interface MapTarget {
  lat: number
  lng: number
  name?: string
  address?: string
}

/** Shows a place in the phone's map app, from where it leads the way; in a browser on a map of our own. */
export function openMap(target: MapTarget): void {
  const { lat, lng, name = '', address = '' } = target
  const label = encodeURIComponent(name || address)
  if (systemInfo.platform === 'ios') location.href = `maps://?ll=${lat},${lng}&q=${label}`
  else if (systemInfo.platform === 'android') location.href = `geo:${lat},${lng}?q=${lat},${lng}(${label})`
  else void openOverlay(() => import('./map-sheet.vue'), { ...target })
}
