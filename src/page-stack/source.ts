import { nobodyIsAsked, notices } from '@/common/utils/notices'
import { aloud, asPage, asPartsOf, isQuiet, quietly } from './asking'
import type { Page } from './page'

/** How often the customer has changed something on the platform, and how often anything has been done at all. */
let changes = 0
let deeds = 0
/** The customer has tapped or typed. Under a mask that does nothing. */
export function noteDeed() {
  if (!notices.masks.some(({ page }) => !page || page.shown)) deeds++
}
export function noteChange() {
  changes++
  deeds++
}

/** What is asked of the platform at once for one thing on a page: mostly one call. */
export interface Question {
  /** Nobody waits for the answer. */
  readonly isQuiet: boolean
  /** A newer one was put; or nobody waits, and the customer has done something that the answer knows nothing of. */
  isOvertaken(): boolean
  /** The answer was lost, or dropped: what is there stays as old as it was. */
  isMissing: boolean
  /** What has come so far: anything; bare lists, which may lose their rows; one row, which may be gone by now. */
  readonly answers: { areThere: boolean; areLists: boolean; haveOneRow: boolean }
}

interface Wish {
  /** Puts the question as things stand now. */
  ask(): unknown
  /** The answer would be laid over what the customer is doing. */
  mustWait?(): boolean
}

/** Something that a page shows of the platform's, which knows when it may be out of date. */
export interface Source extends Wish {
  /** Puts a question, and keeps in mind how old its answer is. One that only `adds` to what is there makes that no newer. */
  put<Answer>(run: (question: Question) => Promise<Answer>, adds?: boolean): Promise<Answer>
  /** The customer has changed something since it was asked for, or some minutes have passed. */
  isOld(): boolean
  /** From now on it is out of date, whatever the customer has done. */
  doubt(): void
  /** Asks anew for what is out of date: quietly, and again when the customer was faster than the answer. */
  renew(): Promise<void>
  /** The customer was faster than the last answer. */
  isDropped: boolean
}

const longest = 3 * 60_000

export function newSource(wish: Wish, page?: Page): Source {
  let newest: Question | undefined
  /** How things stood when that was asked for which is there now. */
  let known: { at: number; changes: number } | undefined
  /** The newest question, until its answer is there. */
  let underWay: { isQuiet: boolean; isWhole: boolean; changes: number; answer: Promise<unknown> } | undefined
  /** Changes on the platform, and doubts of this source alone. */
  let doubts = 0
  const changesNow = () => changes + doubts
  let renewal: Promise<void> | undefined
  const answers = { areThere: false, areLists: false, haveOneRow: false }

  const source: Source = {
    ...wish,
    isDropped: false,
    async put(run, adds = false) {
      const begun = { at: Date.now(), changes: changesNow() }
      const done = deeds
      const question: Question = {
        // Whoever sees nothing yet, or a cover, waits for it.
        isQuiet: isQuiet() && !!known && !page?.showPreLoading,
        isMissing: false,
        answers,
        isOvertaken: () =>
          question !== newest || (question.isQuiet && (deeds !== done || notices.questions.length > 0)),
      }
      newest = question
      const answer = asPartsOf(question, () => run(question))
      const mine = { isQuiet: question.isQuiet, isWhole: !adds, changes: begun.changes, answer }
      underWay = mine
      try {
        return await answer
      } finally {
        if (underWay === mine) underWay = undefined
        if (question.isQuiet) source.isDropped = question.isMissing && question.isOvertaken()
        if (question === newest && !question.isMissing && !adds) known = begun
        // What somebody has waited for is still wanted.
        if (question === newest && question.isMissing && !question.isQuiet) doubts++
      }
    },
    isOld() {
      if (!newest || source.mustWait?.()) return false
      return !known || known.changes !== changesNow() || Date.now() - known.at > longest
    },
    doubt: () => void doubts++,
    renew: () => (renewal ??= renew().finally(() => (renewal = undefined))),
  }

  async function renew() {
    const before = underWay
    const isAsked = !!before?.isWhole && before.changes === changesNow()
    if (isAsked || before?.isQuiet === false) await before!.answer.catch(() => undefined)
    if (!isAsked) {
      await nobodyIsAsked()
      if ((page && !page.shown) || !source.isOld()) return
      await asPage(page, () => quietly(source.ask))
    }
    if (source.isDropped && page) afterPause(page, () => void source.renew())
  }

  return source
}

/** Who is tapping or typing is left alone. */
function afterPause(page: Page, run: () => void) {
  const done = deeds
  page.after(1000, () => (deeds === done ? run() : afterPause(page, run)))
}

const oldSources = ({ sources }: Page) => [...sources.values()].filter((source) => source.isOld())
export const isUnsure = (page: Page) => oldSources(page).length > 0

/** Asks anew for all that may be out of date. Ends with whether the page knows how things stand. */
export async function renewPage(page: Page): Promise<boolean> {
  await Promise.allSettled(oldSources(page).map((source) => source.renew()))
  return !isUnsure(page)
}

/** The same for who has pulled the page down: all of it, however new, and a refusal is told. */
export async function reloadPage(page: Page): Promise<boolean> {
  page.sources.forEach((source) => source.doubt())
  await Promise.allSettled(oldSources(page).map((source) => asPage(page, () => aloud(source.ask))))
  return !isUnsure(page)
}
