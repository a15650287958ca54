import { getCurrentScope, onScopeDispose, ref, type Ref } from 'vue'

export interface CountDown {
  /** Whole seconds left. */
  left: Readonly<Ref<number>>
  /** Starts, or starts again; 0 ends it. */
  start(seconds: number): void
}

/** Counts down by the clock: a phone that slept has not stopped the time. */
export function useCountDown(onEnd?: () => void): CountDown {
  const left = ref(0)
  let endsAt = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  function tick() {
    const rest = endsAt - Date.now()
    left.value = Math.max(0, Math.ceil(rest / 1000))
    if (left.value) timer = setTimeout(tick, rest % 1000 || 1000)
    else onEnd?.()
  }

  if (getCurrentScope()) onScopeDispose(() => clearTimeout(timer))
  return {
    left,
    start(seconds) {
      clearTimeout(timer)
      endsAt = Date.now() + seconds * 1000
      if (seconds > 0) tick()
      else left.value = 0
    },
  }
}

/** "1天", "02", "30" … What is not shown is counted into the next smaller unit. */
export function timeFields(seconds: number, shows: { days: boolean; hours: boolean; seconds: boolean }): string[] {
  const fields: string[] = []
  let rest = seconds
  const take = (unit: number) => {
    const count = Math.floor(rest / unit)
    rest -= count * unit
    return count
  }
  if (shows.days && seconds >= 86400) fields.push(`${take(86400)}天`)
  if (shows.hours) fields.push(twoDigits(take(3600)))
  fields.push(twoDigits(take(60)))
  if (shows.seconds) fields.push(twoDigits(rest))
  return fields
}

const twoDigits = (number: number) => String(number).padStart(2, '0')
