import { readdirSync, readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const folder = fileURLToPath(new URL('../../node_modules/@lobehub/fluent-emoji-3d/assets/', import.meta.url))

const codeOf = (thing: string) => [...thing].map((point) => point.codePointAt(0)!.toString(16)).join('-')
/** Characters may or may not carry the mark that asks for a colour picture; files may or may not, too. */
const plain = (code: string) => code.replaceAll('-fe0f', '')
const files = new Map(readdirSync(folder).map((file) => [plain(file.replace('.webp', '')), file]))

/** The file that shows a thing, which is an emoji character; a parcel stands in for what nobody has drawn. */
export const fileOf = (thing: string) => files.get(plain(codeOf(thing))) ?? files.get(codeOf('📦'))!

/** The 3D picture of a thing. */
export const thingPicture = (thing: string): Buffer<ArrayBuffer> => readFileSync(folder + fileOf(thing))

export function thingAlone(thing: string): Blob {
  return new Blob([thingPicture(thing)], { type: 'image/webp' })
}
