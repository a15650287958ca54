import type { AddressInfo } from '../src/records/address'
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

const tags: Record<Address['tag'], { tag: number; css?: string }> = {
  '': { tag: 0 },
  家: { tag: 1 },
  公司: { tag: 2, css: 'color: #2563eb; background: #e8f0fe' },
  学校: { tag: 3, css: 'color: #16a34a; background: #e7f6ec' },
}

/** An address as lists show it. */
export const toAddressInfo = ({ id, place, number, name, sex, mobile, tag, lat, lng }: Address): AddressInfo => ({
  id,
  address: place,
  number,
  realname: name,
  sex,
  mobile,
  tag: tags[tag].tag,
  tag_cn: tag,
  tag_css: tags[tag].css,
  is_default: 0,
  location_x: lat,
  location_y: lng,
})
