import type { PayingMember, PaymentItem } from '@/records/payment'

interface Way {
  icon: string
  /** Said below its title. */
  line?: string
  isRecommended?: boolean
}

const ways: Record<string, Way> = {
  wechat: { icon: 'wx-icon.png', line: '微信支付,安全快捷', isRecommended: true },
  alipay: { icon: 'zfb-icon.png', line: '简单、安全、快速', isRecommended: true },
  ttapp: { icon: 'ttapp-icon.jpg', line: '简单、安全、快速', isRecommended: true },
  credit: { icon: 'money-icon.png' },
  delivery: { icon: 'delivery-icon.png', line: '线下当面交易，到店付款，货到付款' },
  peerpay: { icon: 'peerpay-icon.png', line: '感情深不深，看你跟不跟' },
  finishMeal: { icon: 'finishMeal-icon.png' },
  card: { icon: 'finishMeal-icon.png' },
  ccb: { icon: 'ccbpay.jpg' },
  school: { icon: 'money-icon.png', line: '使用卡号和密码, 进行一卡通支付' },
  schoolDdjd: { icon: 'money-icon.png', line: '使用学工号和密码, 进行一卡通支付' },
  credit2_ltf: { icon: 'liantuofu.png' },
  afterpay: { icon: 'money-icon.png' },
  abcpay: { icon: 'abcpay-icon.png' },
}

/** How a way to pay looks; one that the app does not know has only what the platform says of it. */
export function wayOf({ value, desc }: PaymentItem, { credit2, credit2_ltf }: PayingMember): Partial<Way> {
  const own: Record<string, string | undefined> = {
    credit: `当前账户余额:￥${credit2 || 0}`,
    credit2_ltf: `当前餐补卡余额:￥${credit2_ltf || 0}`,
    afterpay: desc,
  }
  return { line: own[value], ...ways[value] }
}

/** Campus cards are paid with by number and password. */
export const campusCards: Record<string, { number: string; noNumber: string; password: string }> = {
  school: { number: '请输入卡号', noNumber: '请输入卡号', password: '请输入密码' },
  schoolDdjd: { number: '请输入学号或工号', noNumber: '请输入学工号', password: '请输入支付密码' },
}
