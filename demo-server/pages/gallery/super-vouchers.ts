/*
 * Shows the popup for the vouchers set under a caption.
 */
import { superPopup } from '../../offers/super-sets'
import { caption } from '../look'

export default {
  title: '红包弹窗：商家代金券',
  blocks: () => [caption('点一张券，直接去店里。下拉可以再看一次'), superPopup('vouchers')],
}
