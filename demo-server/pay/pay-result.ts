import { yuan } from '../base/money'
import type { Block } from '../pages/layout'
import { card, ink, red } from '../pages/look'

/** Says what was paid, in cents, and leads on. */
export const payResultBlock = ({ paid, off, order }: { paid: number; off: number; order?: string }): Block => ({
  id: 'payResult',
  params: {
    successIcon: 'icon-success',
    successText: '支付成功',
    payText: '实付',
    final_fee: yuan(paid),
    discountText: '已优惠',
    discount_fee: yuan(off),
  },
  style: {
    successIconColor: '#16a34a',
    successIconFontSize: 26,
    successTextColor: ink,
    successTextFontSize: 20,
    payTextColor: ink,
    payTextFontSize: 14,
    discountTextColor: red,
    discountTextFontSize: 14,
  },
  componentStyle: { ...card, padding: '24px 12px' },
  data: [
    { text: '返回首页', color: ink, background: '#ffffff', borderColor: '#d3d6db', link: '/pages/home/index' },
    { text: '查看订单', color: '#ffffff', background: red, borderColor: red, link: order ?? '/pages/order/index' },
  ].map((button) => ({ fontSize: 14, ...button })),
})
