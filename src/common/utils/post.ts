import { asPage, askingPage } from '@/page-stack/page'
import { topPage } from '@/page-stack/stack'
import { confirm, showMask, toast } from './dialogs'
import { getGlobalStorage } from './global-config'
import { actsCentrally, isRefused, request } from './request'

interface GuardedPost<Payload> {
  url: string
  data?: object
  /** The question to ask first. */
  confirm?: string
  cancel?(): void
  success?(payload: Payload): void
}

/** Pages with such a post under way: a second tap waits for its answer. */
const posting = new WeakSet<object>()

/** Asks, posts and reports: for the delete and cancel buttons of lists. */
export function jspost<Payload>(post: GuardedPost<Payload>): false | undefined {
  if (!post.url) return false
  const page = askingPage() ?? topPage()
  const run = async () => {
    if (!page || posting.has(page)) return
    posting.add(page)
    const unmask = showMask('加载中')
    const { message } = await asPage(page, () => request<Payload>({ url: post.url, data: post.data }))
    unmask()
    posting.delete(page)
    if (page.closed) return
    asPage(page, () => {
      if (!isRefused(message)) post.success?.(message.message)
      else if (!actsCentrally(message)) toast(message.message)
    })
  }
  if (post.confirm) confirm({ message: post.confirm, success: run, cancel: post.cancel })
  else void run()
}

export function isValidMobile(mobile: string | number): boolean {
  const region = getGlobalStorage('DollarType')
  return (!region || region === 'zh-cn' ? /^[01][3-9]\d{9}$/ : /^\d{5,}$/).test(String(mobile))
}
