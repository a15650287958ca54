import { ref } from 'vue'
import { onPageScroll, usePage } from '@/page-stack/page'

/** True while the customer scrolls, and a little longer: what floats over the page covers nothing meanwhile. */
export function useStepAside() {
  const isAside = ref(false)
  const page = usePage()
  let endWait = () => {}
  onPageScroll(() => {
    isAside.value = true
    endWait()
    endWait = page.after(500, () => (isAside.value = false))
  })
  return isAside
}
