import { addDays, addMinutes, max, subMinutes } from 'date-fns'
import { refuse, type Ask } from '../ask'
import { now } from '../base/clock'
import { pageOf } from '../base/paging'
import { sum } from '../base/sum'
import { onMerge } from '../people/members'
import { areasAt, townCentre } from '../town/areas'
import { figure } from '../town/figure'
import type { Picture } from '../base/pictures'
import { pictured } from '../town/tints'
import { neighbour } from './neighbours'
import { postCategories, type PostCategory } from './post-categories'
import { writtenPosts, type WrittenPost } from './written-posts'

/** A post of the notice board. Whoever writes or comments is a member, townspeople as well. */
export interface Post {
  id: number
  authorId: string
  category: PostCategory
  /** The category within it; 0 = none. */
  childId: number
  /** Who is to be asked for. */
  nickname: string
  isAnonymous: boolean
  /** Empty when nobody is to call. */
  mobile: string
  text: string
  tags: string[]
  pictures: Picture[]
  /** The author's own, by their file names. */
  photos: string[]
  at: Date
  /** When the platform's people have looked at it; nothing while it is not paid. */
  judgedAt?: Date
  isFit: boolean
  /** When others could read it first. */
  shownSince?: Date
  /** Days on top, as they were bought. */
  topDays: { from: Date; days: number }[]
  looks: number
  /** Of people from before the platform's memory. */
  likes: number
  likedBy: Set<string>
  comments: Comment[]
}

/** What somebody says below a post. */
export interface Said {
  id: number
  authorId: string
  text: string
  at: Date
}
export interface Comment extends Said {
  answers: Answer[]
}
export interface Answer extends Said {
  toId: string
}

/** Far from the ids of posts, which pages have beside them. */
let lastSaid = 500_000
let lastPost = 0

const words = (text = '') => text.split(' ').filter(Boolean)

type NewPost = Pick<Post, 'authorId' | 'category' | 'text'> & Partial<Post>

export function pinUp(post: NewPost): Post {
  const added: Post = {
    id: ++lastPost,
    childId: 0,
    nickname: '',
    isAnonymous: false,
    mobile: '',
    tags: [],
    pictures: [],
    photos: [],
    at: now(),
    isFit: true,
    topDays: [],
    looks: 0,
    likes: 0,
    likedBy: new Set(),
    comments: [],
    ...post,
  }
  posts.push(added)
  return added
}

let posts: Post[] = []

function pinUpWritten(category: PostCategory, { by: [nickname], text, under, comments = [], ...written }: WrittenPost) {
  const at = subMinutes(new Date(), figure(text, 4, written.isStuck ? 400 : 9000))
  pinUp({
    authorId: neighbour(nickname),
    category,
    childId: category.below.find(({ title }) => title === under)?.id ?? 0,
    nickname,
    mobile: written.hasPhone ? `1380000${figure(nickname, 1000, 9999)}` : '',
    text,
    tags: words(written.tags),
    pictures: words(written.pictures).map(pictured),
    at,
    judgedAt: at,
    topDays: written.isStuck ? [{ from: at, days: 3650 }] : [],
    looks: figure(text, 60, 2400),
    likes: figure(text, 0, 46),
    comments: comments.map(([nickname, text], index) => ({
      id: ++lastSaid,
      authorId: neighbour(nickname),
      text,
      at: addMinutes(at, Math.min(index + 1, 3)),
      answers: [],
    })),
  })
}
for (const category of postCategories) {
  for (const written of writtenPosts[category.title] ?? []) pinUpWritten(category, written)
}

export type PostStatus = 1 | 2 | 3 | 4
export function statusOf({ judgedAt, isFit }: Post): PostStatus {
  if (!judgedAt) return 1
  if (judgedAt > now()) return 2
  return isFit ? 3 : 4
}

const shownFrom = ({ shownSince, judgedAt }: Post) => shownSince ?? judgedAt

/** Days that were bought follow each other, and begin once the post can be read. */
function topUntil(post: Post): Date | undefined {
  const start = shownFrom(post)
  if (!start) return undefined
  return post.topDays.reduce<Date | undefined>(
    (until, { from, days }) => addDays(max([start, from, until ?? start]), days),
    undefined,
  )
}
export const isOnTop = (post: Post) => statusOf(post) === 3 && (topUntil(post) ?? 0) > now()

/** A place is taken from the payment on, also while the post is still to be looked at. */
export function hasTopPlace(category: PostCategory): boolean {
  const taken = posts.filter(
    (post) => post.category === category && post.topDays.length > 0 && (topUntil(post) ?? Infinity) > now(),
  )
  return taken.length < category.topPlaces
}

/** The platform's people look at what is written, and are quick in the demo. */
export function sendIn(post: Post): void {
  if (statusOf(post) === 3) post.shownSince = shownFrom(post)
  post.judgedAt = addMinutes(now(), 1)
  post.isFit = !/贷款|刷单|代开/.test(post.text)
}

export function judge(post: Post, isFit: boolean): void {
  Object.assign(post, { judgedAt: now(), isFit })
}

export const findPost = (id: string | number | undefined) => posts.find((post) => post.id === Number(id))

/** A post as this customer may read it: before it has passed, only its author does. */
export function readablePost(id: string | number | undefined, customerId: string): Post {
  const post = findPost(id)
  return post && (statusOf(post) === 3 || post.authorId === customerId) ? post : refuse('帖子不存在或已删除')
}

export const ownPost = (id: string | number | undefined, memberId: string): Post => {
  const post = findPost(id)
  return post?.authorId === memberId ? post : refuse('帖子不存在或已删除')
}

export const ownPosts = (memberId: string): Post[] =>
  posts.filter(({ authorId }) => authorId === memberId).sort((one, other) => other.at.getTime() - one.at.getTime())

export function removePost(gone: Post): void {
  posts = posts.filter((post) => post !== gone)
}

/** What can be read here: what is on top, then the newest first. */
function shownPosts(position: Ask['position'] = townCentre, isWanted: (post: Post) => boolean = () => true) {
  if (!areasAt(position).length) return []
  return posts
    .filter((post) => statusOf(post) === 3 && isWanted(post))
    .map((post) => ({ post, isFirst: Number(isOnTop(post)) }))
    .sort((one, other) => other.isFirst - one.isFirst || other.post.at.getTime() - one.post.at.getTime())
    .map(({ post }) => post)
}

export const shownPage = (ask: Pick<Ask, 'data' | 'position'>, isWanted?: (post: Post) => boolean) =>
  pageOf(shownPosts(ask.position, isWanted), ask.data).rows

export function noticeBoardFigures() {
  const shown = posts.filter((post) => statusOf(post) === 3)
  return { falselooknum: sum(shown, ({ looks }) => looks), falsefabunum: shown.length }
}

export function likePost({ likedBy }: Post, memberId: string): void {
  if (likedBy.has(memberId)) refuse('您已经点过赞了')
  likedBy.add(memberId)
}

const mostLetters = 2000
function said(authorId: string, text = ''): Said {
  if (!text.trim()) refuse('评论内容不能为空')
  if (text.length > mostLetters) refuse(`最多${mostLetters}个字`)
  return { id: ++lastSaid, authorId, text, at: now() }
}

export function commentOn(post: Post, memberId: string, text: string | undefined): void {
  post.comments.push({ ...said(memberId, text), answers: [] })
}

/** Only who has said something below the comment, or wrote it, can be answered there. */
export function answer(post: Post, commentId: number, memberId: string, toId: string, text: string | undefined): void {
  const comment = post.comments.find(({ id }) => id === commentId) ?? refuse('评论不存在或已删除')
  if (![comment, ...comment.answers].some(({ authorId }) => authorId === toId)) refuse('评论不存在或已删除')
  comment.answers.push({ ...said(memberId, text), toId })
}

/** Takes back what the member has said, with the answers below it. */
export function takeBack(id: number, memberId: string): void {
  const isGone = (entry: Said) => entry.id === id && entry.authorId === memberId
  const lists: Said[][] = posts.flatMap(({ comments }) => [comments, ...comments.map(({ answers }) => answers)])
  const list = lists.find((list) => list.some(isGone)) ?? refuse('评论不存在或已删除')
  list.splice(list.findIndex(isGone), 1)
}

onMerge((goneId, memberId) => {
  const moved = (id: string) => (id === goneId ? memberId : id)
  for (const post of posts) {
    post.authorId = moved(post.authorId)
    if (post.likedBy.delete(goneId)) post.likedBy.add(memberId)
    for (const comment of post.comments) {
      comment.authorId = moved(comment.authorId)
      for (const entry of comment.answers)
        Object.assign(entry, { authorId: moved(entry.authorId), toId: moved(entry.toId) })
    }
  }
})
