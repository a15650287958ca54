import type { Refusal } from '@/controller/funcCommon'
import type { NavTarget } from '@/records/platform'
import { confirm, toast } from './utils/dialogs'
import { jsUrl } from './utils/navigation'
import { isLost } from './utils/request'

/** Something may have been done, and only the answer was lost: the customer looks before doing it again. */
const askToLook = (message: string, confirmText: string, target: NavTarget) =>
  confirm({ message: `没有收到回复，${message}`, confirmText, success: () => jsUrl({ type: 'resume', ...target }) })

export const askForOrder = (orders: NavTarget) =>
  askToLook('订单可能已经提交。请先到订单列表看一看，以免重复下单。', '查看订单', orders)

const ownPackets = { path: '/core/pages/member/redPacket/index' }
/** For a red packet that one gets only once. */
export const askForGift = () => askToLook('红包可能已经领取。请先到我的红包看一看。', '我的红包', ownPackets)

/** All that follow are for `fail` of a post. */
const whenLost =
  (...words: Parameters<typeof askToLook>) =>
  (why: Refusal) =>
    isLost(why) && askToLook(...words)

/** When something was given away for a red packet, or for a voucher. */
export const askForPackets = whenLost('红包可能已经兑换。请先到我的红包看一看，以免重复兑换。', '我的红包', ownPackets)
export const askForVouchers = whenLost('代金券可能已经兑换。请先到我的代金券看一看，以免重复兑换。', '我的代金券', {
  path: '/core/pages/member/coupon/index',
})

/** When a code was turned into a membership, which its page shows. */
export const askForMembership = (path: string) =>
  whenLost('兑换可能已经成功。请先看一看会员是否已到账。', '去查看', { path })

export const askForCashOut = (path: string) =>
  whenLost('提现可能已经申请。请先看一看提现记录，以免重复申请。', '查看记录', { path, type: 'redirect' })

export const askForRefund = (id: number) =>
  whenLost('退款可能已经申请。请先看一看退款进度，以免重复申请。', '退款进度', {
    path: '/core/pages/order/refund',
    query: { id },
  })

export const askForClaim = (order_id: number) =>
  whenLost('理赔可能已经申请。请先看一看理赔进度。', '理赔进度', {
    path: '/plugin/pages/safeBuy/detail',
    query: { order_id },
  })

export const askForBalance = whenLost('金额可能已经存入余额。请先看一看余额。', '查看余额', {
  path: '/pages/member/mine',
})

export const askForPost = whenLost('帖子可能已经提交。请先到我的发布看一看，以免重复发布。', '我的发布', {
  path: '/gohome/pages/tongcheng/publish/list',
})

/** When an address was deleted from the list that `addresses` opens. */
export const askForAddress = (addresses: NavTarget) =>
  whenLost('地址可能已经删除。请先看一看地址列表。', '查看地址', addresses)

/** Where there is nothing to look at, the page itself shows it, or what was written would be gone. */
const tell = (message: string) => (why: Refusal) => isLost(why) && toast(`没有收到回复，${message}`)
export const tellOfPassword = tell('密码可能已经修改。再试时如果提示当前密码不正确，新密码已经生效。')
export const tellOfPortrait = tell('头像可能已经更换')
export const tellOfRating = tell('评价可能已经提交')
