/*
 * Maps the app's notice-board requests to the functions that do the work, turning text from the
 * request into numbers and drafts on the way. Posts to be read are looked up with the customer's
 * id, posts to be changed with the member's, and both lookups refuse instead of returning nothing.
 * A handler therefore goes on with a post it may use, and either shapes a reply or returns a short
 * message.
 */
import type { PostDraft } from '../../src/records/posts'
import { refuse, type Ask, type Routes } from '../ask'
import { pageOf } from '../base/paging'
import { sentRecord } from '../base/sent'
import { composePage } from '../pages/compose'
import { findMember } from '../people/members'
import { postCategories, postCategory, toCategoryReply, toTerms } from './post-categories'
import { postPage, toComments, toDetail, toOwnPost } from './post-replies'
import { answer, commentOn, likePost, ownPost, ownPosts, readablePost, removePost, statusOf, takeBack } from './posts'
import {
  buyTop,
  changePost,
  dueTrade,
  isNameProved,
  postOfTrade,
  publish,
  quotePost,
  quoteTop,
  toDraft,
} from './publishing'
import { noticeBoardHome } from './town-pages'

/** The app leads to the page on which the name can be proved. */
const nameMissing = -7000

/**
 * The id can be given apart, because a reply carries its post in tid while data.id is the comment.
 */
const readable = ({ data, customer }: Ask<{ id: unknown }>, id = data.id) => readablePost(id, customer.id)
/**
 * The cast checks nothing: the values may be of any type until publishing reads them one by one.
 */
const draftIn = (text: string | undefined) => sentRecord(text) as Partial<PostDraft>

export default {
  'GET tongcheng/index/index': (ask) => composePage(noticeBoardHome, ask),
  'GET tongcheng/index/information': (ask) => postPage(ask),
  'GET tongcheng/index/category': (ask) => {
    // A missing id or one that is no number becomes 0, which switches its filter off: id 7 with
    // childid 0 gives all of category 7.
    const [id, childId] = [Number(ask.data.id) || 0, Number(ask.data.childid) || 0]
    const { keyword = '' } = ask.data
    return {
      ...postPage(
        ask,
        (post) =>
          (!id || post.category.id === id) &&
          (!childId || post.childId === childId) &&
          (!keyword || [post.text, ...post.tags].some((text) => text.includes(keyword))),
      ),
      categorys: Object.fromEntries(postCategories.map((category) => [category.id, toCategoryReply(category)])),
      swiperColumn: 4,
    }
  },
  'GET tongcheng/index/get_search': () => {
    // Puts children on one level with their category, two at most: a category with five children
    // gives three entries.
    const all = postCategories.map(toCategoryReply)
    return { categorys: all.flatMap(({ child = [], ...category }) => [category, ...child.slice(0, 2)]) }
  },
  'GET tongcheng/index/search': (ask) => {
    // An anonymous author's nickname is not searched, so looking for a name does not lead to such
    // a post.
    const keyword = ask.data.keyword?.trim() ?? ''
    return postPage(ask, ({ text, tags, nickname, isAnonymous, category }) =>
      [text, ...tags, category.title, isAnonymous ? '' : nickname].some((part) => part.includes(keyword)),
    )
  },
  'GET tongcheng/index/detail': ({ data, customer }) => {
    // After a payment the page knows only the trade, so that goes first; without a matching trade
    // the plain id counts.
    const post = readablePost(postOfTrade(data.trade_id)?.id ?? data.id, customer.id)
    post.looks++
    return { detail: toDetail(post, customer.id), comments: toComments(post, customer.id) }
  },

  'POST tongcheng/index/view': (ask) => {
    readable(ask).looks++
    return ''
  },
  'POST tongcheng/index/like': (ask) => {
    likePost(readable(ask), ask.memberId())
    return '点赞成功'
  },
  'POST tongcheng/index/comment': (ask) => {
    commentOn(readable(ask), ask.memberId(), ask.data.content)
    return '评论成功'
  },
  'POST tongcheng/index/reply': (ask) => {
    // Here id is the comment, tid the post and to_uid the person answered.
    const { id, tid, to_uid = '', content } = ask.data
    answer(readable(ask, tid), Number(id), ask.memberId(), to_uid, content)
    return '回复成功'
  },
  'POST tongcheng/index/del': ({ data, memberId }) => {
    // Any other type is taken as the id of a comment or an answer, which only its own writer can
    // take back.
    if (data.type === 'information') removePost(ownPost(data.id, memberId()))
    else takeBack(Number(data.id), memberId())
    return '删除成功'
  },

  'GET tongcheng/index/mine': ({ data, memberId }) => {
    // Missing, zero or negative means posts of every status, as NaN > 0 is false too.
    const status = Number(data.status)
    const wanted = ownPosts(memberId()).filter((post) => !(status > 0) || statusOf(post) === status)
    return { informations: pageOf(wanted, data).rows.map((post) => toOwnPost(post, dueTrade(post)?.id)) }
  },
  'GET tongcheng/publish/index': ({ memberId }) => {
    memberId()
    return { categorys: postCategories.map(toCategoryReply), config: { statement: '请勿发布虚假信息，转账前先见面。' } }
  },
  'GET tongcheng/publish/post': ({ data, memberId }) => {
    const member = findMember(memberId())!
    // For a post that exists, its own category counts and not parentid, and the name is not asked
    // for again.
    const post = Number(data.information_id) > 0 ? ownPost(data.information_id, member.id) : undefined
    const category = post?.category ?? postCategory(data.parentid)
    if (!post && category.wantsNames && !isNameProved(member.id)) {
      refuse({ message: '发布这类信息需要先实名认证', url: '/core/pages/member/audit/basic' }, nameMissing)
    }
    return {
      category: toTerms(category),
      calculate: quotePost(category, !post, draftIn(data.publish)),
      member: { realname: member.nickname, mobile: member.mobile },
      publish: post && toDraft(post),
    }
  },
  'POST tongcheng/publish/post': ({ data, memberId }) => {
    const draft = draftIn(data.publish)
    // An information_id above 0 changes that post, and parentid and childid are then ignored.
    return Number(data.information_id) > 0
      ? changePost(ownPost(data.information_id, memberId()), draft)
      : publish(memberId(), data.parentid, data.childid, draft)
  },
  'GET tongcheng/publish/stick': ({ data, memberId }) => {
    const post = ownPost(data.information_id, memberId())
    return { category: toTerms(post.category), calculate: quoteTop(post) }
  },
  'POST tongcheng/publish/stick': ({ data, memberId }) => buyTop(ownPost(data.information_id, memberId()), data.days),
} satisfies Routes
