import type { Host } from '@/page-stack/page'

/**
 * Whether a form may be sent (`islegal`): not before it has loaded, and not while one of its posts,
 * or the page change that follows, is under way. So a double tap is one order.
 */
interface Guard {
  busy: number
  opensWhenFree: boolean
  hasLoaded: boolean
}

const guards = new WeakMap<Host, Guard>()

function guardOf(host: Host): Guard {
  let guard = guards.get(host)
  if (!guard) guards.set(host, (guard = { busy: 0, opensWhenFree: false, hasLoaded: !!host.islegal }))
  return guard
}

export const isHeld = (host: Host): boolean => guardOf(host).busy > 0

/** Closes the form until the returned function is called. */
export function holdForm(host: Host): () => void {
  const guard = guardOf(host)
  guard.opensWhenFree ||= !!host.islegal
  guard.busy++
  host.islegal = false
  let isHeld = true
  return () => {
    if (!isHeld) return
    isHeld = false
    guard.busy--
    if (guard.busy === 0 && guard.opensWhenFree) host.islegal = true
    if (guard.busy === 0) guard.opensWhenFree = false
  }
}

/** Opens the form, at once or when nothing holds it any more. */
export function openForm(host: Host) {
  const guard = guardOf(host)
  guard.hasLoaded = true
  if (guard.busy) guard.opensWhenFree = true
  else host.islegal = true
}

export const reopenForm = (host: Host) => {
  if (guardOf(host).hasLoaded) openForm(host)
}
