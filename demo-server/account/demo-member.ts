import { addDays } from 'date-fns'
import { saveAddress, type Address } from '../addresses'
import { issueCard } from '../member-card/cards'
import { enrol } from '../members'
import { estates } from '../town/streets'
import { giveRedPacket, type PacketKind, type RedPacket } from '../wallet/red-packets'
import { orderAsUsual } from './demo-orders'
import { hashed } from './password'

const mobile = '13800002233'
const password = process.env.DEMO_MEMBER_PASSWORD || 'xiaoman88'

const member = enrol({
  id: '10000001',
  mobile,
  nickname: '林小满',
  portrait: { thing: '👩', tint: 'honey' },
  password: hashed(password),
  balance: 12860,
  points: 860,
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

// A card of the noodle shop, and red packets that stores turn into larger ones.
issueCard(id, 1, 420)
const packets: [kind: PacketKind, title: string, off: number, scene?: RedPacket['scene']][] = [
  ['vip', '会员红包', 500],
  ['vip', '会员红包', 500],
  ['meal', '套餐红包', 600],
  ['meal', '跑腿红包', 300, 'errand'],
]
for (const [kind, title, off, scene = 'takeaway'] of packets) {
  giveRedPacket({ memberId: id, kind, title, off, scene, from: 0, until: addDays(new Date(), 20) })
}

orderAsUsual(member)

/** Stands where an operator's name would, so that whoever tries the app can get in. */
export const signInHint = `体验账号 ${mobile} 密码 ${password}`
