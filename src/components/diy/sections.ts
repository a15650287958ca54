import { ref } from 'vue'
import { onPageScroll, onUnload, usePage, usePageScroller } from '@/page-stack/page'

/**
 * Tabs over the sections of a page: a tap brings the section under the bar, and the tabs follow the scroll.
 * `edge` is where the bar ends, in px from the top of the page.
 */
export function useSections(sections: () => Element[], edge: () => number) {
  const active = ref(0)
  const page = usePage()
  const scroller = usePageScroller()

  /** Measured each time: pictures above come late, and lists grow. */
  const topOf = (section: Element) =>
    section.getBoundingClientRect().top - (scroller()?.getBoundingClientRect().top ?? 0)

  /**
   * What was tapped holds until the customer scrolls on: a short section at the end never reaches the bar, and
   * pictures above it come late.
   */
  let tapped: ResizeObserver | undefined
  function letGo() {
    tapped?.disconnect()
    tapped = undefined
  }
  onUnload(letGo)

  onPageScroll(() => {
    if (tapped) return
    const tops = sections().map(topOf)
    const firstBelow = tops.findIndex((top) => top > edge() + 1)
    active.value = Math.max(0, (firstBelow < 0 ? tops.length : firstBelow) - 1)
  })

  function show(index: number) {
    const section = sections()[index]
    const area = scroller()
    if (!section || !area) return
    active.value = index
    letGo()
    // Reports once at the start, too.
    tapped = new ResizeObserver(() => page.scrollTo(area.scrollTop + topOf(section) - edge()))
    for (const part of area.children) tapped.observe(part)
    area.addEventListener('touchstart', letGo, { once: true, passive: true })
    area.addEventListener('wheel', letGo, { once: true, passive: true })
  }

  return { active, show }
}
