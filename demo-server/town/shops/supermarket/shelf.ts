import { dish, type MenuDish, type Trait } from '../../menu'

/**
 * One product in all its kinds and packs:
 * `range('薯片', '🥔', ['原味', '番茄味'], { '70g': 6.5, '135g': 11.9 })` are four goods.
 */
export function range(
  product: string,
  thing: string,
  kinds: string[],
  packs: Record<string, number>,
  ...traits: Trait[]
): MenuDish[] {
  return kinds.flatMap((kind) =>
    Object.entries(packs).map(([pack, price]) => dish(`${kind}${product} ${pack}`, price, thing, '', ...traits)),
  )
}

/** The shelves of an aisle, each with the ranges that stand on it. */
export function aisle(shelves: Record<string, MenuDish[][]>): Record<string, MenuDish[]> {
  return Object.fromEntries(Object.entries(shelves).map(([title, ranges]) => [title, ranges.flat()]))
}

/** Packs have many prices, so what is off is told in tenths: `reduced(8.5, 2)` for the first two at 85 %. */
export const reduced =
  (tenths: number, limit = 0): Trait =>
  ({ price }) => ({ promotion: { kind: 'special', price: tenthsOf(price, tenths), limit } })

export const forMembers: Trait = ({ price }) => ({ memberPrice: tenthsOf(price, 9) })

/** To ten cents, as price tags have it. */
const tenthsOf = (price: number, tenths: number) => Math.round((price * tenths) / 100) * 10
