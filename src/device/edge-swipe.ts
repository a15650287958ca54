/** iPhones have no back key: a finger drawn in from the left edge is their way back. */
export function onEdgeSwipe(run: () => void) {
  let start: Touch | undefined
  addEventListener('touchstart', ({ touches }) => (start = touches.length === 1 ? touches[0] : undefined), {
    passive: true,
  })
  addEventListener('touchend', ({ changedTouches: [end] }) => {
    if (!start || !end || start.clientX > 20) return
    const across = end.clientX - start.clientX
    if (across > 80 && across > 2 * Math.abs(end.clientY - start.clientY)) run()
  })
}
