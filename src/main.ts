import { themeInfo } from './common/utils/site'
import { routeOf } from './common/utils/urls'
import { restoreKept } from './device/keep'
import { askFirst } from './first-questions'
import { codeOf } from './page-stack/page-code'

/**
 * Everything that the first page consists of is on its way from here: the frame, the page's code, and its data.
 * The styles come with the code instead of before it, so the start picture is seen at once.
 */
async function begin() {
  const address = location.hash.slice(1) || '/pages/home/index'
  const frame = import('./start')
  // The frame opens the page, and says so when its code was lost.
  codeOf(routeOf(address)).catch(() => undefined)

  await restoreKept()
  // Pages with a root of their own keep the look with which the app started, whatever the first answers bring.
  themeInfo()
  askFirst(address)
  await (await frame).start()
}

void begin()
