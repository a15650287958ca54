/*
 * Keeps members' favourites in memory, one list per member for all kinds. `keepFavourite` first
 * takes out the entry it is given, so nothing is listed twice.
 */
import { onMerge } from './members'

type Kind = 'store' | 'goods' | 'deal'

/** What members keep, the newest first. */
const kept = new Map<string, { kind: Kind; id: number }[]>()

export const favouritesOf = (memberId: string, kind: Kind): number[] =>
  (kept.get(memberId) ?? []).filter((favourite) => favourite.kind === kind).map(({ id }) => id)

export const isFavourite = (memberId: string, kind: Kind, id: number) => favouritesOf(memberId, kind).includes(id)

export function keepFavourite(memberId: string, kind: Kind, id: number, isWanted: boolean): void {
  const others = (kept.get(memberId) ?? []).filter((favourite) => favourite.kind !== kind || favourite.id !== id)
  kept.set(memberId, isWanted ? [{ kind, id }, ...others] : others)
}

onMerge((goneId, memberId) => {
  // Each one is put in front, hence the reversal: gone [a, b] and own [c] become [a, b, c].
  for (const { kind, id } of [...(kept.get(goneId) ?? [])].reverse()) keepFavourite(memberId, kind, id, true)
  kept.delete(goneId)
})
