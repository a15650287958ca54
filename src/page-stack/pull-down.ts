/*
 * Turns a downward drag on a scroller that stands at its top into a refresh. The touch handlers
 * share `isPull`, the start point and two refs: the start decides whether a pull is possible at
 * all, the first move settles it, later moves feed `distance`, and the end either drops the pull
 * or waits for `refresh`. The caller gets `distance` and `text` back and does the drawing.
 */
import { computed, onBeforeUnmount, onMounted, ref, type Ref } from 'vue'

/**
 * Up to here the contents follow the finger one to one, beyond it by a third: a drag of 140 gives
 * 80 + 60 / 3 = 100.
 */
const triggerDistance = 80

const refreshTexts = {
  pulling: '下拉刷新',
  ready: '释放更新',
  loading: '加载中 ...',
  done: '加载成功',
  failed: '加载失败',
}

/** Pulling a scroller down at its top asks for fresh contents. */
export function usePullDown(
  scroller: Ref<HTMLElement | undefined>,
  refresh: () => Promise<unknown>,
  canPull: () => boolean = () => true,
  texts: typeof refreshTexts = refreshTexts,
) {
  const distance = ref(0)
  const phase = ref<'pulling' | 'loading' | 'done' | 'failed'>('pulling')
  const text = computed(() => {
    // Being ready is no phase of its own, so dragging back below the trigger takes the text back
    // too.
    const isReady = phase.value === 'pulling' && distance.value >= triggerDistance
    return texts[isReady ? 'ready' : phase.value]
  })

  let startX = 0
  let startY = 0
  // Undefined while it is still open whether this touch is a pull.
  let isPull: boolean | undefined

  function onStart({ touches }: TouchEvent) {
    const isAtTop = scroller.value?.scrollTop === 0
    // `distance` stays above 0 while a refresh runs, which keeps a second pull from starting.
    isPull = touches.length === 1 && isAtTop && !distance.value && canPull() ? undefined : false
    startX = touches[0]!.clientX
    startY = touches[0]!.clientY
  }

  function onMove(event: TouchEvent) {
    if (isPull === false) return
    const down = event.touches[0]!.clientY - startY
    // Settled once per touch: 30 down and 40 across gives false, and turning downwards later does
    // not change that.
    isPull ??= down > 0 && down > Math.abs(event.touches[0]!.clientX - startX) && !startsInScrolled(event)
    if (!isPull) return
    if (event.cancelable) event.preventDefault()
    // The further, the heavier.
    distance.value = Math.max(0, down < triggerDistance ? down : triggerDistance + (down - triggerDistance) / 3)
  }

  /** A list of its own inside the page is pulled itself, until it stands at its top. Pop-ups never pull the page. */
  function startsInScrolled({ target }: TouchEvent) {
    for (let element = target as Element | null; element && element !== scroller.value; element = element.parentElement)
      if (element.scrollTop > 0 || getComputedStyle(element).position === 'fixed') return true
    return false
  }

  async function onEnd() {
    if (!isPull) return
    isPull = false
    if (distance.value < triggerDistance) {
      distance.value = 0
      return
    }
    distance.value = triggerDistance
    phase.value = 'loading'
    // A rejection becomes a value here, so the reset below is reached either way.
    phase.value = await refresh().then(
      () => 'done' as const,
      () => 'failed' as const,
    )
    const reset = () => {
      distance.value = 0
      phase.value = 'pulling'
    }
    // Why nothing came has to be read.
    setTimeout(reset, phase.value === 'failed' ? 1000 : 100)
  }

  let element: HTMLElement | undefined
  onMounted(() => {
    element = scroller.value
    element?.addEventListener('touchstart', onStart, { passive: true })
    // Not passive, because browsers ignore `preventDefault` in a passive listener and would scroll
    // along.
    element?.addEventListener('touchmove', onMove, { passive: false })
    element?.addEventListener('touchend', onEnd)
    element?.addEventListener('touchcancel', onEnd)
  })
  // A list leaves before the page whose scroller it listened to.
  onBeforeUnmount(() => {
    element?.removeEventListener('touchstart', onStart)
    element?.removeEventListener('touchmove', onMove)
    element?.removeEventListener('touchend', onEnd)
    element?.removeEventListener('touchcancel', onEnd)
  })

  return { distance, text }
}
