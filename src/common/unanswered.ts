import type { Refusal } from '@/controller/funcCommon'
import type { NavTarget } from '@/records/platform'
import { confirm } from './utils/dialogs'
import { jsUrl } from './utils/navigation'
import { isLost } from './utils/request'

/** Something may have been done, and only the answer was lost: the customer looks before doing it again. */
const askToLook = (message: string, confirmText: string, target: NavTarget) =>
  confirm({ message: `没有收到回复，${message}`, confirmText, success: () => jsUrl({ type: 'resume', ...target }) })

export const askForOrder = (orders: NavTarget) =>
  askToLook('订单可能已经提交。请先到订单列表看一看，以免重复下单。', '查看订单', orders)

/** The same for a post, which may cost nothing and is no order. */
export const askForPost = (why: Refusal) =>
  isLost(why) &&
  askToLook('帖子可能已经提交。请先到我的发布看一看，以免重复发布。', '我的发布', {
    path: '/gohome/pages/tongcheng/publish/list',
  })

const ownPackets = { path: '/core/pages/member/redPacket/index' }
/** For a red packet that one gets only once. */
export const askForGift = () => askToLook('红包可能已经领取。请先到我的红包看一看。', '我的红包', ownPackets)

/** For `fail` of what gives something away for a red packet, or for a voucher. */
export const askForPackets = (why: Refusal) =>
  isLost(why) && askToLook('红包可能已经兑换。请先到我的红包看一看，以免重复兑换。', '我的红包', ownPackets)
export const askForVouchers = (why: Refusal) =>
  isLost(why) &&
  askToLook('代金券可能已经兑换。请先到我的代金券看一看，以免重复兑换。', '我的代金券', {
    path: '/core/pages/member/coupon/index',
  })

/** The same for who turns a code into a membership, which its page shows. */
export const askForMembership = (membershipPage: string) => (why: Refusal) =>
  isLost(why) && askToLook('兑换可能已经成功。请先看一看会员是否已到账。', '去查看', { path: membershipPage })

export const askForCashOut = (cashOutsPage: string) => (why: Refusal) =>
  isLost(why) &&
  askToLook('提现可能已经申请。请先看一看提现记录，以免重复申请。', '查看记录', {
    path: cashOutsPage,
    type: 'redirect',
  })

export const askForRefund = (orderId: number) => (why: Refusal) =>
  isLost(why) &&
  askToLook('退款可能已经申请。请先看一看退款进度，以免重复申请。', '退款进度', {
    path: '/core/pages/order/refund',
    query: { id: orderId },
  })
