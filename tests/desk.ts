import { randomUUID } from 'node:crypto'
import type { BrowserContext } from 'playwright-core'
import { expect, inject } from 'vitest'
import type { DeskOrder, DeskReply } from '../demo-server/desk/wishes'

export type OrderWish = NonNullable<DeskOrder['orderFor']>
export type TestDesk = Awaited<ReturnType<typeof openDesk>>

async function ask(wish: DeskOrder, name = ''): Promise<DeskReply> {
  const reply = await fetch(new URL('desk', inject('address')), {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'x-desk': name },
    body: JSON.stringify(wish),
  })
  if (!reply.ok) throw new Error(`The desk refused ${JSON.stringify(wish)}`)
  return reply.json()
}

/** A member that no other test has, with money on the account and a home in the town. */
export const enrolMember = async (wish: NonNullable<DeskOrder['enrol']> = {}) => (await ask({ enrol: wish })).enrol!

/** Lets a test steer the demo platform for its own phone alone. Routes are named as in "POST tovmo/auth/login". */
export async function openDesk(context: BrowserContext) {
  const name = randomUUID()
  await context.setExtraHTTPHeaders({ 'x-desk': name })

  /** Arranges anything that a desk knows. */
  const order = (wish: DeskOrder) => ask(wish, name)
  let turns = 0
  // What happens to an order is up to the test, however long that takes.
  await order({ pace: 0.05 })

  return {
    order,
    refuseNext: (route: string, message: unknown, errno = -1) =>
      order({ surprise: { route, refuse: { errno, message } } }),
    /** The platform does its work at once, but answers only when it is told to. */
    async holdNext(route: string, data?: Record<string, string>) {
      const turn = ++turns
      await order({ surprise: { route, data, turn } })
      return {
        asked: () => expect.poll(async () => (await order({})).surprises.some((one) => one.turn === turn)).toBe(false),
        answer: () => order({ turn }),
      }
    },
    /** The platform does its work, but the answer is lost. */
    dropNext: (route: string) => order({ surprise: { route, drop: true } }),
    closePlatform: (closedBecause: string) => order({ closedBecause }),
    openPlatform: () => order({ closedBecause: '' }),
    /** From now on everything costs so many cents more, and so many points. */
    raisePrices: (priceRise: number) => order({ priceRise }),
    setClock: (time: Date) => order({ clockAhead: time.getTime() - Date.now() }),
    expireSignIn: () => order({ signedInSince: Date.now() }),
    /** What the app has told the operator of failures on the phone. */
    reports: async () => (await order({})).reports,
    markPaid: (kind: string, id: string) => order({ pay: { kind, id } }),
    /** Orders something for a member, and answers the order's id. */
    orderFor: async (wish: OrderWish) => (await order({ orderFor: wish })).orderFor!,
    /** Moves an order on by one step, or until it has a status. */
    moveOn: (id: number | string, until?: NonNullable<DeskOrder['moveOn']>['until']) =>
      order({ moveOn: { id, until } }),
    push: (push: NonNullable<DeskOrder['push']>) => order({ push }),
  }
}
