import { metresBetween, type Point } from './areas'
import { streets } from './streets'

/** Where a house stands, by its address such as "滨江路 640 号": numbers grow by two every twenty metres. */
export const doorOf = (address: string): Point => {
  const door = doorAt(address)
  if (!door) throw new Error(`No such house: ${address}`)
  return door
}

/** The same for an address that anybody has typed. */
export function doorAt(address: string): Point | undefined {
  const [title, number = ''] = address.split(' ')
  const line = streets.find((street) => street.title === title)?.line.map(([lat, lng]) => ({ lat, lng })) ?? []
  let metres = parseInt(number, 10) * 10
  for (const [index, start] of line.slice(0, -1).entries()) {
    const end = line[index + 1]!
    const length = metresBetween(start, end)
    if (metres <= length) {
      const part = metres / length
      return { lat: start.lat + part * (end.lat - start.lat), lng: start.lng + part * (end.lng - start.lng) }
    }
    metres -= length
  }
  return undefined
}
