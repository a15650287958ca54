import { randomUUID } from 'node:crypto'
import { records } from './sent'
import { absolute } from './surroundings'

const mostBytes = 8 * 1024 * 1024
const mostPictures = 200
const mostWithForm = 6

/** How each kind of picture begins; what a file calls itself proves nothing. */
const kinds: { type: string; extension: string; begins: RegExp }[] = [
  { type: 'image/jpeg', extension: 'jpg', begins: /^\xff\xd8\xff/ },
  { type: 'image/png', extension: 'png', begins: /^\x89PNG\r\n/ },
  { type: 'image/gif', extension: 'gif', begins: /^GIF8/ },
  { type: 'image/webp', extension: 'webp', begins: /^RIFF.{4}WEBP/s },
]

const pictures = new Map<string, Blob>()

/** Keeps a customer's picture; answers in the upload control's own form instead of the usual envelope. */
export function upload(bytes: Buffer<ArrayBuffer> | undefined) {
  if (!bytes) return refusal('没有收到图片')
  if (bytes.length > mostBytes) return refusal('图片不能超过 8 MB')
  const start = bytes.toString('latin1', 0, 16)
  const kind = kinds.find(({ begins }) => begins.test(start))
  if (!kind) return refusal('只支持 JPG、PNG、GIF 和 WebP 图片')

  const filename = `images/${randomUUID()}.${kind.extension}`
  pictures.set(filename, new Blob([bytes], { type: kind.type }))
  const [oldest] = pictures.keys()
  if (oldest && pictures.size > mostPictures) pictures.delete(oldest)
  return { url: uploadAddress(filename), filename, attachment: filename }
}

const refusal = (message: string) => ({ error: { code: 1, message } })

const folder = '/demo/uploads/'

/** Where a picture shows that a form has sent by its file name. */
export function uploadAddress(filename: string): string {
  return absolute(folder + filename)
}

/** The file names of pictures that came with a form; only those that were really uploaded. */
export const sentPictures = (list: { filename?: string }[] | undefined, most = mostWithForm): string[] =>
  records(list)
    .map(({ filename }) => String(filename))
    .filter((filename) => pictures.has(filename))
    .slice(0, most)

export function uploadAt(path: string): Blob | undefined {
  return path.startsWith(folder) ? pictures.get(path.slice(folder.length)) : undefined
}
