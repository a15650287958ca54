/*
 * Connects requests for shops and posts to the functions that answer them. A look is counted
 * without asking who it is, while likes and comments call memberId first.
 */
import type { Routes } from '../ask'
import { goodShopPage } from './good-shops'
import { commentOn, countLook, likePost, postPage } from './posts'

export default {
  'GET haodian/index/store': goodShopPage,
  'GET tongcheng/index/information': postPage,
  'POST tongcheng/index/view': ({ data }) => {
    countLook(data.id)
    return ''
  },
  'POST tongcheng/index/like': ({ data, memberId }) => {
    likePost(data.id, memberId())
    return '点赞成功'
  },
  'POST tongcheng/index/comment': ({ data, memberId }) => {
    commentOn(data.id, memberId(), data.content)
    return '评论成功'
  },
} satisfies Routes
