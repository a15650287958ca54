import { reactive } from 'vue'
import { usePlacing } from '@/common/placing'
import { isValidMobile, requestSubMessage, toast } from '@/common/utils/util'
import type { DealContact } from '@/records/deals'

const newDealDraft = () => ({ username: '', mobile: '', note: '', num: 1 })
export type DealDraft = ReturnType<typeof newDealDraft>

/** What the customer still has to tell. */
function missingIn({ num, username, mobile }: DealDraft): string {
  if (num <= 0) return '请选择购买数量'
  if (!username) return '请输入核销人姓名'
  if (!mobile) return '请输入预留手机号'
  return isValidMobile(mobile) ? '' : '手机号格式错误'
}

type Outcome = ReturnType<ReturnType<typeof usePlacing>['outcome']>

/**
 * A deal that is being ordered. `post` sends it; before that, `isSeen` may say that the customer
 * does not know the price yet.
 */
export function useDealOrder(post: (outcome: Outcome) => unknown, isSeen?: () => Promise<boolean>) {
  const draft = reactive(newDealDraft())
  const placing = usePlacing({ kind: 'gohome', orders: { path: '/gohome/pages/order/index' }, wish: () => draft })

  async function submit() {
    if (placing.resume()) return
    const fault = missingIn(draft)
    if (fault) return toast(fault)
    if (isSeen && !(await isSeen())) return
    requestSubMessage({ tmplType: 'gohome', complete: () => post(placing.outcome()) })
  }

  return {
    draft,
    submit,
    isWaiting: placing.isWaiting,
    takeContact({ username, mobile }: DealContact = {}) {
      draft.username = username || ''
      draft.mobile = mobile || ''
    },
  }
}
