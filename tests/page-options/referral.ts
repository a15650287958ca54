/** Of what the friends of the demo's member have ordered. */
export default {
  'plugin/pages/spread/currentDetail': 'id=2',
  'plugin/pages/spread/detail': 'id=20270025',
}
