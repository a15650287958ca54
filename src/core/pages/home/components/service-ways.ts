import { num, same } from '@/common/utils/values'
import type { HelpCentre } from '@/records/information'

/** The platform's chat, a link of the operator, or a call. */
export type ServiceWay = 'chat' | 'link' | 'call'

/** How customers reach the platform's service, in the order of the buttons. */
export function serviceWays({ onlinekefu, mobilekefu }: Pick<HelpCentre, 'onlinekefu' | 'mobilekefu'>): ServiceWay[] {
  const calls: ServiceWay[] = same(mobilekefu, 1) ? ['call'] : []
  const online = num(onlinekefu)
  if (online === 0) return calls
  if (online === 1) return ['chat', ...calls]
  if (online === 2) return ['link', ...calls]
  // Talks online in a way that is unknown here.
  return [...calls, ...calls]
}
