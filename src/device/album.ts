import { choose } from './choose'
import { isCancel } from './failure'
import { systemInfo } from './system'

export type PictureSource = 'album' | 'camera'

interface PictureWish {
  count: number
  sources: PictureSource[]
}

/** Pictures that the customer takes or picks; none when they change their mind. */
export async function pickPictures({ count, sources }: PictureWish): Promise<File[]> {
  const pictures = systemInfo.isPhone ? await pickOnPhone({ count, sources }) : await pickInBrowser({ count, sources })
  return pictures.slice(0, count)
}

/** Sharp on any screen, and a tenth of what a phone's camera writes. */
const size = { quality: 85, targetWidth: 1600, targetHeight: 1600 }

async function pickOnPhone({ count, sources }: PictureWish): Promise<File[]> {
  const source =
    sources.length > 1
      ? await choose({ title: '添加图片', choices: { camera: '拍照', album: '从相册选择' } })
      : sources[0]
  if (!source) return []
  const { Camera } = await import('@capacitor/camera')
  try {
    const pictures =
      source === 'camera'
        ? [await Camera.takePhoto(size)]
        : (await Camera.chooseFromGallery({ ...size, allowMultipleSelection: count > 1, limit: count })).results
    return await Promise.all(pictures.map(({ webPath = '' }) => toFile(webPath)))
  } catch (failure) {
    if (isCancel(failure)) return []
    throw failure
  }
}

async function toFile(address: string): Promise<File> {
  const picture = await (await fetch(address)).blob()
  return new File([picture], address.split('/').pop() || 'picture.jpg', { type: picture.type || 'image/jpeg' })
}

function pickInBrowser({ count, sources }: PictureWish): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), {
    type: 'file',
    accept: 'image/*',
    multiple: count > 1,
  })
  if (!sources.includes('album')) input.capture = 'environment'
  return new Promise((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.addEventListener('cancel', () => resolve([]))
    input.click()
  })
}

let lastDrawn: Promise<unknown> = Promise.resolve()

/**
 * Photos tell where they were taken. One that is drawn anew does not, and is no larger than need be.
 * Each takes much of a phone's memory meanwhile, so they are drawn one after the other.
 */
export function drawAnew(photo: Blob): Promise<Blob> {
  const drawn = lastDrawn.then(() => draw(photo))
  lastDrawn = drawn.catch(() => undefined)
  return drawn
}

async function draw(photo: Blob): Promise<Blob> {
  const picture = await read(photo)
  const scale = Math.min(1, size.targetWidth / picture.width, size.targetHeight / picture.height)
  const canvas = document.createElement('canvas')
  canvas.width = Math.ceil(picture.width * scale)
  canvas.height = Math.ceil(picture.height * scale)
  const pen = canvas.getContext('2d')!
  // Behind what is see-through.
  pen.fillStyle = 'white'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height)
  if ('close' in picture) picture.close()
  return new Promise((resolve, reject) =>
    canvas.toBlob(
      (drawn) => (drawn ? resolve(drawn) : reject(new Error('not drawn'))),
      'image/jpeg',
      size.quality / 100,
    ),
  )
}

/** Upright. A bitmap gives its memory back at once; web views that cannot turn it refuse, and an image does. */
async function read(photo: Blob): Promise<ImageBitmap | HTMLImageElement> {
  try {
    return await createImageBitmap(photo, { imageOrientation: 'from-image' })
  } catch {
    const url = URL.createObjectURL(photo)
    const image = Object.assign(new Image(), { src: url })
    await image.decode().finally(() => URL.revokeObjectURL(url))
    return image
  }
}

/** Puts a picture into the phone's album; a browser downloads it. */
export async function savePicture(address: string, signal: AbortSignal): Promise<void> {
  if (!systemInfo.isPhone) return download(address, signal)
  const { Media } = await import('@capacitor-community/media')
  if (systemInfo.platform === 'ios') {
    await Media.savePhoto({ path: address })
    return
  }
  const name = '栗橙跑腿'
  await Media.createAlbum({ name }).catch(() => undefined) // It is there since the first picture.
  const { path } = await Media.getAlbumsPath()
  await Media.savePhoto({ path: address, albumIdentifier: `${path}/${name}` })
}

async function download(address: string, signal: AbortSignal) {
  const answer = await fetch(address, { signal })
  if (!answer.ok) throw new Error(`The picture answered with ${answer.status}`)
  const href = URL.createObjectURL(await answer.blob())
  Object.assign(document.createElement('a'), { href, download: '图片' }).click()
  setTimeout(() => URL.revokeObjectURL(href), 60_000)
}
