import { ref, type Ref } from 'vue'

/**
 * What stands above something that scrolls folds away when the customer reads on, and comes back at its beginning,
 * `limit` px from the top. It stays where the rest would fit on the screen without it.
 */
export function useFolding(above: Ref<HTMLElement | undefined>, limit: number) {
  const isFolded = ref(false)
  const tops = new WeakMap<EventTarget, number>()

  function onScroll({ target }: Event) {
    const { scrollTop, scrollHeight, clientHeight } = target as HTMLElement
    const before = tops.get(target!) ?? 0
    tops.set(target!, scrollTop)
    if (scrollTop > before && scrollTop > limit) {
      const rest = scrollHeight - clientHeight - (above.value?.offsetHeight ?? 0)
      isFolded.value ||= rest > limit
    } else if (scrollTop < before && scrollTop <= limit) isFolded.value = false
  }

  return { isFolded, onScroll }
}
