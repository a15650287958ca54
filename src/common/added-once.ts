/**
 * What the customer adds to a list, such as an address, may stand there although no answer came: sent again, it would
 * be there twice. So it is looked for first.
 */
export function useAddedOnce<Sent, Entry>(
  list: () => Promise<Entry[] | undefined>,
  isIt: (entry: Entry, sent: Sent) => boolean,
) {
  let unheard: Sent | undefined

  return {
    /** No answer came to this. */
    lose: (sent: Sent) => void (unheard = sent),
    /** To be called before anything is sent. Ends with what is there of it; `isKnown` is false while nobody can tell. */
    async find(): Promise<{ isKnown: boolean; entry?: Entry }> {
      const sent = unheard
      if (!sent) return { isKnown: true }
      const entries = await list()
      // Another tap may have been quicker.
      if (!entries || unheard !== sent) return { isKnown: false }
      unheard = undefined
      return { isKnown: true, entry: entries.find((entry) => isIt(entry, sent)) }
    },
  }
}
