import { isLost } from '@/common/utils/request'
import { getData, type Load, type Refusal } from '@/controller/funcCommon'
import { offerReload } from '@/controller/lost'
import type { Page } from '@/page-stack/page'
import type { UrlOf } from '@/records/routes'

/** Asks how far an applicant is. Refusals name the next step; only a lost answer is worth another try. */
export function askProgress<Url extends UrlOf<'GET'>>(page: Page, question: Load<Url> & { fail(why: Refusal): void }) {
  void getData<Url>(page, {
    ...question,
    gone: question.fail,
    fail(why: Refusal) {
      if (isLost(why)) offerReload(page, why, () => askProgress(page, question))
      else question.fail(why)
    },
  })
}
