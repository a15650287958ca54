import { DeviceFailure } from './failure'
import { askWhetherPaid, customerReturns } from './other-app'
import { pay as simulatePayment } from './simulation/payment'
import { isDemo, systemInfo } from './system'

const cashier = 'alipays://platformapi/startApp?appId=20000125&orderSuffix='

export async function hasAlipay(): Promise<boolean> {
  if (!systemInfo.isPhone) return isDemo
  const { AppLauncher } = await import('@capacitor/app-launcher')
  return (await AppLauncher.canOpenUrl({ url: 'alipays://' })).value
}

/** Pays in the Alipay app. It does not tell how that ended: the customer does, once back in this app. */
export async function payWithAlipay(orderInfo: string): Promise<unknown> {
  if (!systemInfo.isPhone) return simulatePayment('支付宝', orderInfo)
  const { AppLauncher } = await import('@capacitor/app-launcher')
  const isBack = customerReturns()
  const { completed } = await AppLauncher.openUrl({ url: cashier + encodeURIComponent(orderInfo) })
  if (!completed) throw new DeviceFailure('requestPayment:fail')
  await isBack
  return askWhetherPaid('支付宝')
}
