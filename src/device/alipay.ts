import { confirm } from '@/common/utils/dialogs'
import { DeviceFailure, paymentCancelled } from './failure'
import { isDemo, systemInfo } from './system'

const cashier = 'alipays://platformapi/startApp?appId=20000125&orderSuffix='

export async function hasAlipay(): Promise<boolean> {
  if (!systemInfo.isPhone) return isDemo
  const { AppLauncher } = await import('@capacitor/app-launcher')
  return (await AppLauncher.canOpenUrl({ url: 'alipays://' })).value
}

/** Pays in the Alipay app. It does not tell how that ended: the customer does, once back in this app. */
export async function payWithAlipay(orderInfo: string): Promise<unknown> {
  if (!systemInfo.isPhone) return (await import('./simulation/payment')).pay('支付宝', orderInfo)
  const { AppLauncher } = await import('@capacitor/app-launcher')
  // Some phones answer only once the customer is back.
  const isBack = customerReturns()
  const { completed } = await AppLauncher.openUrl({ url: cashier + encodeURIComponent(orderInfo) })
  if (!completed) throw new DeviceFailure('requestPayment:fail')
  await isBack
  return new Promise((resolve, reject) =>
    confirm({
      title: '支付宝',
      message: '付款完成了吗？',
      confirmText: '已完成',
      cancelText: '未完成',
      success: () => resolve({}),
      cancel: () => reject(new DeviceFailure(paymentCancelled)),
    }),
  )
}

const customerReturns = () =>
  new Promise<void>((resolve) => {
    document.addEventListener('visibilitychange', function onChange() {
      if (document.hidden) return
      document.removeEventListener('visibilitychange', onChange)
      resolve()
    })
  })
