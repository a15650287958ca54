import { leadOn } from '@/common/lead-on'
import type { Figure } from '@/records/platform'

/** Something was claimed for the order already: its state is what the customer wants to see. */
export const leadToClaim = ({ order_id }: { order_id: Figure }) =>
  leadOn({ [-2]: { path: '/plugin/pages/safeBuy/detail', query: { order_id } } })
