import { isLost } from '@/common/utils/request'
import { num } from '@/common/utils/values'
import { getData, type Load, type Refusal } from '@/controller/funcCommon'
import { offerReload } from '@/controller/lost'
import type { Page } from '@/page-stack/page'
import type { UrlOf } from '@/records/routes'

/** Numbers from here on name the next step. */
const firstStep = -1000

/** Asks how far an applicant is. Refusals name the next step; only a lost answer is worth another try. */
export function askProgress<Url extends UrlOf<'GET'>>(page: Page, question: Load<Url> & { fail(why: Refusal): void }) {
  void getData<Url>(page, {
    ...question,
    // Who is filling in the form hears only how far they are by now.
    gone: (why) => num(why.errno) <= firstStep && question.fail(why),
    fail(why: Refusal) {
      if (isLost(why)) offerReload(page, why, () => askProgress(page, question))
      else question.fail(why)
    },
  })
}
