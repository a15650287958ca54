/*
 * Checks what a customer may still do to an order once it is placed: move it, correct it, tip for
 * it and rate it. Each test makes orders for the shared member, brings them to a certain status
 * with `moveOn`, and asks through the routes. Most steps come in pairs, a refusal and a success,
 * so that only the point in question differs.
 */
import { expect, it } from 'vitest'
import type { Order as OrderRecord } from '../../src/records/order'
import type { AddressChange, OrderInfoReply } from '../../src/records/order-changes'
import type { StoreComment } from '../../src/records/reviews'
import { saveAddress } from '../people/addresses'
import { ask, member, useMember } from '../desk/member.fixture'
import { estates } from '../town/streets'
import type { Order } from './orders'
import { moveOn } from './progress'
import { orderFor } from './ready-made'

// Orders and addresses are made for `member.id`, and `ask` speaks for the same member;
// `askedOrder` would refuse anybody else's order.
useMember()

const show = async ({ id }: Order) =>
  (await ask<{ order: OrderRecord }>('GET tovmo/order/index/order', { id })).message.order

/**
 * The title must be one of `estates`, or the lookup throws. The place and number saved here come
 * back joined, as in `江南里 1 幢`.
 */
const liveAt = (title: string) => {
  const { lat, lng } = estates.find((estate) => estate.title === title)!
  const who = { name: '小满', sex: '女士', mobile: '13800002233', tag: '' } as const
  return saveAddress(member.id, { place: title, number: '1 幢', lat, lng, ...who }).id
}

it('an order goes to another address nearby, once, and before the rider knows the way', async () => {
  const route = 'tovmo/order/index/update_address'
  const order = orderFor({ memberId: member.id })
  const [near, far] = [liveAt('江南里'), liveAt('老码头创意园')]
  const { addresses } = (await ask<AddressChange>(`GET ${route}`, { id: order.id })).message
  expect(addresses).toMatchObject({ available: [{ id: near }], dis_available: [{ id: far }] })

  // The refused address does not use up the one change, since the near one goes through right
  // after it.
  expect(await ask(`POST ${route}`, { id: order.id, address_id: far })).toMatchObject({ errno: -1 })
  // The answer may get lost.
  for (const address_id of [near, near])
    expect(await ask(`POST ${route}`, { id: order.id, address_id })).toMatchObject({ errno: 0 })
  expect(await show(order)).toMatchObject({ address: '江南里 1 幢', username: '小满' })
  // Sending the same address twice was fine, but the form for choosing another is closed after the
  // first change.
  expect(await ask(`GET ${route}`, { id: order.id })).toMatchObject({
    errno: -1,
    message: '地址已修改过，不能再次修改',
  })

  // A fresh order, whose change is not used up, so that only status 4 can be the reason for the
  // refusal.
  const ridden = orderFor({ memberId: member.id })
  moveOn(ridden, 4)
  expect(await ask(`POST ${route}`, { id: ridden.id, address_id: near })).toMatchObject({ errno: -1 })
})

it('note, phone and tableware can be corrected until the order is paid, and nothing else', async () => {
  const route = 'tovmo/order/index/order_info_update'
  // An empty `way` leaves the order unpaid; it is paid further down, and from then on corrections
  // are refused.
  const order = orderFor({ memberId: member.id, way: '' })
  // The value travels in a field named after the type: `{ type: 'note', note: '…' }`.
  const correct = (type: string, value: string) => ask(`POST ${route}`, { id: order.id, type, [type]: value })
  // These signs have a meaning in queries and forms, so the note only comes back whole if it is
  // encoded on its way.
  const note = '少辣&不要葱=1 100%#'
  for (const [type, value] of [
    ['note', note],
    ['mobile', '13900001111'],
    ['person_num', '3'],
  ] as const)
    expect(await correct(type, value)).toMatchObject({ errno: 0 })
  expect((await ask<OrderInfoReply>(`GET ${route}`, { id: order.id })).message.order).toMatchObject({
    note,
    mobile: '13900001111',
    person_num: 3,
  })
  // A note one character over 50, a bad number and too many people, then two types that cannot be
  // corrected. Every plain object inherits `constructor`, so a bare lookup by type would find
  // something there.
  for (const [type, value] of [
    ['note', '长'.repeat(51)],
    ['mobile', '123'],
    ['person_num', '99'],
    ['final_fee', '0'],
    ['constructor', '0'],
  ] as const)
    expect(await correct(type, value)).toMatchObject({ errno: -1 })

  await ask('POST system/paycenter/pay', { id: order.id, order_type: 'takeout', pay_type: 'credit' })
  expect(await correct('note', '')).toMatchObject({ errno: -1 })
  expect(await show(order)).toMatchObject({ note, update_order_info_status: 0 })
})

it('riders get tips within the bounds, for what they have brought', async () => {
  const order = orderFor({ memberId: member.id })
  const tip = (fee: number | string) => ask<number>('POST tovmo/order/index/award', { id: order.id, fee })
  expect(await tip(5)).toMatchObject({ errno: -1 })
  moveOn(order, 5)
  // The order is done by now, so the amount alone is to blame: too little, too much, finer than a
  // cent, or no number.
  for (const fee of [0, 0.5, 51, 2.555, 'x']) expect(await tip(fee)).toMatchObject({ errno: -1 })
  // Copied before paying, as `member.balance` changes with it. The answer to a tip is the id to
  // pay for, and 2.5 yuan take 250 cents off the balance.
  const { balance } = member
  await ask('POST system/paycenter/pay', {
    id: (await tip(2.5)).message,
    order_type: 'deliveryer_award',
    pay_type: 'credit',
  })
  expect(balance - member.balance).toBe(250)
})

it('a rating stands in the store’s reviews, and can be changed but not wiped out', async () => {
  const order = orderFor({ memberId: member.id, sid: 5, dishes: ['麻辣小面', '冰粉'] })
  // Three goods are sent but one comes back as good, and the picture from elsewhere is dropped,
  // which leaves `thumbs` empty.
  const rate = (change = {}) =>
    ask('POST tovmo/order/comment/post', {
      id: order.id,
      goods_quality: 5,
      deliverScore: 4,
      note: '面很筋道',
      thumbs: '[{"url":"https://elsewhere.test/a.png","filename":"../a.png"}]',
      goods: '[{"id":1,"activity":1},{"id":2,"activity":2},{"id":9,"activity":1}]',
      ...change,
    })
  expect(await rate()).toMatchObject({ errno: -1 })
  moveOn(order, 5)
  expect(await rate()).toMatchObject({ errno: 0 })
  const reviews = async () =>
    (await ask<{ comments: StoreComment[] }>('GET tovmo/store/comment/list', { sid: 5, type: 0, note: 0, page: 1 }))
      .message.comments
  expect((await reviews())[0]).toMatchObject({ note: '面很筋道', data: { good: ['麻辣小面'] }, thumbs: [] })

  expect(await rate({ goods_quality: 0, note: '' })).toMatchObject({ errno: -1 })
  await rate({ note: '第二天还想吃', goods_quality: 4 })
  // The second review must not be the old text: a changed rating replaces the first and does not
  // stand beside it.
  expect((await reviews()).map(({ note }) => note).slice(0, 2)).toEqual([
    '第二天还想吃',
    expect.not.stringMatching('面很'),
  ])
  expect(await show(order)).toMatchObject({ is_comment: 1 })
})
