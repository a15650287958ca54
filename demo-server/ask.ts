import type { ReplyMessage } from '../src/records/platform'

/** Who asks: a signed-in member, or a guest known by the session id the platform gave out. */
export interface Customer {
  /** Keys everything the platform keeps for somebody: carts, favourites, orders. */
  id: string
  isMember: boolean
}

/** One call of the app, as a handler sees it. */
export interface Ask {
  /** Everything that was sent, query and body together, as text. */
  data: Record<string, string>
  customer: Customer
  /** Where the customer is, when the app knows. */
  position?: { lat: number; lng: number }
  /** The id of the signed-in member; a guest is sent to sign in. */
  memberId(): string
}

/** Answers with the payload; `refuse` ends it with a text instead. */
export type Handler = (ask: Ask) => unknown

/**
 * Handlers by method and route, such as `'GET tovmo/store/goods/index'`.
 * Every file named `*.routes.ts` under demo-server exports one of these as its default.
 */
export type Routes = Record<`${'GET' | 'POST'} ${string}`, Handler>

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
export class Beside {
  constructor(
    readonly payload: unknown,
    readonly beside: Partial<ReplyMessage> & Record<string, unknown>,
  ) {}
}
