import type { ErrandDraft } from '../../src/records/errand-forms'
import type { ErrandForm } from '../../src/records/errand-orders'
import { isOn, isRecord, num } from '../../src/common/utils/values'
import { sentPictures, uploadAddress } from '../base/uploads'
import type { ErrandFee } from './errands'

/** What a kind of errand asks beyond where, what and when. Fees in cents. */
export interface Question {
  /** No other kind of errand has it: one draft holds the answers to all of them. */
  key: string
  title: string
  kind: 'text' | 'number' | 'switch' | 'one' | 'several' | 'pictures'
  hint?: string
  note?: string
  options?: { text: string; thing?: string; fee?: number }[]
  /** For a yes; for every one above the first. */
  fee?: number
  most?: number
}

export const on = 'yes'
export const off = 'no'

/** The chosen texts, whichever way the form has stored them. */
function chosen({ kind, options = [] }: Question, answer: unknown): string[] {
  const given = kind === 'several' ? (isRecord(answer) ? Object.values(answer) : []) : [answer]
  return options.filter(({ text }) => given.includes(text)).map(({ text }) => text)
}

const keyOf = (draft: ErrandDraft, { key }: Question) => (key in draft.partData ? key : `${key}_0`)

/** Answers as the form shows them, with what holds where nothing was chosen. Those to other forms are left out. */
export const settledAnswers = (questions: Question[], draft: ErrandDraft) =>
  Object.fromEntries(
    questions
      .filter(({ kind }) => kind !== 'pictures')
      .map((question) => [question.key, settled(question, draft.partData[question.key])])
      .filter(([, answer]) => answer !== undefined),
  )

function settled({ kind, most = 9 }: Question, answer: unknown): unknown {
  if (kind === 'number') return Math.min(Math.max(Math.trunc(num(answer)), 1), most)
  if (kind === 'switch') return answer === on ? on : off
  return answer || undefined
}

export function questionFees(questions: Question[], draft: ErrandDraft): ErrandFee[] {
  return questions.flatMap((question): ErrandFee[] => {
    const { title, kind, fee = 0, options = [] } = question
    const answer = draft.partData[keyOf(draft, question)]
    if (kind === 'number') return [{ title, amount: fee * (num(settled(question, answer)) - 1) }]
    if (kind === 'switch') return [{ title, amount: answer === on ? fee : 0 }]
    const taken = chosen(question, answer)
    return options.filter(({ text }) => taken.includes(text)).map(({ text, fee = 0 }) => ({ title: text, amount: fee }))
  })
}

/** For the order that is placed: what was answered, and the pictures that were added. */
export function answersOf(questions: Question[], draft: ErrandDraft): Pick<ErrandForm, 'partData' | 'thumbs'> {
  const answered = questions.map((question) => {
    const key = keyOf(draft, question)
    const answer = draft.partData[key]
    const { title, kind } = question
    if (kind === 'several') return { title, type: 'multipleChoices', value: chosen(question, answer) }
    if (kind === 'one') return { title, type: 'oneChoice', value: chosen(question, answer).join() }
    if (kind === 'switch') return { title, type: kind, value: isOn(answer === on) ? '需要' : '' }
    return { title, type: kind, value: kind === 'pictures' ? '' : String(answer ?? '').slice(0, 200) }
  })
  const pictures = questions
    .filter(({ kind }) => kind === 'pictures')
    .map(({ key, title }) => ({
      title,
      value: sentPictures(draft.thumbs[key] ?? draft.thumbs[`${key}_0`]).map(uploadAddress),
    }))
  return {
    partData: answered.filter(({ value }) => value.length),
    thumbs: pictures.filter(({ value }) => value.length),
  }
}
