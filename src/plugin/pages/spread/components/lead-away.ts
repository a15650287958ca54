import { jsUrl, num } from '@/common/utils/util'
import type { Refusal } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'

/**
 * Who is no promoter yet has nothing to see at the centre, and who is one nothing to do at the sign-up: the platform
 * refuses both with the same number, and the page gives way to the other one without having been seen.
 */
export function leadAway(page: Page, { errno }: Refusal, to: 'index' | 'register'): boolean {
  if (num(errno) !== -1000) return false
  page.showPreLoading = true
  jsUrl(`/plugin/pages/spread/${to}`, {}, 'redirect')
  return true
}
