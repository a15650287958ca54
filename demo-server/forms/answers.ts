/*
 * Checks the answers to a form's questions and brings them into one shape, a list of trimmed
 * strings. readAnswer first refuses what is required but missing, then tests each answer against
 * the rule for its kind of question. The refusals are worded with the question's own label.
 */
import { isValid, parseISO } from 'date-fns'
import type { FormFieldKind, Region } from '../../src/records/form'
import { checkMobile } from '../people/account/mobile-proof'
import { refuse } from '../ask'
import type { Question } from './form'

/** What was filled in, as it arrives. */
export interface Filled {
  value?: unknown
  startValue?: unknown
  endValue?: unknown
}

/** Reads the answer to a question; ends the call with a text when it is missing or cannot be. */
export function readAnswer(question: Question, { value = '', startValue, endValue }: Filled = {}): string[] {
  const { id, params } = question
  // One answer and several are treated alike from here on; a date range becomes a list of its
  // start and end.
  const answers = (id === 'formDateRange' ? [startValue, endValue] : [value].flat()).map(toText)
  const verb = { formInput: '填写', formTextarea: '填写', formImage: '上传' }[id as string] ?? '选择'
  // An empty list means nothing was ticked. One empty entry is enough to refuse, so a range with
  // only one of its days counts as missing.
  if (params.is_required && (!answers.length || answers.includes(''))) refuse(`请${verb}${params.label}`)

  // Empty answers pass, since only optional ones get this far. Kinds without a rule accept any
  // text.
  const isPossible = answers.every((answer) => !answer || (rules[id]?.(answer, question) ?? true))
  const [start, end] = answers
  // Comparing as text works because isDay demands four-digit years and two-digit months and days:
  // "2024-09-30" sorts before "2024-10-01".
  const isBackwards = id === 'formDateRange' && start && end && end < start
  if (!isPossible || isBackwards) refuse(`${params.label}有误，请重新${verb}`)
  return answers
}

/** Pictures are known by their file names. */
function toText(answer: unknown): string {
  const text = typeof answer === 'object' && answer && 'filename' in answer ? answer.filename : answer
  return typeof text === 'string' ? text.trim() : ''
}

type Rule = (answer: string, question: Question) => boolean

const isOption: Rule = (answer, { data = [] }) => data.some(({ text }) => text === answer)
/**
 * The pattern alone would let "2024-02-30" through; parsing finds that there is no such day.
 */
const isDay: Rule = (answer) => /^\d{4}-\d\d-\d\d$/.test(answer) && isValid(parseISO(answer))

const rules: Partial<Record<FormFieldKind, Rule>> = {
  formInput: (answer, { params }) => params.type !== 'tel' || !!checkMobile(answer),
  formSelect: isOption,
  formRadio: isOption,
  formCheckbox: isOption,
  formDate: isDay,
  formDateRange: isDay,
  // For a province the title alone has to match; otherwise the whole path down to the last level,
  // so "浙江省" by itself is refused.
  formDistrict: (answer, { params: { cascader = [], type } }) =>
    (type === 'province' ? cascader.map(({ title }) => title) : placesIn(cascader)).includes(answer),
}

/** By their whole names, such as "浙江省杭州市滨江区". */
const placesIn = (regions: Region[]): string[] =>
  regions.flatMap(({ title, child }) => (child ? placesIn(child).map((place) => title + place) : title))
