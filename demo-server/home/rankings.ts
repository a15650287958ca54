/*
 * Ties a fixed set of rankings to one channel each and picks a ranking's best-selling stores from
 * the list a caller supplies.
 */
import { channels, type ChannelTitle } from '../town/channels'
import type { Store } from '../town/records'

interface Ranking {
  id: number
  title: string
  channelId: number
}

const ranked: [title: string, channel: ChannelTitle][] = [
  ['粉面热销榜', '粉面馆'],
  ['快餐热销榜', '快餐便当'],
  ['奶茶人气榜', '奶茶果茶'],
  ['家常菜口碑榜', '家常菜'],
  ['川湘菜热辣榜', '川湘菜'],
  ['夜宵榜', '烧烤夜宵'],
]

/**
 * Ids follow the order of the pairs, so a new pair belongs at the end. A channel title that
 * matches nothing would throw while the module loads.
 */
export const rankings: Ranking[] = ranked.map(([title, channel], index) => ({
  id: index + 1,
  title,
  channelId: channels.find((one) => one.title === channel)!.id,
}))

/** The ten best sellers among some stores; none for a ranking that does not exist. */
export function rankedStores(rankingId: number, among: Store[]): Store[] {
  const channelId = rankings.find(({ id }) => id === rankingId)?.channelId ?? 0
  // Filtering copies the list, so sorting leaves the caller's order alone.
  return among
    .filter(({ categoryIds }) => categoryIds.includes(channelId))
    .sort((one, other) => other.sailed - one.sailed)
    .slice(0, 10)
}
