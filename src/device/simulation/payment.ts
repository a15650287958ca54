import { simulate } from '../choose'
import { DeviceFailure, paymentCancelled } from '../failure'

/** Stands in for a payment provider: its customer decides, and the demo platform hears of the money from it alone. */
export async function pay(provider: string, order: Record<string, string> | string): Promise<unknown> {
  const choice = await simulate({
    title: provider,
    text: '手机会在这里打开付款页面',
    choices: { pay: '付款', fail: '付款失败', cancel: '取消付款' },
  })
  if (!choice || choice === 'cancel') throw new DeviceFailure(paymentCancelled)
  if (choice === 'pay') {
    const notice = await fetch('/demo/payment-notice', { method: 'POST', body: new URLSearchParams(order) })
    if ((await notice.text()) === 'SUCCESS') return {}
  }
  throw new DeviceFailure('requestPayment:fail')
}
