import { untouched, type Desk } from './desk'

/**
 * What the call being answered brings along unseen. Handlers never wait, so one variable is enough,
 * and neither the clock nor picture addresses need an extra argument in every presenter.
 */
interface Surroundings {
  /** Where the caller reached the platform, such as "http://127.0.0.1:5173"; empty outside a call. */
  origin: string
  /** What the test behind this call has arranged. */
  desk: Desk
}

let current: Surroundings = { origin: '', desk: untouched }

export function surroundings(): Surroundings {
  return current
}

export function within<Result>(next: Surroundings, run: () => Result): Result {
  const before = current
  current = next
  try {
    return run()
  } finally {
    current = before
  }
}

/** A path of the platform as an address that also works from the phone app, which has another origin. */
export function absolute(path: string): string {
  return current.origin + path
}
