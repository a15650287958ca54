/*
 * Lets a customer alter an order that is already placed: the delivery address once, and before
 * payment the note, the mobile number and the sets of tableware. Each kind of change has a
 * function that fills the form and one that saves it. Both run the same check, so a form left open
 * while the order moved on is refused on saving. The saving functions change the order they are
 * given and answer the text to show.
 */
import type { AddressChange, OrderInfo, OrderInfoReply } from '../../src/records/order-changes'
import { num, same } from '../../src/common/utils/values'
import { checkMobile } from '../people/account/mobile-proof'
import { addressesOf, toAddressInfo, type Address } from '../people/addresses'
import { refuse } from '../ask'
import { deliversTo } from '../store/reach'
import { kilometresBetween } from '../town/areas'
import type { Order, Receiver } from './orders'
import { statusOf } from './progress'

/** Riders make a small detour, once. */
const mostKilometres = 3

/** Until the rider knows the way; what neighbours get together goes where they have agreed. */
export const canRedirect = (order: Order): boolean =>
  order.kind === 'delivery' && !order.groupMeal?.isForAll && !order.isRedirected && statusOf(order) <= 2

function checkRedirect(order: Order): void {
  // Asked first, because canRedirect is false for a redirected order too, and the customer would
  // be told that cooking had begun.
  if (order.isRedirected) refuse('地址已修改过，不能再次修改')
  if (!canRedirect(order)) refuse('订单已开始制作，不能修改地址')
}

/**
 * Measured from where the order goes now, not from the store, and exactly 3 km still passes. An
 * order whose receiver has no point is near nothing.
 */
const isNear = ({ receiver: { point }, store }: Order, address: Address) =>
  !!point && kilometresBetween(point, address) <= mostKilometres && deliversTo(store, address)

const isSameReceiver = (one: Receiver, other: Receiver) =>
  one.address === other.address && one.name === other.name && one.mobile === other.mobile

export function toAddressChange(order: Order): AddressChange {
  checkRedirect(order)
  const { address, name: username, sex, mobile } = order.receiver
  // The order keeps no address id, so each saved address is turned into a receiver and compared by
  // its text. The one in use is then not offered again.
  const others = addressesOf(order.memberId).filter((other) => !isSameReceiver(receiverAt(other), order.receiver))
  return {
    order: { id: order.id, sid: order.store.id, address, username, sex, mobile },
    addresses: {
      available: others.filter((other) => isNear(order, other)).map(toAddressInfo),
      dis_available: others.filter((other) => !isNear(order, other)).map(toAddressInfo),
    },
    config: { address_update_num: 1, newaddress_distance: mostKilometres },
  }
}

/**
 * The trim takes away the space that an empty number would leave behind the place.
 */
export const receiverAt = ({ name, sex, mobile, place, number, lat, lng }: Address): Receiver => ({
  name,
  sex,
  mobile,
  address: `${place} ${number}`.trim(),
  point: { lat, lng },
})

export function redirect(order: Order, addressId: string | undefined): string {
  // Looks only among the addresses of the member who ordered, so an id from anybody else counts as
  // not found.
  const address = addressesOf(order.memberId).find(({ id }) => same(id, addressId)) ?? refuse('地址不存在或已删除')
  // Sent again, because no answer came, it is done once.
  if (!(order.isRedirected && isSameReceiver(receiverAt(address), order.receiver))) {
    checkRedirect(order)
    // Must come before the receiver is replaced: afterwards the new address would be measured
    // against itself.
    if (!isNear(order, address)) refuse('新地址超出可更改范围')
    order.receiver = receiverAt(address)
    // Closes canRedirect for good, and lets the same request, sent again, be recognised above.
    order.isRedirected = true
  }
  return '修改成功，已通知商家和骑手'
}

/** The store reads it when the order is paid. */
export const canCorrect = (order: Order): boolean => order.kind === 'delivery' && !order.payment && statusOf(order) < 5

function checkCorrection(order: Order): void {
  if (!canCorrect(order)) refuse('订单已支付或已结束，不能修改')
}

export function toOrderInfo(order: Order): OrderInfoReply {
  checkCorrection(order)
  const { id, note, receiver, people, store } = order
  return {
    order: { id, note, mobile: receiver.mobile, person_num: people },
    store: { order_note: store.terms.readyNotes },
  }
}

const longestNote = 50

/**
 * Typed by the keys of OrderInfo, so a new field there does not compile until it has its own rule
 * here.
 */
const corrections: Record<keyof OrderInfo, (order: Order, value: string) => void> = {
  note(order, note) {
    if (note.length > longestNote) refuse(`备注最多${longestNote}字`)
    order.note = note
  },
  mobile(order, mobile) {
    order.receiver = { ...order.receiver, mobile: checkMobile(mobile) }
  },
  person_num(order, people) {
    // The range is tested before the fraction is cut off: 4.7 is kept as 4, but 5.2 is refused.
    if (num(people) < 1 || num(people) > 5) refuse('请选择餐具数量')
    order.people = Math.trunc(num(people))
  },
}

export function correct(order: Order, data: { type?: string } & Partial<Record<keyof OrderInfo, string>>): string {
  checkCorrection(order)
  const type = data.type as keyof OrderInfo
  // The type comes from the request. Only own keys count, so a missing type or an inherited name
  // such as "toString" is refused before the call below.
  if (!Object.hasOwn(corrections, type)) refuse('这一项不能修改')
  // A missing value is taken as empty text, which clears a note.
  corrections[type](order, data[type] ?? '')
  return '修改成功'
}
