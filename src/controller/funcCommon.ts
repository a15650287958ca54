import type { NavTarget, Query, ReplyMessage, ServerReply } from '@/records/platform'
import { asPage, askingPage, type Host, type Page } from '@/page-stack/page'
import { home, topPage } from '@/page-stack/stack'
import { confirm, toast } from '@/common/utils/dialogs'
import { openNoService } from '@/common/utils/no-service'
import { actsCentrally, isLost, isRefused, request, textOf } from '@/common/utils/request'
import { extend, isRecord, num } from '@/common/utils/values'
import { holdForm, openForm, reopenForm } from './guard'

/** Why a call failed: the server's number and text, or ours when nothing arrived. */
export interface Refusal {
  errno: number | string
  message: string
  /** What came in place of a text, such as the notice of a closed form. */
  record?: Query
}

interface Call<Payload> {
  url: string
  data?: object
  easy?: 0 | 1
  success?(payload: Payload): void
  fail?(why: Refusal): void
}

const refusalOf = (message: ReplyMessage): Refusal & Record<string, unknown> => ({
  ...message,
  message: textOf(message),
  record: isRecord(message.message) ? message.message : undefined,
})

/** The page in whose name a host asks: itself, or the one it stands on. */
const pageOf = (host: Host): Page | undefined =>
  'route' in host ? (host as Page) : (host.page ?? askingPage() ?? topPage())

/**
 * Loads data for a page: lifts its cover, opens its form, and says what went wrong.
 * Ends after the callbacks, with the payload or with nothing. When a page's first load is lost, that is
 * once the customer has tried again.
 */
export async function getData<Payload>(
  host: Host,
  call: Call<Payload> & { autoAfail?: boolean },
): Promise<Payload | undefined> {
  const page = pageOf(host)
  const data: Query = { ipreload: 0, ...call.data }
  const reply = await asPage(page, () => request<Payload>({ url: call.url, method: 'get', data, easy: call.easy }))
  if (page?.closed) return undefined

  return asPage(page, () => {
    const uncover = () => {
      if (!num(data.ipreload) && 'showPreLoading' in host) host.showPreLoading = false
    }
    const { message } = reply
    if (isRefused(message)) {
      const isFirstLoad = host.showPreLoading
      uncover()
      reopenForm(host)
      const why = refusalOf(message)
      if (leadsToNoService(why, page)) return undefined
      if (call.fail && !call.autoAfail) call.fail(why)
      else if (isLost(why) && isFirstLoad && page && host === page) {
        return new Promise((resolve) => offerReload(page, () => resolve(getData(host, call))))
      } else if (!actsCentrally(why)) toast(why.message)
      return undefined
    }
    openForm(host)
    adoptConfig(host, reply)
    try {
      call.success?.(message.message)
      if (call.success) uncover()
    } catch (fault) {
      console.error(fault)
      uncover()
      call.fail?.({ errno: 'fault', message: '' })
    }
    return message.message
  })
}

/** The frame shows that nothing arrived; trying again repeats every load that was lost. */
function offerReload(page: Page, load: () => void) {
  const others = page.lost
  page.showPreLoading = false
  page.lost = () => {
    page.lost = undefined
    page.showPreLoading = true
    others?.()
    load()
  }
}

/** Slides bring the page's settings along; settings without slides are meant for others. */
function adoptConfig(host: Host, { message: { config } }: ServerReply) {
  if (!config?.slides) return
  if ('slides' in host) host.slides = [...config.slides]
  if (host.config) extend(host.config, config)
}

/**
 * Saves what the customer did, after a question if need be. The form stays closed until the answer is there
 * and, when a page change follows, until that has happened.
 */
export async function setData<Payload = string>(
  host: Host,
  call: Call<Payload> & { confirm?: string; cancel?(): void; message?: string; redirect?: NavTarget },
): Promise<Payload | undefined> {
  const page = pageOf(host)
  const free = holdForm(host)
  try {
    if (call.confirm && !(await isConfirmed(call.confirm))) {
      asPage(page, () => (call.cancel ? call.cancel() : openForm(host)))
      return undefined
    }
    const reply = await asPage(page, () => request<Payload>({ url: call.url, data: call.data, easy: call.easy }))
    if (page?.closed) return undefined

    const conclude = () => {
      openForm(host)
      const { message } = reply
      if (isRefused(message)) {
        const why = refusalOf(message)
        if (call.fail) call.fail(why)
        else if (!actsCentrally(why)) toast(why.message)
        return undefined
      }
      if (call.success) call.success(message.message)
      else toast(call.message ?? (textOf(message) || '保存成功'), call.redirect, 1000)
      return message.message
    }
    return asPage(page, conclude, host)
  } finally {
    free()
  }
}

const isConfirmed = (message: string) =>
  new Promise<boolean>((resolve) => confirm({ message, success: () => resolve(true), cancel: () => resolve(false) }))

/** A list that is loaded page by page. */
export interface PagedRecords<Row = unknown> {
  page: number
  psize: number
  loading: boolean
  finished: boolean
  empty: boolean
  data: Row[]
}

export const newPagedRecords = <Row>(): PagedRecords<Row> => ({
  page: 1,
  psize: 15,
  loading: false,
  finished: false,
  empty: false,
  data: [],
})

/** A start over makes the answers to earlier questions void. */
const starts = new WeakMap<object, number>()

/** Asks for the next page of the host's `records`; false when one is under way or none is left. */
export function getRecords<Row>(
  host: Host & { records: PagedRecords<Row>; filter?: { items: unknown }; isRefresh?: boolean },
  call: Call<Query> & { force?: boolean; recordsName?: string },
): boolean {
  const { records } = host
  if (call.force) {
    starts.set(host, (starts.get(host) ?? 0) + 1)
    Object.assign(records, newPagedRecords())
  }
  if (records.loading || records.finished) return false

  const start = starts.get(host)
  const page = pageOf(host)
  const data: Query = { ...call.data, page: records.page, psize: records.psize }
  if (host.filter) data.filter = JSON.stringify(host.filter.items)
  records.loading = true

  void asPage(page, () => request<Query>({ url: call.url, data, easy: call.easy })).then(({ message }) => {
    if (page?.closed || start !== starts.get(host)) return
    asPage(page, () => {
      records.loading = false
      if (host.showPreLoading) host.showPreLoading = false
      if (isRefused(message)) {
        const why = refusalOf(message)
        if (leadsToNoService(why, page)) return
        if (call.fail) call.fail(why)
        else if (!actsCentrally(why)) toast(why.message)
        return
      }
      const rows = rowsOf<Row>(message.message, call.recordsName)
      records.data.push(...rows)
      records.empty = records.data.length === 0
      records.finished = rows.length < records.psize
      records.page++
      host.isRefresh = false
      call.success?.(message.message)
    })
  })
  return true
}

function rowsOf<Row>(payload: Query, name = 'records'): Row[] {
  const named = name
    .split('.')
    .reduce<unknown>((value, member) => (isRecord(value) ? value[member] : undefined), payload)
  const rows = named ?? payload.records
  return Array.isArray(rows) ? (rows as Row[]) : []
}

/** Some refusals say that nobody serves the customer here: a page of its own tells so and leads on. */
function leadsToNoService({ errno, message }: Refusal, page: Page | undefined): boolean {
  if (errno === -2000 || errno === 41200) return openNoService(page, { message })
  if (errno !== -2001) return false
  const path = `/${home}`
  return openNoService(page, { message, path, confirmText: '返回首页', confirmPath: { path, type: 'redirectTo' } })
}
