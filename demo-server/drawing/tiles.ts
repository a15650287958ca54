/*
 * Answers a tile address with an SVG picture of that square of the town, or with undefined when
 * the address has another form. The address gives zoom, column and row; from these a sheet is made
 * that turns latitude, longitude and metres into pixels of this one tile. Ground, roads and names
 * are then written as SVG text through that sheet, from back to front. Nothing is kept between
 * calls, so neighbouring tiles meet because both work out the same shapes from the same places.
 */
import { estates, lake, parks, river, streets, type Ground } from '../town/streets'
import { drawing, font } from './canvas'

/** Map tiles in the usual web projection, 256 pixels wide, drawn from the town's own streets. */

type Spot = [x: number, y: number]

interface Sheet {
  zoom: number
  /** Where a place lies on this tile, in pixels; far outside for most. */
  spot(lat: number, lng: number): Spot
  /**
   * Takes pairs of latitude and longitude and gives back pixels. Both are a Spot, so the compiler
   * won't notice when the two are mixed up.
   */
  line(places: Spot[]): Spot[]
  /** So many metres of the town in pixels. */
  metres(length: number): number
}

const side = 256
const equator = 40_075_017
const colors = {
  land: '#e9efe6',
  lane: '#f4f7f2',
  block: '#f2eee7',
  park: '#d2e6cd',
  water: '#bfe0f2',
  text: '#7d858f',
}

export function tileAt(path: string): Blob | undefined {
  const place = /^\/demo\/tiles\/(\d+)\/(\d+)\/(\d+)\.svg$/.exec(path)
  // The order in the address is zoom, column, row, and sheetAt takes them in that order too. A
  // tile far from the town is still a picture, of plain land.
  return place ? drawing(side, side, map(sheetAt(Number(place[1]), Number(place[2]), Number(place[3])))) : undefined
}

function sheetAt(zoom: number, column: number, row: number): Sheet {
  // The whole world is a square that doubles its side with each zoom: 256 pixels at zoom 0, 512 at
  // zoom 1.
  const world = side * 2 ** zoom
  const spot = (lat: number, lng: number): Spot => {
    // The share of the world's height above this latitude, counted from the north: 0.5 at the
    // equator and about 0.36 at 45 degrees north.
    const down = 0.5 - Math.asinh(Math.tan((lat * Math.PI) / 180)) / (2 * Math.PI)
    // Taking off the tile's own corner leaves pixels within the tile. Longitude 120.15 at zoom 14
    // lies 13660.16 tiles from the left edge, so on column 13660 its x is about 41.
    return [(lng / 360 + 0.5) * world - column * side, down * world - row * side]
  }
  return {
    zoom,
    spot,
    line: (places) => places.map(([lat, lng]) => spot(lat, lng)),
    // The projection stretches land by one over the cosine of its latitude. The lake's latitude
    // serves for the whole town, so a road keeps one width from tile to tile.
    metres: (length) => (length * world) / (equator * Math.cos((lake.lat * Math.PI) / 180)),
  }
}

function map(sheet: Sheet): string {
  const isClose = sheet.zoom > 13
  const road = (places: Spot[], metresWide: number, color = '#fff') => {
    // At least one pixel wide, or roads would fade away on far zooms.
    const [line, width] = [sheet.line(places), Math.max(1, sheet.metres(metresWide))]
    return crosses(line, width)
      ? `<path d="${smooth(line)}" stroke="${color}" stroke-width="${width.toFixed(1)}"/>`
      : ''
  }
  const patch = (ground: Ground, color: string) => `<path d="${shoreOf(ground, sheet)}" fill="${color}"/>`
  // SVG paints later shapes over earlier ones, so this order is what lets streets run over the
  // river and park edges, and keeps names on top. Lanes, estates and names wait for zoom 14.
  return [
    `<rect width="${side}" height="${side}" fill="${colors.land}"/><g fill="none" stroke-linejoin="round">`,
    ...(isClose ? lanes.map((lane) => road(lane, 9, colors.lane)) : []),
    ...(isClose ? estates.map((estate) => patch({ ...estate, ...estateSize }, colors.block)) : []),
    ...parks.map((park) => patch(park, colors.park)),
    road(river.line, river.metresWide, colors.water),
    patch(lake, colors.water),
    ...streets.map(({ line, isAvenue }) => road(line, isAvenue ? 34 : 20)),
    `</g><g ${font} text-anchor="middle" paint-order="stroke" stroke="#fff" stroke-width="3" stroke-linejoin="round">`,
    ...(isClose ? names(sheet) : []),
    '</g>',
  ].join('')
}

const estateSize = { metresWide: 230, metresHigh: 170 }

/** Nameless lanes give the land between the streets its grain. */
const lanes: Spot[][] = Array.from({ length: 40 }, (_, index) => {
  // Each index gives one lane from west to east and one from south to north, 80 in all, both
  // leaning a little. The last pair starts at latitude 30.2898 and longitude 120.2963.
  const [lat, lng] = [30.165 + index * 0.0032, 120.152 + index * 0.0037]
  return [
    [
      [lat, 120.15],
      [lat + 0.0015, 120.3],
    ],
    [
      [30.16, lng],
      [30.29, lng + 0.0022],
    ],
  ] satisfies Spot[][]
}).flat()

/** Whether a line may be seen on the tile; most of the town lies elsewhere. */
function crosses(line: Spot[], width: number): boolean {
  // Compares the box around the line with the tile, widened by the stroke, on x and then y. A
  // slanting line may pass without touching the tile, which costs some text but loses no road. An
  // empty line fails, so smooth is never given one.
  return [0, 1].every((axis) => {
    const values = line.map((spot) => spot[axis]!)
    return Math.min(...values) < side + width && Math.max(...values) > -width
  })
}

/** A line that bends instead of breaking. */
function smooth(line: Spot[]): string {
  // Inner points become the pull of a curve that ends halfway to the next point. The slice starts
  // at the second point, so the next one is at index + 2. For 0 0, 10 0 and 10 10 the path is M0
  // 0, L5 0, Q10 0 10 5, L10 10. The line needs two points or more.
  const bends = line.slice(1, -1).map((bend, index) => `Q${text(bend)} ${text(between(bend, line[index + 2]!))}`)
  return `M${text(line[0]!)}L${text(between(line[0]!, line[1]!))}${bends.join('')}L${text(line.at(-1)!)}`
}

const between = ([x1, y1]: Spot, [x2, y2]: Spot): Spot => [(x1 + x2) / 2, (y1 + y2) / 2]
const text = (spot: Spot) => spot.map((value) => value.toFixed(1)).join(' ')

/** The edge of a lake or park: round, but not a circle. */
function shoreOf({ lat, lng, metresWide, metresHigh }: Ground, { spot, metres }: Sheet): string {
  const [x, y] = spot(lat, lng)
  const corners = Array.from({ length: 12 }, (_, index): Spot => {
    const angle = (index * Math.PI) / 6
    // Half a metre in pixels, made up to 14 percent longer or shorter in three waves around the
    // shore. The longitude shifts the waves, so places differ in shape while one place looks the
    // same on all its tiles.
    const reach = metres(1 + 0.14 * Math.sin(angle * 3 + lng * 900)) / 2
    return [x + Math.cos(angle) * metresWide * reach, y + Math.sin(angle) * metresHigh * reach]
  })
  const arcs = corners.map((corner, index) => `Q${text(corner)} ${text(between(corner, corners[(index + 1) % 12]!))}`)
  // Starts halfway between the last corner and the first, which is where the twelfth arc ends, so
  // the outline closes without a kink.
  return `M${text(between(corners[11]!, corners[0]!))}${arcs.join('')}Z`
}

function names(sheet: Sheet): string[] {
  const { zoom, spot } = sheet
  return [
    ...parks.map((park) => label(park.title, spot(park.lat, park.lng), 12, '#5f9a62')),
    label(lake.title, spot(lake.lat, lake.lng), 14, '#5b9cc4'),
    ...(zoom > 14 ? estates.map((estate) => label(estate.title, spot(estate.lat, estate.lng))) : []),
    ...streets.flatMap((street) => streetNames(street.title, sheet.line(street.line))),
  ]
}

function label(name: string, [x, y]: Spot, size = 11, color = colors.text): string {
  // A generous guess at the room a name takes. Four characters of size 11 give 44, so the label is
  // drawn while its middle lies between -44 and 300 on both axes, and a name across a tile edge
  // appears on both tiles.
  const margin = name.length * size
  const isNear = Math.min(x, y) > -margin && Math.max(x, y) < side + margin
  const place = `x="${x.toFixed(1)}" y="${(y + size / 3).toFixed(1)}"`
  return isNear ? `<text ${place} font-size="${size}" fill="${color}">${name}</text>` : ''
}

const [letter, pause] = [14, 360]

/** Written along the street, each character upright, again and again while there is room. */
function streetNames(name: string, line: Spot[]): string[] {
  return line.slice(1).flatMap((end, index) => {
    const start = line[index]!
    // Starts from the end nearer the top left, so that the name doesn't read backwards when the
    // street's points run the other way.
    const [from, to] = start[0] + start[1] < end[0] + end[1] ? [start, end] : [end, start]
    const length = Math.hypot(to[0] - from[0], to[1] - from[1])
    const [right, down] = [(to[0] - from[0]) / length, (to[1] - from[1]) / length]
    // One name for each full 360 pixels of this stretch. A shorter stretch gets none, and then the
    // divisions by length or times never reach a label.
    const times = Math.floor(length / pause)
    return Array.from({ length: times * name.length }, (_, count) => {
      const [time, place] = [Math.floor(count / name.length), count % name.length]
      // The stretch is cut into equal parts with a name centred in each. At 800 pixels there are
      // two parts of 400, and three characters stand at 186, 200 and 214, then at 586, 600 and
      // 614.
      const along = (length / times) * (time + 0.5) + (place - (name.length - 1) / 2) * letter
      return label(name[place]!, [from[0] + right * along, from[1] + down * along])
    })
  })
}
