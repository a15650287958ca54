import { isFilled, isOn, num } from '@/common/utils/values'
import type { CheckoutReply } from '@/records/checkout'

/** What this store makes of a red packet of the membership that brings them, for who has that or buys it along. */
export function vipPacketIn({ order }: Pick<CheckoutReply, 'order'>) {
  const { member_status, storeVipRedpacket } = order.vipRedpackets
  return num(member_status) === 1 && isFilled(storeVipRedpacket) ? storeVipRedpacket : undefined
}

/** The red packet for super members, if there is one to have. */
export const svipPacketIn = ({ svip_redpacket }: Pick<CheckoutReply, 'svip_redpacket'>) =>
  isOn(svip_redpacket?.id) ? svip_redpacket : undefined
