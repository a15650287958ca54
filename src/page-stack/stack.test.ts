// @vitest-environment happy-dom
import { beforeAll, expect, test, vi } from 'vitest'
import { openOverlay, overlays } from '@/common/overlays'
import { toast } from '@/common/utils/dialogs'
import { asPage } from './asking'
import { closeOnBack } from './close-on-back'
import { openPage, stack, startStack } from './stack'

vi.mock('@/core/pages/public/richtext.vue', () => ({ default: {} }))
vi.mock('@/pages/home/index.vue', () => ({ default: {} }))
vi.mock('@/package/pages/freelunch/index.vue', () => ({ default: {} }))
/**
 * Vitest moves `vi.mock` above the imports, so what a factory shares with the tests has to come
 * from `vi.hoisted`. Calling `deliver` lets the webview's code arrive.
 */
const line = vi.hoisted(() => ({ deliver: () => {} }))
vi.mock('@/core/pages/public/webview.vue', async () => {
  await new Promise<void>((resolve) => (line.deliver = resolve))
  return { default: {} }
})

const address = (key: string) => `/core/pages/public/richtext?key=${key}`
const form = address('form')
const other = address('other')
const result = address('result')
const opened = () => stack.map(({ page }) => page.fullPath)
/**
 * Longer than the 10 ms after which the toast in `save` leads on.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 20))

/**
 * Moves nothing, but sends the `popstate` that `travel` waits for; without it a journey would end
 * only by its timeout of 3 seconds.
 */
const go = vi.spyOn(history, 'go').mockImplementation(() => void setTimeout(() => customerMoves(history.state)))
const customerMoves = (state: object) => dispatchEvent(new PopStateEvent('popstate', { state }))
// The stack is shared by all tests here, which is why they begin by opening a page with 'restart'.
beforeAll(startStack)

/** A form that has saved, and goes on to its result in a moment. */
async function save() {
  await openPage(form, 'restart')
  const entry = stack[0]!
  entry.tell('show')
  // `asPage` makes the form the one that asks, so the redirect belongs to it even if another page
  // is on top when it comes due.
  asPage(entry.page, () => toast('保存成功', { path: result, type: 'redirect' }, 10))
  return entry
}

test('a page change replaces the page that asked, whatever the customer has opened or closed meanwhile', async () => {
  await save()
  await vi.waitFor(() => expect(opened()).toEqual([result]))

  const covered = await save()
  await openPage(other)
  await settled()
  // The redirect is due by now, but its page is covered: it waits until the form is shown again.
  expect(opened()).toEqual([form, other])
  stack.pop()
  covered.tell('show')
  await vi.waitFor(() => expect(opened()).toEqual([result]))

  await save()
  await openPage(other, 'replace')
  await settled()
  // The form was replaced before its redirect came due, so `result` must not open.
  expect(opened()).toEqual([other])
})

test('a choice returns to the form that waits below, and to a new one elsewhere', async () => {
  await openPage(form, 'restart')
  const waiting = stack[0]
  await openPage(other)
  await openPage(result)
  // The link to it left out what the page is by itself.
  Object.assign(waiting!.page.options, { mode: 'take', sid: 1 })
  // The address differs from the one the form was opened with, but the options match. That is
  // enough to find it, and both pages above it close.
  await openPage(`${form}&mode=take&sid=1`, 'return')
  expect(stack).toEqual([waiting])

  await openPage(other)
  // No `result` is waiting, so it takes the place of `other`, which asked for it.
  await openPage(result, 'return')
  expect(opened()).toEqual([form, result])
  await openPage(result, 'return')
  expect(opened()).toEqual([form, result])

  // Unlike 'return', 'resume' keeps the page on top when it finds none to go back to.
  await openPage(other, 'resume')
  expect(opened()).toEqual([form, result, other])
  await openPage(form, 'resume')
  expect(stack).toEqual([waiting])
})

test('who returns to the only page of its kind brings it what the link says, and leaves it alone otherwise', async () => {
  const draw = (type: string) => `/package/pages/freelunch/index?type=${type}`
  await openPage(form, 'restart')
  await openPage(draw('plus'))
  await openPage(other)
  // Same route, different query: the waiting page is reached, and its address now says `common`
  // instead of `plus`.
  await openPage(draw('common'), 'resume')
  expect(opened()).toEqual([form, draw('common')])

  const [, waiting] = stack
  await openPage(other)
  await openPage(draw('common'), 'return')
  // `toBe` compares identity: an equal page built anew would fail here.
  expect(stack[1]).toBe(waiting)
})

test('pages that lead to each other, or to themselves, do not pile up', async () => {
  await openPage(form, 'restart')
  const [first] = stack
  await openPage(other)
  await openPage(form)
  expect(stack).toEqual([first])
  await openPage(form)
  expect(opened()).toEqual([form])

  const [before] = stack
  await openPage(other)
  // 'replace' also ends with a single form, but with a new one, as the identity check below shows.
  await openPage(form, 'replace')
  expect(opened()).toEqual([form])
  expect(stack[0]).not.toBe(before)

  await openPage(other)
  // Going back to the form would close `other` and lose what was typed there, so a second form
  // opens on top instead.
  stack[1]!.page.hasTyped = true
  await openPage(form)
  expect(opened()).toEqual([form, other, form])
})

test('there is one home, however often its button is tapped', async () => {
  const home = '/pages/home/index'
  await openPage(form, 'restart')
  // Both calls start before either has ended, so the second cannot count on finding a finished
  // home page.
  await Promise.all([openPage(home), openPage(home)])
  expect(opened()).toEqual([form, home])
  await openPage(other)
  await openPage(home)
  expect(opened()).toEqual([form, home])
})

test('who goes back while a page is still on its way stays where the browser stands', async () => {
  await openPage(form, 'restart')
  const [{ id, depth }] = stack as [(typeof stack)[0]]
  await openPage(other)
  // Not awaited: it stays pending until `deliver` is called.
  const onItsWay = openPage('/core/pages/public/webview', 'replace')
  await settled()

  // `replaceState` fires no event, so the browser's step back is played in two parts: first the
  // entry, then its `popstate`.
  history.replaceState({ id, depth }, '', `#${form}`)
  customerMoves({ id, depth })
  // The code arrives only after the customer has gone back. It must change neither the stack nor
  // the address.
  line.deliver()
  await onItsWay
  await settled()
  expect([...opened(), location.hash]).toEqual([form, `#${form}`])
})

test('the back key closes a pop-up first, and adds no entry that browsers would pass over later', async () => {
  await openPage(form, 'restart')
  await openPage(other)
  const [{ id, depth }] = stack as [(typeof stack)[0]]
  const close = vi.fn()
  closeOnBack(close)
  const push = vi.spyOn(history, 'pushState')
  // The spy serves the whole file, so calls from earlier tests have to go before these are
  // counted.
  go.mockClear()
  customerMoves({ id, depth })
  await settled()
  // One call to close, one step forward by `go(1)` to undo the customer's step back, no new entry,
  // and both pages still open.
  expect([close.mock.calls.length, go.mock.calls, push.mock.calls, opened()]).toEqual([1, [[1]], [], [form, other]])
})

test('a viewer whose code comes late does not open over the next page', async () => {
  await openPage(form, 'restart')
  let arrive: (code: { default: object }) => void = () => {}
  const viewer = openOverlay(() => new Promise((resolve) => (arrive = resolve)))
  await openPage(other)
  arrive({ default: {} })
  // The viewer ends with undefined and `overlays` adds nothing to the array: a late one would show
  // up as a second element.
  expect([await viewer, ...overlays]).toEqual([undefined])
})
