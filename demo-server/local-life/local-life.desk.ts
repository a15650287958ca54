import { judge, ownPosts, statusOf } from './posts'
import { judgeShop, shopApplicationOf } from './shop-sign-up'

declare global {
  interface DeskWishes {
    /** The platform's people have looked at the posts of a member. */
    judgePosts(wish: { memberId: number | string; isFit: boolean }): void
    /** They have looked at the shop that a member signs up. */
    judgeShop(wish: { memberId: number | string; isFit: boolean }): void
  }
}

export default {
  judgePosts({ memberId, isFit }) {
    for (const post of ownPosts(String(memberId))) if (statusOf(post) !== 1) judge(post, isFit)
  },
  judgeShop({ memberId, isFit }) {
    const application = shopApplicationOf(String(memberId))
    if (application) judgeShop(application, isFit)
  },
} satisfies Partial<DeskWishes>
