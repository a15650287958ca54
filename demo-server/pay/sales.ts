import { now } from '../base/clock'
import { picture, type Picture } from '../base/pictures'
import { onMerge } from '../people/members'
import { expectSeen, payable } from './payables'

/** Something that a member has ordered, such as a membership. In cents. */
export interface Sale<Goods> {
  id: number
  memberId: string
  goods: Goods
  fee: number
  paidAt?: Date
}

interface Offer<Goods> {
  title: string
  picture: Picture
  /** The member gets it: runs once for each sale, when it is paid. */
  deliver(sale: Sale<Goods>): void
  /** Says whether it can still be paid, such as when a price was meant for new members. */
  isOpen?(sale: Sale<Goods>): boolean
}

/** For what members buy at a fixed price, one at a time. The cashier knows it by its kind, such as "svip". */
export function sell<Goods>(kind: string, { title, picture: logo, deliver, isOpen = () => true }: Offer<Goods>) {
  const sales: Sale<Goods>[] = []
  const find = (id: string) => sales.find((sale) => sale.id === Number(id))

  payable(kind, {
    find(id) {
      const sale = find(id)
      if (!sale) return undefined
      const state = sale.paidAt ? 'paid' : isOpen(sale) ? 'open' : 'closed'
      return { amount: sale.fee, state, memberId: sale.memberId, title, logo: picture(logo) }
    },
    settle(id) {
      const sale = find(id)!
      sale.paidAt = now()
      deliver(sale)
    },
  })
  onMerge((goneId, memberId) => {
    for (const sale of sales) if (sale.memberId === goneId) sale.memberId = memberId
  })

  return {
    /** Answers the id by which it is paid. `seen` is the price in yuan that the customer was shown, if the app tells. */
    order(memberId: string, goods: Goods, fee: number, seen?: string): number {
      expectSeen(seen, fee)
      const id = sales.length + 1
      sales.push({ id, memberId, goods, fee })
      return id
    },
    /** The newest first. */
    paidBy: (memberId: string) => sales.filter((sale) => sale.memberId === memberId && sale.paidAt).reverse(),
  }
}
