import { themeInfo } from './common/utils/site'
import { routeOf } from './common/utils/urls'
import { restoreKept } from './device/keep'
import { askFirst } from './first-questions'
import { codeOf } from './page-stack/page-code'

/**
 * All that the first page consists of sets out from here at once: its data, its code, and the frame around it.
 * The styles come with the code instead of before it, so the start picture is seen at once.
 */
async function begin() {
  await restoreKept()
  // Pages with a root of their own keep the look with which the app started, whatever the first answers bring.
  themeInfo()

  const address = location.hash.slice(1) || '/pages/home/index'
  askFirst(address)
  // The frame opens the page, and says so when its code was lost.
  codeOf(routeOf(address)).catch(() => undefined)
  const { start } = await import('./start')
  await start()
}

begin().catch((fault) => {
  console.error(fault)
  // Not even the frame has arrived, which says so otherwise.
  const { content } = document.querySelector<HTMLTemplateElement>('#lost')!
  document.getElementById('app')?.replaceChildren(content)
})
