/** The ways to pay, by what the platform calls them. */
const titles = {
  wechat: '微信支付',
  alipay: '支付宝',
  credit: '余额支付',
  school: '校园一卡通',
  abcpay: '农行扫码支付',
  delivery: '货到付款',
  peerpay: '找人代付',
  finishMeal: '餐后支付',
}
export type Way = keyof typeof titles

export const titleOf = (way: string): string => titles[way as Way] ?? '在线支付'

/** Paid in person, once the food is there. */
export const isPaidLater = (way: string): boolean => way === 'delivery' || way === 'finishMeal'

/** Good for everything that is sold, unless its seller says otherwise. */
export const usualWays: Way[] = ['wechat', 'alipay', 'credit']
