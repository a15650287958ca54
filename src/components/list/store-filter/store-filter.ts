import { reactive, ref } from 'vue'
import { newStoreExtra } from '@/components/diy/model'
import { choose, turnTo, type FilterPanel, type StoreChoice } from './choices'

/** How a list of stores is sorted and narrowed down. `reload` runs when that changes which stores are shown. */
export function useStoreFilter(reload: () => unknown) {
  const extra = reactive(newStoreExtra())
  const isSheetOpen = ref(false)

  return {
    extra,
    isSheetOpen,
    onOpen(panel: FilterPanel) {
      turnTo(extra, panel)
      isSheetOpen.value = true
    },
    onChoose(choice: StoreChoice) {
      if (!choose(extra, choice)) return
      isSheetOpen.value = false
      void reload()
    },
  }
}
