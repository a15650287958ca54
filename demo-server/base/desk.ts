import type { AddressSheet } from '../../src/records/address'
import type { HomeReply } from '../../src/records/decorated-page'
import type { DeliveryPlaces } from '../../src/records/delivery-places'
import type { GlobalConfig } from '../../src/records/platform'

/** What a test has arranged for its own calls, so that tests can run side by side. */
export interface Desk {
  /** How far the town's clock is ahead, in milliseconds. */
  clockAhead: number
  /** How fast orders go on by themselves, next to the town's. A slow test then meets them as it has left them. */
  pace: number
  /** How much more everything costs than in the town, in cents; in the points mall, in points. */
  priceRise: number
  /** Answers as loosely as operators' servers do. */
  loose: boolean
  /** Why the platform is closed; empty while it is open. */
  closedBecause: string
  /** Sign-ins from before this moment have expired. */
  signedInSince: number
  /** Laid over the platform's settings in every reply. */
  global: GlobalConfig
  /** Laid over what the home page is loaded with, such as a question for consent. */
  home: Partial<HomeReply>
  /** Laid over the choice of delivery places, such as another layout of it. */
  places: Partial<DeliveryPlaces>
  /** Laid over what the editor of addresses starts from, such as areas to pick from. */
  addressSheet: AddressSheet
  /** Answers that are held back go out once this has reached their turn. */
  turn: number
  /** Surprises for the next answers, each used once. */
  surprises: Surprise[]
  /** Failure reports of the app, oldest first. */
  reports: Report[]
}

export interface Surprise {
  /** Method and route, such as "POST tovmo/order/create/submit". */
  route: string
  /** Only for a question with these members. */
  data?: Record<string, string>
  /** Answers with this error instead of doing anything. */
  refuse?: { errno: number; message: unknown }
  /** Does its work, but answers only when its turn has come. */
  turn?: number
  /** Does its work, but hangs up instead of answering. */
  drop?: boolean
}

export interface Report {
  type: string
  title: string
  message: string
}

const newDesk = (): Desk => ({
  clockAhead: 0,
  pace: 1,
  priceRise: 0,
  loose: process.env.DEMO_LOOSE === '1',
  closedBecause: '',
  signedInSince: 0,
  global: {},
  home: {},
  places: {},
  addressSheet: {},
  turn: 0,
  surprises: [],
  reports: [],
})

/** The desk of everybody who is not a test. */
export const untouched = newDesk()

const desks = new Map<string, Desk>()

export function deskOf(name: string | null): Desk {
  if (!name) return untouched
  const desk = desks.get(name) ?? newDesk()
  desks.set(name, desk)
  return desk
}

export function takeSurprise(
  desk: Desk,
  { route, data }: { route: string; data: Record<string, string> },
): Surprise | undefined {
  const isMeant = (one: Surprise) =>
    one.route === route && Object.entries(one.data ?? {}).every(([name, value]) => data[name] === value)
  const index = desk.surprises.findIndex(isMeant)
  return index < 0 ? undefined : desk.surprises.splice(index, 1)[0]
}
