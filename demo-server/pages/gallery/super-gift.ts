/*
 * Shows the popup for the welcome set under a caption.
 */
import { superPopup } from '../../offers/super-sets'
import { caption } from '../look'

export default {
  title: '红包弹窗：一起领取',
  blocks: () => [caption('整套红包，点一次全部领走。下拉可以再看一次'), superPopup('welcome')],
}
