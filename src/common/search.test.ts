/*
 * Holds every answer of find back until the test releases it by its text, so that one can arrive
 * after a newer text was typed.
 */
import { nextTick } from 'vue'
import { expect, it } from 'vitest'
import { useSearch } from './search'

it('shows what was found for the newest text only', async () => {
  const answers: Record<string, (rows: string[]) => void> = {}
  const { key, found, isSearching } = useSearch<string>((text) => new Promise((answer) => (answers[text] = answer)))
  const type = async (text: string) => {
    key.value = text
    // The watcher runs before this resolves, so find has stored its resolver by the time `answer`
    // looks for it.
    await nextTick()
  }
  const answer = async (text: string) => {
    answers[text]!([text])
    await nextTick()
  }

  await type('湖')
  await type('湖滨')
  await answer('湖滨')
  await answer('湖')
  expect(found.value).toEqual(['湖滨'])

  await type('湖滨路')
  expect([found.value, isSearching.value]).toEqual([[], true])
  await type('')
  // Empty text asks nothing but still counts as newer, so this answer is dropped.
  await answer('湖滨路')
  expect([found.value, isSearching.value]).toEqual([[], false])
})
