/*
 * Keeps the red packets of limited stock, hands them out and turns them into rows for a page. The
 * counts live in the `gifts` array of this module: taking one raises `taken`, and the next rows
 * show it. What a single customer has is not kept here but looked up in the wallet through
 * `takenBy`.
 */
import type { CollectRedpacketRow } from '../../src/records/red-packets'
import { refuse } from '../ask'
import { yuan } from '../base/money'
import { picture, type Picture } from '../base/pictures'
import { isSpendable } from '../wallet/red-packets'
import { take, takenBy, type Gift } from './gifts'

/** First come, first served. */
interface LimitedGift extends Gift {
  campaign: string
  picture: Picture
  stock: number
  /** How many are gone. */
  taken: number
}

const gifts: LimitedGift[] = [
  {
    id: 1,
    title: '夜宵红包',
    campaign: '夏夜小吃节',
    picture: { thing: '🍢', tint: 'honey' },
    off: 600,
    from: 2500,
    days: 7,
    scene: 'takeaway',
    stock: 500,
    taken: 362,
  },
  {
    id: 2,
    title: '下午茶红包',
    campaign: '周三一起喝',
    picture: { thing: '🧋', tint: 'rose' },
    off: 300,
    from: 1500,
    days: 7,
    scene: 'takeaway',
    stock: 300,
    taken: 87,
  },
  {
    id: 3,
    title: '跑腿红包',
    campaign: '省下排队的时间',
    picture: { thing: '🛵', tint: 'sky' },
    off: 400,
    from: 0,
    days: 15,
    scene: 'errand',
    stock: 400,
    taken: 214,
  },
  {
    id: 4,
    title: '早餐红包',
    campaign: '早起有奖',
    picture: { thing: '🥟', tint: 'peach' },
    off: 500,
    from: 1000,
    days: 3,
    scene: 'takeaway',
    stock: 200,
    taken: 200,
  },
]

export function takeLimited(memberId: string, id: number): void {
  const gift = gifts.find((gift) => gift.id === id) ?? refuse('红包不存在')
  // Who already has the packet is let through, so that `take` can answer that it was taken before,
  // and not that the stock is gone.
  if (gift.taken >= gift.stock && !takenBy(memberId, gift)) refuse('红包已经抢光了')
  take(memberId, gift)
  // Counts only after `take` has gone through; a refused second try uses up no stock.
  gift.taken++
}

/**
 * 362 of 500 gives 72 percent. Rounding can show 100 a little early, at 498 of 500, so whether any
 * are left is decided by the counts in `nextStep`. A stock of 0 would give no usable percentage.
 */
export const limitedGiftsFor = (customerId: string): Required<CollectRedpacketRow>[] =>
  gifts.map((gift) => ({
    id: gift.id,
    logo: picture(gift.picture),
    title: gift.title,
    desc: gift.campaign,
    percent: Math.round((100 * gift.taken) / gift.stock),
    num_cn: `已抢${gift.taken}份`,
    rtype: 1,
    discount: yuan(gift.off),
    condition_cn: gift.from ? `满${yuan(gift.from)}元可用` : '无门槛',
    handle: nextStep(gift, customerId),
    url: gift.scene === 'errand' ? '/pages/paotui/guide' : '/pages/home/index',
  }))

/**
 * Status 1 offers the packet, 2 leads to spending it, 0 leaves nothing to do. The customer's own
 * packet is looked at before the stock, so it can still be spent when all are gone.
 */
function nextStep(gift: LimitedGift, customerId: string): Required<CollectRedpacketRow>['handle'] {
  const packet = takenBy(customerId, gift)
  if (!packet) return gift.taken < gift.stock ? { status: 1, text: '' } : { status: 0, text: '已抢光' }
  if (isSpendable(packet)) return { status: 2, text: '去使用' }
  return { status: 0, text: packet.isUsed ? '已使用' : '已过期' }
}
