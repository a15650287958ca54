import { nextTick, watch, type Ref } from 'vue'

/**
 * What the customer reads, in the middle of the screen, stays there when something above it changes by itself.
 * `overflow-anchor: none` on the scroller keeps web views from doing the same in their own way.
 */
export function keepPlace(scroller: Ref<HTMLElement | undefined>, contents: object) {
  const topIn = (box: HTMLElement, part: Element) => part.getBoundingClientRect().top - box.getBoundingClientRect().top

  watch(
    contents,
    async () => {
      const box = scroller.value
      if (!box?.scrollTop) return
      const below = [...box.children]
        .map((part) => ({ part, top: topIn(box, part) }))
        .filter(({ part, top }) => top + part.clientHeight > box.clientHeight / 2)
      await nextTick()
      const read = below.find(({ part }) => part.isConnected)
      const moved = read ? topIn(box, read.part) - read.top : 0
      // Even by nothing, it would stop a fling.
      if (moved) box.scrollTop += moved
    },
    { deep: true },
  )
}
