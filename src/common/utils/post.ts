import type { UrlOf } from '@/records/routes'
import { setData, type Post } from '@/controller/funcCommon'
import { askingPage } from '@/page-stack/page'
import { topPage } from '@/page-stack/stack'

/** Asks, posts and reports behind a mask: for the delete and cancel buttons of lists. */
export function jspost<Url extends UrlOf<'POST'>>(post: Post<Url>): false | undefined {
  const page = askingPage() ?? topPage()
  if (!post.url || !page) return false
  void setData(page, { mask: '加载中', ...post })
}
