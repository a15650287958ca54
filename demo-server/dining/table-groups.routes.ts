/*
 * Answers three requests about a shared order at a table: showing the group, giving up one part of
 * it, and unlocking it. Each handler first finds the group through the same lookup, which refuses
 * when there is none, so the code after it can rely on having one.
 */
import type { TableGroup, TableGroupReply } from '../../src/records/table-order'
import { refuse, type Ask, type Routes } from '../ask'
import { toGroupOrder } from '../group-orders/group-reply'
import { findGroup, founderOf, leave, NO_GROUP, partOf, type Group } from '../group-orders/groups'
import { toFriend } from '../people/members'
import { picture } from '../base/pictures'
import { askedStore } from '../store/asked'
import { guestsAt } from './table-groups'
import { toDiningTable } from './table-reply'
import { tableAt } from './tables'

/** Those at the table now; who has ordered meanwhile is found by the group's id. */
function askedGroup(ask: Ask<{ sid: number; table_id: number; pindan_id?: number }>): Group {
  const table = tableAt(askedStore(ask), ask.data.table_id)
  const known = findGroup(ask.data.pindan_id)
  // An id counts only when its group sits at the very table asked for. Otherwise the guests
  // choosing there now are taken, and that lookup first drops parts untouched for over an hour.
  const group = known?.table === table ? known : guestsAt(table)
  return group ?? refuse('这一桌还没有人点餐', NO_GROUP)
}

export default {
  'GET tovmo/store/table/pindan': (ask): TableGroupReply => {
    const [group, memberId] = [askedGroup(ask), ask.memberId()]
    const founder = founderOf(group)
    return {
      pindan: toTableGroup(group, memberId),
      store: { logo: picture(group.store.picture), title: group.store.title },
      extra: { ...roleIn(group, memberId), is_founder: founder === memberId ? 1 : 0, founder: toFriend(founder) },
      table: toDiningTable(group.table),
    }
  },
  'POST tovmo/store/table/giveupPindan': (ask) => {
    const [group, memberId] = [askedGroup(ask), ask.memberId()]
    const partId = Number(ask.data.cart_id)
    // Checked before leave, so a part that is already gone gets a refusal.
    if (!group.parts.some(({ id }) => id === partId)) refuse('这份点餐已经取消了', NO_GROUP)
    leave(group, partId, memberId)
    return { pindan: toTableGroup(group, memberId), extra: roleIn(group, memberId) }
  },
  'POST tovmo/store/table/continuePindan': (ask) => {
    const group = askedGroup(ask)
    if (founderOf(group) !== ask.memberId()) refuse('只有发起人可以解锁')
    group.state = 'open'
    return '已解锁，可以继续点餐'
  },
} satisfies Routes

/**
 * 1 means that the member has no part in the group. The handlers above may use this constant
 * because they run only after the module has loaded.
 */
const roleIn = (group: Group, memberId: string) => ({ not_takepart: partOf(group, memberId) ? 0 : 1 })

function toTableGroup(group: Group, memberId: string): TableGroup {
  const { total_cart_price: price, ...others } = toGroupOrder(group, memberId)
  return { ...others, price }
}
