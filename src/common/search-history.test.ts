// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { useSearchHistory } from './search-history'
import { notices } from './utils/dialogs'

it('keeps every word once, for each place apart, until the customer clears it', () => {
  const here = useSearchHistory('isearchHistory.goods.1')
  const there = useSearchHistory('isearchHistory.goods.2')
  // Whole strings are compared: the second 粉 is skipped, while the one with a trailing space
  // counts as another word.
  for (const word of ['粉', '面', '粉', '粉 ']) here.remember(word)
  there.remember('奶茶')
  // A new instance reads the storage, so this checks what was saved, not just the ref of `here`.
  expect(useSearchHistory('isearchHistory.goods.1').searched.value).toEqual(['粉', '面', '粉 '])

  here.forget()
  // Asking removes nothing yet; storage and ref are emptied when success runs.
  expect(here.searched.value).toHaveLength(3)
  notices.questions[0]!.success!()
  expect(here.searched.value).toEqual([])
  expect(useSearchHistory('isearchHistory.goods.1').searched.value).toEqual([])
  expect(useSearchHistory('isearchHistory.goods.2').searched.value).toEqual(['奶茶'])
})
