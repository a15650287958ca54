/*
 * Plays a member who publishes, pays, changes and deletes posts through the routes, while a second
 * customer looks on. Payments are settled directly, and the clock is moved by hand to get past the
 * minute of judging and the days on top. The tests share one list of posts, so each deletes what
 * it has put up; otherwise the next would find it.
 */
import { addDays } from 'date-fns'
import { expect, it, vi } from 'vitest'
import type { ClassifiedPost, OwnPost, PostDetail } from '../../src/records/posts'
import { ask, member, session, useMember, wait } from '../desk/member.fixture'
import { enrolTester } from '../desk/tester'
import { settleWhole } from '../pay/payables'
import { findMember } from '../people/members'

useMember()

/** When the posts of the townspeople are up. */
const tomorrow = addDays(new Date(), 1)

/**
 * With information_id 0 the route publishes a new post; the first test puts an id there to change
 * one.
 */
const pet = { parentid: 7, childid: 0, information_id: 0 }
/**
 * Sent as JSON text, as the form does; the content holds the word that found() searches for.
 */
const draft = (more = {}) =>
  JSON.stringify({ content: '找一只叫豆包的猫', nickname: '小云', mobile: '13900001111', ...more })
type Published = { need_pay: number; id: number; information_id: number }
const publish = async (more = {}, where = pet, as = session) =>
  (await ask<Published>('POST tongcheng/publish/post', { ...where, publish: draft(more) }, as)).message
const pay = (id: number, as = member) => settleWhole('tongcheng', String(id), { way: 'wechat', memberId: as.id })
/**
 * The default of -1 asks for posts of every status.
 */
const own = async (status = -1) =>
  (await ask<{ informations: OwnPost[] }>('GET tongcheng/index/mine', { status })).message.informations
const found = async (as?: { istate: string }) =>
  (await ask<{ informations: ClassifiedPost[] }>('GET tongcheng/index/search', { keyword: '豆包' }, as)).message
    .informations

it('shows a post to others once it is paid and has passed, on top for as long as was paid for', async () => {
  const reader = { istate: enrolTester().profile.token }
  const { need_pay, id, information_id } = await publish({ days: 3 })
  expect(need_pay).toBe(1)
  expect(await own(1)).toMatchObject([{ id: information_id, order_id: id, status_all: { text: '待支付' } }])
  expect((await ask('GET tongcheng/index/detail', { id: information_id }, reader)).errno).toBe(-1)
  pay(id)
  expect((await own(2)).length).toBe(1)
  expect(await found(reader)).toEqual([])
  wait(61)
  expect(await found(reader)).toMatchObject([{ id: information_id, is_stick: 1 }])
  const paid = await ask<{ detail: PostDetail }>('GET tongcheng/index/detail', { id: 0, trade_id: id }, reader)
  expect(paid.message.detail.id).toBe(information_id)

  // Changed, it is looked at again; the days on top go on from when it was first read.
  await publish({ content: '豆包找到了' }, { ...pet, information_id })
  expect(await found(reader)).toEqual([])
  wait(61)
  expect(await found(reader)).toMatchObject([{ content_vue: '豆包找到了', is_stick: 1 }])
  // The days began about a minute after the payment, when the post passed; with both waits of 61
  // seconds, three more days lie just past their end.
  wait(3 * 24 * 3600)
  expect(await found(reader)).toMatchObject([{ is_stick: 0 }])
  await ask('POST tongcheng/index/del', { id: information_id, type: 'information' }, reader)
  expect((await own()).length).toBe(1)
  await ask('POST tongcheng/index/del', { id: information_id, type: 'information' })
  expect(await own()).toEqual([])
})

it('sells the last place on top once; the other has the money for it back', async () => {
  vi.setSystemTime(tomorrow)
  // Lost and found has one place, which somebody has.
  const lost = { ...pet, parentid: 2 }
  expect(await publish({ days: 7 }, lost)).toMatchObject({ need_pay: 0 })

  // These five and the next one fill the category. All seven are published before any is paid, so
  // the late one still gets its seven days quoted.
  const others = await Promise.all(Array.from({ length: 5 }, () => publish({ days: 1 })))
  const [mine, late] = [await publish({ days: 7 }), await publish({ days: 7 })]
  for (const { id } of [...others, mine!]) pay(id)
  // None of them can be read yet, but their places are gone.
  const before = findMember(member.id)!.balance
  // Seven days cost 1000 cents, and just that comes back; the post itself is still published.
  pay(late!.id)
  expect(findMember(member.id)!.balance - before).toBe(1000)
  wait(61)
  // Eight posts: six on top, then the late one and the one in lost and found, which got no place.
  expect((await found()).map(({ is_stick }) => is_stick)).toEqual([1, 1, 1, 1, 1, 1, 0, 0])
  for (const { id } of await own()) await ask('POST tongcheng/index/del', { id, type: 'information' })
})

it('publishes a post for its own fee, not for days on top that were bought meanwhile', async () => {
  const { id, information_id } = await publish({ days: 7 })
  const top = await ask<number>('POST tongcheng/publish/stick', { information_id, days: 1 })
  pay(top.message)
  // Still waiting, and still for the first trade, although the one for the top is paid.
  expect(await own(1)).toMatchObject([{ id: information_id, order_id: id }])
  pay(id)
  expect(await own(2)).toMatchObject([{ id: information_id }])
  await ask('POST tongcheng/index/del', { id: information_id, type: 'information' })
})

it('closes the payment of a post that was taken down', async () => {
  const { id, information_id } = await publish({ days: 1 })
  await ask('POST tongcheng/index/del', { id: information_id, type: 'information' })
  // The trade outlives its post, but without the post its state is closed.
  expect(() => pay(id)).toThrow()
})
