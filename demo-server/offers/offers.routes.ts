/*
 * Lets members take red packets; `memberId()` is asked first, so nothing is given without a
 * member.
 */
import type { Routes } from '../ask'
import { takeLimited } from './limited-gifts'
import { takeWelcome } from './welcome'

export default {
  'POST tovmo/channel/redpacket/get': ({ memberId, data }) => {
    // A missing id becomes NaN, which matches no gift and is refused.
    takeLimited(memberId(), Number(data.id))
    return '领取成功，下单时可用'
  },
  'POST tovmo/channel/redpacket/gift': ({ memberId }) => {
    takeWelcome(memberId())
    return '红包已到账，下单时可用'
  },
} satisfies Routes
