import { isValidMobile } from '@/common/utils/mobile'
import type { AddressSheet, AreaRow } from '@/records/address'

/** An address while it is written, together with how the operator wants it told. */
export type AddressForm = AddressSheet &
  Required<Pick<AddressSheet, 'address' | 'number' | 'realname' | 'sex' | 'mobile' | 'tag'>> & { is_default: boolean }

export const newAddressForm = (): AddressForm => ({
  address: '',
  number: '',
  realname: '',
  sex: 1,
  mobile: '',
  tag: 0,
  is_default: false,
  store: {},
  address_resolve_status: 0,
  address_number_status: 1,
  address_number_title: '楼号-门牌号',
  address_number_placeholder: '例:16号楼427室',
})

export const sexes = [
  { value: 0, text: '女士' },
  { value: 1, text: '先生' },
]

export const tags = [
  { value: 1, text: '家' },
  { value: 2, text: '公司' },
  { value: 3, text: '学校' },
]

/** What still keeps the address from being saved; nothing when all is there. */
export function faultOf({ address, realname, mobile }: AddressForm): string {
  if (!address.trim()) return '地址不能为空'
  if (!realname.trim()) return '联系人不能为空'
  if (!mobile) return '手机号不能为空'
  return isValidMobile(mobile) ? '' : '手机号格式错误'
}

/** The place that was picked from areas, level by level. */
export function placeInAreas(path: AreaRow[]): AddressSheet {
  const [child, area, parent] = [...path].reverse()
  return {
    address: path.map(({ title }) => title).join(''),
    ...child?.extra,
    area_parentid: parent?.id ?? 0,
    area_id: area?.id ?? 0,
    area_childid: child?.id ?? 0,
  }
}

/** The address as it is sent. */
export const toPost = (form: AddressForm) => ({
  flag: 1 as const,
  sex: form.sex,
  number: form.number,
  realname: form.realname,
  mobile: form.mobile,
  address: form.address,
  location_x: form.location_x || form.lat,
  location_y: form.location_y || form.lng,
  area_id: form.area_id,
  area_childid: form.area_childid,
  area_parentid: form.area_parentid,
  tag: form.tag,
})

/** What was found out, without what was not: that must not wipe what the customer has typed. */
export const filled = (found: object): object =>
  Object.fromEntries(Object.entries(found).filter(([, value]) => value !== ''))
