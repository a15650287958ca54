/*
 * Builds what the pages show of a deal from the deal itself, the order book and the bargains.
 * toDealGoods is the common base: list rows and the deal's own page spread it first, then add to
 * it or replace single fields. Amounts stay plain numbers while they are reckoned with and pass
 * through yuan last. Sales, pieces left and endings are asked for on each call. The one thing
 * remembered here is who has looked at which deal, and it grows as pages are built.
 */
import { formatDistanceStrict, subMinutes } from 'date-fns'
import { zhCN } from 'date-fns/locale/zh-CN'
import type {
  Bargain as ShownBargain,
  Cut as ShownCut,
  DealButton,
  DealGoods,
  DealListRow,
  DealRow,
  Purchase,
} from '../../src/records/deals'
import { now, timestamp } from '../base/clock'
import { yuan } from '../base/money'
import { banner, picture } from '../base/pictures'
import { isFavourite } from '../people/favourites'
import { avatarOf, toFriend } from '../people/members'
import { tenths } from '../store/goods-info'
import { figure } from '../town/figure'
import { isAtFloor, orderOf, ownBargain, priceOf, type Bargain, type Cut } from './bargains'
import { deals, endOf, hoursForTeams, isOver, type Deal } from './deals'
import { thingIn } from './opinions'
import { ordersWhere, piecesLeft, soldOf } from './order-book'
import { townspeople } from './townspeople'

/** Pages that give a deal the whole width want a wide picture of it. */
const coverOf = (deal: Deal, isWide = false) =>
  isWide ? banner({ title: deal.store.title, subtitle: '到店使用', ...deal.picture }) : picture(deal.picture)

/**
 * Unlimited stock has no share to compute, since dividing by Infinity would give 0 whatever was
 * sold, so the number comes from figure instead. With a stock of 40 and 10 sold the result is 25.
 */
const soldPercent = (deal: Deal) =>
  deal.stock === Infinity ? figure(deal.title, 20, 70) : Math.round((soldOf(deal) / deal.stock) * 100)
/**
 * Counts three people for each piece sold, so 12 sold show 36. With none sold it is 0, which
 * facesAt takes as a reason to show nobody.
 */
const joinedOf = (deal: Deal) => soldOf(deal) * 3
/**
 * Starting at the id gives neighbouring deals different faces and one deal the same three each
 * time. The remainder wraps round the end: with 10 townspeople, deal 9 gets those at 9, 0 and 1.
 */
const facesAt = (deal: Deal) =>
  joinedOf(deal) ? [0, 1, 2].map((index) => avatarOf(townspeople[(deal.id + index) % townspeople.length]!)) : []

/** For decorated pages. */
export const toDealRow = (deal: Deal, { isWide = false } = {}): DealRow => ({
  id: deal.id,
  type: deal.kind,
  title: deal.title,
  thumb: coverOf(deal, isWide),
  price: yuan(deal.price),
  old_price: yuan(deal.oldPrice),
  discount: tenths(deal.price, deal.oldPrice),
  peoplenum: deal.teamSize,
  peopleimg: facesAt(deal),
  total_joinnum: joinedOf(deal),
  falesailed_total: soldOf(deal),
  sailed_percent: soldPercent(deal),
})

/** What every page of the deal shows. */
export function toDealGoods(deal: Deal): Omit<DealGoods, 'btntext'> {
  // A deal without limits holds Infinity, which JSON would turn into null, so it leaves as a
  // number with a meaning: -1 for total, 0 for buy_limit.
  const { store, teamSize, most } = deal
  // endtimestamp is the time still left, not a moment, and stops at 0 once the end has passed.
  // Pieces left stop at 0 too, so that a negative count is not taken for the -1 of unlimited
  // stock.
  return {
    id: deal.id,
    goods_type: deal.kind,
    name: deal.title,
    thumb: coverOf(deal),
    price: yuan(deal.price),
    oldprice: yuan(deal.oldPrice),
    status: isOver(deal) ? 3 : 1,
    total: deal.stock === Infinity ? -1 : Math.max(0, piecesLeft(deal)),
    endtimestamp: Math.max(0, timestamp(endOf(deal)) - timestamp()),
    sailed: soldOf(deal),
    falesailed_total: soldOf(deal),
    sailed_percent: soldPercent(deal),
    discount: tenths(deal.price, deal.oldPrice),
    total_joinnum: joinedOf(deal),
    userlist: facesAt(deal).map((avatar) => ({ avatar })),
    peoplenum: teamSize,
    grouptime: teamSize ? hoursForTeams : 0,
    buylimit: deal.isSingle ? 1 : 0,
    buy_limit: most === Infinity ? 0 : most,
    unit: '份',
    store: {
      id: store.id,
      title: store.title,
      address: store.address,
      telephone: store.telephone,
      location_x: store.lat,
      location_y: store.lng,
    },
  }
}

/** Others of the kind that can still be had. */
export const moreLike = (deal: Deal) =>
  deals
    .filter((other) => other !== deal && other.kind === deal.kind && !isOver(other))
    .slice(0, 6)
    .map(toDealGoods)

/** Why nobody can have it any more. */
const endedText = (deal: Deal) => (isOver(deal) ? '已结束' : piecesLeft(deal) <= 0 ? '已抢光' : '')

/**
 * Keyed by kind, because toDealListRow looks its label up with deal.kind; a new kind needs an
 * entry here.
 */
const invitations = { kanjia: '去砍价', pintuan: '去拼团', seckill: '去抢购' }

export function toDealListRow(deal: Deal): DealListRow {
  // An empty text means that the deal can still be had. This one value decides both the label and
  // whether the button is disabled, so the two cannot disagree.
  const ended = endedText(deal)
  // The spread has to come first, or its thumb would replace the one chosen here.
  return {
    ...toDealGoods(deal),
    // The list of bargains gives them the whole width.
    thumb: coverOf(deal, deal.kind === 'kanjia'),
    btntext: { text: ended || invitations[deal.kind], disabled: !!ended },
  }
}

/** Who has looked at a deal, each once. */
const onlookers = new Map<Deal, Set<string>>()

/** The deal on its own page, with what this customer can do. */
export function toDealPage(deal: Deal, customerId: string): DealGoods {
  // The customer is added before the page is built, so their own look counts at once: the first
  // visitor adds 1, and coming back adds nothing.
  const lookedBy = onlookers.get(deal) ?? new Set()
  onlookers.set(deal, lookedBy.add(customerId))
  // Other kinds leave this undefined, which gives them take_status 0 and no member_takeinfo.
  const bargain = deal.kind === 'kanjia' ? ownBargain(customerId, deal) : undefined
  // bargain_success holds only between reaching the lowest price and ordering; once orderOf finds
  // an order it is false again. A deal that is over shows no thumbs.
  return {
    ...toDealGoods(deal),
    thumbs: isOver(deal) ? [] : [deal.picture, ...deal.includes.map((text) => thingIn(text, deal))].map(picture),
    total_looknum: figure(deal.title, 400, 4000) + lookedBy.size,
    total_sharenum: figure(deal.title, 20, 180),
    is_favor: isFavourite(customerId, 'deal', deal.id),
    btntext: buttonsFor(deal, bargain),
    detail: included(deal),
    description: included(deal),
    activity_rules: bargainRules,
    buy_note: notes,
    take_status: bargain ? 1 : 0,
    member_takeinfo: bargain && toShownBargain(bargain),
    bargain_success: !!bargain && isAtFloor(bargain) && !orderOf(bargain),
  }
}

/**
 * The checks run from the strongest reason to the weakest: whatever ends the deal for this
 * customer leaves a single disabled button, and only then does the kind matter.
 */
export function buttonsFor(deal: Deal, bargain?: Bargain): DealButton[] {
  // A paid order wins over the end of the deal, so a buyer still reads that they have bought it.
  // An order not yet paid does not count here.
  const ended = bargain && orderOf(bargain)?.payment ? '已购买' : endedText(deal)
  if (ended) return [{ text: ended, css: 'default', disabled: true }]
  if (deal.kind === 'seckill') return [{ text: '立即抢购', css: 'error', func: 'onSubmit' }]
  if (deal.kind === 'pintuan') return [{ text: '发起拼团', css: 'error', func: 'onStartTeam' }]
  // Only kanjia gets this far, since the other two kinds have returned above.
  if (!bargain) return [{ text: '我要参与', css: 'error', func: 'onParticipate' }]
  const buy = { text: '立即购买', css: 'error', func: 'onSubmit' }
  // At the lowest price friends can cut no more, so only buying remains. Before that both are
  // offered, as a bargain may be ordered at any price it has reached.
  return isAtFloor(bargain) ? [buy] : [{ text: '找人砍价', css: 'warning', func: 'onInvite' }, buy]
}

/**
 * Has to stand above bargainRules and notes, which call it while the module loads.
 */
const lines = (texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('')

const included = (deal: Deal) =>
  deal.includes
    .map((text) => {
      // Drops the first word from the text, while thingIn gets the whole of it to find the
      // picture: 'a b c' is shown as 'b c'.
      const [, ...words] = text.split(' ')
      const style = 'width:40px;border-radius:8px;margin-right:10px'
      return `<p><img src="${picture(thingIn(text, deal))}" style="${style}">${words.join(' ')}</p>`
    })
    .join('')

/**
 * The first rule quotes the label of the button in buttonsFor; change both together.
 */
const bargainRules = lines([
  '1. 点“我要参与”，把页面发给好友，每位好友可以帮砍一次。',
  '2. 砍到最低价，或者觉得价格合适，随时可以下单。',
  '3. 下单以后价格不再变，一人限购一份。',
])
/**
 * The 30 days here are the daysToUse that goodUntil reckons with in deal-orders.ts; the two have
 * to agree.
 */
const notes = lines([
  '购买后 30 天内有效，过期自动退款。',
  '到店出示二维码或核销码即可，不用预约，节假日通用。',
  '不与店内其他优惠同时使用。',
])

export function toShownBargain(bargain: Bargain): ShownBargain {
  const { id, memberId, deal, cuts } = bargain
  const price = priceOf(bargain)
  // The share is measured between the old price and the lowest, not from zero. From 3000 down to
  // 1000, a price of 1500 gives 1500 / 2000, so 75, with 1500 cut and 500 to go. The uid is the
  // bargain's id, not the member's, and stands after the spread so that it prevails.
  return {
    ...toFriend(memberId),
    uid: id,
    status: isAtFloor(bargain) ? 2 : 1,
    price: yuan(price),
    per_price: Math.round(((deal.oldPrice - price) / (deal.oldPrice - deal.price)) * 100),
    has_bargain: yuan(deal.oldPrice - price),
    still_bargain: yuan(price - deal.price),
    helper: cuts.map(toShownCut),
  }
}

export const toShownCut = ({ memberId, amount, at }: Cut): ShownCut => ({
  ...toFriend(memberId),
  createtime_cn: ago(at),
  bargainprice: yuan(amount),
})

/**
 * Measured against the server's own clock, so the wording moves along when that clock does.
 */
const ago = (at: Date) => formatDistanceStrict(at, now(), { addSuffix: true, locale: zhCN })

/** Who has just bought it. */
export function purchasesOf(deal: Deal): Purchase[] {
  // The filter lets only paid orders through, which is what makes payment! hold below.
  const real = ordersWhere((order) => order.deal === deal && !!order.payment)
    .slice(0, 4)
    .map(({ memberId, payment }) => ({ ...toFriend(memberId), time: ago(payment!.at) }))
  // A deal whose sold is 0 gets no earlier buyers, only the real ones.
  const earlier = townspeople.slice(0, deal.sold ? 4 : 0).map(({ id, nickname }) => {
    // Title and nickname together choose the figure, so the same person can have different minutes
    // at different deals.
    const minutes = figure(deal.title + nickname, 3, 240)
    return { ...toFriend(id), time: ago(subMinutes(now(), minutes)), minutes }
  })
  // Sorts by the minutes because time is already text by now. The fewest minutes, so the most
  // recent, come first.
  const sorted = earlier.sort((one, other) => one.minutes - other.minutes)
  // Real buyers stand ahead of the earlier ones whatever their times, eight entries at most. The
  // minutes served the sorting and are left out.
  return [...real, ...sorted.map(({ avatar, nickname, time }) => ({ avatar, nickname, time }))]
}
