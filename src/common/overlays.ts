import { defineAsyncComponent, markRaw, shallowReactive, type Component } from 'vue'

interface Overlay {
  id: number
  view: Component
  props: Record<string, unknown>
  close(result?: unknown): void
}

/** Full-screen helpers above all pages, such as the place picker; each is loaded when it is first needed. */
export const overlays = shallowReactive<Overlay[]>([])
let nextId = 1

/** Opens a component that emits `close` with its result; left otherwise, it ends with nothing. */
export function openOverlay<Result>(
  load: () => Promise<{ default: Component }>,
  props: Record<string, unknown> = {},
): Promise<Result | undefined> {
  return new Promise((resolve) => {
    const overlay: Overlay = {
      id: nextId++,
      view: markRaw(defineAsyncComponent(load)),
      props,
      close(result) {
        const at = overlays.indexOf(overlay)
        if (at >= 0) overlays.splice(at, 1)
        resolve(result as Result | undefined)
      },
    }
    overlays.push(overlay)
  })
}
