import { reactive, watch } from 'vue'
import type { Page } from '@/page-stack/page'
import { pagesStand } from '@/page-stack/turns'

export interface TextField {
  text: string
  placeholder?: string
  /** "number" brings the keyboard for amounts, "lines" has room for some sentences. */
  type?: 'text' | 'password' | 'number' | 'lines'
}

export interface Question {
  title?: string
  message?: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
  /** The back key means the confirming button, which then is the harmless one. */
  backConfirms?: boolean
  /** What the customer types below the message. */
  field?: TextField
  /** Once this has ended, nobody needs to be asked any more. */
  until?: Promise<unknown>
  success?(): void
  cancel?(): void
  complete?(): void
}

/** What `notice-layer` shows above all pages. Questions wait for each other, so that none goes unanswered. */
export const notices = reactive({
  toast: '',
  questions: [] as Question[],
  masks: [] as { text: string; page?: Page }[],
})

/**
 * Ends when no question waits for the customer, and where the answer has led to another page, that one is open: nothing
 * may lie over a question, or change what it is about.
 */
export const nobodyIsAsked = (): Promise<void> =>
  new Promise((resolve) => {
    if (!notices.questions.length) return resolve()
    const stop = watch(
      () => notices.questions.length,
      (waiting) => {
        if (waiting) return
        stop()
        resolve(pagesStand().then(nobodyIsAsked))
      },
    )
  })
