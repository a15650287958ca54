import type { Page } from '@/page-stack/page'
import type { NoServiceNotice } from '@/records/platform'
import { writeState } from '@/state'
import { jsUrl } from './navigation'

const route = 'core/pages/home/noservice'

/**
 * Tells, in place of the page that found out, that nobody serves the customer here. False on that very page:
 * it must not open over itself and lose the way back.
 */
export function openNoService(page: Page | undefined, notice: NoServiceNotice): boolean {
  if (page?.route === route) return false
  page?.whenShown(() => {
    writeState('v_noservice', { path: page.fullPath, confirmText: '切换地址', ...notice })
    jsUrl(`/${route}`, undefined, 'redirect')
  })
  return true
}
