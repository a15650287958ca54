import { ref, watch, type Ref } from 'vue'
import { latest } from './latest'

/** Looks for what the customer types, with every letter. An answer that comes after a newer text is dropped. */
export function useSearch<Row>(find: (key: string) => Promise<Row[] | undefined>) {
  const key = ref('')
  const found = ref([]) as Ref<Row[]>
  const isSearching = ref(false)
  const begin = latest()

  watch(key, async (text) => {
    const isLatest = begin()
    found.value = []
    isSearching.value = !!text
    const rows = text ? await find(text) : []
    if (!isLatest()) return
    found.value = rows ?? []
    isSearching.value = false
  })
  return { key, found, isSearching }
}
