import { subDays } from 'date-fns'
import { findMember } from '../../people/members'
import { addPoints } from '../../wallet/points'
import { exchange, handOver } from './exchanges'
import { mallGoods } from './goods'

/** What the demo's member has had for points so far: one thing was fetched, the other waits. */
export function exchangeAsUsual(memberId: string): void {
  const { nickname: username, mobile } = findMember(memberId)!
  const had = (title: string, daysAgo: number) => {
    const goods = mallGoods.find((goods) => goods.title === title)!
    addPoints(memberId, goods.points)
    const made = exchange(memberId, goods, { username, mobile, address: '' })
    return Object.assign(made, { at: subDays(new Date(), daysAgo) })
  }
  handOver(had('回力小汽车', 9).code)
  had('帆布购物袋', 2)
}
