import { computed } from 'vue'
import { useErrand } from '@/components/errand/decorated-errand'
import { without } from '@/common/utils/values'

/** The answer to a question of an errand's form; the draft keeps it under the question's key. */
export function useAnswer(key: string) {
  const { form } = useErrand()
  const changed = (answer: unknown) => ({
    partData: answer === undefined ? without(key, form.draft.partData) : { ...form.draft.partData, [key]: answer },
  })
  return {
    answer: computed(() => form.draft.partData[key]),
    /** What is typed is priced with the next choice. */
    keep: (answer: unknown) => form.keep(changed(answer)),
    /** Nothing takes the answer back. */
    choose: (answer: unknown) => form.choose(changed(answer)),
  }
}
