import type { AgentInfo } from '../../src/records/super-membership'
import type { Ask } from '../ask'
import { areasAt, townCentre } from '../town/areas'

/** The service area of the customer's place; none outside the town. */
export function agentAt({ position = townCentre }: Pick<Ask, 'position'>): AgentInfo {
  const [area] = areasAt(position)
  return { id: area?.id ?? 0, area: area?.title ?? '' }
}
