export interface Place {
  lat: number
  lng: number
}

const { PI, abs, cos, sin, sqrt } = Math

/** The ellipsoid on which Chinese maps are shifted: half its long axis in metres, and its squared eccentricity. */
const axis = 6378245
const eccentricity = 0.006693421622965943

const isInChina = ({ lat, lng }: Place) => lng > 72.004 && lng < 137.8347 && lat > 0.8293 && lat < 55.8271

/** Satellites tell WGS-84, maps and servers in China use GCJ-02: some hundred metres lie between them. */
export function toGcj02(place: Place): Place {
  if (!isInChina(place)) return place
  const [x, y] = [place.lng - 105, place.lat - 35]
  const angle = (place.lat / 180) * PI
  const bend = 1 - eccentricity * sin(angle) ** 2
  const metresPerLat = ((axis * (1 - eccentricity)) / bend ** 1.5) * (PI / 180)
  const metresPerLng = (axis / sqrt(bend)) * cos(angle) * (PI / 180)
  return { lat: place.lat + northward(x, y) / metresPerLat, lng: place.lng + eastward(x, y) / metresPerLng }
}

/** Sum of sine waves, each with its height in metres and its half turns per degree. */
const waves = (degrees: number, ...parts: [height: number, turns: number][]) =>
  (parts.reduce((sum, [height, turns]) => sum + height * sin(degrees * PI * turns), 0) * 2) / 3

const northward = (x: number, y: number) =>
  -100 +
  2 * x +
  3 * y +
  0.2 * y * y +
  0.1 * x * y +
  0.2 * sqrt(abs(x)) +
  waves(x, [20, 6], [20, 2]) +
  waves(y, [20, 1], [40, 1 / 3], [160, 1 / 12], [320, 1 / 30])

const eastward = (x: number, y: number) =>
  300 +
  x +
  2 * y +
  0.1 * x * x +
  0.1 * x * y +
  0.1 * sqrt(abs(x)) +
  waves(x, [20, 6], [20, 2], [20, 1], [40, 1 / 3], [150, 1 / 12], [300, 1 / 30])
