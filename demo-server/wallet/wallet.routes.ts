/*
 * Answers the wallet's requests for vouchers, red packets and undoing an exchange. Status '2' asks
 * for what can no longer be spent; any other value, or none, for what can. Lists are filtered and
 * reversed before they are paged, and only the rows of that page are converted.
 */
import type { Routes } from '../ask'
import { pageOf } from '../base/paging'
import { isSpendable, redPacketsOf, undoExchange } from './red-packets'
import { vouchersOf } from './vouchers'
import { toMemberCoupon, toMemberRedPacket } from './wallet-rows'

type Held = Parameters<typeof isSpendable>[0]

/** What was got last stands first. */
const heldWith = <Row extends Held>(status: string | undefined, held: Row[]) =>
  held.filter((one) => isSpendable(one) === (status !== '2')).reverse()

export default {
  'GET tovmo/member/coupon/index': ({ data, memberId }) => ({
    coupons: pageOf(heldWith(data.status, vouchersOf(memberId())), data).rows.map(toMemberCoupon),
  }),
  'GET tovmo/member/redPacket/index': ({ data, memberId }) => ({
    redPackets: pageOf(heldWith(data.status, redPacketsOf(memberId())), data).rows.map((packet) =>
      toMemberRedPacket(packet),
    ),
  }),
  'POST tovmo/member/redPacket/cancel_exchange': ({ data, memberId }) => {
    // The caller's own id goes along, so that a packet's number alone is not enough.
    undoExchange(memberId(), Number(data.id))
    return '已撤销兑换，红包已恢复'
  },
} satisfies Routes
