import { findPost, judge } from './posts'
import { judgeShop, shopApplicationOf } from './shop-sign-up'

declare global {
  interface DeskWishes {
    /** The platform's people have looked at a post. */
    judgePost(wish: { id: number | string; isFit: boolean }): void
    /** They have looked at the shop that a member signs up. */
    judgeShop(wish: { memberId: number | string; isFit: boolean }): void
  }
}

export default {
  judgePost({ id, isFit }) {
    const post = findPost(id)
    if (post) judge(post, isFit)
  },
  judgeShop({ memberId, isFit }) {
    const application = shopApplicationOf(String(memberId))
    if (application) judgeShop(application, isFit)
  },
} satisfies Partial<DeskWishes>
