import { randomUUID } from 'node:crypto'
import type { PayOrder } from '../../src/records/payment'
import { Refusal } from '../ask'
import { timestamp } from '../base/clock'
import { yuanText } from '../base/money'
import { scanCode } from '../base/pictures'
import { findMember } from '../people/members'
import { isSignedBy, signatureOf } from '../base/secret'
import { absolute } from '../base/surroundings'
import { settle, type Payment } from './payables'

/** A payment that the customer's phone has still to make. */
interface Trade extends Payment {
  kind: string
  id: string
}

const trades = new Map<string, Trade>()

/** What the phone hands to the payment provider, or where else it is paid: whoever opens the link has paid. */
export function prepare(trade: Trade): PayOrder {
  const number = randomUUID()
  const sign = signatureOf(number)
  trades.set(number, trade)
  if (trade.way !== 'wechat') {
    const order = { out_trade_no: number, total_amount: yuanText(trade.amount), sign }
    const orderInfo = new URLSearchParams(order).toString()
    const link = absolute(`/demo/payment-notice?${orderInfo}`)
    return trade.way === 'alipay' ? { orderInfo, url: `webview:${link}` } : { short_url: link, qrcode: scanCode(link) }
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
 * Told twice, it counts once. Money that comes too late, or for another sum than is due, goes to the payer's balance.
 * What nobody is left to have is not taken.
 */
export function hearNotice(notice: FormData | URLSearchParams): 'SUCCESS' | 'FAIL' {
  const number = String(notice.get('prepayid') ?? notice.get('out_trade_no'))
  const trade = trades.get(number)
  const payer = trade && findMember(trade.memberId)
  if (!payer || !isSignedBy(number, String(notice.get('sign')))) return 'FAIL'
  trades.delete(number)
  try {
    settle(trade.kind, trade.id, { ...trade, memberId: payer.id })
  } catch (reason) {
    if (!(reason instanceof Refusal)) throw reason
    payer.balance += trade.amount
  }
  return 'SUCCESS'
}
