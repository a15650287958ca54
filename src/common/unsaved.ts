import { computed, ref, watch } from 'vue'
import { usePage } from '@/page-stack/page'
import { closeOnBack } from '@/page-stack/stack'
import { confirm } from './utils/dialogs'
import { router } from './utils/navigation'
import { extend } from './utils/values'

/** Going back from a form asks first when what was typed there would be lost. */
export function useUnsaved(form: object) {
  const page = usePage()
  const saved = ref(JSON.stringify(form))
  const isChanged = computed(() => JSON.stringify(form) !== saved.value)

  /** From here on the form counts as saved. */
  const settle = () => void (saved.value = JSON.stringify(form))

  /** Writes into the form what the customer has not typed. */
  function fill(values: object) {
    const wasChanged = isChanged.value
    extend(form, values)
    if (!wasChanged) settle()
  }

  /** For the page's own way back. */
  function leave() {
    if (!isChanged.value) return void router('back')
    confirm({ message: '填写的内容还没有保存, 确定离开吗?', confirmText: '离开', success: () => void router('back') })
  }

  // The phone's back key asks as often as it is pressed.
  watch(
    () => isChanged.value && page.shown,
    (isOpen, _, onCleanup) => {
      let forget = () => undefined as void
      const listen = () => {
        forget = closeOnBack(() => {
          listen()
          leave()
        })
      }
      if (isOpen) listen()
      onCleanup(() => forget())
    },
  )

  return { fill, settle, leave }
}
