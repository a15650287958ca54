/*
 * Serves group buying: the page of a shared team, the quote before an order, and the order itself.
 * Team state is worked out from orders in teams.ts and not stored here, so each request checks it
 * anew. The quote and the order read the same draft from data.extra, and both turn away a member
 * who still waits in a team for this deal.
 */
import type { TeamQuote } from '../../src/records/deals'
import { refuse, type Ask, type Routes } from '../ask'
import { yuan } from '../base/money'
import { sentRecord } from '../base/sent'
import { toDealGoods, moreLike } from './deal-goods'
import { contactOf, mostFor, placeDealOrder, sentContact } from './deal-orders'
import { dealOf, isOver, type Deal } from './deals'
import { freePlacesFor, ownTeam, teamOf } from './teams'
import { toTeamMembers } from './team-rows'

interface Draft {
  username?: string
  mobile?: string
  remark?: string
  goods_num?: string
}

/**
 * Single deals are fixed at 1 whatever the app sends. For others, 2.7 becomes 2, and 0, a negative
 * or no number becomes 1.
 */
const unitsIn = ({ goods_num }: Draft, deal: Deal) =>
  deal.isSingle ? 1 : Math.max(1, Math.trunc(Number(goods_num)) || 1)

export default {
  'GET pintuan/index/share': ({ data, customer }) => {
    const deal = dealOf(data.id, 'pintuan')
    const team = teamOf(data.team_id)
    // This also catches an unknown team, since undefined is not the deal. Past this point the team
    // is certain to exist.
    if (team?.deal !== deal) refuse('拼团不存在或已结束')
    return {
      detail: toDealGoods(deal),
      member: { is_takepart: team.members.some(({ memberId }) => memberId === customer.id) ? 1 : 0 },
      team: toTeamMembers(team),
      more_activity: moreLike(deal),
    }
  },

  'GET pintuan/create/index': ({ data, memberId }) => {
    const deal = dealOf(data.id, 'pintuan')
    const own = ownTeam(memberId(), deal)
    // The app gets the ids of the member's own team in place of a text. This comes before the
    // check for the end, so a waiting member is still led to the team when the deal is over.
    if (own) refuse({ goods_id: deal.id, team_id: own.id }, -1001)
    if (isOver(deal)) refuse('活动已结束')
    if (isFullFor(memberId(), deal, data.team_id)) refuse('该团已满或已结束', -1000)
    const most = mostFor(memberId(), deal)
    if (!most) refuse('来晚一步，已经抢光了')

    const draft: Draft = sentRecord(data.extra)
    const contact = contactOf(memberId())
    // Both sides are at least 1 here, so the result is too: 5 wanted with 2 allowed gives a quote
    // for 2.
    const num = Math.min(unitsIn(draft, deal), most)
    const order: TeamQuote = {
      store: toDealGoods(deal).store,
      username: draft.username || contact.username,
      mobile: draft.mobile || contact.mobile,
      goods_num: num,
      goods_price: yuan(deal.price * num),
      discount: yuan((deal.oldPrice - deal.price) * num),
    }
    return { goods: toDealGoods(deal), order }
  },

  'POST pintuan/create/create': ({ data, memberId }) => {
    const deal = dealOf(data.id, 'pintuan')
    const draft: Draft & { is_team?: string } = sentRecord(data.extra)
    if (ownTeam(memberId(), deal)) refuse('您已参加该活动，请等待本次团购结束')
    if (isFullFor(memberId(), deal, data.team_id)) refuse('该团已满或已结束，请另开一团')
    // Becomes 0 without a usable id. Below, a positive id joins that team; otherwise is_team 1
    // gives -1, which keepDealOrder replaces with the new order's id, and anything else stays 0
    // for buying alone.
    const teamId = Number(data.team_id) || 0
    const num = unitsIn(draft, deal)
    return placeDealOrder({
      memberId: memberId(),
      deal,
      num,
      fee: deal.price * num,
      contact: sentContact(draft),
      note: draft.remark ?? '',
      teamId: teamId > 0 ? teamId : Number(draft.is_team) === 1 ? -1 : 0,
    }).id
  },
} satisfies Routes

/**
 * Without a positive team id there is nothing to join, so nothing can be full. A member's own
 * unpaid order counts as a free place.
 */
const isFullFor = (memberId: string, deal: Deal, teamId: Ask['data'][string]) =>
  Number(teamId) > 0 && freePlacesFor(memberId, deal, teamId) <= 0
