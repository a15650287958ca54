import type { Host, Page } from './page'
import type { Question } from './source'

/** Who is asking the platform, and how. */
interface Asking {
  /** The page in whose name it is done: a late answer cannot steer another one. */
  page?: Page
  /** The form that was sent. It stays closed while its answer leads on. */
  form?: Host
  /** To what the answer belongs, as long as it is under way. */
  question?: Question
  /** Nobody waits for the answer: it says nothing, asks nothing and opens nothing. */
  isQuiet: boolean
}

/** Holds for what is called at once, not after an `await`: `sameAsNow` carries it over one. */
let asking: Asking = { isQuiet: false }

function withAsking<Result>(now: Asking, run: () => Result): Result {
  const before = asking
  asking = now
  try {
    return run()
  } finally {
    asking = before
  }
}

export const asPage = <Result>(page: Page | undefined, run: () => Result, form: Host | undefined = page): Result =>
  withAsking({ ...asking, page, form }, run)
export const askingPage = (): Page | undefined => asking.page
export const askingForm = (): Host | undefined => asking.form

export const quietly = <Result>(run: () => Result): Result => withAsking({ ...asking, isQuiet: true }, run)
/** For what the customer waits for, or has to hear, although nobody has asked. */
export const aloud = <Result>(run: () => Result): Result => withAsking({ ...asking, isQuiet: false }, run)
export const isQuiet = (): boolean => asking.isQuiet

/** What is asked by `run` are parts of one question. */
export const asPartsOf = <Result>(question: Question, run: () => Result): Result =>
  withAsking({ ...asking, question, isQuiet: question.isQuiet }, run)
export const currentQuestion = (): Question | undefined => asking.question

/** Runs what follows an `await` like what came before it; what it asks is a question of its own. */
export function sameAsNow(): <Result>(run: () => Result) => Result {
  const now = { ...asking, question: undefined }
  return (run) => withAsking(now, run)
}
