import type { Ref } from 'vue'
import { num } from '@/common/utils/util'
import type { Refusal } from '@/controller/funcCommon'
import type { ResultMessage } from '@/records/result'

/** For `fail` of a load: who may not publish any more reads why, in place of the page. */
export const shutOut =
  (notice: Ref<ResultMessage>) =>
  ({ errno, message, record }: Refusal): boolean => {
    if (num(errno) !== -1000) return false
    const { tip } = Object(record?.black_member)
    notice.value = {
      type: 'error',
      message: String(tip ?? message),
      btnText: '关闭',
      redirect: '/gohome/pages/tongcheng/index',
    }
    return true
  }
