import { confirm, isLost, jsUrl } from '@/common/utils/util'
import type { Refusal } from '@/controller/funcCommon'

/** For `fail` of a cash-out: it may have been applied for, and only the answer was lost. */
export const askForCashOut =
  (cashOutsPage: string) =>
  (why: Refusal): unknown =>
    isLost(why) &&
    confirm({
      message: '没有收到回复，提现可能已经申请。请先看一看提现记录，以免重复申请。',
      confirmText: '查看记录',
      success: () => jsUrl(cashOutsPage, undefined, 'redirect'),
    })
