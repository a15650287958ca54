/** A large order of the demo's member, with red packets to hand out. */
export default {
  'package/pages/superRedpacket/share': 'order_id=demo',
  'package/pages/freelunch/detail': 'record_id=1',
}
