/*
 * Checks both ways of getting red packets, one by one from the limited stock and all at once from
 * the greeting. Each test enrols its own members and asks through the routes, then compares the
 * answers with the wallet and with the pages as they are shown afterwards.
 */
import { expect, it } from 'vitest'
import type { DiyPageReply } from '../../src/records/decorated-page'
import type { CollectRedpacketRow, GiftSet } from '../../src/records/red-packets'
import { call } from '../desk/caller'
import { deskOf } from '../base/desk'
import { enrol } from '../people/members'
import { profileOf } from '../people/session'
import { isSpendable, redPacketsOf } from '../wallet/red-packets'

/**
 * The functions returned share one session, so what `ask` takes shows up in `gifts` and
 * `greeting`. The pages are fetched anew at each call.
 */
function newMember(desk = '') {
  const member = enrol()
  const session = { istate: profileOf(member).token }
  const ask = async <Payload>(route: `${'GET' | 'POST'} ${string}`, data = {}) =>
    (await call<Payload>(route, data, { session, desk })).message
  const page = async (route: `GET ${string}`, data = {}) => (await ask<DiyPageReply>(route, data)).message
  const gifts = async () =>
    Object.values((await page('GET diypage/diy', { id: 'offers' })).diy.data.items).find(
      ({ id }) => id === 'collectRedpacket',
    )!.data as CollectRedpacketRow[]
  // Undefined when the home page comes without a greeting, which the tests below count on.
  const greeting = async () => (await page('GET tovmo/home/index/index')).superRedpacketData?.message as GiftSet
  return { id: member.id, ask, gifts, greeting }
}

const take = 'POST tovmo/channel/redpacket/get'
const takeAll = 'POST tovmo/channel/redpacket/gift'

it('gives each member one red packet of a kind while there are some left', async () => {
  // Without a session there is no member to give anything to.
  expect((await call(take, { id: 1 })).message.errno).toBe(41009)
  const { id, ask, gifts } = newMember()
  const before = await gifts()
  const open = before.find(({ handle }) => handle?.status === 1)!
  // One gift starts with 200 of 200 taken, so there is a sold-out row from the beginning.
  const gone = before.find(({ percent }) => percent === 100)!

  expect(await ask(take, { id: open.id })).toMatchObject({ errno: 0 })
  expect(await ask(take, { id: open.id })).toMatchObject({ errno: -1, message: '您已经领取过了' })
  expect(await ask(take, { id: gone.id })).toMatchObject({ errno: -1, message: '红包已经抢光了' })
  expect(await ask(take, { id: 999 })).toMatchObject({ errno: -1 })

  // The wallet counts in cents and the row in yuan: 600 / 100 against 6.
  expect(redPacketsOf(id).map((packet) => [packet.off / 100, isSpendable(packet)])).toEqual([[open.discount, true]])
  const after = (await gifts()).find((row) => row.id === open.id)!
  expect(after.handle).toEqual({ status: 2, text: '去使用' })
  expect(after.num_cn).not.toBe(open.num_cn)
})

it('greets new members with a set of red packets, until they have taken it or some minutes are over', async () => {
  const { id, ask, greeting } = newMember()
  const { redpackets, page } = await greeting()
  expect(page.redpacket_status).toBe(1)
  expect(await ask(takeAll, { agentid: page.agentid })).toMatchObject({ errno: 0 })
  // The first gift of the set is already there, so `take` refuses before any other is given twice.
  expect(await ask(takeAll, { agentid: page.agentid })).toMatchObject({ errno: -1 })
  expect(redPacketsOf(id)).toHaveLength(redpackets.length)
  expect(await greeting()).toBeUndefined()

  const desk = 'who closes the greeting'
  const other = newMember(desk)
  // This visit has to come before the clock is moved: `isNewHere` counts its five minutes from the
  // first time it is asked, and ten minutes are well past them.
  expect(await other.greeting()).toBeDefined()
  deskOf(desk).clockAhead = 10 * 60_000
  expect(await other.greeting()).toBeUndefined()
})
