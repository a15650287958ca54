import { getStorage, removeStorage, setStorage } from './utils/storage'

const key = 'takeoutOrderNote'

/** What the customer has written to stores before, the oldest first. */
export function keptNotes(): string[] {
  const kept = getStorage(key)
  return Array.isArray(kept) ? kept.filter((note) => typeof note === 'string') : []
}

export const keepNotes = (notes: string[]) => setStorage(key, notes)
export const forgetNotes = () => removeStorage(key)

/** Remembers the note of an order that was placed. */
export function keepNote(note = '') {
  const kept = keptNotes()
  if (note && !kept.includes(note)) keepNotes([...kept, note])
}
