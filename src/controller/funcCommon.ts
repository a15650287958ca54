import type { NavTarget, Query, ReplyMessage, ServerReply } from '@/records/platform'
import type { DataOf, Method, ReplyOf, UrlOf } from '@/records/routes'
import { asPage, type Host, type Page } from '@/page-stack/page'
import { askedNow, isAskedQuietly, isPartOfSource, isUnsure, noteChange, renewPage } from '@/page-stack/renewal'
import { actingPage, home } from '@/page-stack/stack'
import { isConfirmed, showMask, toast } from '@/common/utils/dialogs'
import { brokenAnswer, offlineAnswer } from '@/common/utils/line'
import { openNoService } from '@/common/utils/no-service'
import { actsCentrally, callPlatform, isLost, isRefused, textOf } from '@/common/utils/request'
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
}

export type Load<Url extends UrlOf<'GET'>> = DataOf<'GET', Url> & LoadCall<Url>
interface LoadCall<Url extends UrlOf<'GET'>> extends Call<'GET', Url> {
  /** A refusal is told by the page's usual means, whatever `fail` says. */
  autoAfail?: boolean
  /** The record that the page is about, or several: an answer without it is a broken one. */
  needs?: keyof ReplyOf<'GET', Url> | (keyof ReplyOf<'GET', Url>)[]
  /** The page works without it: a refusal is only told, and its form opens all the same. */
  isOptional?: boolean
  /** The page lifts its cover by itself, when it is drawn. */
  keepsCover?: boolean
  /**
   * How the page asks anew once the answer may be out of date. By itself it repeats the call, but for a form in which
   * something was typed; with `true` there as well, since the answer is laid over no field. With `false` it never does:
   * the answer begins what the customer goes on with.
   */
  renewal?: boolean | (() => unknown)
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

const refusalOf = (message: ReplyMessage, asked?: string): Refusal & Record<string, unknown> => ({
  ...message,
  asked,
  // Some refusals are a number, such as the most that can be bought.
  message: typeof message.message === 'number' ? String(message.message) : textOf(message),
  record: isRecord(message.message) ? message.message : undefined,
})

const isTold = ({ fail }: { fail?(why: Refusal): unknown }, why: Refusal) => !!fail && fail(why) !== false

/** The page in whose name a host asks: itself, or the one it stands on. */
const pageOf = (host: Host): Page | undefined => ('route' in host ? (host as Page) : (host.page ?? actingPage()))

/**
 * Loads data for a page: lifts its cover, opens its form, and says what went wrong.
 * Ends after the callbacks, with the payload or with nothing. When a page's first load fails, that is
 * once the customer has tried again.
 */
export async function getData<Url extends UrlOf<'GET'>>(
  host: Host,
  call: Load<Url>,
): Promise<ReplyOf<'GET', Url> | undefined> {
  const page = pageOf(host)
  const data: Query = { ipreload: 0, ...call.data }
  const isQuiet = isAskedQuietly()
  const source = page && host === page ? noteLoad(page, call) : undefined
  const reply = await asPage(page, () => callPlatform({ url: call.url, method: 'get', data, easy: call.easy }))
  if (page?.closed) return undefined

  // What the page was about may be gone by now.
  const isFirstLoad = host === page && (page.showPreLoading || !!page.lost || (isQuiet && !!source))
  const uncover = () => {
    if (!call.keepsCover && !num(data.ipreload) && 'showPreLoading' in host) host.showPreLoading = false
  }
  const refuse = (message: ReplyMessage) => {
    uncover()
    reopenForm(host)
    const why = refusalOf(message, call.url)
    if (isQuiet && isLost(why)) return source?.doubt()
    // The page below has offered what is not to be had: it finds out.
    if (isFirstLoad && !isQuiet && !isLost(why)) noteChange()
    if (leadsToNoService(why, page)) return undefined
    if (call.autoAfail || !isTold(call, why)) {
      if (actsCentrally(why)) return undefined
      if (isFirstLoad && !(call.isOptional && !isLost(why))) {
        return new Promise<undefined>((resolve) =>
          offerReload(page, why, () => resolve(getData(host, call) as Promise<undefined>)),
        )
      }
      toast(why.message)
    }
    if (call.isOptional) openForm(host)
    return undefined
  }

  return asPage(page, () => {
    const { message } = reply
    if (isRefused(message)) return refuse(message)
    const payload: ReplyOf<'GET', Url> = message.message
    if (![call.needs ?? []].flat().every((name) => has(payload, name))) return refuse(brokenAnswer)
    openForm(host)
    adoptConfig(host, reply)
    try {
      call.success?.(payload)
    } catch (fault) {
      console.error(fault)
      return refuse(brokenAnswer)
    }
    if (host === page) endLoss(page, call.url)
    uncover()
    return payload
  })
}

/** What a page loads with stays true: it is asked for anew when it may be out of date. */
function noteLoad<Url extends UrlOf<'GET'>>(page: Page, call: Load<Url>) {
  noteQuestion(page, call.url)
  const { renewal, success, url } = call
  const isLoad = page.showPreLoading || !!page.lost || page.sources.has(url)
  if (!isLoad || !success || renewal === false || isPartOfSource()) return undefined
  let isOld = askedNow()
  page.sources.set(url, {
    isOld: () => isOld() && (!!renewal || !page.hasTyped),
    renew: typeof renewal === 'function' ? renewal : () => getData(page, call),
  })
  return { doubt: () => void (isOld = () => true) }
}

/** Platforms write an empty record as an empty list, or leave it out. */
const has = (payload: unknown, name: PropertyKey) => isRecord(payload) && isFilled(payload[String(name)])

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
  if (isHeld(host)) return undefined
  const page = pageOf(host)
  const isQuestion = call.isQuestion || isPartOfSource()
  const isQuiet = isAskedQuietly()
  const free = holdForm(host)
  if (page && !isQuestion && isInDoubt(page)) {
    const isClear = await clearDoubt(page)
    free()
    asPage(page, () => toast(isClear ? '内容已更新，请确认后再试' : offlineAnswer.message))
    return undefined
  }
  if (call.confirm && !(await isConfirmed({ message: call.confirm }))) {
    free()
    asPage(page, () => (call.cancel ? call.cancel() : openForm(host)))
    return undefined
  }
  const unmask = call.mask === undefined || isQuiet ? undefined : showMask(call.mask, page)
  const { url, data, easy } = call
  const { message } = await asPage(page, () => callPlatform({ url, data, easy }))
  unmask?.()
  free()
  // A question that is refused tells that much: what was asked about is no longer so.
  if (!isQuestion || (!isQuiet && isRefused(message) && !isLost(message))) noteChange()
  if (page?.closed) {
    if (!isRefused(message)) call.late?.(message.message)
    // It may have been done: that is told in the same way as on the page.
    else if (call.late && isLost(message)) call.fail?.(refusalOf(message))
    return undefined
  }

  const refuse = (message: ReplyMessage) => {
    const why = refusalOf(message)
    if (isQuiet && isLost(why)) return undefined
    if (!isTold(call, why) && !actsCentrally(why)) toast(why.message)
    return undefined
  }
  const conclude = () => {
    openForm(host)
    if (isRefused(message)) return refuse(message)
    if (host === page && !isQuestion) page.hasTyped = false
    try {
      if (call.success) call.success(message.message)
      else toast(call.message ?? (textOf(message) || '保存成功'), call.redirect, 1000)
    } catch (fault) {
      console.error(fault)
      return refuse(brokenAnswer)
    }
    return message.message
  }
  const payload = asPage(page, conclude, host)
  // The page has shown something else than the platform knows: without its new state, each tap would end like this one.
  // Nor does it know what has changed when that was done without a word.
  const isKnown = !isRefused(message) && isFilled(message.message)
  if (page && !isQuestion && !isKnown && !actsCentrally(message)) {
    if (isLost(message)) doubted.add(page)
    if (page.shown) void clearDoubt(page)
  }
  return payload
}

/** On these pages something may have been done, and only the answer was lost. Until they know, nothing is sent again. */
const doubted = new WeakSet<Page>()
const isInDoubt = (page: Page) => doubted.has(page) && isUnsure(page)
async function clearDoubt(page: Page): Promise<boolean> {
  const isClear = await asPage(page, () => renewPage(page))
  if (isClear) doubted.delete(page)
  return isClear
}

/** Some refusals say that nobody serves the customer here: a page of its own tells so and leads on. */
export function leadsToNoService({ errno, message }: Refusal, page: Page | undefined): boolean {
  const number = num(errno)
  if (number === -2000 || number === 41200) return openNoService(page, { message })
  if (number !== -2001) return false
  const path = `/${home}`
  return openNoService(page, { message, path, confirmText: '返回首页', confirmPath: { path, type: 'redirectTo' } })
}
