/*
 * Answers the requests about a member's saved addresses: listing, opening the form, saving,
 * deleting, reading a pasted contact and finding a place on the map. `reachOf` turns the store or
 * errand in a request into a test for places, which the list uses to sort addresses and the saving
 * route to refuse one out of reach. `ownAddress` guards the requests that name an existing
 * address, and `sheet` holds the settings that decide how the form works and where its coordinates
 * come from.
 */
import type { AddressPost, AddressSheet, AreaRow } from '../../src/records/address'
import { isOn, num, same } from '../../src/common/utils/values'
import { addressesOf, removeAddress, saveAddress, tags, toAddressInfo, type Address } from './addresses'
import { refuse, type Ask, type Routes } from '../ask'
import { readContact } from '../map/pasted-contact'
import { sceneAddressOf } from '../map/scene-addresses'
import { askedStore } from '../store/asked'
import { deliversTo } from '../store/reach'
import { surroundings } from '../base/surroundings'
import { areas, areasAt, metresBetween, townCentre, type Point } from '../town/areas'
import { searchPlaces } from '../town/places'
import { estates } from '../town/streets'

/** Whether a place will do for the order or the errand that is asked for; nothing when the address is for none. */
function reachOf(ask: Ask<{ sid: number; erranderId: number }>): ((place: Point) => boolean) | undefined {
  // A store goes before an errand: when both ids are given, only the store's reach counts.
  if (num(ask.data.sid) > 0) {
    const store = askedStore(ask)
    return (place) => deliversTo(store, place)
  }
  return num(ask.data.erranderId) > 0 ? (place) => areasAt(place).length > 0 : undefined
}

/**
 * Looks only among the caller's own addresses, so the id of another member's address is refused
 * just like one that does not exist.
 */
const ownAddress = ({ data, memberId }: Ask<{ id: number }>): Address =>
  addressesOf(memberId()).find(({ id }) => same(id, data.id)) ?? refuse('地址不存在或已删除')

/** How addresses are told here: found on the map, unless a test wants it otherwise. */
const sheet = (): AddressSheet => ({
  store: { auto_get_address: 1 },
  address_type: 0,
  address_number_status: 1,
  address_number_title: '楼号-门牌号',
  address_number_placeholder: '例:16号楼427室',
  address_resolve_status: 1,
  ...surroundings().desk.addressSheet,
})

/** The areas with their estates, for those who would rather pick than search. */
const areaTree = (): AreaRow[] =>
  areas.map((area) => ({
    id: area.id,
    title: area.title,
    child: estates
      .map((estate, index) => ({ ...estate, id: 100 + index }))
      .filter((estate) => metresBetween(area, estate) <= area.radius)
      .map(({ id, title, lat, lng }) => ({ id, title, extra: { location_x: lat, location_y: lng } })),
  }))

/** What is typed has no place on the map yet; where nothing is found, it has none. */
function placeOf({ address = '', location_x, location_y }: Ask<AddressPost>['data']): Point {
  // With the setting on, as it is by default, the form brings its own coordinates: `location_x` is
  // the latitude and `location_y` the longitude.
  if (isOn(sheet().store?.auto_get_address)) return { lat: num(location_x), lng: num(location_y) }
  const { lat, lng } = searchPlaces(address)[0] ?? { lat: 0, lng: 0 }
  return { lat, lng }
}

function readAddress({ data }: Ask<AddressPost>): Omit<Address, 'id'> {
  const { address = '', realname = '', mobile = '', number = '', area_id, area_childid, area_parentid } = data
  if (!address.trim()) refuse('地址不能为空')
  if (!realname.trim()) refuse('联系人不能为空')
  if (!/^[01][3-9]\d{9}$/.test(mobile)) refuse('手机号格式错误')
  return {
    place: address.trim(),
    number: number.trim(),
    name: realname.trim(),
    sex: num(data.sex) === 1 ? '先生' : '女士',
    mobile,
    tag: tags[num(data.tag)] ?? '',
    isDefault: isOn(data.is_default),
    areas: { area_id, area_childid, area_parentid },
    ...placeOf(data),
  }
}

export default {
  'GET tovmo/member/address': (ask) => {
    const { keyword = '' } = ask.data
    // Place and number are joined by a space, so a keyword may run across both: "公寓 2" finds 梧桐公寓
    // with number "2 幢". An empty keyword finds everything.
    const found = addressesOf(ask.memberId()).filter(({ mobile, name, place, number }) =>
      [mobile, name, `${place} ${number}`].some((text) => text.includes(keyword.trim())),
    )
    const reaches = reachOf(ask)
    // The shape of the answer depends on the request: a plain list when no reach is asked for,
    // otherwise one list within reach and one outside it.
    if (!reaches) return found.map(toAddressInfo)
    return {
      available: found.filter(reaches).map(toAddressInfo),
      dis_available: found.filter((address) => !reaches(address)).map(toAddressInfo),
    }
  },

  'GET tovmo/member/address/post': (ask) => {
    ask.memberId()
    // An id of 0 or none means a new address, and the form opens without saved values.
    const known = num(ask.data.id) > 0 ? ownAddress(ask) : undefined
    const scene = sceneAddressOf(ask.data.sceneAddress)
    const look = sheet()
    // Later spreads win: settings first, then the saved address, then the scene. A scene sets the
    // id back to 0, so saving the form adds an address and leaves the known one alone.
    return {
      ...look,
      areas: isOn(look.address_type) ? areaTree() : [],
      ...(known && { ...toAddressInfo(known), ...known.areas, sex: known.sex === '先生' ? 1 : 0 }),
      ...(scene && { ...scene, id: 0, isScene: 1 }),
    }
  },

  'POST tovmo/member/address/post': (ask) => {
    // Ownership is checked here because `saveAddress` replaces by id without asking whose it is.
    // An undefined id makes it take the next free number.
    const id = num(ask.data.id) > 0 ? ownAddress(ask).id : undefined
    const address = readAddress(ask)
    const reaches = reachOf(ask)
    // The code -1000 marks this refusal; the same form sent again with `force` on is saved in
    // spite of the distance.
    if (reaches && !reaches(address) && !isOn(ask.data.force)) refuse('该地址不在配送范围内', -1000)
    return saveAddress(ask.memberId(), { ...address, id }).id
  },

  'POST tovmo/member/address/del': (ask) => {
    removeAddress(ask.memberId(), ownAddress(ask).id)
    return '删除成功'
  },

  'POST tovmo/member/address/resolve': ({ data }) => readContact(data.text ?? ''),

  'GET tovmo/member/address/location': ({ position = townCentre }) => ({
    map: { center: { location_x: position.lat, location_y: position.lng }, address_name_mode: 0 },
  }),

  /** Somewhere near, until the rider asks. */
  'GET tovmo/member/address/handAdd': ({ data: { address = '' }, position = townCentre }) => {
    // Takes the first place found for the text, else the customer's position, else the town
    // centre.
    const { lat, lng } = searchPlaces(address)[0] ?? position
    return { address: { address: address.trim(), name: '', location_x: lat, location_y: lng } }
  },
} satisfies Routes
