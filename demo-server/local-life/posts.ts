import { formatDistanceStrict, subMinutes } from 'date-fns'
import { zhCN } from 'date-fns/locale/zh-CN'
import type { ClassifiedPost } from '../../src/records/local-life'
import { refuse, type Ask } from '../ask'
import { now } from '../base/clock'
import { pageOf } from '../base/paging'
import { findMember, onMerge } from '../people/members'
import { picture } from '../base/pictures'
import { sum } from '../base/sum'
import { areasAt, townCentre } from '../town/areas'
import { figure } from '../town/figure'
import type { Picture, Tint } from '../town/records'
import { pictured } from '../town/tints'
import { writtenPosts, type WrittenPost } from './written-posts'

interface Post {
  id: number
  category: string
  nickname: string
  portrait: Picture
  at: Date
  isStuck: boolean
  /** Empty when nobody is to call. */
  mobile: string
  text: string
  tags: string[]
  pictures: Picture[]
  looks: number
  /** Of people from before the platform's memory. */
  likes: number
  likedBy: Set<string>
  comments: { nickname: string; text: string }[]
}

const grounds: Tint[] = ['honey', 'rose', 'sky', 'mint', 'peach']
const words = (text = '') => text.split(' ').filter(Boolean)

function pinUp(category: string, { by: [nickname, face], text, ...written }: WrittenPost, id: number): Post {
  return {
    id,
    category,
    nickname,
    portrait: { thing: face, tint: grounds[figure(nickname, 0, grounds.length - 1)]! },
    at: subMinutes(new Date(), figure(text, 4, written.isStuck ? 400 : 9000)),
    isStuck: written.isStuck ?? false,
    mobile: written.hasPhone ? `1380000${figure(nickname, 1000, 9999)}` : '',
    text,
    tags: words(written.tags),
    pictures: words(written.pictures).map(pictured),
    looks: figure(text, 60, 2400),
    likes: figure(text, 0, 46),
    likedBy: new Set(),
    comments: (written.comments ?? []).map(([nickname, text]) => ({ nickname, text })),
  }
}

/** What is to stay on top, then the newest first. */
const posts = Object.entries(writtenPosts)
  .flatMap(([category, written]) => written.map((post) => ({ category, post })))
  .map(({ category, post }, index) => pinUp(category, post, index + 1))
  .sort((one, other) => Number(other.isStuck) - Number(one.isStuck) || other.at.getTime() - one.at.getTime())

const postOf = (id: string | undefined) => posts.find((post) => post.id === Number(id)) ?? refuse('帖子不存在或已删除')

export function postPage({ data, position = townCentre, customer }: Pick<Ask, 'data' | 'position' | 'customer'>) {
  const { rows } = pageOf(areasAt(position).length ? posts : [], data)
  return { informations: rows.map((post) => toClassifiedPost(post, customer.id)) }
}

export const noticeBoardFigures = () => ({ falselooknum: sum(posts, ({ looks }) => looks), falsefabunum: posts.length })

export function countLook(id: string | undefined): void {
  postOf(id).looks++
}

export function likePost(id: string | undefined, memberId: string): void {
  const { likedBy } = postOf(id)
  if (likedBy.has(memberId)) refuse('您已经点过赞了')
  likedBy.add(memberId)
}

export function commentOn(id: string | undefined, memberId: string, text = ''): void {
  const post = postOf(id)
  if (!text.trim()) refuse('评论内容不能为空')
  post.comments.push({ nickname: findMember(memberId)!.nickname, text })
}

onMerge((goneId, memberId) => {
  for (const { likedBy } of posts) if (likedBy.delete(goneId)) likedBy.add(memberId)
})

/** What customers typed goes out as rich text, so its own signs must not read as markup. */
const asRichText = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;')

const toClassifiedPost = (post: Post, customerId: string): ClassifiedPost => ({
  id: post.id,
  nickname: post.nickname,
  ft_avatar: picture(post.portrait),
  addtime_cn: formatDistanceStrict(post.at, now(), { addSuffix: true, locale: zhCN }),
  is_stick: post.isStuck ? 1 : 0,
  mobile: post.mobile,
  keyword: post.tags,
  content_vue: asRichText(post.text),
  content_length: post.text.length,
  thumbs: post.pictures.map(picture),
  category: { title: post.category },
  likenum: post.likes + post.likedBy.size,
  is_like: post.likedBy.has(customerId) ? 1 : 0,
  looknum: post.looks,
  commentnum: post.comments.length,
  comments: post.comments.slice(-3).map(({ nickname, text }) => ({ nickname, content: asRichText(text) })),
})
