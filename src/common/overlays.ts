import { markRaw, shallowReactive, type Component } from 'vue'
import { closeOnBack } from '@/page-stack/close-on-back'
import { actingPage, topPage } from '@/page-stack/stack'
import { followNewerRelease } from './newer-release'
import { toast } from './utils/dialogs'

interface Overlay {
  id: number
  view: Component
  props: Record<string, unknown>
  /** The result counts at once, while the view still slides away. */
  answer(result?: unknown): void
  close(result?: unknown): void
}

/** Full-screen helpers above all pages, such as the place picker; the code of each is loaded when it opens. */
export const overlays = shallowReactive<Overlay[]>([])
let nextId = 1

/**
 * Opens a component that emits `close` with its result. It ends with nothing when it is left by the back key or lost on
 * its way, or when the customer has gone to another page before it was there.
 */
export async function openOverlay<Result>(
  load: () => Promise<{ default: Component }>,
  props: Record<string, unknown> = {},
): Promise<Result | undefined> {
  const page = actingPage()
  const code = await load().catch(async () => void ((await followNewerRelease()) || toast('网络不给力，请稍后再试')))
  if (!code || page !== topPage()) return undefined
  return new Promise((resolve) => {
    const overlay: Overlay = {
      id: nextId++,
      view: markRaw(code.default),
      props,
      answer(result) {
        forget()
        resolve(result as Result | undefined)
      },
      close(result) {
        overlay.answer(result)
        const at = overlays.indexOf(overlay)
        if (at >= 0) overlays.splice(at, 1)
      },
    }
    const forget = closeOnBack(() => overlay.close())
    overlays.push(overlay)
  })
}
