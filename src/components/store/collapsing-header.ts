import { ref } from 'vue'
import { setNavigationBarColor } from '@/common/utils/util'
import { onPageScroll, onShow } from '@/page-stack/page'

/** How much of a store page its bar and its tabs keep, as CSS lengths. */
export const storeBarHeight = 'calc(44px + var(--safe-top))'
export const storeTabsHeight = '44px'

/**
 * A store's sign and card scroll away; its bar stays and, from `barAt` px on, shows the search field.
 * `isHeld` keeps everything as it is.
 */
export function useCollapsingHeader({ barAt = 100, isHeld = (): boolean => false } = {}) {
  const searchBarStatus = ref(false)

  const paint = () =>
    setNavigationBarColor({ frontColor: searchBarStatus.value ? '#000000' : '#ffffff', backgroundColor: '#ffffff' })
  onShow(paint)
  onPageScroll((top) => {
    if (isHeld() || top >= barAt === searchBarStatus.value) return
    searchBarStatus.value = top >= barAt
    paint()
  })

  return { searchBarStatus }
}
