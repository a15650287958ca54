import { randomUUID } from 'node:crypto'
import { Refusal } from '../ask'
import { timestamp } from '../clock'
import { yuanText } from '../money'
import { isSignedBy, signatureOf } from '../secret'
import { settle, type Payment } from './payables'

/** A payment that the customer's phone has still to make. */
interface Trade extends Payment {
  kind: string
  id: string
  amount: number
}

const trades = new Map<string, Trade>()

/** What the phone hands to the payment provider. */
export function prepare(trade: Trade): Record<string, string> {
  const number = randomUUID()
  const sign = signatureOf(number)
  trades.set(number, trade)
  if (trade.way === 'alipay') {
    const order = { out_trade_no: number, total_amount: yuanText(trade.amount), sign }
    return { orderInfo: new URLSearchParams(order).toString() }
  }
  return {
    appid: 'wx-demo',
    partnerid: 'demo',
    prepayid: number,
    package: 'Sign=WXPay',
    noncestr: number.slice(0, 8),
    timestamp: String(timestamp()),
    paySign: sign,
  }
}

/**
 * The provider's word that the money has come: only this makes an order paid, never the app's own.
 * Told twice, it counts once.
 */
export function hearNotice(notice: FormData): 'SUCCESS' | 'FAIL' {
  const number = String(notice.get('prepayid') ?? notice.get('out_trade_no'))
  const trade = trades.get(number)
  if (!trade || !isSignedBy(number, String(notice.get('sign')))) return 'FAIL'
  trades.delete(number)
  try {
    settle(trade.kind, trade.id, trade)
    return 'SUCCESS'
  } catch (reason) {
    if (reason instanceof Refusal) return 'FAIL'
    throw reason
  }
}
