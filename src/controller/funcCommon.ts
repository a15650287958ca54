import type { NavTarget, Query, ReplyMessage, ServerReply } from '@/records/platform'
import type { DataOf, Method, ReplyOf, UrlOf } from '@/records/routes'
import { aloud, asPage, currentQuestion, isQuiet, sameAsNow } from '@/page-stack/asking'
import type { Host, Page } from '@/page-stack/page'
import { isUnsure, newSource, noteChange, renewPage, type Question, type Source } from '@/page-stack/source'
import { actingPage, home, noteDone } from '@/page-stack/stack'
import { isConfirmed, notices, showMask, toast } from '@/common/utils/dialogs'
import { brokenAnswer, offlineAnswer } from '@/common/utils/line'
import { openNoService } from '@/common/utils/no-service'
import {
  actsCentrally,
  callPlatform,
  isForShops,
  isLost,
  isRefused,
  reasonOf,
  saysNothing,
  textOf,
} from '@/common/utils/request'
import { extend, isFilled, isRecord, num } from '@/common/utils/values'
import { holdForm, isHeld, openForm, reopenForm } from './guard'
import { endLoss, noteQuestion, offerReload } from './lost'

/** Why a call failed: the server's number and text, or ours when nothing arrived. */
export interface Refusal {
  errno: number | string
  message: string
  /** What came in place of a text, such as the notice of a closed form. */
  record?: Query
  /** Where a closed platform sends its customers. */
  url?: string
  /** The route that was asked. */
  asked?: string
}

interface Call<M extends Method, Url extends UrlOf<M>> {
  url: Url
  easy?: 0 | 1
  success?(payload: ReplyOf<M, Url>): void
  /** Tells the customer in another way; with `false`, the usual one holds. */
  fail?(why: Refusal): unknown
  /**
   * What a refusal means for a page that is open, such as a bill that is paid by now. `fail` is not asked then: nobody
   * waits for the answer, and what is there stays.
   */
  gone?(why: Refusal): unknown
  /** The record that the answer is about, or several: without it, it is a broken one. */
  needs?: keyof ReplyOf<M, Url> | (keyof ReplyOf<M, Url>)[]
}

export type Load<Url extends UrlOf<'GET'>> = DataOf<'GET', Url> & LoadCall<Url>
interface LoadCall<Url extends UrlOf<'GET'>> extends Call<'GET', Url> {
  /** What happens once, with the first answer: greetings, defaults, what the fields begin with. */
  begins?(payload: ReplyOf<'GET', Url>): void
  /** A refusal is told by the page's usual means, whatever `fail` says. */
  autoAfail?: boolean
  /** The page works without it: a refusal is only told, and its form opens all the same. */
  isOptional?: boolean
  /** The page lifts its cover by itself, when it is drawn. */
  keepsCover?: boolean
  /** The customer goes on with the answer: it is not asked for again. */
  once?: boolean
  /** No field is overwritten: newer answers show also while something is being filled in. */
  keepsFields?: boolean
  /** How it is asked for again, where the same call would not do. */
  again?(): unknown
}

export type Post<Url extends UrlOf<'POST'>> = DataOf<'POST', Url> & PostCall<Url>
interface PostCall<Url extends UrlOf<'POST'>> extends Call<'POST', Url> {
  confirm?: string
  cancel?(): void
  message?: string
  redirect?: NavTarget
  /** Covers the whole page meanwhile, with this text. */
  mask?: string
  /** It was done, but the customer has left the page before the answer. */
  late?(payload: ReplyOf<'POST', Url>): void
  /** Only asks: nothing that other pages show is different afterwards. */
  isQuestion?: boolean
}

/** The page in whose name a host asks: itself, or the one it stands on. */
const pageOf = (host: Host): Page | undefined => ('route' in host ? (host as Page) : (host.page ?? actingPage()))

/**
 * Loads data for a page: lifts its cover, opens its form, and says what went wrong.
 * Ends after the callbacks, with the payload or with nothing. When a page's first load fails, that is
 * once the customer has tried again.
 *
 * What is asked in the name of a page, with a `success` that shows it, stays true: it is asked for again, quietly, when
 * it may be out of date. A component that asks in its own name (`useHost`) asks once.
 */
export function getData<Url extends UrlOf<'GET'>>(
  host: Host,
  call: Load<Url>,
): Promise<ReplyOf<'GET', Url> | undefined> {
  const page = pageOf(host)
  // Lists and prices are asked for again as a whole.
  const isPart = !!currentQuestion()
  if (!page || host !== page || !call.success || call.once || isPart) return load(host, call)
  return sourceOf(page, call).put(() => load(host, call))
}

function sourceOf<Url extends UrlOf<'GET'>>(page: Page, call: Load<Url>): Source {
  const wish = {
    ask: call.again ?? (() => getData(page, call)),
    mustWait: () => page.hasTyped && !call.keepsFields,
  }
  const known = page.sources.get(call.url)
  if (known) return Object.assign(known, wish)
  const source = newSource(wish, page)
  page.sources.set(call.url, source)
  return source
}

async function load<Url extends UrlOf<'GET'>>(host: Host, call: Load<Url>): Promise<ReplyOf<'GET', Url> | undefined> {
  const page = pageOf(host)
  const question = currentQuestion()
  if (page && host === page) noteQuestion(page, call.url)
  const data: Query = { ipreload: 0, ...call.data }
  const asAsked = asPage(page, sameAsNow)
  const reply = await asPage(page, () => callPlatform({ url: call.url, method: 'get', data, easy: call.easy }))
  if (page?.closed) return undefined
  if (question?.isOvertaken()) {
    question.isMissing = true
    return undefined
  }

  const isFirstLoad = host === page && (page.showPreLoading || !!page.lost)
  const uncover = () => {
    if (!call.keepsCover && !num(data.ipreload) && 'showPreLoading' in host) host.showPreLoading = false
  }
  const refuse = (message: ReplyMessage) => {
    const why = refusalOf(message, call.url)
    if (question && isLost(why)) question.isMissing = true
    if (isQuiet()) return hearQuietly(call, why)
    // Until the page leads on, there is nothing to do on it.
    if (!isFirstLoad || !isForShops(why)) uncover()
    reopenForm(host)
    // The page below has offered what is not to be had: it finds out.
    if (isFirstLoad && !isLost(why)) noteChange()
    if (leadsToNoService(why, page)) return undefined
    if (call.autoAfail || !isTold(call, why)) {
      if (actsCentrally(why)) return undefined
      if (isFirstLoad && !(call.isOptional && !isLost(why))) {
        return new Promise<undefined>((resolve) =>
          offerReload(page, why, () => resolve(getData(host, call) as Promise<undefined>)),
        )
      }
      toast(reasonOf(why))
    }
    if (call.isOptional) openForm(host)
    return undefined
  }

  return asAsked(() => {
    const { message } = reply
    if (isRefused(message)) return refuse(message)
    const payload: ReplyOf<'GET', Url> = message.message
    if (!isWhole(call, payload)) return refuse(brokenAnswer)
    if (isQuiet() && num(data.page) <= 1 && isEmptied(question, payload)) return undefined
    const isFirst = !question?.answers.areThere
    openForm(host)
    adoptConfig(host, reply)
    const show = () => {
      call.success?.(payload)
      if (isFirst) call.begins?.(payload)
    }
    try {
      // Until now there was a refusal: the platform is open again, or the application was accepted.
      if (question && isFirst) aloud(show)
      else show()
    } catch (fault) {
      console.error(fault)
      return refuse(brokenAnswer)
    }
    if (question) {
      const rows = Array.isArray(payload) ? (payload as unknown[]).length : 0
      question.answers.areThere = true
      question.answers.areLists ||= rows > 0
      question.answers.haveOneRow = rows === 1
    }
    if (host === page) endLoss(page, call.url)
    uncover()
    return payload
  })
}

/**
 * A list may have lost its rows, but a record without any member is none, and so is an answer that holds nothing at all.
 * Only for a last row, which the customer has taken away, any of these will do: platforms write an empty list in all ways.
 */
const isEmptied = (question: Question | undefined, payload: unknown) =>
  !question?.answers.haveOneRow &&
  (saysNothing(payload) || (!!question && !question.answers.areLists && !isFilled(payload)))

/** Slides bring the page's settings along; settings without slides are meant for others. */
function adoptConfig(host: Host, { message: { config } }: ServerReply) {
  if (!config?.slides) return
  if ('slides' in host) host.slides = [...config.slides]
  if (host.config) extend(host.config, config)
}

/**
 * Saves what the customer did, after a question if need be. The form stays closed until the answer is there
 * and, when a page change follows, until that has happened; what is sent again meanwhile is dropped.
 */
export async function setData<Url extends UrlOf<'POST'>>(
  host: Host,
  call: Post<Url>,
): Promise<ReplyOf<'POST', Url> | undefined> {
  const question = currentQuestion()
  if (isHeld(host)) {
    if (question) question.isMissing = true
    return undefined
  }
  if (call.isQuestion || question) return askByPost(host, call)
  const page = pageOf(host)
  const free = holdForm(host)
  if (page && isInDoubt(page)) {
    await settle(page)
    free()
    return undefined
  }
  if (call.confirm && !(await isConfirmed({ message: call.confirm }))) {
    free()
    asPage(page, () => (call.cancel ? call.cancel() : openForm(host)))
    return undefined
  }
  const message = await send(page, call)
  free()
  noteDone(page)
  if (page?.closed) {
    if (!isRefused(message)) call.late?.(message.message)
    // It may have been done: that is told in the same way as on the page.
    else if (call.late && isLost(message)) call.fail?.(refusalOf(message))
    return undefined
  }
  if (host === page && !isRefused(message)) page.hasTyped = false
  const payload = asPage(page, () => conclude(host, call, message), host)
  // The page has shown something else than the platform knows: without its new state, each tap would end like this one.
  // Nor does it know what has changed when that was done without a word.
  const isKnown = !isRefused(message) && isFilled(message.message)
  if (page && !isKnown && !actsCentrally(message)) {
    if (isLost(message)) doubted.add(page)
    if (page.shown) void renewPage(page)
  }
  return payload
}

/** Some questions are put by a post. They change nothing, and may be repeated. */
async function askByPost<Url extends UrlOf<'POST'>>(host: Host, call: Post<Url>) {
  const page = pageOf(host)
  const question = currentQuestion()
  const asAsked = asPage(page, sameAsNow, host)
  // Nobody waits for it: the customer may go on.
  const free = isQuiet() ? undefined : holdForm(host)
  const message = await send(page, call)
  free?.()
  if (page?.closed) return undefined
  if (question && (question.isOvertaken() || isLost(message))) question.isMissing = true
  if (question?.isOvertaken()) return undefined
  return asAsked(() => {
    if (isQuiet() && saysNothing(message.message)) return undefined
    // That much is told by a refusal: what was asked about is no longer so.
    if (!isQuiet() && isRefused(message) && !isLost(message)) noteChange()
    return conclude(host, call, message)
  })
}

async function send<Url extends UrlOf<'POST'>>(page: Page | undefined, { mask, url, data, easy }: Post<Url>) {
  const unmask = mask === undefined || isQuiet() ? undefined : showMask(mask, page)
  const { message } = await asPage(page, () => callPlatform({ url, data, easy }))
  unmask?.()
  return message
}

function conclude<Url extends UrlOf<'POST'>>(host: Host, call: Post<Url>, message: ReplyMessage) {
  const refuse = (message: ReplyMessage) => {
    const why = refusalOf(message)
    if (isQuiet()) return hearQuietly(call, why)
    if (!isTold(call, why) && !actsCentrally(why)) toast(reasonOf(why))
    return undefined
  }
  openForm(host)
  if (isRefused(message)) return refuse(message)
  const payload = message.message as ReplyOf<'POST', Url>
  if (!isWhole(call, payload)) return refuse(brokenAnswer)
  try {
    if (call.success) call.success(payload)
    else toast(call.message ?? (textOf(message) || '保存成功'), call.redirect, 1000)
  } catch (fault) {
    console.error(fault)
    return refuse(brokenAnswer)
  }
  return payload
}

/** On these pages something may have been done, and only the answer was lost. */
const doubted = new WeakSet<Page>()
function isInDoubt(page: Page): boolean {
  if (!isUnsure(page)) doubted.delete(page)
  return doubted.has(page)
}
/** Nothing is sent again before the page knows how things stand. The customer waits for that, and then looks first. */
async function settle(page: Page) {
  const unmask = showMask('', page)
  // What was on its way already has been overtaken by this tap.
  const isClear = (await renewPage(page)) || (await renewPage(page))
  unmask()
  if (isClear) doubted.delete(page)
  // The page may have said already what became of it.
  if (!notices.toast) asPage(page, () => toast(isClear ? '内容已更新，请确认后再试' : offlineAnswer.message))
}

const refusalOf = (message: ReplyMessage, asked?: string): Refusal & Record<string, unknown> => ({
  ...message,
  asked,
  // Some refusals are a number, such as the most that can be bought.
  message: typeof message.message === 'number' ? String(message.message) : textOf(message),
  record: isRecord(message.message) ? message.message : undefined,
})

const isTold = ({ fail }: Pick<Call<Method, never>, 'fail'>, why: Refusal) => !!fail && fail(why) !== false

/** What is there stays. That the platform is busy (-1) means nothing for the page. */
function hearQuietly({ gone }: Pick<Call<Method, never>, 'gone'>, why: Refusal): undefined {
  if (!isLost(why) && !actsCentrally(why) && num(why.errno) !== -1) aloud(() => gone?.(why))
}

/** Platforms write an empty record as an empty list, or leave it out. */
const isWhole = ({ needs = [] }: { needs?: PropertyKey | PropertyKey[] }, payload: unknown) =>
  [needs].flat().every((name) => isRecord(payload) && isFilled(payload[String(name)]))

/** Some refusals say that nobody serves the customer here: a page of its own tells so and leads on. */
export function leadsToNoService({ errno, message }: Refusal, page: Page | undefined): boolean {
  const number = num(errno)
  if (number === -2000 || number === 41200) return openNoService(page, { message })
  if (number !== -2001) return false
  const path = `/${home}`
  return openNoService(page, { message, path, confirmText: '返回首页', confirmPath: { path, type: 'redirectTo' } })
}
