import type { PayOrder } from '@/records/payment'
import type { NavTarget, ReplyMessage } from '@/records/platform'
import { hasAlipay, payWithAlipay } from '@/device/alipay'
import { paymentCancelled } from '@/device/failure'
import { hasWechat, payWithWechat } from '@/device/wechat'
import { asPage } from '@/page-stack/asking'
import type { Host } from '@/page-stack/page'
import { renewPage } from '@/page-stack/source'
import { actingPage, hasPage, noteDone } from '@/page-stack/stack'
import { holdForm, isHeld, openForm } from '@/controller/guard'
import type { Refusal } from '@/controller/funcCommon'
import { confirm, showMask, toast } from './dialogs'
import { slog } from './location'
import { brokenAnswer } from './line'
import { jsUrl, packageUrlBuild } from './navigation'
import { actsCentrally, isLost, isRefused, reasonOf, request } from './request'
import { isRecord, ownMember } from './values'

export interface PayOptions {
  pay_type?: string
  order_type: string
  order_id: number | string
  /** What the customer sees to be due. */
  fee?: number | string
  repay?: number | string
  private?: string
  studentNumber?: string
  studentPassword?: string
  /** Who asks for it: the form opens again when the payment fails. */
  page: Host
  /** The phone cannot pay in the chosen way. */
  onUnavailable?(): void
  /** Shows the code that pays at the bank. */
  onShowAbcpayQrcode?(order: PayOrder): void
  /** Replaces "支付成功" and the result page. */
  success?(result: unknown): void
  fail?(why: Refusal): void
  /** The refusal was told: what is due may have changed. */
  onRefused?(): void
}

/** Pays an order of any kind, and shows its result page; once, however often the button is tapped. False when there is nothing to pay. */
export function pay(options: PayOptions): false | undefined {
  if (!options.order_type || !options.order_id) return false
  if (isHeld(options.page)) return
  const free = holdForm(options.page)
  void settle(options, free).finally(free)
}

const isProvider = (type: string) => type === 'wechat' || type === 'alipay'
/** Ways for which the reply only says how it is paid, and in what. In every other way it takes the money. */
const paidLater = { wechat: 'prepayid', alipay: 'orderInfo', abcpay: 'qrcode', peerpay: 'wheel_url' } as const
export const isPaidLater = (type: string) => !!ownMember<string>(paidLater, type)
/** Settled with the reply, and reported to a caller that asked for it. */
const reported = ['credit', 'delivery', 'finishMeal', 'school', 'afterpay']

async function settle(options: PayOptions, free: () => void) {
  const page = actingPage()
  const { order_type, order_id, success } = options
  const reply = await prepare(options)
  noteDone(page)
  const order: PayOrder = { ...(isRecord(reply.message) && reply.message) }
  order.wheel_url = reply.wheel_url || order.wheel_url
  const payType = reply.pay_type || options.pay_type || 'wechat'
  const means = ownMember<keyof PayOrder>(paidLater, payType)
  const message = isRefused(reply) || !means || order[means] ? reply : brokenAnswer
  if (page?.closed) return means ? undefined : tellOutcome(message)
  const target = await resultPage(order_id, order_type, order.wheel_url)
  await asPage(page, async () => {
    if (isRefused(message)) {
      openForm(options.page)
      const why = { errno: message.errno, message: reasonOf(message) }
      if (options.fail) options.fail(why)
      else if (isLost(why) && !means) {
        askForResult(target)
        // Who goes on here reads whether it is paid.
        if (page) void renewPage(page)
      } else if (!actsCentrally(why)) {
        toast(why.message)
        // Whoever wants to know asks with the same form.
        free()
        options.onRefused?.()
      }
      return
    }
    if (payType === 'abcpay') {
      options.onShowAbcpayQrcode?.({ ...order, url_detail: target })
      openForm(options.page)
    } else if (isProvider(payType)) {
      const result = await payAtProvider(payType, order, options)
      noteDone(page)
      if (!result) return openForm(options.page)
      asPage(page, () => (success ? success(result.answer) : toast('支付成功', target, 1000)))
    } else if (success && reported.includes(payType)) success({ message })
    // Friends have yet to pay.
    else toast(payType === 'peerpay' ? '' : '支付成功', target, 1500)
  })
}

/** The platform may have taken the money, and only its answer was lost. */
const mayBePaid = '没有收到回复，订单可能已经支付。请先看一看，以免重复付款。'

/** Who has left the cashier meanwhile is led nowhere, but hears what became of the money. */
function tellOutcome(message: ReplyMessage) {
  if (!isRefused(message)) toast('支付成功')
  else if (isLost(message)) toast(mayBePaid)
}

const askForResult = (target: NavTarget | undefined) =>
  confirm({
    message: mayBePaid,
    confirmText: '查看订单',
    success: () => target && jsUrl(target),
  })

async function prepare(options: PayOptions): Promise<ReplyMessage> {
  const { pay_type = 'wechat', order_type, order_id, fee, repay, studentNumber, studentPassword } = options
  const isSchoolCard = pay_type === 'school' || pay_type === 'schoolDdjd'
  const unmask = showMask('正在支付...')
  try {
    const reply = await request({
      url: 'system/paycenter/pay',
      data: {
        pay_type,
        order_type,
        id: order_id,
        final_fee: fee,
        repay,
        p: options.private,
        ...(isSchoolCard && { studentNumber, studentPassword }),
      },
    })
    return reply.message
  } finally {
    unmask()
  }
}

async function payAtProvider(type: string, order: PayOrder, options: PayOptions) {
  const isWechat = type === 'wechat'
  if (!(await (isWechat ? hasWechat() : hasAlipay()))) {
    toast(isWechat ? 'APP未添加微信支付的权限' : 'APP未添加支付宝的权限')
    options.onUnavailable?.()
    return undefined
  }
  try {
    // Phones read nothing but texts.
    const text = (name: keyof PayOrder) => String(order[name] ?? '')
    const answer = await (isWechat
      ? payWithWechat({
          appid: text('appid'),
          noncestr: text('noncestr'),
          package: text('package'),
          partnerid: text('partnerid'),
          prepayid: text('prepayid'),
          timestamp: text('timestamp'),
          sign: text('paySign'),
        })
      : payWithAlipay(text('orderInfo')))
    return { answer }
  } catch (failure) {
    const { errMsg = '' } = failure as { errMsg?: string }
    if (errMsg !== paymentCancelled) {
      slog('pay', '小程序支付', JSON.stringify(failure))
      const text = '支付失败，请重试或换一种支付方式'
      if (options.fail) options.fail({ errno: 'pay', message: text })
      else toast(text)
    }
    return undefined
  }
}

/** A campaign page may take the place of the order's own; one that does not open gives way to it. */
async function resultPage(id: number | string, kind: string, campaign?: string): Promise<NavTarget | undefined> {
  if (campaign && (await hasPage(packageUrlBuild(campaign)))) return { path: campaign, type: 'return' }
  return payRouters(id, kind)?.url_detail
}

interface ResultPage {
  url_detail: NavTarget
}

const resultPages: Record<string, [path: string, idName?: string]> = {
  takeout: ['/core/pages/order/detail', 'id'],
  mall: ['/mall/pages/order/detail', 'id'],
  deliveryer_award: ['/pages/order/index'],
  errander: ['/plugin/pages/paotui/detail', 'id'],
  deliveryCard: ['/package/pages/deliveryCard/index'],
  errander_recharge: ['/plugin/pages/paotui/store/finance/yucunjin'],
  recharge: ['/pages/member/mine'],
  paybill: ['/plugin/pages/paybill/detail', 'id'],
  creditshop: ['/plugin/pages/creditshop/list'],
  freelunch: ['/package/pages/freelunch/partakeSuccess'],
  seckill: ['/pages/seckill/orderList'],
  vip: ['/pages/vip/index'],
  recharge_vip: ['/pages/member/mine'],
  peerpay: ['/core/pages/public/peerpay/paylist', 'payinfo_id'],
  mealRedpacket_plus: ['/package/pages/mealRedpacket/orderplus'],
  mealRedpacket: ['/package/pages/mealRedpacket/meal'],
  gohome: ['/gohome/pages/order/detail', 'id'],
  tongcheng: ['/gohome/pages/tongcheng/detail', 'trade_id'],
  haodian: ['/gohome/pages/haodian/application'],
  svip: ['/package/pages/svip/mine'],
  vipRedpacket: ['/plugin/pages/vipRedpacket/index', 'order_id'],
  jianniu: ['/plugin/pages/jianniu/order/detail', 'id'],
}

/** The page that shows what was paid, by the kind of order; all of them without a kind. */
export function payRouters(id?: number | string): Record<string, ResultPage>
export function payRouters(id: number | string, kind: string): ResultPage | undefined
export function payRouters(id: number | string = 0, kind = '') {
  const rows = Object.entries(resultPages).map(([name, [path, idName]]): [string, ResultPage] => [
    name,
    {
      url_detail: {
        path,
        ...(idName && { query: { [idName]: id } }),
        type: 'return',
      },
    },
  ])
  const table = Object.fromEntries(rows)
  return kind ? table[kind] : table
}
