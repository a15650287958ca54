import { placeName } from '@/common/places'
import { isValidMobile } from '@/common/utils/mobile'
import { extend } from '@/common/utils/values'
import type { AddressSheet, AreaRow } from '@/records/address'
import type { PlaceRow } from '@/records/map'
import type { Figure } from '@/records/platform'

export type AddressForm = ReturnType<typeof newAddressForm>

export const newAddressForm = () => ({
  address: '',
  number: '',
  realname: '',
  sex: 1 as Figure,
  mobile: '',
  tag: 0 as Figure,
  is_default: false,
  location_x: 0 as Figure,
  location_y: 0 as Figure,
  area_id: 0 as Figure,
  area_childid: 0 as Figure,
  area_parentid: 0 as Figure,
})

/** How addresses are told where the operator has no wishes. */
export const newAddressSheet = (): AddressSheet => ({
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

/** Writes what was found out into the form. What was not must not wipe what the customer has typed. */
export function fillIn(form: AddressForm, found: object) {
  const known = Object.entries(found).filter(([name, value]) => name in form && value !== '')
  extend(form, Object.fromEntries(known))
}

/** What a pasted address tells beyond the place that was found for it, such as house and room. */
export function doorIn(pasted: string, { address = '', name = '' }: Partial<PlaceRow>): string {
  const bare = (text: string) => text.replace(/[\s,，]/g, '')
  const place = [address, placeName({ name })].map(bare).find((words) => words && bare(pasted).includes(words))
  return place ? bare(pasted).split(place).slice(1).join(place) : ''
}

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
