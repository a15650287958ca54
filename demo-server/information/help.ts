/*
 * Holds the questions and answers of the help page as plain text and turns the answers into HTML
 * when the page is asked for. The sample codes come from the wallet modules, so the answers follow
 * when those change.
 */
import type { HelpCentre } from '../../src/records/information'
import { demoGiftCodes } from '../wallet/gift-codes'
import { demoCardCode } from '../wallet/recharge-cards'
import { asHtml } from './text'

/**
 * Further lines of an answer start at the margin because any indentation inside the backticks
 * would become part of the text.
 */
const answers: [question: string, answer: string][] = [
  [
    '订单多久能送到？',
    `每家店的卡片上写着大约的送达时间，下单后订单页会显示骑手的位置。
超过预计时间 15 分钟，带“准时宝”的店会自动赔付。`,
  ],
  [
    '怎么取消订单？',
    `商家接单前，在订单页点“取消订单”，钱会原路退回。
商家接单后，请先在订单页联系商家；已经做好的餐品可能要承担一部分费用。`,
  ],
  [
    '收到的东西少了或洒了怎么办？',
    `在订单页点“申请售后”，选出有问题的商品并拍一张照片。
商家会在 24 小时内处理，没有处理的由平台先行退款。`,
  ],
  ['红包为什么用不了？', '红包有最低消费和有效期，有的只能在一家店使用。点开红包就能看到它的规则和可用的店。'],
  [
    '可以改收货地址吗？',
    `商家接单前可以取消后重新下单。
骑手取餐后请直接打电话给骑手，同一小区内一般都能改。`,
  ],
  [
    '充值卡怎么用？',
    `在“我的 - 充值卡”里输入卡上的 16 位兑换码，金额会存入余额。
想先试试？这张体验卡里有 50 元：${demoCardCode}`,
  ],
  [
    '会员兑换码在哪里用？',
    `在购买会员的页面点“使用兑换码”。
想先试试？超级会员一个月：${demoGiftCodes.svip}
配送会员卡一个月：${demoGiftCodes.deliveryCard}`,
  ],
  ['发票怎么开？', '提交订单时点“发票”填写抬头。发票由商家开具，随餐送达或发到您的邮箱。'],
  ['怎么注销账号？', '在“我的 - 设置 - 注销账号”里申请。注销后红包、积分和余额都会清空，请先用完。'],
]

export const helpCentre = (): HelpCentre => ({
  helps: answers.map(([title, answer]) => ({ title, content: asHtml(answer) })),
  mobile: '400-800-2233',
  mobilekefu: 1,
  onlinekefu: 1,
  service: { url: '' },
})
