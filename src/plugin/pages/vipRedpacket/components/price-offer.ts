import { isOn, num } from '@/common/utils/values'
import type { PacketPlan } from '@/records/packet-membership'
import type { Figure } from '@/records/platform'

/** What the membership costs somebody who has none yet. */
export interface PriceOffer {
  /** What it costs without the offer. */
  normal: Figure | undefined
  price: Figure | undefined
  /** Whose price that is. */
  name?: string
  button: string
  /** Only for who is in touch with the operator by WeCom. */
  isFriends: boolean
  /** The customer has to join a group or add a friend first, and can buy at the normal price meanwhile. */
  needs?: 'group' | 'friend'
}

/** Nothing when the operator names a standing that has no price. */
export function priceOffer({ price, old_price, scrmwelfare }: PacketPlan['params']): PriceOffer | undefined {
  const standing = isOn(scrmwelfare?.perm) && num(scrmwelfare?.status) === 1 ? num(scrmwelfare?.member?.status) : 0
  if (standing <= 0) return { normal: old_price, price, button: '优惠价开通', isFriends: false }
  if (standing === 1) return { normal: old_price, price, button: '企微福利价', isFriends: true }
  const special = { normal: price, price: scrmwelfare!.price, isFriends: true }
  if (standing === 2) return { ...special, name: '群友价', button: '立即加群', needs: 'group' }
  if (standing === 3) return { ...special, name: '好友价', button: '立即加好友', needs: 'friend' }
  return undefined
}
