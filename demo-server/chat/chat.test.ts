/*
 * Checks chats through the same requests that the app sends: answers and unread counts, paging,
 * ownership and the live line. Where the other side has to speak at a chosen moment, the tests
 * call the chat functions directly.
 */
import { expect, it } from 'vitest'
import type { ChatListItem, ChatMessage, ChatReply } from '../../src/records/chat'
import { ask, member, session, useMember, wait } from '../desk/member.fixture'
import { enrolTester } from '../desk/tester'
import { answer } from '../platform'
import { markAsSeen, openChat, say, write } from './chats'

useMember()

/**
 * Opens the chat with the clerk of store 1 unless told otherwise; opening also marks everything as
 * seen.
 */
const open = async (data = {}) =>
  (await ask<ChatReply>('GET kefu/member/chat', { relation: 'member2clerk', kefuopenid: 1, ...data })).message
const rows = async () => (await ask<{ chats: { chats: ChatListItem[] } }>('GET kefu/member/index')).message.chats.chats
const texts = (logs: ChatMessage[] = []) => logs.map(({ content }) => content)

it('answers what a member writes, and counts as unread what was said meanwhile', async () => {
  const { chat } = await open()
  expect(
    await ask('POST kefu/member/addchat', { chatid: chat.id, type: 'text', content: '少了一双筷子' }),
  ).toMatchObject({
    errno: 0,
  })
  // The answer is due only after three seconds, so the member's own words are still the newest.
  expect((await rows())[0]).toMatchObject({ notread: 0, content: '少了一双筷子' })
  wait(4)
  // 少 in the message picks the answer that apologises.
  expect((await rows())[0]).toMatchObject({ notread: 1, content: expect.stringContaining('抱歉') })
  // The greeting, the member's message and the answer.
  expect((await open()).chatlog!.logs).toHaveLength(3)
  expect((await rows())[0]!.notread).toBe(0)
})

it('tells a thousand messages in batches, each once and in order', async () => {
  const chat = openChat(member.id, 'member2clerk', '1')
  for (let number = 1; number < 1000; number++) say(chat, String(number))
  const { chatlog } = await open({ psize: 100 })
  let [all, min] = [texts(chatlog!.logs), chatlog!.min]
  while (min) {
    const { message } = await ask<Pick<ChatReply, 'chatlog'>>('GET kefu/member/more', {
      chatid: chat.id,
      min,
      psize: 100,
    })
    // Each further batch is older, so it goes in front; a `min` of 0 ends the loop.
    all = [...texts(message.chatlog!.logs), ...all]
    min = message.chatlog!.min
  }
  // The first message is the greeting, which leaves the 999 numbered ones.
  expect(all.slice(1)).toEqual(Array.from({ length: 999 }, (_, index) => String(index + 1)))
})

it('keeps chats to their member, and sends nothing that is not theirs', async () => {
  const { chat } = await open()
  const other = { istate: enrolTester().profile.token }
  expect(await ask('GET kefu/member/more', { chatid: chat.id, min: 9 }, other)).toMatchObject({ errno: -1 })
  const send = (type: string, content: string) => ask('POST kefu/member/addchat', { chatid: chat.id, type, content })
  // This name was never sent in as a picture.
  expect(await send('image', '../../package.json')).toMatchObject({ errno: -1 })
  expect(await send('orderTakeout', '20270001')).toMatchObject({ errno: -1 })
  // No order of this member was brought by that rider, so no chat opens.
  expect(await ask('GET kefu/member/chat', { relation: 'member2deliveryer', kefuopenid: 'rider-1' })).toMatchObject({
    errno: -1,
  })
})

it('a phone that takes the line up again hears what it has missed, until it signs out', async () => {
  const chat = openChat(member.id, 'member2kefu', '')
  // Marks the greeting as seen, or it would be heard before the refund message.
  markAsSeen(chat)
  say(chat, '您的退款已到账')
  // The member's own message never counts as unread, so it must not turn up on the line.
  write(chat, 'text', '喂？')
  const call = () => answer({ method: 'GET', url: `/demo/live?istate=${encodeURIComponent(session.istate)}` })
  const response = await call()
  const reader = response.body!.pipeThrough(new TextDecoderStream()).getReader()
  const hear = async () => (await reader.read()).value
  // The first chunk of the stream is read and dropped; messages come after it.
  await hear()
  expect(await hear()).toContain('您的退款已到账')
  say(chat, '还有别的问题吗')
  expect(await hear()).toContain('还有别的问题吗')
  await ask('POST tovmo/member/profile/loginout')
  // Signing out hangs up the lines opened with that token, which ends the stream.
  expect((await reader.read()).done).toBe(true)
  // The token no longer stands for a member, so calling again gets an empty 204.
  expect((await call()).status).toBe(204)
})
