/** A number between two others that belongs to a text: always the same one, so that the town looks alike every day. */
export function figure(text: string, from: number, to: number): number {
  let hash = 7
  for (const letter of text) hash = (hash * 31 + letter.codePointAt(0)!) % 1_000_003
  return from + (hash % (to - from + 1))
}
