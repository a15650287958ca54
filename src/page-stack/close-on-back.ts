/** Pop-ups and dialogs that the back key closes before it leaves the page, the newest last. */
const overlays: (() => void)[] = []

/** What is returned has to be called when it closes by itself. */
export function closeOnBack(close: () => void): () => void {
  overlays.push(close)
  return () => {
    const at = overlays.lastIndexOf(close)
    if (at >= 0) overlays.splice(at, 1)
  }
}

export const hasOverlay = () => overlays.length > 0

export function closeTopOverlay(): boolean {
  const close = overlays.pop()
  close?.()
  return !!close
}
