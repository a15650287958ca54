import type { AddressInfo, AreaIds } from '../../src/records/address'
import { onMerge } from './members'
import type { Point } from '../town/areas'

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
  isDefault: boolean
  /** Where areas are picked instead of places on the map. */
  areas?: AreaIds
}

const saved = new Map<string, Address[]>()
let nextId = 1

/** The newest first. */
export const addressesOf = (memberId: string): Address[] => saved.get(memberId) ?? []

/** Adds an address, or replaces the one with its id. An only address is the default one, and there is never a second. */
export function saveAddress(
  memberId: string,
  { id = nextId++, isDefault = false, ...told }: Omit<Address, 'id' | 'isDefault'> & Partial<Address>,
): Address {
  const others = addressesOf(memberId).filter((other) => other.id !== id)
  const address = { ...told, id, isDefault: isDefault || !others.length }
  const all = addressesOf(memberId).map((other) => (other.id === id ? address : other))
  if (!all.includes(address)) all.unshift(address)
  saved.set(memberId, address.isDefault ? all.map((one) => ({ ...one, isDefault: one === address })) : all)
  return address
}

export function removeAddress(memberId: string, id: number): void {
  saved.set(
    memberId,
    addressesOf(memberId).filter((address) => address.id !== id),
  )
}

onMerge((goneId, memberId) => {
  const own = addressesOf(memberId)
  const gone = addressesOf(goneId).map((address) => ({ ...address, isDefault: address.isDefault && !own.length }))
  saved.set(memberId, [...own, ...gone])
  saved.delete(goneId)
})

/** In the order of their numbers. */
export const tags: Address['tag'][] = ['', '家', '公司', '学校']

const tagColours: Partial<Record<Address['tag'], string>> = {
  家: 'color: #f56105; background: #fef0e5',
  学校: 'color: #16a34a; background: #e7f6ec',
}

/** An address as lists show it. */
export const toAddressInfo = ({ id, place, number, name, sex, mobile, tag, ...rest }: Address): AddressInfo => ({
  id,
  address: place,
  number,
  realname: name,
  sex,
  mobile,
  tag: tags.indexOf(tag),
  tag_cn: tag,
  tag_css: tagColours[tag],
  is_default: rest.isDefault ? 1 : 0,
  location_x: rest.lat,
  location_y: rest.lng,
})
