import type { UrlOf } from '@/records/routes'
import { setData, type Post } from '@/controller/funcCommon'
import { actingPage } from '@/page-stack/stack'

/** Asks, posts and reports behind a mask: for the delete and cancel buttons of lists. */
export function jspost<Url extends UrlOf<'POST'>>(post: Post<Url>): false | undefined {
  const page = actingPage()
  if (!post.url || !page) return false
  void setData(page, { mask: '加载中', ...post })
}
