/*
 * Tests the address routes through real calls: the single default, the check of a store's reach,
 * and the wall between members. `enter` enrols a fresh member and returns helpers tied to its
 * session, so tests share no addresses. Such a member already has one address, 滨江花园, which is why
 * it turns up in the expected lists.
 */
import { expect, test } from 'vitest'
import type { AddressInfo, AddressSheet } from '../../src/records/address'
import { call } from '../desk/caller'
import { enrolTester } from '../desk/tester'
import { stores } from '../town/town'
import { estates } from '../town/streets'

const form = { address: '江南里', realname: '林小满', mobile: '13800002233', sex: 0, tag: 1, is_default: 0 }
const at = (title: string) => {
  const { lat, lng } = estates.find((estate) => estate.title === title)!
  return { address: title, location_x: lat, location_y: lng }
}

/** A member of its own, with one address in the south of the town. */
function enter() {
  const { profile } = enrolTester()
  const session = { istate: profile.token }
  const ask = async <Payload>(route: Parameters<typeof call>[0], data = {}) =>
    (await call<Payload>(route, data, { session })).message
  // Later spreads win, so `data` can override the place, any field of the form, and the id; id 0
  // adds a new address.
  const save = (data = {}) =>
    ask<number>('POST tovmo/member/address/post', { id: 0, ...form, ...at('江南里'), ...data })
  const list = async (data = {}) => (await ask<AddressInfo[]>('GET tovmo/member/address', data)).message
  return { ask, save, list }
}

test('there is one default address, and the others keep what they had', async () => {
  const { ask, save, list } = enter()
  const marks = async () => (await list()).map(({ address, is_default }) => [address, is_default])
  // Not the default, as the member already has an address. The next one asks to be it and takes
  // the mark from 滨江花园.
  const { message: id } = await save()
  await save({ ...at('栗城大学'), is_default: 1 })
  expect(await marks()).toEqual([
    ['栗城大学', 1],
    ['江南里', 0],
    ['滨江花园', 0],
  ])
  // Saving with a known id replaces that address, and the keyword below finds it across place and
  // number.
  await save({ id, ...at('梧桐公寓'), number: '2 幢' })
  expect((await list({ keyword: '公寓 2' })).map(({ id }) => id)).toEqual([id])
  expect((await ask<AddressSheet>('GET tovmo/member/address/post', { id })).message).toMatchObject({ sex: 0, tag: 1 })
})

test('an address must lie where the store delivers, unless the customer insists', async () => {
  const { ask, save } = enter()
  const sid = stores.find(({ areaId }) => areaId === 1)!.id
  const far = { sid, ...at('栗城火车站') }
  expect(await save(far)).toMatchObject({ errno: -1000 })
  // Only `force` differs from the refused call, so it alone makes the saving succeed.
  expect(await save({ ...far, force: 1 })).toMatchObject({ errno: 0 })
  expect((await ask('GET tovmo/member/address', { sid })).message).toMatchObject({
    available: [{ address: '滨江花园' }],
    dis_available: [{ address: '栗城火车站' }],
  })
})

test("nobody sees, changes or deletes another member's address", async () => {
  const [owner, other] = [enter(), enter()]
  const { message: id } = await owner.save()
  for (const route of ['GET tovmo/member/address/post', 'POST tovmo/member/address/del'] as const) {
    expect(await other.ask(route, { id })).toMatchObject({ errno: -1, message: '地址不存在或已删除' })
  }
  // Saving under a foreign id must fail too, and must not quietly add a copy: the list still has
  // only the address from the start.
  expect((await other.save({ id })).errno).toBe(-1)
  expect(await other.list()).toHaveLength(1)
  // Without a session there is no member to list addresses for, which has a code of its own.
  expect((await call('GET tovmo/member/address')).message.errno).toBe(41009)

  await owner.ask('POST tovmo/member/address/del', { id })
  expect((await owner.list()).map(({ address }) => address)).toEqual(['滨江花园'])
})
