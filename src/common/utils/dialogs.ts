import { reactive } from 'vue'
import type { NavTarget } from '@/records/platform'
import { asPage, askingForm, askingPage, isQuiet, sameAsNow } from '@/page-stack/asking'
import { actingPage } from '@/page-stack/stack'
import { holdForm } from '@/controller/guard'
import { router } from './navigation'
import { nobodyIsAsked, notices, type Question, type TextField } from './notices'

export { notices, type Question }

/**
 * A page speaks only while the customer sees it. What it has to say about a late answer waits until they are back,
 * so that the next page is not taken for the one that failed.
 */
function isHeard(say: () => void): boolean {
  if (isQuiet()) return false
  const [page, form] = [askingPage(), askingForm()]
  if (!page || page.shown) return true
  page.whenShown(() => asPage(page, say, form))
  return false
}

/** The code that draws notices may still be on its way: the first one lasts from when it can be read. */
let isDrawn = false
let readingTime = 0
let toastEnd: ReturnType<typeof setTimeout> | undefined
function endToast() {
  clearTimeout(toastEnd)
  toastEnd = setTimeout(hideToast, isDrawn ? readingTime : 15_000)
}
export function noticesAreDrawn() {
  isDrawn = true
  endToast()
}

/** A short notice; a long one waits as a dialog until it was read. `target` opens when the time is over. */
export function toast(text: unknown, target?: NavTarget | string, ms = 3000) {
  const asAsked = sameAsNow()
  const tell = () => toast(text, target, ms)
  if (!isHeard(tell)) return
  // It would lie over the buttons.
  if (notices.questions.length) return void nobodyIsAsked().then(() => asAsked(tell))
  const leadsOn = typeof target === 'object' && !!(target.path || target.url)
  // What was done without a word was done all the same; where another page follows, that tells it.
  const wordless = leadsOn ? '' : '操作成功'
  const message = Array.isArray(text) ? wordless : ['string', 'number'].includes(typeof text) ? String(text) : ''
  if (message.length > 20) alert(message)
  else if (message) {
    notices.toast = message
    readingTime = ms
    endToast()
  }
  if (leadsOn) openLater(target, message ? ms : 0)
}

const hideToast = () => void (notices.toast = '')

/** The page that asked may close first: then nothing opens. */
function openLater(target: NavTarget, ms: number) {
  const page = actingPage()
  if (!page) return void router(target)
  const free = holdForm(askingForm() ?? page)
  page.after(ms, () => {
    const asAsked = sameAsNow()
    void nobodyIsAsked()
      .then(() => asAsked(() => router(target)))
      .finally(() => {
        free()
        // Nothing opened: there is no other page to wait for.
        page.showPreLoading = false
      })
  })
}

export function confirm(question: Question) {
  if (!isHeard(() => confirm(question))) return
  // It would lie over the buttons.
  hideToast()
  const { until, ...rest } = question
  const asked = reactive({
    title: '温馨提示',
    showCancel: true,
    cancelText: '取消',
    confirmText: '确定',
    ...rest,
  })
  notices.questions.push(asked)
  const withdraw = () => {
    const at = notices.questions.indexOf(asked)
    if (at >= 0) notices.questions.splice(at, 1)
  }
  void until?.then(withdraw, withdraw)
}

/** Asks for a text, such as a password or an amount: `const text = await ask({ title: '打赏骑手' })`. Nothing when declined. */
export const ask = (question: Pick<Question, 'title' | 'message' | 'confirmText'> & Partial<TextField>) =>
  new Promise<string | undefined>((resolve) => {
    const { text = '', placeholder, type, ...rest } = question
    const field = reactive({ text, placeholder, type })
    confirm({ ...rest, field, success: () => resolve(field.text.trim()), cancel: () => resolve(undefined) })
  })

/** `confirm` for who waits for the answer. */
export const isConfirmed = (question: Question) =>
  new Promise<boolean>((resolve) =>
    confirm({ ...question, success: () => resolve(true), cancel: () => resolve(false) }),
  )

/** A notice to read. What already waits to be read is not told again. */
export function alert(message: string, title = '') {
  const isWaiting = notices.questions.some((notice) => notice.message === message && notice.title === title)
  if (!isWaiting) confirm({ title, message, showCancel: false })
}

/** Covers the page while something is under way. The mask stays until the last one is closed; other pages are free. */
export function showMask(text: string, page = actingPage()): () => void {
  const mask = reactive({ text, page })
  notices.masks.push(mask)
  return () => {
    const at = notices.masks.indexOf(mask)
    if (at >= 0) notices.masks.splice(at, 1)
  }
}

/** Phones have no subscription prompt: the next step follows at once. */
export function requestSubMessage({ complete }: { tmplType?: string; complete?(): void }): true {
  complete?.()
  return true
}
