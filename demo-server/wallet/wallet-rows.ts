/*
 * Turns held vouchers and red packets into the rows that the wallet's pages receive. Cents become
 * yuan, dates become plain days, and flags become numeric codes. Both kinds share one status rule,
 * in which being used is looked at before being spendable.
 */
import { format } from 'date-fns'
import type { MemberCoupon, MemberRedPacket } from '../../src/records/wallet'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import { storeOf } from '../town/town'
import { canUndoExchange, isSpendable, type RedPacket } from './red-packets'
import type { Voucher } from './vouchers'

const day = (date: Date) => format(date, 'yyyy-MM-dd')

/** 1 usable, 2 used, 3 expired. */
const statusOf = (held: Pick<RedPacket, 'isUsed' | 'until'>) => (held.isUsed ? 2 : isSpendable(held) ? 1 : 3)

export function toMemberCoupon(voucher: Voucher): MemberCoupon {
  // A store that cannot be found does not stop the row: it goes out with an empty title and logo.
  const store = storeOf(voucher.storeId)
  return {
    id: voucher.id,
    sid: voucher.storeId,
    title: store?.title ?? '',
    logo: store ? picture(store.picture) : '',
    discount: yuan(voucher.off),
    condition: yuan(voucher.from),
    endtime_cn: day(voucher.until),
    status: statusOf(voucher),
  }
}

const origins: Record<RedPacket['kind'], string> = {
  gift: '平台赠送',
  svip: '超级会员',
  vip: '会员红包',
  meal: '套餐红包',
}

/**
 * With `tenths` set the row is of type 2 and sends that number as it is; otherwise it is of type
 * 1, and 500 cents go out as 5.
 */
export function toMemberRedPacket(packet: RedPacket, disabled_reason = ''): MemberRedPacket {
  const limits = limitsOf(packet)
  return {
    id: packet.id,
    title: packet.title,
    rtype: packet.tenths ? 2 : 1,
    discount: packet.tenths || yuan(packet.off),
    condition: yuan(packet.from),
    starttime: day(packet.since),
    endtime: day(packet.until),
    day_cn: `${day(packet.since)}~${day(packet.until)}`,
    channel_cn: packet.source ?? origins[packet.kind],
    limit_cn: limits[0]!,
    limits,
    cancel_status: canUndoExchange(packet) ? 1 : 0,
    status: statusOf(packet),
    disabled_reason,
  }
}

/**
 * The first entry doubles as `limit_cn`, so the list must never be empty. A single `storeId` wins
 * over `storeIds`.
 */
function limitsOf({ scene, storeId, storeIds }: RedPacket): string[] {
  if (scene === 'errand') return ['限跑腿订单']
  const where = storeIds ? '限参加活动的门店' : '限外卖订单，全部门店'
  return [storeId ? `限${storeOf(storeId)?.title ?? '指定门店'}` : where, '每单限用一个红包']
}
