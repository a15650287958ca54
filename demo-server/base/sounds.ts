import { absolute } from './surroundings'

const path = '/demo/sounds/bell.wav'

/** The address of a short bell. */
export const bell = () => absolute(path)

/** Says: plain samples of one byte, 8000 a second. Two lengths are still to be filled in. */
const wavHead = '524946460000000057415645666d74201000000001000100401f0000401f0000010008006461746100000000'

/** Two tones that fade. */
export function soundAt(pathname: string): Blob | undefined {
  if (pathname !== path) return undefined
  const samples = Uint8Array.from({ length: 4800 }, (_, index) => {
    const [second, tone] = index < 1600 ? [index / 8000, 1047] : [(index - 1600) / 8000, 1568]
    return 128 + 90 * Math.exp(-7 * second) * Math.sin(2 * Math.PI * tone * second)
  })
  const head = Buffer.from(wavHead, 'hex')
  head.writeUInt32LE(36 + samples.length, 4)
  head.writeUInt32LE(samples.length, 40)
  return new Blob([head, samples], { type: 'audio/wav' })
}
