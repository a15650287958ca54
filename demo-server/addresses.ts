import { onMerge } from './members'
import type { Point } from './town/areas'

/** An address that a member has saved. */
export interface Address extends Point {
  id: number
  /** The place on the map, such as an estate. */
  place: string
  /** House, floor and room. */
  number: string
  name: string
  sex: '女士' | '先生'
  mobile: string
  tag: '' | '家' | '公司' | '学校'
}

const saved = new Map<string, Address[]>()
let nextId = 1

/** The newest first. */
export const addressesOf = (memberId: string): Address[] => saved.get(memberId) ?? []

export function saveAddress(memberId: string, address: Omit<Address, 'id'>): Address {
  const added = { id: nextId++, ...address }
  saved.set(memberId, [added, ...addressesOf(memberId)])
  return added
}

onMerge((goneId, memberId) => {
  saved.set(memberId, [...addressesOf(memberId), ...addressesOf(goneId)])
  saved.delete(goneId)
})
