/*
 * Tests the paging and filtering of shops directly through goodShopPage, and the likes of posts
 * through whole requests with a session. The posts are shared state, so likes are compared with
 * the number before.
 */
import { expect, it } from 'vitest'
import type { ClassifiedPost } from '../../src/records/posts'
import { call } from '../desk/caller'
import { enrol, merge } from '../people/members'
import { profileOf } from '../people/session'
import { goodShopCategories, goodShopPage } from './good-shops'

const here = { lat: 30.205, lng: 120.21 }
const shopsFor = (data: Record<string, string>, position = here) => goodShopPage({ data, position }).store

it('lists fifteen shops as long as there are more, each of them once', () => {
  // The directory lists 69 shops, enough for four full pages. The fourth only helps to find
  // repeats.
  const pages = [1, 2, 3, 4].map((page) => shopsFor({ page: `${page}` }))
  expect(pages.slice(0, 3).map(({ length }) => length)).toEqual([15, 15, 15])
  const ids = pages.flat().map(({ id }) => id)
  expect(new Set(ids).size).toBe(ids.length)
  // Far outside the areas of the town, so the list is empty.
  expect(shopsFor({}, { lat: 31, lng: 121 })).toEqual([])
})

it('filters by category, but not by the sub-category that comes along with every sort', () => {
  const [food] = goodShopCategories
  const [everything, first] = food!.children!.map(({ id }) => String(id))
  // A page of 100 holds all shops, so the length of one page is the full count.
  const count = (haodian_cid: string, haodian_child_id: string) =>
    shopsFor({ psize: '100', haodian_cid, haodian_child_id }).length
  const inFood = count(`${food!.id}`, everything!)
  // Section 0 means none was chosen, so the sub-category must not narrow the list.
  expect(count('0', first!)).toBe(count('0', '0'))
  expect(count(`${food!.id}`, '0')).toBe(inFood)
  expect(inFood).toBeLessThan(count('0', '0'))
  expect(count(`${food!.id}`, first!)).toBeLessThan(inFood)
})

it('counts one like for each member, also when two accounts turn out to be one', async () => {
  const [one, other] = [enrol(), enrol()]
  const like = async (member = one) =>
    (await call('POST tongcheng/index/like', { id: 3 }, { session: { istate: profileOf(member).token } })).message
  const likes = async () => {
    const data = { psize: 100 }
    const { message } = await call<{ informations: ClassifiedPost[] }>('GET tongcheng/index/information', data)
    return message.message.informations.find(({ id }) => id === 3)!.likenum
  }
  const before = Number(await likes())
  // Without a session the like is refused, and the sums below show that it was not counted.
  expect((await call('POST tongcheng/index/like', { id: 3 })).message.errno).toBe(41009)
  // The calls run one after another, so the second is the repeat: from 10 likes, two accounts make
  // 12.
  expect([await like(), await like(), await like(other)].map(({ errno }) => errno)).toEqual([0, -1, 0])
  expect(await likes()).toBe(before + 2)
  merge(other, one)
  // Both likes now belong to one member, so 12 become 11.
  expect(await likes()).toBe(before + 1)
})
