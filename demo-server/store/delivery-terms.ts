import type { DeliveryChoice } from '../../src/records/store'
import { yuan } from '../base/money'
import type { Store } from '../town/records'

/** The ways to get an order, and what the store asks for each. */
export function deliveryTerms(store: Store) {
  const { offersDelivery, offersPickup } = store
  return {
    delivery_time: store.deliveryMinutes,
    delivery_title: !offersDelivery ? '到店自取' : store.deliversItself ? '' : '平台专送',
    send_price: yuan(store.sendPrice),
    delivery_price: yuan(store.deliveryPrice),
    // 4 keeps the fee out of sight.
    delivery_fee_mode: offersDelivery ? 1 : 4,
    ziti_send_price: yuan(store.pickupSendPrice),
    ziti_limit_price: store.pickupSendPrice ? 1 : 0,
    // Who advertises specials delivers them without a minimum.
    bargain_not_limit_send_price: store.offers.some(({ type }) => type === 'bargain') ? 1 : 0,
    delivery_types: [offersDelivery ? delivery : [], offersPickup ? pickup(store) : []].flat(),
    delivery_type: offersDelivery && offersPickup ? 3 : offersPickup ? 2 : 1,
    order_type_switch: offersDelivery && offersPickup ? 1 : 0,
  }
}

const delivery: DeliveryChoice = { order_type: 1, cn: '外送', text: '外卖配送', tag: '' }

const pickup = ({ offers }: Store): DeliveryChoice => ({
  order_type: 2,
  cn: '自取',
  text: '到店自取',
  tag: offers.find(({ type }) => type === 'selfPickup')?.label ?? '',
})
