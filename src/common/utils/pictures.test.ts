// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { notices } from './dialogs'
import { jsSaveImg } from './pictures'

test('a picture whose download never ends covers the screen for a minute at most', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', () => new Promise(() => undefined))
  void jsSaveImg('/poster.png')
  expect(notices.masks).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(60_000)
  expect([notices.masks.length, notices.toast]).toEqual([0, '保存失败，请稍后再试'])
  vi.useRealTimers()
})
