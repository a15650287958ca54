import 'leaflet/dist/leaflet.css'
import './town-map.css'
import { divIcon, icon, map as createMap, marker, polyline, tileLayer, type LatLngTuple, type Marker } from 'leaflet'
import type { MapMarker, MapPoint } from '@/records/map'
import { num } from '@/common/utils/values'
import { isDemo } from '@/device/system'

/** An operator's server has none of its own: without the setting, nobody is asked for any. */
const tiles = import.meta.env.VITE_MAP_TILES || (isDemo && '/demo/tiles/{z}/{x}/{y}.svg')
const spot = ({ latitude, longitude }: MapPoint): LatLngTuple => [num(latitude), num(longitude)]

/** What `i-map` shows, drawn by the map library, which is only loaded with this file. */
export function drawMap(element: HTMLElement, onMove: (centre: { latitude: number; longitude: number }) => void) {
  const map = createMap(element, { zoomControl: false, attributionControl: false, minZoom: 4, maxZoom: 18 })
  if (tiles) tileLayer(tiles, { minZoom: 4, maxZoom: 18 }).addTo(map)
  const line = polyline([], { color: '#ff2d4b', weight: 4, dashArray: '1 9' }).addTo(map)
  const markers = new Map<string, Marker>()

  map.on('moveend', () => {
    const { lat, lng } = map.getCenter()
    onMove({ latitude: lat, longitude: lng })
  })
  map.on('zoomstart', () => element.classList.remove('is-gliding'))
  const resizing = new ResizeObserver(() => map.invalidateSize())
  resizing.observe(element)

  return {
    centreOn(point: MapPoint, zoom: number) {
      map.setView(spot(point), zoom)
    },
    keepInView(points: MapPoint[]) {
      map.fitBounds(points.map(spot), { padding: [48, 48], maxZoom: 16 })
    },
    showLine(points: MapPoint[]) {
      line.setLatLngs(points.map(spot))
    },
    /** A marker that is there already glides to its new place, so that a rider is seen riding. */
    showMarkers(wanted: MapMarker[]) {
      const ids = keysOf(wanted)
      for (const [id, drawn] of markers) {
        if (ids.includes(id)) continue
        drawn.remove()
        markers.delete(id)
      }
      for (const [index, one] of wanted.entries()) {
        const id = ids[index]!
        const drawn = markers.get(id) ?? marker(spot(one), { icon: pictureOf(one), interactive: false }).addTo(map)
        if (markers.has(id)) element.classList.add('is-gliding')
        else markers.set(id, drawn)
        if (drawn.getIcon().options.iconUrl !== one.iconPath) drawn.setIcon(pictureOf(one))
        label(drawn, one)
        drawn.setLatLng(spot(one))
      }
    },
    remove() {
      resizing.disconnect()
      // A zoom that is under way still needs it for a quarter of a second.
      setTimeout(() => map.remove(), 300)
    },
  }
}

/** Platforms may leave ids out, or give one to several: then their order tells them apart. */
function keysOf(markers: MapMarker[]): string[] {
  const ids = markers.map(({ id }) => String(id ?? ''))
  return ids.map((id, index) => `${id}/${ids.slice(0, index).filter((other) => other === id).length}`)
}

const pictureSize = ({ width, height }: MapMarker): [number, number] => [
  num(width) || 36,
  num(height) || num(width) || 36,
]

function pictureOf(one: MapMarker) {
  const [width, height] = pictureSize(one)
  const { x, y } = one.anchor ?? { x: 0.5, y: 1 }
  if (!one.iconPath) return divIcon({ className: 'pin', iconSize: [22, 22], iconAnchor: [11, 27] })
  return icon({ iconUrl: one.iconPath, iconSize: [width, height], iconAnchor: [width * x, height * y] })
}

function label(drawn: Marker, one: MapMarker) {
  const text = document.createElement('span')
  text.textContent = one.callout?.content ?? ''
  if (!text.textContent) drawn.unbindTooltip()
  else if (drawn.getTooltip()) drawn.setTooltipContent(text)
  else {
    const top = -pictureSize(one)[1] * (one.anchor?.y ?? 1)
    drawn.bindTooltip(text, { permanent: true, direction: 'top', offset: [0, top] })
  }
}
