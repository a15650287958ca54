// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { notices, noticesAreDrawn, toast } from './dialogs'

// While nothing is drawn the notice runs on the 15-second timer, so 5 seconds cannot end it.
// `noticesAreDrawn` starts the 3000 ms afresh: at 2900 the text still stands, at 3100 it is gone.
it('a notice lasts from when it can be read, not from when its drawing was asked for', () => {
  vi.useFakeTimers()
  toast('手机号格式错误')
  vi.advanceTimersByTime(5000)
  noticesAreDrawn()
  vi.advanceTimersByTime(2900)
  expect(notices.toast).toBe('手机号格式错误')
  vi.advanceTimersByTime(200)
  expect(notices.toast).toBe('')
  vi.useRealTimers()
})

it('what was done without a word is told, unless another page follows', () => {
  toast([], { path: '/pages/home/index' })
  expect(notices.toast).toBe('')
  toast([])
  expect(notices.toast).toBe('操作成功')
})
