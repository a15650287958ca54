import { isLost } from '@/common/utils/request'
import { getData, type Refusal } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'

interface Question<Payload> {
  url: string
  success(payload: Payload): void
  fail(why: Refusal): void
}

/** Asks how far an applicant is. Refusals name the next step; only a lost answer is worth another try. */
export function askProgress<Payload>(page: Page, question: Question<Payload>) {
  void getData<Payload>(page, {
    ...question,
    fail(why) {
      if (!isLost(why)) return question.fail(why)
      page.lost = () => {
        page.lost = undefined
        page.showPreLoading = true
        askProgress(page, question)
      }
    },
  })
}
