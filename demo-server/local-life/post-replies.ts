/*
 * Turns posts and their comments into the replies that pages expect. toClassifiedPost makes the
 * common part, which toOwnPost extends with the state and toDetail with the full page; toComments
 * goes its own way for the conversation. What depends on the reader, such as whether a like is
 * theirs, comes from the customer id passed in. Nothing here changes a post.
 */
import { formatDistanceStrict } from 'date-fns'
import { zhCN } from 'date-fns/locale/zh-CN'
import type { ClassifiedPost, OwnPost, PostComment, PostDetail } from '../../src/records/posts'
import type { Ask } from '../ask'
import { now } from '../base/clock'
import { banner, picture, scanCode, type Picture } from '../base/pictures'
import { uploadAddress } from '../base/uploads'
import { toFriend } from '../people/members'
import { portraits } from '../reviews/reviews'
import { isOnTop, shownPage, statusOf, type Post, type PostStatus } from './posts'

/** What customers typed goes out as rich text, so its own signs must not read as markup. */
const asRichText = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;')

/**
 * A single unit without words like about: 50 minutes back reads 50 分钟前.
 */
const ago = (at: Date) => formatDistanceStrict(at, now(), { addSuffix: true, locale: zhCN })

/**
 * Stands in for the portrait of an author who stays anonymous.
 */
const nobody: Picture = { thing: '👤', tint: 'sky' }

/**
 * Anonymity replaces name and portrait together. Otherwise the name given with the post goes first
 * and the member's own fills in when that is empty. Likes add the starting number to the members
 * who liked: 8 and 2 give 10. The category shows the entry below it if childId matches one, so 301
 * reads 家具家电, else its own title. content_length counts what was typed, not the longer escaped
 * text.
 */
const toClassifiedPost = (post: Post, customerId: string): ClassifiedPost => ({
  id: post.id,
  parentid: post.category.id,
  childid: post.childId,
  nickname: post.isAnonymous ? '匿名街坊' : post.nickname || toFriend(post.authorId).nickname,
  ft_avatar: post.isAnonymous ? picture(nobody) : toFriend(post.authorId).avatar,
  addtime_cn: ago(post.at),
  is_stick: isOnTop(post) ? 1 : 0,
  mobile: post.mobile,
  keyword: post.tags,
  content_vue: asRichText(post.text),
  content_length: post.text.length,
  thumbs: [...post.pictures.map(picture), ...post.photos.map(uploadAddress)],
  category: { title: post.category.below.find(({ id }) => id === post.childId)?.title ?? post.category.title },
  likenum: post.likes + post.likedBy.size,
  is_like: post.likedBy.has(customerId) ? 1 : 0,
  looknum: post.looks,
  commentnum: post.comments.length,
  comments: post.comments
    .slice(-3)
    .map(({ authorId, text }) => ({ nickname: toFriend(authorId).nickname, content: asRichText(text) })),
})

/**
 * The filter is passed on to shownPage, so it takes part in choosing the page and not only in
 * trimming its rows.
 */
export const postPage = (ask: Pick<Ask, 'data' | 'position' | 'customer'>, isWanted?: (post: Post) => boolean) => ({
  informations: shownPage(ask, isWanted).map((post) => toClassifiedPost(post, ask.customer.id)),
})

/**
 * Typed by PostStatus, so a new state does not compile until it has its words here.
 */
const statuses: Record<PostStatus, { text: string; css: string }> = {
  1: { text: '待支付', css: 'label-danger' },
  2: { text: '审核中', css: 'label-warning' },
  3: { text: '已通过', css: 'label-success' },
  4: { text: '未通过', css: 'label-danger' },
}

/**
 * Seen with the author's eyes, so is_like tells whether they liked their own post. Without a trade
 * the order id is 0.
 */
export const toOwnPost = (post: Post, tradeId: number | undefined): OwnPost => ({
  ...toClassifiedPost(post, post.authorId),
  status: statusOf(post),
  status_all: statuses[statusOf(post)],
  order_id: tradeId ?? 0,
})

export function toDetail(post: Post, customerId: string): PostDetail {
  const { category, likes, likedBy } = post
  // The starting likes are a mere number without members behind them, so drawn portraits take
  // their place, no more than there are.
  const likedBefore = portraits.slice(0, Math.min(likes, portraits.length)).map(picture)
  // Members who really liked come first and eight portraits are the limit: 3 members and 8 drawn
  // ones show 3 and 5. A category without a group gets an empty list of codes.
  return {
    ...toClassifiedPost(post, customerId),
    content: asRichText(post.text),
    like_avatar: [...[...likedBy].map((id) => toFriend(id).avatar), ...likedBefore].slice(0, 8),
    slides: [
      {
        thumb: banner({ title: '街坊常去的好店', subtitle: '近的、新的、评分高的', thing: '🏪', tint: 'honey' }),
        wxapp_link: '/gohome/pages/haodian/index',
      },
      {
        thumb: banner({ title: '说说你的事', subtitle: '街坊都看得到', thing: '📣', tint: 'mint' }),
        wxapp_link: '/gohome/pages/tongcheng/publish/index',
      },
    ],
    qrcodes: category.group
      ? [
          {
            id: category.id,
            title: category.group,
            desc: '群里都是住在附近的人',
            content: '长按二维码入群',
            logo: picture(category.picture),
            qrcode: scanCode(category.group),
          },
        ]
      : [],
  }
}

/**
 * The author of the post is renamed writerId, because each comment brings an authorId of its own.
 */
export const toComments = ({ authorId: writerId, isAnonymous, comments }: Post, customerId: string): PostComment[] =>
  comments.map(({ id, authorId, text, at, answers }) => {
    // Used for comments and answers alike, so both mark the author and the reader by the same
    // rule.
    const traits = (sayerId: string) => ({
      // Whoever hides the name is not given away by what they say below.
      is_author: sayerId === writerId && !isAnonymous ? 1 : 0,
      is_self: sayerId === customerId ? 1 : 0,
    })
    return {
      id,
      uid: authorId,
      ...toFriend(authorId),
      ...traits(authorId),
      addtime_cn: ago(at),
      content: asRichText(text),
      reply: answers.map((answer) => {
        // An answer refers to both people by id, so their names and portraits are looked up for
        // each reply.
        const [from, to] = [toFriend(answer.authorId), toFriend(answer.toId)]
        return {
          id: answer.id,
          from_uid: answer.authorId,
          from_avatar: from.avatar,
          from_nickname: from.nickname,
          to_uid: answer.toId,
          to_avatar: to.avatar,
          to_nickname: to.nickname,
          ...traits(answer.authorId),
          addtime_cn: ago(answer.at),
          content: asRichText(answer.text),
        }
      }),
    }
  })
