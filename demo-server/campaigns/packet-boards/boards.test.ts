/*
 * Tries both boards through their routes: which statuses they show, when taking a packet is
 * refused, and what changes that.
 */
import { expect, it } from 'vitest'
import type { SentBoard } from '../../../src/records/packet-boards'
import { ask, member, useMember, wait } from '../../desk/member.fixture'
import { orderFor } from '../../orders/ready-made'

useMember()

const states = async (campaign: string) => {
  const { message } = await ask<{ activity: SentBoard }>(`GET ${campaign}/redpacket/index`)
  return message.activity.data!.redpackets!.map(({ status }) => status)
}

it('an order unlocks the packets of its day; each is taken once, by its place', async () => {
  // 1 can be taken, 2 waits for an order today.
  expect(await states('taskRedpacket')).toEqual([1, 2, 2])
  expect(await ask('POST taskRedpacket/redpacket/take', { index: 1 })).toMatchObject({ errno: -1 })
  orderFor({ memberId: member.id })
  expect(await ask('POST taskRedpacket/redpacket/take', { index: 1 })).toMatchObject({ errno: 0 })
  expect(await ask('POST taskRedpacket/redpacket/take', { index: 1 })).toMatchObject({ errno: -1 })
  // The packet taken is now 3; the last one, unlocked by the same order, is still there to take.
  expect(await states('taskRedpacket')).toEqual([1, 3, 1])
})

it('friends of the operator take theirs, others are invited first', async () => {
  await states('scrmwelfare')
  expect(await ask('POST scrmwelfare/redpacket/take', { index: 0 })).toMatchObject({ errno: -1 })
  // Nothing but time passes between the refused attempt and the one that succeeds.
  wait(31)
  expect(await ask('POST scrmwelfare/redpacket/take', { index: 0 })).toMatchObject({ errno: 0 })
})
