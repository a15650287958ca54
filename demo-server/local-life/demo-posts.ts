/*
 * Puts four posts of one member on the board. Three go in through pinUp, which takes their times
 * directly, and the fourth goes through publish with its ids as strings, the way a form sends
 * them. A neighbour's comment and its answer give the first post a conversation.
 */
import { addDays, subDays, subMinutes } from 'date-fns'
import type { Member } from '../people/members'
import { pictured } from '../town/tints'
import { neighbour } from './neighbours'
import { postCategories } from './post-categories'
import { answer, commentOn, pinUp } from './posts'
import { publish } from './publishing'

/** What the demo's member has put up so far: a post in every state. */
export function postAsUsual({ id: authorId, nickname, mobile }: Member): void {
  const category = (title: string) => postCategories.find((category) => category.title === title)!
  const own = { authorId, nickname, mobile }
  const daysAgo = (days: number) => ({ at: subDays(new Date(), days), judgedAt: subDays(new Date(), days) })

  const lamp = pinUp({
    ...own,
    ...daysAgo(2),
    category: category('二手闲置'),
    childId: 301,
    text: '搬家出一盏落地灯和一个小茶几，用了一年，一点磕碰都没有。茶几 60，灯 40，一起拿 80。滨江花园 3 幢楼下自提。',
    tags: ['可自提', '可小刀'],
    pictures: ['💡', '🪑', '🪴'].map(pictured),
    looks: 126,
    likes: 8,
  })
  const reader = neighbour('二宝爸')
  commentOn(lamp, reader, '灯是暖光的吗？想放宝宝房间')
  // The answer needs the id of the comment, so the comment has to be made first.
  answer(lamp, lamp.comments[0]!.id, authorId, reader, '是暖光，三档可以调[微笑]')

  pinUp({
    ...own,
    category: category('同城活动'),
    text: '想组一个周三晚上的手工局，钩杯垫，材料我来带，茶水 AA。',
    tags: ['AA', '新人友好'],
    pictures: [pictured('🧶')],
    at: subMinutes(new Date(), 50),
    judgedAt: addDays(new Date(), 1),
  })
  pinUp({
    ...own,
    ...daysAgo(9),
    category: category('邻里互助'),
    text: '需要贷款的邻居看过来，朋友开的公司，当天放款！',
    isFit: false,
  })
  // 4 is 求职招聘, which has a fee of 500 cents, and 402 is 求职, the second entry below it.
  publish(authorId, '4', '402', {
    content: '周末想接一点手绘海报的活，奶茶店、花店都画过，可以先看样图。',
    nickname,
    mobile,
    keyword: ['兼职'],
  })
}
