import type { ReplyMessage } from '../src/records/platform'
import type { CallFlags, Route } from '../src/records/routes'

/** Who asks: a signed-in member, or a guest known by the session id the platform gave out. */
export interface Customer {
  /** Keys everything the platform keeps for somebody: carts, favourites, orders. */
  id: string
  isMember: boolean
  /** What a member's phone signs its calls with. */
  token?: string
}

type Names<Data> = Data extends unknown ? keyof Data : never

/** One call of the app, as a handler sees it. */
export interface Ask<Data = Record<string, string>> {
  /** Everything that was sent, query and body together, as text. */
  data: { [Name in Names<Data> | keyof CallFlags]?: string }
  customer: Customer
  /** Where the customer is, when the app knows. */
  position?: { lat: number; lng: number }
  /** The id of the signed-in member; a guest is sent to sign in. */
  memberId(): string
}

/** Answers with the payload; `refuse` ends it with a text instead. */
export type Handler = (ask: Ask) => unknown

type Contract<Name extends Route> = PlatformRoutes[Name] extends { ask: infer Data } ? Data : object

/**
 * Handlers by method and route, such as `'GET tovmo/store/goods/index'`, held to what the app is told to expect.
 * Every file named `*.routes.ts` under demo-server exports one of these as its default.
 */
export type Routes = {
  [Name in Route]?: (ask: Ask<Contract<Name>>) => PlatformRoutes[Name]['reply'] | Beside<PlatformRoutes[Name]['reply']>
}

export class Refusal extends Error {
  constructor(
    readonly errno: number,
    readonly payload: unknown,
    readonly beside: Partial<ReplyMessage> & Record<string, unknown> = {},
  ) {
    super(typeof payload === 'string' ? payload : 'refused')
  }
}

/** Ends the call with a text for the customer, or with a number that the app reacts to. */
export function refuse(text: unknown, errno = -1, beside?: Record<string, unknown>): never {
  throw new Refusal(errno, text, beside)
}

/** A payload with more beside it in the reply's message block, such as `config` or `pay_type`. */
export class Beside<Payload = unknown> {
  constructor(
    readonly payload: Payload,
    readonly beside: Partial<ReplyMessage> & Record<string, unknown>,
  ) {}
}
