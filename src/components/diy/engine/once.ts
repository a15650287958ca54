/** A double tap is one post: calls while the last one is under way do nothing. */
export function once<Args extends unknown[]>(run: (...args: Args) => Promise<unknown>) {
  let isBusy = false
  return async (...args: Args): Promise<void> => {
    if (isBusy) return
    isBusy = true
    try {
      await run(...args)
    } finally {
      isBusy = false
    }
  }
}
