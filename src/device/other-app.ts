import { confirm } from '@/common/utils/dialogs'
import { DeviceFailure, paymentCancelled } from './failure'

/** Ends when the customer is back from another app. Call it before that opens: some phones answer only afterwards. */
export const customerReturns = () =>
  new Promise<void>((resolve) => {
    document.addEventListener('visibilitychange', function onChange() {
      if (document.hidden) return
      document.removeEventListener('visibilitychange', onChange)
      resolve()
    })
  })

/** Where no app tells how a payment ended, the customer does; `told` = it may still say so. */
export const askWhetherPaid = (provider: string, told?: Promise<unknown>) =>
  new Promise<unknown>((resolve, reject) =>
    confirm({
      title: provider,
      message: '付款完成了吗？',
      confirmText: '已完成',
      cancelText: '未完成',
      until: told,
      success: () => resolve({}),
      cancel: () => reject(new DeviceFailure(paymentCancelled)),
    }),
  )
