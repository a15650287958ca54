// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import ISearch from './i-search.vue'

// The second input after 400 ms restarts the wait, so nothing is asked at 800 ms, only 500 ms
// after the last input.
test('a live search field asks once for each pause, and at once by its button', async () => {
  // Must come before the first input, so that the field's timer runs on the fake clock.
  vi.useFakeTimers()
  const text = ref('')
  const asked: string[] = []
  const root = document.createElement('div')
  createApp(() =>
    h(ISearch, {
      modelValue: text.value,
      'onUpdate:modelValue': (typed: string) => (text.value = typed),
      isLive: true,
      onSearch: (wanted: string) => asked.push(wanted),
    }),
  ).mount(root)
  const field = root.querySelector('input')!
  const type = async (typed: string) => {
    field.value = typed
    field.dispatchEvent(new Event('input'))
    await nextTick()
  }

  await type('滨')
  vi.advanceTimersByTime(400)
  await type('滨江')
  vi.advanceTimersByTime(400)
  expect(asked).toEqual([])
  vi.advanceTimersByTime(100)
  expect(asked).toEqual(['滨江'])

  // Submitting asks at once and without the trailing space; the further 1000 ms show that the
  // pending timer does not ask again.
  await type('滨江 ')
  root.querySelector('form')!.dispatchEvent(new Event('submit'))
  vi.advanceTimersByTime(1000)
  expect(asked).toEqual(['滨江', '滨江'])
})
