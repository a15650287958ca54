import sharp from 'sharp'
import type { Tint } from '../base/pictures'
import { ground } from './canvas'
import { fileOf, thingPicture } from './things'

const size = 400

/** By what they show, so that names which nobody has drawn share one. */
const photos = new Map<string, Promise<Blob>>()

/** Stores and goods come as photos, as they do everywhere: lists of drawings would keep browsers busy. */
export function photo(emoji: string, tint: Tint): Promise<Blob> {
  const name = `${tint}/${fileOf(emoji)}`
  const taken = photos.get(name) ?? take(emoji, tint)
  photos.set(name, taken)
  return taken
}

async function take(emoji: string, tint: Tint): Promise<Blob> {
  const backdrop = Buffer.from(`<svg width="${size}" height="${size}">${ground(tint, size, size)}</svg>`)
  const thing = await sharp(thingPicture(emoji))
    .resize(size * 0.72)
    .toBuffer()
  const image = await sharp(backdrop)
    .composite([{ input: thing }])
    .webp({ quality: 90 })
    .toBuffer()
  return new Blob([new Uint8Array(image)], { type: 'image/webp' })
}
