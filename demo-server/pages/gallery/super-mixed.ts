/*
 * Shows the popup for the mixed set under a caption.
 */
import { superPopup } from '../../offers/super-sets'
import { caption } from '../look'

export default {
  title: '红包弹窗：红包和代金券',
  blocks: () => [caption('平台红包和商家代金券放在一起。下拉可以再看一次'), superPopup('mixed')],
}
