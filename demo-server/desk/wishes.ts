import type { Desk, Surprise } from '../base/desk'

declare global {
  /**
   * What a test, or who tries the town, can ask of the other side of the counter. Every file named `*.desk.ts`
   * adds the wishes of its subject, and carries them out:
   *
   *     declare global {
   *       interface DeskWishes {
   *         redeem(wish: { code: string }): void
   *       }
   *     }
   *     export default { redeem: ({ code }) => … } satisfies Partial<DeskWishes>
   *
   * A test asks `desk.order({ redeem: { code } })` and finds under the same name what came of it.
   */
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface DeskWishes {}
}

/** What a test asks of its desk; whatever is named is done. */
export type DeskOrder = Partial<Omit<Desk, 'surprises' | 'reports'>> & { surprise?: Surprise } & {
  [Name in keyof DeskWishes]?: Parameters<DeskWishes[Name]>[0]
}

export type DeskReply = Desk & { [Name in keyof DeskWishes]?: ReturnType<DeskWishes[Name]> }

type Wish = (what: unknown, desk: Desk) => unknown

const wishes: Record<string, Wish> = Object.assign(
  {},
  ...Object.values(import.meta.glob<Record<string, Wish>>('../**/*.desk.ts', { eager: true, import: 'default' })),
)

export function carryOut(desk: Desk, { surprise, ...order }: DeskOrder): DeskReply {
  if (surprise) desk.surprises.push(surprise)
  const outcomes: Record<string, unknown> = {}
  for (const [name, what] of Object.entries(order)) {
    if (Object.hasOwn(wishes, name)) outcomes[name] = wishes[name]!(what, desk)
    else Object.assign(desk, { [name]: what })
  }
  return { ...desk, ...outcomes }
}
