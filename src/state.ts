import { reactive } from 'vue'
import type { CartInfo } from '@/records/cart'
import {
  newOrderExtra,
  type CountryCode,
  type DiningTable,
  type OrderExtra,
  type OrderKind,
  type ReserveExtra,
  type TableCategory,
} from '@/records/drafts'
import { newErrandDraft, newErrandStoreDraft, type ErrandDraft, type ErrandStoreDraft } from '@/records/errand-forms'
import type { PlaceRow } from '@/records/map'
import type {
  Figure,
  HeaderStyle,
  LocationInfo,
  MenuFooter,
  NoServiceNotice,
  Query,
  ThemeConfig,
} from '@/records/platform'
import { getStorage, isExpired, setStorage } from '@/common/utils/storage'
import { extend, isOn, isOwnName, isRecord, num } from '@/common/utils/values'

/** A type, not an interface: `writeState` walks through it by name. */
export type State = {
  v_locationInfo: LocationInfo
  /** 1 once the location changed; pages that depend on it load again and write 0. */
  v_locationChange: number
  /** Where the customer returns after completing the profile. */
  v_lastpage: string
  v_menufooter: MenuFooter
  v_headerStyle: HeaderStyle
  v_theme: ThemeConfig
  v_noservice: NoServiceNotice | undefined
  /** 1 takeaway, 3 at a table, 4 reservation. */
  v_omode: number
  /** `feesFor` is the `order_type` that was chosen when the platform was asked for it. */
  v_cart: Partial<CartInfo> & { feesFor?: Figure }
  /** The pocket into which goods go. */
  v_koudaiIndex: number
  /** 1 while the cart is being changed. */
  v_cart_disabled: number
  v_chainSid: Figure
  v_ignoreScrmwelfare: number
  v_scrmwelfare: { status?: Figure; url?: string }
  /** The draft of an order. Empty once that is placed. */
  v_orderExtra: Partial<OrderExtra>
  /** What is ordered with it, and the drafts of the other kinds. */
  v_orderKind: OrderKind
  v_otherOrders: Partial<Record<OrderKind, Partial<OrderExtra>>>
  v_table: DiningTable
  v_tableCategory: TableCategory
  /** The draft of a reservation, and those at other stores. */
  v_reserveExtra: ReserveExtra
  v_otherReservations: Record<string, ReserveExtra>
  v_erranderExtra: ErrandDraft
  v_erranderSceneId: Figure
  v_erranderStoreExtra: ErrandStoreDraft
  v_erranderStoreSceneMode: string
  v_erranderStoreSceneOrderId: Figure
  v_erranderStoreOrderSearch: { items: Query; num?: number }
  /** The place that was found on the map for the address being written. */
  v_editAddress: Partial<PlaceRow>
  v_country: CountryCode
  v_isBindMobile: number
}

export const newHeaderStyle = (): HeaderStyle => ({
  background: '#FF2D3B',
  titleColor: '#FFFFFF',
  backIconColor: '#FFFFFF',
})

const initial = (): State => ({
  v_locationInfo: {},
  v_locationChange: 0,
  v_lastpage: '',
  v_menufooter: { params: {}, css: {}, data: {}, list: [] },
  v_headerStyle: newHeaderStyle(),
  v_theme: { themecolor: 'red' },
  v_noservice: undefined,
  v_omode: 1,
  v_cart: { data: {} },
  v_koudaiIndex: 0,
  v_cart_disabled: 0,
  v_chainSid: 0,
  v_ignoreScrmwelfare: 0,
  v_scrmwelfare: {},
  v_orderExtra: newOrderExtra(),
  v_orderKind: 'takeaway',
  v_otherOrders: {},
  v_table: { category: {} },
  v_tableCategory: {},
  v_reserveExtra: {},
  v_otherReservations: {},
  v_erranderExtra: newErrandDraft(),
  v_erranderSceneId: 0,
  v_erranderStoreExtra: newErrandStoreDraft(),
  v_erranderStoreSceneMode: '',
  v_erranderStoreSceneOrderId: 0,
  v_erranderStoreOrderSearch: { items: {} },
  v_editAddress: {},
  v_country: {},
  v_isBindMobile: 1,
})

/** Kept on the phone with every write; the last two start afresh all the same. */
const restored = [
  'v_locationInfo',
  'v_menufooter',
  'v_omode',
  'v_table',
  'v_tableCategory',
  'v_reserveExtra',
  'v_headerStyle',
] as const
const persisted: ReadonlySet<string> = new Set([...restored, 'v_lastpage', 'v_theme'])

/** What the last run left on the phone; called once, at the start. */
export function restoreState() {
  const stored = getStorage<Partial<State>>('lifeData') || {}
  const kept = restored.map((name) => [name, isExpired(stored[name]) ? {} : stored[name]] as const)
  extend(state, Object.fromEntries(kept))
}

/** What pages share. Read it here; write it with `writeState`. */
export const state: Readonly<State> = reactive(initial())

/** Writes a name of the state, or a member of it as in "v_orderExtra.order_type". */
export function writeState<Name extends keyof State>(name: Name, value: State[Name]): void
export function writeState(name: `${keyof State}.${string}`, value: unknown): void
export function writeState(path: string, value: unknown) {
  const names = path.split('.')
  const name = names[0] as keyof State
  if (!names.every(isOwnName) || (!(name in state) && names.length > 1)) return
  if (name === 'v_locationInfo' && names.length === 1) noticeNewPlace(value as LocationInfo)

  let holder: Query = state
  for (const member of names.slice(0, -1)) {
    if (!isRecord(holder[member])) holder[member] = {}
    holder = holder[member] as Query
  }
  holder[names[names.length - 1]!] = value
  if (persisted.has(name)) persist(name)
}

function noticeNewPlace({ last_location_x, location_x }: LocationInfo) {
  if (num(last_location_x) && num(last_location_x) !== num(location_x)) writeState('v_locationChange', 1)
}

/** Callers give `expire` in seconds to live; above this it is a time already. */
const asTime = 1e9

function persist(name: keyof State) {
  const value: unknown = state[name]
  if (isRecord(value) && num(value.expire) > 0 && num(value.expire) < asTime)
    value.expire = Math.trunc(Date.now() / 1000) + num(value.expire)
  setStorage(`lifeData.${name}`, value)
}

const ofCustomer = [
  'v_orderExtra',
  'v_orderKind',
  'v_otherOrders',
  'v_reserveExtra',
  'v_otherReservations',
  'v_table',
  'v_tableCategory',
  'v_erranderExtra',
  'v_erranderStoreExtra',
  'v_erranderStoreOrderSearch',
  'v_editAddress',
  'v_lastpage',
] as const

/** What the last customer was about to do is not the next one’s, nor is the address where they wanted it. */
export function resetDrafts() {
  const anew = initial()
  for (const name of ofCustomer) writeState(name, anew[name])
  if (isOn(state.v_locationInfo.is_handle)) writeState('v_locationInfo', {})
}

/** A value by name, or a member of it; "" when it is missing, {} once it has expired. */
export function getStateValue<Name extends keyof State>(name: Name): State[Name]
export function getStateValue(name: string): unknown
export function getStateValue(path: string): unknown {
  const [name, ...members] = path.split('.')
  let value: unknown = state[name as keyof State]
  for (const member of members) value = (isRecord(value) && isOwnName(member) && value[member]) || ''
  return isExpired(value) ? {} : value
}
