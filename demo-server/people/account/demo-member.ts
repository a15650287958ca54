import { addDays, subDays, subHours } from 'date-fns'
import { saveAddress, type Address } from '../addresses'
import { keepFavourite } from '../favourites'
import { openChat } from '../../chat/chats'
import { postAsUsual } from '../../local-life/demo-posts'
import { issueCard, welcomeOffers } from '../../member-card/cards'
import { exchangeAsUsual } from '../../campaigns/points-mall/demo-exchanges'
import { earlier } from '../../orders/ready-made'
import { enrol } from '../members'
import { estates } from '../../town/streets'
import { storeOf } from '../../town/town'
import { noteVisit } from '../visits'
import { exchangeRedPacket, giveRedPacket, type RedPacket } from '../../wallet/red-packets'
import { extendMembership, memberships } from '../../wallet/memberships'
import { keepBundle } from '../../packet-bundles/bundles'
import { keepPurchase } from '../../packet-membership/purchases'
import { giveVoucher, takeVoucherPack } from '../../wallet/vouchers'
import { sendForRiders } from '../../errands/demo-errands'
import { buyDeals } from '../../deals/demo-deals'
import { inviteFriends } from '../../campaigns/invitations/town-invitations'
import { recommendOrders } from '../../campaigns/shared-orders/town-shares'
import { promoteAsUsual } from '../../referral/demo-promoters'
import { orderAsUsual } from './demo-orders'
import { hashed } from './password'

const mobile = '13800002233'
const password = process.env.DEMO_MEMBER_PASSWORD || 'xiaoman88'

const member = enrol({
  id: '10000001',
  mobile,
  nickname: '林小满',
  realname: '林小满',
  portrait: { thing: '👩', tint: 'honey' },
  password: hashed(password),
  balance: 12860,
  points: 860,
  since: subDays(new Date(), 420),
})
const { id } = member

const addresses: [place: string, number: string, tag: Address['tag'], name?: string][] = [
  ['南山别苑', '5 幢 301', '', '王阿姨'],
  ['栗城人民医院', '住院部 8 楼', ''],
  ['湖滨雅居', '2 幢 1602', '', '外婆'],
  ['栗城大学', '图书馆', '学校'],
  ['老码头创意园', 'B 座 4 楼', '公司'],
  ['滨江花园', '3 幢 2 单元 1201', '家'],
]
for (const [place, number, tag, name = '林小满'] of addresses) {
  const { lat, lng } = estates.find(({ title }) => title === place)!
  saveAddress(id, { place, number, tag, name, sex: '女士', mobile, lat, lng, isDefault: tag === '家' })
}

exchangeAsUsual(id)

// A card of the noodle shop, with the voucher that it brings.
earlier(60 * 24, () => issueCard(id, 1, 420))
giveVoucher(id, storeOf(1)!, welcomeOffers[0]!, 'card')
takeVoucherPack(id, storeOf(10)!)
giveVoucher(id, storeOf(12)!, { title: '老客回馈', off: 600, from: 2500, days: -6 }, 'card')

/** One of every form: an amount, a rate, with a threshold, for errands, spent, too old, and a store's own. */
const packets: (Pick<RedPacket, 'kind' | 'title'> & Partial<RedPacket>)[] = [
  { kind: 'vip', title: '会员红包', off: 500 },
  { kind: 'vip', title: '会员红包', off: 500 },
  { kind: 'vip', title: '会员红包', off: 500 },
  { kind: 'meal', title: '套餐红包', off: 600 },
  { kind: 'meal', title: '跑腿红包', off: 300, scene: 'errand' },
  { kind: 'gift', title: '周末红包', tenths: 9, from: 3000 },
  { kind: 'gift', title: '新人红包', off: 800, from: 3000, isUsed: true },
  {
    kind: 'gift',
    title: '超市红包',
    off: 500,
    from: 3900,
    since: subDays(new Date(), 10),
    until: subDays(new Date(), 3),
  },
]
const until = addDays(new Date(), 20)
const [given] = packets.map(({ isUsed = false, ...packet }) =>
  Object.assign(giveRedPacket({ memberId: id, off: 0, from: 0, scene: 'takeaway', until, ...packet }), { isUsed }),
)
extendMembership(id, 'vip', 20)
const since = subDays(new Date(), 11)
keepPurchase({ memberId: id, fee: memberships.vip.price, at: since, from: since, until })
extendMembership(id, 'meal', 20)
earlier(11 * 24, () => keepBundle(id))
exchangeRedPacket(id, given!.id, 'vip', storeOf(7)!)

for (const sid of [14, 24, 8, 1]) keepFavourite(id, 'store', sid, true)
const lookedAt: [sid: number, hoursAgo: number][] = [
  [1, 1],
  [33, 3],
  [8, 26],
  [52, 27],
  [14, 50],
]
for (const [sid, hoursAgo] of lookedAt) noteVisit(id, storeOf(sid)!, subHours(new Date(), hoursAgo))

orderAsUsual(member)
openChat(id, 'member2kefu', '')
postAsUsual(member)
sendForRiders(member)
buyDeals(id)
inviteFriends(id)
recommendOrders()
promoteAsUsual(member)

/** Stands where an operator's name would, so that whoever tries the app can get in. */
export const signInHint = `体验账号 ${mobile} 密码 ${password}`
