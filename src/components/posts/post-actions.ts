import { jsPreviewImage, num, toast } from '@/common/utils/util'
import { setData } from '@/controller/funcCommon'
import type { Host, Page } from '@/page-stack/page'
import type { ClassifiedPost } from '@/records/posts'

const oneMore = (count: ClassifiedPost['likenum']) => Math.trunc(num(count)) + 1

export function likePost(host: Host, post: ClassifiedPost) {
  void setData(host, {
    url: 'tongcheng/index/like',
    data: { id: post.id },
    success() {
      post.likenum = oneMore(post.likenum)
      toast('点赞成功')
    },
  })
}

/** Shows a picture as large as the screen, and counts who looks. */
export function lookAtPost(page: Page, post: ClassifiedPost, picture: number) {
  jsPreviewImage(post.thumbs ?? [], picture)
  // Beside the page's form: whoever looks at a picture can go on at once.
  void setData(
    { page },
    {
      url: 'tongcheng/index/view',
      data: { id: post.id },
      isQuestion: true,
      success: () => (post.looknum = oneMore(post.looknum)),
    },
  )
}
