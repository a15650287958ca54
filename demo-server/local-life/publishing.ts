/*
 * Takes drafts into posts and keeps the trades that pay for them. A new post is pinned up at once;
 * if it costs something it waits with a trade until settle sends it in, otherwise it is sent in
 * directly. Places on top are counted from payment, so whether one is free is asked when quoting,
 * when opening a trade and again when settling. Trades know their post by id only, and a post that
 * is gone closes its unpaid trade.
 */
import type { PostDraft, PostQuote } from '../../src/records/posts'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { picture, type Picture } from '../base/pictures'
import { sentPictures, uploadAddress } from '../base/uploads'
import { auditResult } from '../forms/member-audit'
import { payable } from '../pay/payables'
import { findMember, onMerge } from '../people/members'
import { postCategory, topPriceOf, type PostCategory } from './post-categories'
import { findPost, hasTopPlace, pinUp, sendIn, statusOf, type Post } from './posts'

/** Something to be paid for a post: that it is published, days on top, or both. Money in cents. */
interface Trade {
  id: number
  memberId: string
  postId: number
  /**
   * 0 when only days on top are bought, but also for a new post in a free category.
   */
  fee: number
  topDays: number
  isPaid: boolean
}

/**
 * Entries are never removed: ids are made from the length, so a shorter list would give an id
 * twice.
 */
const trades: Trade[] = []
const priceOf = ({ fee, topDays }: Pick<Trade, 'fee' | 'topDays'>) => fee + topPriceOf(topDays)

function openTrade(trade: Omit<Trade, 'id' | 'isPaid'>): Trade {
  // Far from the ids of posts, which pages have beside them.
  const added = { ...trade, id: 7_000_001 + trades.length, isPaid: false }
  trades.push(added)
  return added
}

/** The post that was just paid. */
export const postOfTrade = (id: string | number | undefined): Post | undefined =>
  findPost(trades.find((trade) => trade.id === Number(id))?.postId)

/** What pays a post that waits for it. */
export const dueTrade = (post: Post): Trade | undefined =>
  statusOf(post) === 1 ? trades.find(({ postId, isPaid }) => postId === post.id && !isPaid) : undefined

/** Days that cannot be had are not charged. */
const topDaysOf = (category: PostCategory, days: unknown) =>
  topPriceOf(Number(days)) && hasTopPlace(category) ? Number(days) : 0

/**
 * Changing a post costs nothing, so days in the draft count for a new one only.
 */
export const quotePost = (category: PostCategory, isNew: boolean, { days }: Partial<PostDraft>): PostQuote => ({
  final_fee: isNew ? yuan(priceOf({ fee: category.fee, topDays: topDaysOf(category, days) })) : 0,
  stick_is_available: hasTopPlace(category) ? 1 : 0,
})

/**
 * No price is worked out here; it follows from the days once buyTop opens the trade.
 */
export const quoteTop = ({ category }: Post): PostQuote => ({
  final_fee: 0,
  stick_is_available: hasTopPlace(category) ? 1 : 0,
  default_days: 3,
})

/**
 * No audit at all counts as not proved, like one that has not succeeded.
 */
export const isNameProved = (memberId: string) => auditResult(memberId, 'basic')?.type === 'success'

/**
 * Built-in pictures have no file, so this stands in as their name in the form, such as honey/📣;
 * changePost finds them again by it.
 */
const nameOf = ({ tint, thing }: Picture) => `${tint}/${thing}`

/** A post as its form knows it. */
export const toDraft = (post: Post): Partial<PostDraft> => ({
  content: post.text,
  nickname: post.nickname,
  mobile: post.mobile,
  keyword: post.tags,
  thumbs: [
    ...post.pictures.map((thing) => ({ url: picture(thing), filename: nameOf(thing) })),
    ...post.photos.map((filename) => ({ url: uploadAddress(filename), filename })),
  ],
  anonymous_status: post.isAnonymous,
})

/**
 * Null and undefined become empty text; what is too long is cut, not refused.
 */
const text = (value: unknown, most: number) => String(value ?? '').slice(0, most)

/**
 * Reads a draft whose fields may have any type. Only tags the category offers are taken, in its
 * order, and a number that does not look like one is left empty.
 */
function written(draft: Partial<PostDraft>, category: PostCategory) {
  const content = text(draft.content, 10_000)
  if (!content.trim()) refuse('请输入内容')
  // A plain string has includes as well and would match parts of words, so only a list counts.
  const keyword = Array.isArray(draft.keyword) ? draft.keyword : []
  return {
    text: content,
    nickname: text(draft.nickname, 20).trim(),
    mobile: /^[\d+-]{5,20}$/.test(text(draft.mobile, 20)) ? text(draft.mobile, 20) : '',
    tags: category.tags.filter((tag) => keyword.includes(tag)),
    photos: sentPictures(draft.thumbs, 8),
    isAnonymous: category.hidesNames && draft.anonymous_status === true,
  }
}

export function publish(
  memberId: string,
  parentId: string | undefined,
  childId: string | undefined,
  draft: Partial<PostDraft>,
) {
  // The form asks for the proved name too, but a draft can be sent without opening the form.
  const category = postCategory(parentId)
  if (category.wantsNames && !isNameProved(memberId)) refuse('请先完成实名认证')
  const child = category.below.find(({ id }) => id === Number(childId))
  // written() runs before pinUp, so a refused draft leaves no post behind. The trade needs the
  // post's id and comes after.
  const post = pinUp({ authorId: memberId, category, childId: child?.id ?? 0, ...written(draft, category) })
  const due = { memberId, postId: post.id, fee: category.fee, topDays: topDaysOf(category, draft.days) }
  if (priceOf(due)) return { need_pay: 1, id: openTrade(due).id, information_id: post.id, message: '' }
  sendIn(post)
  return { need_pay: 0, information_id: post.id, message: '发布成功，审核后展示' }
}

/** A post that others have read is looked at again. */
export function changePost(post: Post, draft: Partial<PostDraft>) {
  const sent = Array.isArray(draft.thumbs) ? draft.thumbs.map((thumb) => thumb?.filename) : []
  const { tags, ...rest } = written(draft, post.category)
  // written() drops tags the category does not offer. Those the post already had stay if the draft
  // still names them: X and A, sent back as X and B, become X and B.
  const kept = post.tags.filter((tag) => !post.category.tags.includes(tag) && draft.keyword?.includes(tag))
  Object.assign(post, rest, {
    tags: [...kept, ...tags],
    pictures: post.pictures.filter((thing) => sent.includes(nameOf(thing))),
  })
  // An unpaid post must not be sent in, as that would publish it without payment. The new text has
  // to be in place first, because sendIn judges it.
  if (statusOf(post) !== 1) sendIn(post)
  return { need_pay: 0, information_id: post.id, message: '修改成功，审核后展示' }
}

/**
 * Opens a trade without holding the place: until it is paid, others can still take it.
 */
export function buyTop(post: Post, days: string | undefined): number {
  if (!topPriceOf(Number(days))) refuse('请选择置顶天数')
  if (!hasTopPlace(post.category)) refuse('置顶位已售完, 暂时不可购买')
  return openTrade({ memberId: post.authorId, postId: post.id, fee: 0, topDays: Number(days) }).id
}

payable('tongcheng', {
  find(id) {
    const trade = trades.find((trade) => trade.id === Number(id))
    if (!trade) return undefined
    const post = findPost(trade.postId)
    // A trade whose post still waits for payment stays open even without a place, because paying
    // may be what publishes it.
    const isSoldOut = !trade.fee && post && statusOf(post) !== 1 && !hasTopPlace(post.category)
    // Worked out now and not inside next, since dueTrade no longer gives this trade once it is
    // paid.
    const isWhatPublishes = post && dueTrade(post) === trade
    return {
      amount: priceOf(trade),
      state: trade.isPaid ? 'paid' : !post || isSoldOut ? 'closed' : 'open',
      memberId: trade.memberId,
      title: trade.fee ? '发布帖子' : '帖子置顶',
      logo: picture({ thing: '📣', tint: 'honey' }),
      // Nobody reads it yet: the list says that it is being looked at.
      next: () => (isWhatPublishes ? '/gohome/pages/tongcheng/publish/list' : undefined),
    }
  },
  // Needs both the trade and its post to exist; find reports a trade without a post as closed,
  // unless it was paid.
  settle(id) {
    const trade = trades.find((trade) => trade.id === Number(id))!
    const post = findPost(trade.postId)!
    // Days on top can be bought for a post that is still to be paid itself.
    const isWhatPublishes = dueTrade(post) === trade
    // Has to follow the dueTrade call above, which passes over paid trades.
    trade.isPaid = true
    // Somebody else was faster: the money for the place goes back.
    if (trade.topDays && !hasTopPlace(post.category)) {
      // Only the price of the days goes back; a fee for publishing is kept, and the post is still
      // sent in below.
      const member = findMember(trade.memberId)
      if (member) member.balance += topPriceOf(trade.topDays)
    } else if (trade.topDays) post.topDays.push({ from: now(), days: trade.topDays })
    if (isWhatPublishes) sendIn(post)
  },
})

onMerge((goneId, memberId) => {
  for (const trade of trades) if (trade.memberId === goneId) trade.memberId = memberId
})
