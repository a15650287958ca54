/*
 * Answers the calls of the invitation campaign. A member's own pages list the friends who came and
 * rank the inviters; the share pages show the offer to a friend, prove their mobile number and
 * record the invitation. Who may take a red packet and who gets a reward is decided in
 * `./invitations`, whose entries are turned into the client's records here. The link carries the
 * inviter's id as `u`, the POST as `uid`, while on the success page `uid` is the id of the
 * invitation that the POST returned.
 */
import { differenceInCalendarDays, format } from 'date-fns'
import type { InvitedFriend, ShareRedpacketCampaign } from '../../../src/records/invitations'
import { refuse, type Routes } from '../../ask'
import { now } from '../../base/clock'
import { addToGlobal, platformTitle } from '../../base/global'
import { yuan } from '../../base/money'
import { pageOf } from '../../base/paging'
import { picture } from '../../base/pictures'
import { sum } from '../../base/sum'
import { absolute } from '../../base/surroundings'
import { newPictureCode, proveMobile } from '../../people/account/mobile-proof'
import { findMember, masked, memberByMobile, toFriend } from '../../people/members'
import {
  acceptInvitation,
  expectNew,
  invitationsBy,
  rankInviters,
  rewardOff,
  wasInvited,
  welcome,
  type Invitation,
} from './invitations'

const campaign = (): ShareRedpacketCampaign => ({
  follow_redpacket_max: yuan(welcome.off),
  share_redpacket_max: yuan(rewardOff),
  member_limit: 1,
  agreement:
    `<p>1. 从未下单的新朋友可以领取${yuan(welcome.off)}元红包，满${yuan(welcome.from)}元可用，仅限首单。</p>` +
    `<p>2. 朋友的首单完成后，您得到${yuan(rewardOff)}元红包，邀请越多，红包越多。</p>`,
})

/**
 * The nickname has to come after `toFriend`, so that a friend without an account shows up by their
 * masked number. The status is 1 once the inviter has been rewarded.
 */
function toInvited({ id, mobile, at, reward }: Invitation): InvitedFriend {
  const friend = memberByMobile(mobile)
  return {
    id,
    ...toFriend(friend?.id ?? ''),
    ...(!friend && { nickname: masked(mobile) }),
    status: reward ? 1 : 0,
    addtime_cn: format(at, 'MM-dd HH:mm'),
    share_redpacket_discount: yuan(reward),
  }
}

/** Every call carries a `u`; only digits name somebody. */
const inviterIn = (u = '') => (/^\d+$/.test(u) ? findMember(u) : undefined)

export default {
  'GET shareRedpacket/index/invite': ({ data, memberId }) => {
    const invited = invitationsBy(memberId())
    // The total and the sum cover all invitations; only the list is cut to a page.
    return {
      total: invited.length,
      redPacket: campaign(),
      redPacket_num: yuan(sum(invited, ({ reward }) => reward)),
      invited_info: pageOf(invited, data).rows.map(toInvited),
    }
  },
  'GET shareRedpacket/index/ranking': ({ data, memberId }) => {
    memberId()
    const { rows } = pageOf(rankInviters(), data)
    return { rankings: rows.map(({ inviterId, total }) => ({ id: inviterId, total, ...toFriend(inviterId) })) }
  },

  'GET shareRedpacket/share/invite': (ask) => {
    const { data, customer } = ask
    // An undefined second argument brings back the default of `expectNew`, the search by mobile.
    // So it refuses if either this customer or their number has taken a red packet.
    expectNew(findMember(customer.id)?.mobile ?? '', wasInvited(customer.id))
    const inviter = inviterIn(data.u)
    // An inviter who joined today is 0 calendar days in and shows as 1天; without an inviter the
    // text stays empty.
    return {
      ...newPictureCode(ask),
      member: { avatar: toFriend(inviter?.id ?? '').avatar },
      mall_title: platformTitle,
      redPacket: campaign(),
      days_format: inviter ? `${Math.max(1, differenceInCalendarDays(now(), inviter.since))}天` : '',
    }
  },
  'GET shareRedpacket/share/captcha': newPictureCode,
  'POST shareRedpacket/share/invite': ({ data, customer }) =>
    acceptInvitation(inviterIn(data.uid)?.id ?? '', proveMobile(data), customer.id).id,

  /** Anybody could count the ids up. */
  'GET shareRedpacket/share/success': ({ data, customer }) => {
    const invitation = wasInvited(customer.id)
    // The id must be that of the caller's own invitation; without one, or without a number in
    // `uid`, nothing matches and the call ends here.
    if (invitation?.id !== Number(data.uid)) refuse('没有找到您领取的红包')
    return {
      record: { follow_redpacket_discount: yuan(welcome.off), follow_redpacket_days_limit: welcome.days },
      redPacket: campaign(),
      mall_title: platformTitle,
    }
  },
} satisfies Routes

// Only members on the campaign's own pages get something to share. The `u` in the path is what
// `inviterIn` reads when a friend opens it.
addToGlobal(({ customer }, route) => {
  if (!customer.isMember || !route.startsWith('shareRedpacket/index/')) return {}
  const path = `/package/pages/shareRedpacket/invite?u=${customer.id}`
  return {
    share: {
      title: `送你${yuan(welcome.off)}元红包，第一单就能用`,
      imgUrl: picture({ thing: '🧧', tint: 'rose' }),
      path,
      link: absolute(`/#${path}`),
    },
  }
})
