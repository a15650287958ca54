import { reactive } from 'vue'
import { forgetNotes, keepNotes, keptNotes } from '@/common/kept-notes'
import { toast } from '@/common/utils/dialogs'

export type OwnLabels = ReturnType<typeof useOwnLabels>

/** What the customer has written before, to be tapped instead of typed. */
export function useOwnLabels() {
  const labels = reactive({
    list: keptNotes(),
    /** Some may be gone from the page, but not yet for good. */
    isEditing: false,
    edit: () => void (labels.isEditing = true),
    remove: (index: number) => void labels.list.splice(index, 1),
    save() {
      keepNotes(labels.list)
      toast('标签保存成功')
      labels.isEditing = false
    },
    clear() {
      forgetNotes()
      labels.list = []
      labels.isEditing = false
    },
  })
  return labels
}
