import { areas, type Point } from '../town/areas'

export interface City extends Point {
  title: string
  address: string
  /** Under which it stands in the list of all. */
  letter: string
}

const city = (letter: string, title: string, address: string, lat: number, lng: number): City => ({
  letter,
  title,
  address,
  lat,
  lng,
})

const [south, lakeside] = areas.map(({ lat, lng }) => [lat, lng] as const) as [
  readonly [number, number],
  readonly [number, number],
]

/** The areas that are served, and the places around of which people ask whether they are. */
export const cities: City[] = [
  city('B', '白石镇', '白石镇政府', 30.318, 120.352),
  city('F', '枫桥镇', '枫桥镇中心广场', 30.112, 120.098),
  city('H', '湖滨片区', '湖滨路 76 号', ...lakeside),
  city('J', '江南片区', '滨江花园', ...south),
  city('L', '栗城', '栗城中心广场', 30.2008, 120.217),
  city('L', '柳溪镇', '柳溪古街', 30.371, 120.121),
  city('M', '梅岭乡', '梅岭乡政府', 30.082, 120.317),
  city('Q', '青浦镇', '青浦老街', 30.395, 120.284),
  city('S', '石门镇', '石门汽车站', 30.051, 120.205),
  city('X', '杏花村', '杏花村村口', 30.142, 120.402),
  city('Y', '云溪镇', '云溪广场', 30.305, 120.021),
]

export const popularCities = ['栗城', '江南片区', '湖滨片区'].map((wanted) =>
  cities.find(({ title }) => title === wanted)!,
)
