/*
 * Saves pictures to the phone and uploads those the customer picks. An upload goes from the picker
 * through `drawAnew` to the server, and the reply becomes an `UploadedPicture` or an error. The
 * page that asked is noted before the first wait, and callbacks and toasts run in its name, since
 * another page may be open by then. A mask covers the screen while a transfer runs.
 */
import { drawAnew, pickPictures, savePicture, type PictureSource } from '@/device/album'
import { systemInfo } from '@/device/system'
import { asPage, askingPage } from '@/page-stack/asking'
import { actingPage } from '@/page-stack/stack'
import { showMask, toast } from './dialogs'
import { fetchWhole, getFullUrl, withinAMinute } from './line'
import { requestPermission } from './location'
import { toQuery } from './urls'
import { num } from './values'

export async function jsSaveImg(address: string) {
  const unmask = showMask('正在下载中')
  try {
    await withinAMinute((signal) => savePicture(address, signal))
    toast('文件保存成功')
  } catch {
    toast('保存失败，请稍后再试')
  } finally {
    unmask()
  }
}

/** A picture as the platform keeps it: `url` shows it, `filename` is what forms send. */
export interface UploadedPicture {
  url: string
  filename: string
  attachment?: string
}

interface UploadWish {
  count?: number
  sourceType?: PictureSource[]
  extra?: object
  success?(picture: UploadedPicture): void
  fail?(failure: unknown): void
  complete?(): void
}

export const uploadQuery = 'c=utility&a=file&do=upload&type=image&thumb=1'

/** Asks for the camera and the album where they are guarded. */
export const mayTakePictures = async () => !systemInfo.isPhone || requestPermission(['camera', 'photoLibrary'])

/** Lets the customer pick pictures and uploads each; `success` runs for every one that arrived. */
export async function jsUploadImg(wish: UploadWish): Promise<boolean> {
  const { count = 9, sourceType = ['album', 'camera'], extra, success, fail, complete } = wish
  // Read before the first await; afterwards another page may be the acting one.
  const page = actingPage()
  if (!(await mayTakePictures())) return false

  let files: File[] = []
  try {
    files = await pickPictures({ count, sources: sourceType })
  } catch (failure) {
    asPage(page, () => fail?.(failure))
  }
  // Runs as soon as the picking is over, also after a failure, and before any upload starts.
  asPage(page, () => complete?.())
  if (!files.length) return true

  const address = [getFullUrl(uploadQuery), extra && toQuery(extra)].filter(Boolean).join('&')
  const unmask = showMask('上传中')
  // Each upload handles its own failure, so one refused picture neither stops the others nor keeps
  // the mask up. The result is true even then.
  await Promise.all(
    files.map((file) =>
      asPage(page, () => uploadPicture(address, file)).then(
        (picture) => asPage(page, () => success?.(picture)),
        (failure) => asPage(page, () => fail?.(failure)),
      ),
    ),
  )
  unmask()
  return true
}

/**
 * Either the server's reply or a `refusal` made here, so that `uploadPicture` judges both alike.
 */
type Answer = Partial<UploadedPicture> & { error?: { code: number | string; message: string } }
const refusal = (message: string): Answer => ({ error: { code: 1, message } })

async function send(address: string, file: Blob): Promise<Answer> {
  const picture = await drawAnew(file).catch(() => undefined)
  if (!picture) return refusal('无法识别这张图片，请换一张')
  const body = new FormData()
  body.append('file', picture, 'picture.jpg')
  const { status, text } = await fetchWhole(address, { method: 'POST', body })
  // A reply of 413 is not parsed, as it need not be JSON. `Object` turns a null reply into an
  // empty record that can be taken apart; text that is no JSON throws and is caught in
  // `uploadPicture`.
  return status === 413 ? refusal('图片太大，请换一张小一点的') : Object(JSON.parse(text))
}

/** Uploads one picture. The customer hears when that fails, or nothing came of it. */
export async function uploadPicture(address: string, file: Blob): Promise<UploadedPicture> {
  const page = askingPage()
  const answer = await send(address, file).catch((): Answer => ({}))
  const { error, filename } = answer
  // A file name alone is not enough: an error code other than 0 still means failure.
  if (filename && !num(error?.code)) {
    // An uploaded picture counts as input, just like typed text.
    if (page) page.hasTyped = true
    // `url` is empty only if the reply has none, as the reply is spread over it.
    return { url: '', ...answer, filename }
  }
  const message = error?.message || '上传失败，请稍后再试'
  asPage(page, () => toast(message))
  // Thrown after the toast, so callers need not tell the customer again.
  throw new Error(message)
}
