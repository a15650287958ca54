import { sum } from '../base/sum'
import type { ExtraFee } from '../town/order-terms'
import type { Addition } from './additions'
import type { Reduction } from './offers'

/** What an order costs, and why. In cents. */
export interface Price {
  /** The dishes, after what each of them is reduced by. */
  dishes: number
  boxes: number
  bags: number
  delivery: DeliveryFee
  /** What bringing it costs on top in busy hours. */
  rush: number
  /** Service and tableware at a table. */
  serving: number
  tableware: number
  extraFees: ExtraFee[]
  reductions: Reduction[]
  additions: Addition[]
  total: number
  discount: number
  final: number
}

export interface DeliveryFee {
  fee: number
  /** Without the store's offer. */
  before: number
  /** What of it is for a long way. */
  distance: number
}

export type Charges = Omit<Price, 'reductions' | 'additions' | 'total' | 'discount' | 'final'>

const totalOf = ({ dishes, boxes, bags, delivery, rush, serving, tableware, extraFees }: Charges) =>
  dishes + boxes + bags + delivery.fee + rush + serving + tableware + sum(extraFees, ({ fee }) => fee)

/** Adds up an order. Reductions come one after the other, and never take off more than there is. */
export class Till {
  left: number
  readonly reductions: Reduction[] = []

  constructor(private readonly charges: Charges) {
    this.left = totalOf(charges)
  }

  takeOff(reduction: Reduction | undefined): void {
    if (!reduction) return
    const off = Math.min(this.left, reduction.off)
    this.left -= off
    if (off || reduction.gift) this.reductions.push({ ...reduction, off })
  }

  /** What is ordered beside the dishes is paid in full. */
  close(additions: Addition[]): Price {
    const { charges, reductions, left } = this
    const added = sum(additions, ({ fee }) => fee)
    const total = totalOf(charges) + added
    return { ...charges, reductions, additions, total, discount: total - added - left, final: left + added }
  }
}
