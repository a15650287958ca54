/*
 * Works out whether a super member can exchange a red packet, take the store's or do neither, and
 * shows the matching amounts.
 */
import type { SvipPacket } from '../../src/records/checkout'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import type { Store } from '../town/records'
import { canTake, storesPacket, superPacketsOf } from '../super-members/packets'
import { exchangedAt, isExchangeable } from '../wallet/red-packets'

/** Super members give one of their red packets for the store's larger one; who has none takes the store's. */
export function svipPacketAt(store: Store, customerId: string): Required<SvipPacket> {
  const offered = storesPacket(store)
  const hasOne = !!exchangedAt(store, customerId, 'svip')
  // Only a smaller packet is worth giving: against a store packet of 800, one of 500 qualifies and
  // one of 800 doesn't.
  const toGive = superPacketsOf(customerId).find((packet) => isExchangeable(packet) && packet.off < (offered?.off ?? 0))
  // One exchanged packet per store rules out a further one, whatever else the customer holds.
  const canHaveOne = !!offered && !hasOne && (!!toGive || canTake(customerId, offered))
  // Shows the packet to give if there is one, else the store's, else zeros.
  const { title, off, from } = toGive ?? offered ?? { title: '', off: 0, from: 0 }
  return {
    id: offered ? store.id : 0,
    sid: toGive ? 0 : store.id,
    logo: picture(store.picture),
    title,
    discount: yuan(off),
    condition: yuan(from),
    desc: toGive ? '可兑换成本店的大额红包' : '限本店使用',
    take_status: !canHaveOne ? '' : toGive ? 'exchange' : 'take',
    exchange_id: toGive?.id ?? 0,
    store_redpacket: {
      id: offered ? store.id : 0,
      discount: yuan(offered?.off ?? 0),
      title: offered?.title ?? '',
    },
  }
}
