import type { SvipPacket } from '../../src/records/order-quote'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import type { Store } from '../town/records'
import { isExchangeable, redPacketsOf, storePacketOf } from '../wallet/red-packets'

/** Super members give one of their red packets for the store's; who has none left gets the store's once. */
export function svipPacketAt(store: Store, customerId: string): Required<SvipPacket> {
  const offered = storePacketOf(store, 'svip')
  const packets = redPacketsOf(customerId).filter(({ kind }) => kind === 'svip')
  const toGive = packets.find(isExchangeable)
  const hasStorePacket = packets.some(({ storeId }) => storeId === store.id)
  const { title, off, from } = toGive ?? offered ?? { title: '', off: 0, from: 0 }
  return {
    id: offered ? store.id : 0,
    sid: toGive ? 0 : store.id,
    logo: picture(store.picture),
    title,
    discount: yuan(off),
    condition: yuan(from),
    desc: toGive ? '可兑换成本店的大额红包' : '限本店使用',
    take_status: toGive ? 'exchange' : hasStorePacket ? '' : 'take',
    exchange_id: toGive?.id ?? 0,
    store_redpacket: {
      id: offered ? store.id : 0,
      discount: yuan(offered?.off ?? 0),
      title: offered?.title ?? '',
    },
  }
}
