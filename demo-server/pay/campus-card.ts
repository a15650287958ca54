import type { Ask } from '../ask'
import { refuse } from '../ask'

/** The card that each member has paid with. */
const cards = new Map<string, string>()

export const knownCardOf = (memberId: string): string => cards.get(memberId) ?? ''

/** The university's till takes any card whose password looks like one. */
export function chargeCampusCard(memberId: string, { studentNumber = '', studentPassword = '' }: Ask['data']): void {
  if (!/^\d{6}$/.test(studentPassword)) refuse('密码错误，一卡通密码是 6 位数字')
  cards.set(memberId, studentNumber)
}
