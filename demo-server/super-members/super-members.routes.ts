/*
 * Answers the app's requests about super membership: the centre, the sales page, red packets, gift
 * codes, records and missions. The handlers hold little logic of their own. They check who may
 * enter, let the sibling modules read or change the records, and shape the result with the row
 * functions. Handlers that change something do so first and read the figures afterwards, so that
 * the answer already includes the change.
 */
import { addMonths, endOfMonth, format, startOfMonth } from 'date-fns'
import type { SvipMembership } from '../../src/records/super-membership'
import { num } from '../../src/common/utils/values'
import { refuse, type Ask, type Routes } from '../ask'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { pageOf } from '../base/paging'
import { sum } from '../base/sum'
import { queryStores } from '../home/store-query'
import { agreement } from '../information/agreements'
import { ordersOf } from '../orders/orders'
import { avatarOf, findMember } from '../people/members'
import { dishesOf } from '../town/town'
import { redeemGiftCode } from '../wallet/gift-codes'
import { extendMembership, isMember, membershipEnd, memberships } from '../wallet/memberships'
import { agentAt } from './agent'
import { creditsEntriesOf, creditsOf } from './credits'
import { missions, missionsOf, stateOf, takeMission } from './missions'
import {
  freeLeft,
  freeThisMonth,
  superPacket,
  superPacketsAt,
  superPacketsOf,
  takeSuperPacket,
  wasTaken,
} from './packets'
import { toDetail, toListed, toMeal, toSvipGoods, toTaken, toTask, toTaskEntry } from './rows'
import { orderSuperMeal, superMeals } from './sales'

/** Leads the app to the other one of the centre and the sales page. A lapsed member may open both. */
const OTHER_PAGE = -2

const exchange_max = memberships.svip.packets
const rights = () => agreement('richtext_2').agreement
/**
 * Counts what was bought with credits as well as the free ones, over all months.
 */
const saved = (memberId: string) => yuan(sum(superPacketsOf(memberId), ({ off }) => off))
const day = (date: Date) => format(date, 'yyyy-MM-dd')

function toMembership(memberId: string): SvipMembership {
  const member = findMember(memberId)!
  // The end date outlives the membership: once it has passed, svip_status is 0 while
  // svip_endtime_cn and the tips still show the date.
  const end = membershipEnd(memberId, 'svip')
  return {
    svip_status: isMember(memberId, 'svip') ? 1 : 0,
    svip_endtime_cn: end ? day(end) : '',
    svip_credit1: creditsOf(memberId),
    exchange_max,
    num_taked: freeThisMonth(memberId).length,
    total_discount: saved(memberId),
    rebuy_tips: end ? `您的会员将于${day(end)}到期，续费后有效期顺延，确定续费吗` : undefined,
    avatar: avatarOf(member),
    nickname: member.nickname,
    mobile: member.mobile,
  }
}

/**
 * The dishes come store by store in the order of queryStores, and those without a member price are
 * left out.
 */
const memberDishes = ({ position }: Pick<Ask, 'position'>) =>
  queryStores({ position }).flatMap(({ id }) => dishesOf(id).filter(({ memberPrice }) => memberPrice > 0))

/** What has happened to the member's orders by now may end a mission. */
function missionsNow(memberId: string) {
  // The result is dropped. The call has to come before missionsOf, so that orders finished by now
  // are already counted in what is returned.
  ordersOf(memberId)
  return missionsOf(memberId)
}

export default {
  'GET svip/mine': (ask) => {
    const memberId = ask.memberId()
    // Tests for an end date rather than a current membership, so a lapsed member gets in and only
    // somebody who has never joined is sent to the sales page.
    if (!membershipEnd(memberId, 'svip')) refuse('您还不是超级会员', OTHER_PAGE)
    // Has to run before the answer is built, as a mission that ends here changes both the credits
    // in toMembership and the buttons in toTask.
    missionsNow(memberId)
    return {
      member: toMembership(memberId),
      redpackets: superPacketsAt(ask.position)
        .filter((packet) => !wasTaken(memberId, packet))
        .slice(0, 8)
        .map(toListed),
      goods: memberDishes(ask)
        .slice(0, 4)
        .map((dish) => toSvipGoods(dish, memberId)),
      tasks: missions.slice(0, 2).map((mission) => toTask(mission, memberId)),
      agreement: rights(),
      agent: agentAt(ask),
    }
  },
  'POST svip/mine/exchange': ({ data, memberId }) => {
    // Without a third argument the packet is taken as a free one, whatever exchange_cost the app
    // sends along.
    takeSuperPacket(memberId(), superPacket(data.id))
    return { num_taked: freeThisMonth(memberId()).length, total_discount: saved(memberId()) }
  },
  'GET svip/goods/index': (ask) => ({
    goods: pageOf(memberDishes(ask), ask.data).rows.map((dish) => toSvipGoods(dish, ask.memberId())),
  }),

  'GET svip/index/index': (ask) => {
    // Turns away current members only. Together with the looser test in the centre, this means
    // that no customer is refused by both pages and sent in circles.
    if (isMember(ask.customer.id, 'svip')) refuse('您已经是超级会员', OTHER_PAGE)
    return {
      redpackets: superPacketsAt(ask.position).slice(0, 10).map(toListed),
      tasks: missions.map((mission) => toTask(mission, ask.customer.id)),
      config: { agent: agentAt(ask), exchange_max },
      agreement: rights(),
    }
  },
  'GET svip/index/meal': (ask) => ({
    meals: superMeals.map((meal) => toMeal(meal, ask.memberId())),
    member: toMembership(ask.memberId()),
    agreement: rights(),
    agent: agentAt(ask),
  }),
  'POST svip/index/buy': ({ data, memberId }) => ({ id: orderSuperMeal(memberId(), data.id, data.final_fee) }),

  'GET svip/svipExchange/index': ({ memberId }) => ({ nickname: findMember(memberId())!.nickname }),
  'POST svip/svipExchange/exchange': ({ data, memberId }) => {
    // The code is redeemed first and yields the days to add; if it is refused, the membership
    // isn't touched.
    extendMembership(memberId(), 'svip', redeemGiftCode('svip', data.code))
    return '兑换成功'
  },

  'GET svip/redpacket/list': (ask) => {
    const memberId = ask.memberId()
    if (!isMember(memberId, 'svip')) refuse('开通超级会员后即可领取红包')
    // The app sends 1 to pay with credits; other values, such as -1, ask for the free ones.
    const forCredits = num(ask.data.exchange_cost) === 1
    // Packets already taken this month stay in the list for credits, because takeSuperPacket puts
    // no monthly limit on those, while the free list drops them.
    const packets = superPacketsAt(ask.position).filter((packet) =>
      forCredits ? packet.credits > 0 : !wasTaken(memberId, packet),
    )
    return {
      redpackets: pageOf(packets, ask.data).rows.map(toListed),
      can_exchange: freeLeft(memberId),
      exchange_max,
      member: toMembership(memberId),
      agent: agentAt(ask),
      month: { endday: format(endOfMonth(now()), 'M月d日') },
      member_redpackets: freeThisMonth(memberId).map(toTaken),
    }
  },
  'GET svip/redpacket/redpacket': ({ data, customer }) => ({
    redpacket: toDetail(superPacket(data.id), customer.id),
  }),
  'POST svip/redpacket/exchange': ({ data, memberId }) => {
    // The same flag as in the list: 1 spends credits and leaves the free ones of the month as they
    // are.
    takeSuperPacket(memberId(), superPacket(data.id), num(data.exchange_cost) === 1)
    // Read after the packet was taken, so a free one lowers can_exchange and a bought one lowers
    // svip_credit1.
    return {
      can_exchange: freeLeft(memberId()),
      member_redpackets: freeThisMonth(memberId()).map(toTaken),
      svip_credit1: creditsOf(memberId()),
    }
  },
  'GET svip/records/list': ({ data, memberId }) => ({
    records:
      data.type === 'credit'
        ? pageOf(creditsEntriesOf(memberId()), data).rows.map(({ id, title, credits, remark, at }) => ({
            id,
            title,
            num: credits,
            remark,
            createtime_cn: format(at, 'yyyy-MM-dd HH:mm'),
          }))
        : pageOf(superPacketsOf(memberId()), data).rows.map((packet) => ({
            ...toTaken(packet),
            granttime_cn: format(packet.since, 'yyyy-MM-dd HH:mm'),
          })),
    next: format(startOfMonth(addMonths(now(), 1)), 'M月d日'),
    exchange_max,
  }),

  'GET svip/task/index': (ask) => {
    // Comes before the tasks are built, so that a mission completed by a recent order shows as
    // such in the same answer.
    const own = missionsNow(ask.memberId())
    // total_finish counts completed missions of every month, whereas the buttons in tasks look
    // only at those in progress or completed this month.
    return {
      tasks: pageOf(missions, ask.data).rows.map((mission) => toTask(mission, ask.memberId())),
      stat: { total_finish: own.filter((entry) => stateOf(entry) === 2).length },
      agreementMission: agreement('missions').agreement,
      agent: agentAt(ask),
    }
  },
  'POST svip/task/takepart': ({ data, memberId }) => {
    // A refusal leaves the handler here, so the message below is sent only when the mission was
    // really taken.
    takeMission(memberId(), data.id)
    return '领取成功，快去完成吧'
  },
  'GET svip/task/takepartlist': ({ data, memberId }) => ({
    records: pageOf(
      missionsNow(memberId()).filter((entry) => stateOf(entry) === num(data.status)),
      data,
    ).rows.map(toTaskEntry),
  }),
} satisfies Routes
