import { computed, ref, watch } from 'vue'
import { usePage } from '@/page-stack/page'
import { closeOnBack } from '@/page-stack/close-on-back'
import { confirm } from './utils/dialogs'
import { router } from './utils/navigation'

/**
 * Going back from a form asks first when something that was typed there would be lost:
 * `<i-page-layout :custom-back="leave">`, and `settle()` once it is saved.
 */
export function useUnsaved(form: object) {
  const page = usePage()
  const text = computed(() => JSON.stringify(form))
  const saved = ref(text.value)
  const isChanged = computed(() => text.value !== saved.value)
  const settle = () => void (saved.value = text.value)
  // Not all that is filled in is typed.
  watch(isChanged, (now) => (page.hasTyped = now))

  /** What the app fills in by itself is no loss. */
  function quietly(change: () => void) {
    const wasChanged = isChanged.value
    change()
    if (!wasChanged) settle()
  }

  function leave() {
    if (!isChanged.value) return void router('back')
    confirm({ message: '填写的内容还没有保存, 确定离开吗?', confirmText: '离开', success: () => void router('back') })
  }

  // The phone's back key asks as often as it is pressed.
  watch(
    () => isChanged.value && page.shown,
    (isAsking, _, onCleanup) => {
      if (!isAsking) return
      let forget: () => void
      const listen = () => {
        forget = closeOnBack(() => {
          listen()
          leave()
        })
      }
      listen()
      onCleanup(() => forget())
    },
  )

  return { quietly, settle, leave }
}
