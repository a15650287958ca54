import { refuse } from '../ask'

/** What somebody with the right code becomes, and for how many days. */
interface GiftCode {
  kind: 'svip' | 'deliveryCard'
  days: number
  isUsed: boolean
}

const codes = new Map<string, GiftCode>()

export function issueGiftCode(kind: GiftCode['kind'], code: string, days = 31): string {
  codes.set(code, { kind, days, isUsed: false })
  return code
}

/** Uses a code up, and answers for how many days it is. */
export function redeemGiftCode(kind: GiftCode['kind'], code = ''): number {
  const gift = codes.get(code.replace(/\s/g, ''))
  if (!gift || gift.kind !== kind) refuse('兑换码不正确，请核对后重试')
  if (gift.isUsed) refuse('该兑换码已被使用')
  gift.isUsed = true
  return gift.days
}

/** For whoever tries the app; the help pages tell them. */
export const demoGiftCodes = {
  svip: issueGiftCode('svip', '6600118822334455'),
  deliveryCard: issueGiftCode('deliveryCard', '6600229933445566'),
}
