// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { asPage } from '@/page-stack/asking'
import { createPage } from '@/page-stack/page'
import { notices } from './dialogs'
import { jsSaveImg, jsUploadImg } from './pictures'

vi.mock('@/device/album', async (original) => ({
  ...(await original()),
  // Holds no image data, so its upload is bound to fail.
  pickPictures: () => Promise.resolve([new Blob(['no picture'])]),
}))

test('who has left a form is not told on the next page that one of its pictures has failed', async () => {
  const { page, tell } = createPage('core/pages/store/report', {}, '')
  const fail = vi.fn()
  const upload = asPage(page, () => jsUploadImg({ fail }))
  // Leaves while the upload is under way. The form's `fail` still runs once, but the toast, given
  // in the name of the closed page, is not shown.
  tell('unload')
  await upload
  expect([fail.mock.calls.length, notices.toast]).toEqual([1, ''])
})

test('a picture whose download never ends covers the screen for a minute at most', async () => {
  vi.useFakeTimers()
  // Never settles and ignores the abort signal, so only the time limit itself can end the wait.
  vi.stubGlobal('fetch', () => new Promise(() => undefined))
  void jsSaveImg('/poster.png')
  expect(notices.masks).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(60_000)
  expect([notices.masks.length, notices.toast]).toEqual([0, '保存失败，请稍后再试'])
  vi.useRealTimers()
})
