import { ref } from 'vue'
import { onPageScroll, usePage, usePageScroller } from '@/page-stack/page'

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

  /** A short section at the end never reaches the bar; its tab stays marked until the customer scrolls on. */
  let isTapped = false
  function onTouch() {
    isTapped = false
  }

  onPageScroll(() => {
    if (isTapped) return
    const tops = sections().map(topOf)
    const firstBelow = tops.findIndex((top) => top > edge() + 1)
    active.value = Math.max(0, (firstBelow < 0 ? tops.length : firstBelow) - 1)
  })

  function show(index: number) {
    const section = sections()[index]
    if (!section) return
    active.value = index
    isTapped = true
    scroller()?.addEventListener('touchstart', onTouch, { once: true, passive: true })
    scroller()?.addEventListener('wheel', onTouch, { once: true, passive: true })
    page.scrollTo((scroller()?.scrollTop ?? 0) + topOf(section) - edge())
  }

  return { active, show }
}
