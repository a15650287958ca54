import { nextTick, watch, type Ref } from 'vue'

/**
 * What the customer reads stays where it is when something above it changes by itself. Web views that do so on
 * their own are told not to, by `overflow-anchor: none` on the scroller.
 */
export function keepPlace(scroller: Ref<HTMLElement | undefined>, contents: object) {
  const topIn = (box: HTMLElement, part: Element) => part.getBoundingClientRect().top - box.getBoundingClientRect().top

  watch(
    contents,
    async () => {
      const box = scroller.value
      if (!box?.scrollTop) return
      const seen = [...box.children]
        .map((part) => ({ part, top: topIn(box, part) }))
        .filter(({ part, top }) => top + part.clientHeight > 0)
      await nextTick()
      const first = seen.find(({ part }) => part.isConnected)
      if (first) box.scrollTop += topIn(box, first.part) - first.top
    },
    { deep: true },
  )
}
