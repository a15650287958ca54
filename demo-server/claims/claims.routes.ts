/*
 * Serves the claim form, takes a claim in, and shows how it stands. Opening the form and sending
 * it both pass through `claimableOrder`, so the same refusals apply at either moment. The detail
 * route skips that check, since it is for orders that already have a claim. `claimFor` settles a
 * claim that is due, so even a GET here can pay money into the member's balance.
 */
import { format } from 'date-fns'
import type { ClaimedOrder, SafeBuyClaim } from '../../src/records/claims'
import { refuse, type Ask, type Routes } from '../ask'
import { picture } from '../base/pictures'
import { sentList } from '../base/sent'
import { sentPictures, uploadAddress } from '../base/uploads'
import { askedOrder } from '../orders/asked'
import type { Order } from '../orders/orders'
import { checkMobile } from '../people/account/mobile-proof'
import { findMember } from '../people/members'
import { checkClaimable, claim, claimFor, claimKinds, standingOf } from './claims'

/** The app shows the claim that stands instead. */
const CLAIMED = -2
const mostPictures = 10

/**
 * An existing claim is looked for first: the app needs the CLAIMED code to show it, even when the
 * days to claim have since run out and `checkClaimable` would refuse with another message.
 */
function claimableOrder(ask: Ask<{ order_id: number }>): Order {
  const order = askedOrder({ ...ask, data: { id: ask.data.order_id } })
  if (claimFor(order)) refuse('该订单已申请理赔', CLAIMED)
  checkClaimable(order)
  return order
}

/**
 * A missing or odd id becomes NaN or matches no kind, so this gives undefined: the form then shows
 * an empty title, while sending is refused.
 */
const kindOf = (id: string | undefined) => claimKinds.find((kind) => kind.id === Number(id))

export default {
  'GET safeBuy/index/index': (ask): { order: ClaimedOrder } => {
    const order = claimableOrder(ask)
    return {
      order: {
        id: order.id,
        store: { title: order.store.title, logo: picture(order.store.picture) },
        categorys: claimKinds.map(({ id, title, thing, about }) => ({
          id,
          title,
          thumb: picture({ thing, tint: 'peach' }),
          desc: about,
        })),
        categorySelected: { title: kindOf(ask.data.cid)?.title ?? '' },
        username: order.receiver.name,
        mobile: order.receiver.mobile || (findMember(order.memberId)?.mobile ?? ''),
      },
    }
  },

  'POST safeBuy/index/index': (ask) => {
    const order = claimableOrder(ask)
    const { note = '', username = '', mobile = '', thumbs, cid } = ask.data
    const kind = kindOf(cid) ?? refuse('请选择问题类型')
    const pictures = sentPictures(sentList(thumbs), mostPictures)
    if (!note.trim()) refuse('请填写问题描述')
    if (!pictures.length) refuse('请上传照片凭证')
    if (!username.trim()) refuse('请填写姓名')
    checkMobile(mobile)
    // A longer description is cut to 200 characters without telling the customer.
    claim(order, { kind, text: note.slice(0, 200), pictures })
    return '理赔申请已提交'
  },

  'GET safeBuy/index/detail': (ask): { record: SafeBuyClaim } => {
    const order = askedOrder({ ...ask, data: { id: ask.data.order_id } })
    const claim = claimFor(order) ?? refuse('该订单没有申请理赔')
    const { outcome } = claim
    // A refusal is text only when the outcome has one; a pending or paid claim gives an empty
    // reason.
    return {
      record: {
        status_all: { text: standingOf(claim) },
        data: { rejectReason: outcome && 'refusal' in outcome ? outcome.refusal : '' },
        addtime_cn: format(claim.at, 'yyyy-MM-dd HH:mm'),
        category: { title: claim.kind.title },
        note: claim.text,
        thumbs: claim.pictures.map(uploadAddress),
      },
    }
  },
} satisfies Routes
