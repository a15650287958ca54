/*
 * Answers the app's requests about promoters: their centre, sign-up, commission, cash-outs,
 * friends, ranking and posters. Handlers that need a promoter go through `asking`, which refuses
 * everybody else and brings the friends' orders up to date before the account is read. Sign-up,
 * the cash-out form and the payout accounts work for other members too, so they take the member's
 * id directly. The sums stay in cents until `priceText` or `yuan` turns them into what the app
 * shows.
 */
import { format } from 'date-fns'
import { refuse, type Ask, type Routes } from '../ask'
import { platformTitle } from '../base/global'
import { priceText, yuan } from '../base/money'
import { pageOf } from '../base/paging'
import { banner, poster } from '../base/pictures'
import { absolute } from '../base/surroundings'
import { agreement } from '../information/agreements'
import { findMember, toFriend } from '../people/members'
import { levels, orderKinds, ordersBy, toReferralOrder } from './commission'
import { teamOf } from './invitations'
import { cashOut, cashOutRecords, cashOutTerms, entriesOf, figuresOf } from './ledger'
import { banks, keepPayoutAccounts, payoutAccountsOf } from './payout-accounts'
import {
  allPromoters,
  apply,
  conditionHere,
  expectNewcomer,
  findPromoter,
  nameOf,
  promoterOf,
  purchasesOf,
  wanted,
  type Promoter,
} from './promoters'

const asking = ({ memberId }: Pick<Ask<object>, 'memberId'>): Promoter => {
  // Refuses with the number that leads the app to the sign-up, so nothing below runs for anybody
  // else.
  const promoter = promoterOf(memberId())
  // Friends' orders move on only when somebody looks.
  ordersBy(promoter)
  return promoter
}

/** By the friends who came. */
const ranks: [from: number, title: string][] = [
  [5, '金牌推广员'],
  [2, '银牌推广员'],
  [0, ''],
]

/**
 * The member's id travels in the link as the inviter. The poster takes this path as it is, while
 * the centre and the QR code put `/#` before it and make it absolute.
 */
const invitationOf = (memberId: string) => `/pages/home/index?spread=${memberId}`
const settle = { balance_condition: 1 }
const numbers = { paid: 1, applied: 2, revoked: 3 }

/**
 * Formats the account as it stands. Bringing it up to date is left to the caller, by way of
 * `asking`.
 */
function toFigures({ account }: Promoter) {
  const { total, available, applied, paid } = figuresOf(account)
  return {
    commission_grandtotal: priceText(total),
    spreadcredit2: priceText(available),
    commission_getcash_apply: priceText(applied),
    commission_getcash_success: priceText(paid),
  }
}

/**
 * Checks the channel and its account before `cashOut` touches the ledger, so a refusal up to there
 * leaves the commission as it was.
 */
function payOut({ data, memberId }: Ask): string {
  const promoter = asking({ memberId })
  const accounts = payoutAccountsOf(promoter.memberId)
  const { fee, channel = '' } = data
  // A missing channel has become an empty text and is refused here like an unknown one.
  if (!['wechat', 'credit', 'bank', 'alipay'].includes(channel)) refuse('请选择提现渠道')
  if (channel === 'bank' && !accounts.bank.account) refuse('请先设置银行提现账户')
  if (channel === 'alipay' && !accounts.alipay.account) refuse('请先设置支付宝提现账户')
  const isInstant = channel === 'credit'
  const paid = cashOut(promoter.account, fee, isInstant)
  if (!isInstant) return '申请成功，1天内到账'
  // `cashOut` answers what is left after the charge: 10 yuan take 1000 cents from the commission
  // and add 990 to the balance.
  findMember(promoter.memberId)!.balance += paid
  return '提现成功，已存入余额'
}

/**
 * In step with `levels` and with the two lists of `teamOf`: first the friends, then the friends of
 * friends. All three are read by the same index.
 */
const spreadids = ['spread1', 'spread2']

/**
 * Ranks by everything ever earned, not by what is available, so cashing out costs nobody their
 * place. The place is counted among all promoters, though only twenty are listed: the 25th gets a
 * count of 25 and a list that ends at 20.
 */
function toRanking(promoter: Promoter) {
  const ranking = allPromoters()
    .map(({ memberId, account }) => ({ memberId, total: figuresOf(account).total }))
    .sort((one, next) => next.total - one.total)
  // Whoever comes here has passed `asking`, so the promoter is among `allPromoters` and the index
  // is not -1.
  const place = ranking.findIndex(({ memberId }) => memberId === promoter.memberId)
  const total = priceText(ranking[place]!.total)
  return {
    member: toFriend(promoter.memberId),
    rank: { type: 0, status: 1 },
    count: place + 1,
    final_fee: total,
    count_final_fee: total,
    list: ranking.slice(0, 20).map(({ memberId, total }, index) => ({
      i: index + 1,
      ...toFriend(memberId),
      final_fee: priceText(total),
      commission: priceText(total),
    })),
  }
}

export default {
  'GET spread/index': (ask) => {
    const promoter = asking(ask)
    const { memberId, account } = promoter
    // Only direct friends count for the rank. The first floor reached wins, so `ranks` has to run
    // from high to low and end with 0: five friends give 金牌推广员, four give 银牌推广员, one gives no
    // title.
    const team = teamOf(memberId)
    return {
      member: {
        ...toFriend(memberId),
        groupname: ranks.find(([from]) => team[0].length >= from)![1],
        uid: memberId,
        spread_url: absolute(`/#${invitationOf(memberId)}`),
      },
      spread: toFigures(promoter),
      rank: { status: 1 },
      current: account.changes.length,
      commission: account.cashOuts.length,
      order: ordersBy(promoter).length,
      down: team.flat().length,
    }
  },

  'GET spread/register/index': ({ memberId }) => {
    expectNewcomer(memberId())
    // `apply` decides by the same count, so the progress shown here follows the rule that is used
    // later.
    const { orders, spent, dishes } = purchasesOf(memberId())
    return {
      configRelate: {
        become: conditionHere(),
        become_ordercount: wanted.orders,
        become_moneycount: yuan(wanted.spent),
        goodsTitle: wanted.dish.title,
        storeId: wanted.dish.storeId,
        goodsId: wanted.dish.id,
        buynum: dishes,
      },
      configTemplate: {
        avatar: banner({ title: '成为推广员', subtitle: '好店分享给朋友，佣金归您', thing: '📣', tint: 'rose' }),
      },
      title: platformTitle,
      agreement: agreement('promoter').agreement,
      price: yuan(spent),
      frquency: orders,
    }
  },
  'POST spread/register/application': ({ data: { name = '', mobile = '' }, memberId }) => {
    const member = findMember(memberId())!
    if (!name.trim()) refuse('姓名不能为空')
    // Eleven digits, the first 0 or 1, the second from 3 to 9: 13800001111 passes, 12800001111
    // does not.
    if (!/^[01][3-9]\d{9}$/.test(mobile)) refuse('手机号格式错误')
    // This form serves condition 1 alone. Under the others it refuses even those who meet them, as
    // they apply by the route below.
    if (conditionHere() !== 1) refuse('还没有达到申请条件')
    // Refuses whoever is waiting or is a promoter already. The name is written afterwards, so a
    // refused application does not change it.
    apply(member.id)
    member.realname = name.trim()
    return '申请已提交'
  },
  'POST spread/register/index': ({ memberId }) => {
    // Without this, members could get round the name and mobile number that condition 1 asks for.
    if (conditionHere() === 1) refuse('请填写申请信息')
    apply(memberId())
    return '申请已提交'
  },

  'GET spread/commission': (ask) => ({
    settle: { ...settle, withdraw: yuan(cashOutTerms.least) },
    data: toFigures(asking(ask)),
    can_set_account: 1,
  }),
  // The app takes any refusal for a missing name, and asks for it.
  'GET spread/getCash/application': ({ memberId }) => {
    if (!nameOf(memberId())) refuse('请先填写姓名，再申请提现')
    // `findPromoter` does not refuse. A member with a name who is no promoter still gets the form,
    // with 0 to cash out.
    const promoter = findPromoter(memberId())
    return {
      config: {
        withdraw: yuan(cashOutTerms.least),
        withdrawcharge: cashOutTerms.rate,
        cashcredit: ['credit2', 'wechat', 'bank', 'alipay'],
      },
      member: { spreadcredit2: promoter ? toFigures(promoter).spreadcredit2 : 0 },
    }
  },
  'POST spread/getCash/application': payOut,
  'GET spread/getCash/list': (ask) => ({
    records: pageOf(cashOutRecords(asking(ask).account, numbers, ask.data), ask.data).rows,
  }),
  'GET spread/current/list': (ask) => ({ records: pageOf(entriesOf(asking(ask).account, ask.data), ask.data).rows }),
  'GET spread/current/detail': (ask) => ({
    detail: entriesOf(asking(ask).account).find(({ id }) => id === Number(ask.data.id)) ?? refuse('记录不存在'),
  }),

  'GET spread/order/index': (ask) => {
    const promoter = asking(ask)
    return {
      records: pageOf(ordersBy(promoter, ask.data.order_type), ask.data).rows.map((row) =>
        toReferralOrder(promoter, row),
      ),
      config: {
        spread_types: orderKinds.map(({ type, title }) => ({ type, title, count: ordersBy(promoter, type).length })),
      },
    }
  },
  'GET spread/order/detail': (ask) => {
    const promoter = asking(ask)
    // Searches only the orders that `ordersBy` gives this promoter, so the id of an order outside
    // them ends in the refusal.
    const row = ordersBy(promoter, ask.data.order_type).find(({ order }) => order.id === Number(ask.data.id))
    return toReferralOrder(promoter, row ?? refuse('订单不存在'))
  },
  'GET spread/down/list': (ask) => {
    const team = teamOf(asking(ask).memberId)
    // A missing or unknown `spreadid` is at index -1, which gives an empty list instead of a
    // refusal.
    const shown = team[spreadids.indexOf(ask.data.spreadid ?? '')] ?? []
    return {
      members: pageOf(shown, ask.data).rows.map((memberId) => {
        // Worked out for the friends on this page only, since it goes through all orders of each.
        const { spent, orders } = purchasesOf(memberId)
        const addtime = format(findMember(memberId)?.since ?? 0, 'yyyy-MM-dd')
        return { ...toFriend(memberId), addtime, price: priceText(spent), frquency: orders }
      }),
      tabs: levels.map(({ title }, index) => ({
        name: title,
        spreadid: spreadids[index]!,
        count: team[index]!.length,
      })),
    }
  },
  'GET spread/rank': (ask) => toRanking(asking(ask)),

  'GET spread/poster/vue_index': (ask) => {
    // Also keeps invitations to promoters: others are refused before a poster is drawn.
    const { memberId } = asking(ask)
    return {
      respon: poster({
        thing: '🛵',
        tint: 'rose',
        title: platformTitle,
        subtitle: '附近的好店半小时送到',
        from: `${toFriend(memberId).nickname}推荐给你`,
        link: invitationOf(memberId),
      }),
      settle,
    }
  },
  'GET spread/poster/qrcode': (ask) => ({ url: absolute(`/#${invitationOf(asking(ask).memberId)}`), settle }),

  'GET tovmo/member/account': ({ memberId }) => ({
    ...payoutAccountsOf(memberId()),
    status: { bank: 1, alipay: 1 },
    bank_list: banks,
  }),
  'POST tovmo/member/account': ({ data, memberId }) => {
    // The answer is the same when both kinds come without contents; then the known accounts simply
    // stay.
    keepPayoutAccounts(memberId(), data.params)
    return '设置成功'
  },
} satisfies Routes
