import { computed, ref, type Ref } from 'vue'

/** One of several sheets is open, or none: `const { opened, isOpen } = useOpened<'tip' | 'time'>()`. */
export function useOpened<Name extends string>() {
  const opened = ref() as Ref<Name | undefined>
  /** For the sheet's own `v-model:show`. */
  const isOpen = (name: Name) =>
    computed({ get: () => opened.value === name, set: (isOpen) => (opened.value = isOpen ? name : undefined) })
  return { opened, isOpen }
}
