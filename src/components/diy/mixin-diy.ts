import { latest } from '@/common/latest'
import { hasPlace, isPlaceForgotten, nameAgain, settleLocation, watchPlace } from '@/common/settle-location'
import {
  actsCentrally,
  entries,
  extend,
  isOn,
  isRecord,
  isRefused,
  num,
  reasonOf,
  request,
  setBarColor,
  toast,
} from '@/common/utils/util'
import { getData, type Refusal } from '@/controller/funcCommon'
import { offerReload } from '@/controller/lost'
import { useRunningOrder } from '@/components/frame/running-order'
import { aloud, isQuiet } from '@/page-stack/asking'
import { onPageScroll, onPullDownRefresh, onReachBottom, onShow, useSource, type Page } from '@/page-stack/page'
import type { DiyPageReply } from '@/records/decorated-page'
import type { Figure } from '@/records/platform'
import type { ResultMessage } from '@/records/result'
import type { HostActions } from './context'
import { blockActions } from './engine/block-actions'
import { fillModel, renewModel, wholePage } from './engine/fill-model'
import { formActions } from './engine/form-actions'
import { goodShopActions } from './engine/good-shop-actions'
import { beginLists, followLists, nextRows, useLists } from './engine/lists'
import { offerActions } from './engine/offer-actions'
import { pageQuestion, type PageKind, type ReplyOfKind } from './engine/page-kinds'
import { storeActions } from './engine/store-actions'
import { newMessage, newModel } from './model'
import { preload } from './registry'

const blocksOfAScreen = 5

/** What pops up over a page when it is opened. */
const withoutGreetings = ({ diy, ...reply }: DiyPageReply): DiyPageReply => ({
  ...reply,
  diy: { ...diy, guide: undefined },
  superRedpacketData: undefined,
})

interface Host<Kind extends PageKind> {
  /** What is loaded. A page without a kind loads by itself, and hands what came to `show`. */
  kind?: Kind
  /** Looks at each reply first and says what is drawn of it; nothing when the page has dealt with it. */
  received?(reply: ReplyOfKind<Kind>): DiyPageReply | undefined
  /** Greets whoever opens the page, or waits for it; with `false`, the page is not drawn yet. */
  greets?(reply: ReplyOfKind<Kind>): boolean | void
  /** What the page does for its blocks, on top of or in place of the usual. */
  actions?: Partial<HostActions>
  message?: ResultMessage
}

/** In place of the page stands a notice. */
const closedPage = -6000

export type DecoratedPage = ReturnType<typeof mixinDiy>

/** Makes a page a decorated one: settles where the customer is, loads the page, and does what its blocks ask for. */
export function mixinDiy<Kind extends PageKind = PageKind>(page: Page, host: Host<Kind> = {}) {
  const { kind } = host
  const lists = useLists(page, () => diydata)
  const diydata = newModel(lists, host.message)
  const { orderWrap, updateOrder } = useRunningOrder()
  const hasMoved = watchPlace()
  /** It is drawn. */
  const isThere = () => entries(diydata.diy.data.items).length > 0
  /** What is typed elsewhere, such as in a pop-up, is no part of the page. */
  const isBeingFilledIn = () => page.hasTyped && entries(diydata.diy.data.items).some(({ id }) => id === 'formSubmit')
  const source = useSource(onDataInit, isBeingFilledIn)

  /** Finds out where the customer is, then loads the page. */
  async function onPageInit(agentid: Figure | undefined = page.query.agentid) {
    await settleLocation(agentid)
    if (!page.closed) await onDataInit()
  }

  /** Ends with whether the page is drawn with what came. */
  function onDataInit(): Promise<boolean> {
    return source.put(async () => {
      const isUpdate = isQuiet()
      if (!isUpdate) hasMoved()
      const reply = kind && (await ask(kind))
      return !!reply && show(reply, isUpdate)
    })
  }

  async function ask(kind: Kind): Promise<DiyPageReply | undefined> {
    let answer: DiyPageReply | undefined
    await getData(page, {
      ...pageQuestion(kind, page.query, lists.stores.filter),
      keepsCover: true,
      success(reply) {
        const drawn = host.received ? host.received(reply as ReplyOfKind<Kind>) : reply
        const isWelcome = isQuiet() || host.greets?.(reply as ReplyOfKind<Kind>) !== false
        answer = drawn && isWelcome ? wholePage(drawn) : undefined
      },
      fail: onRefused,
      gone: renewNotice,
    })
    return answer
  }

  const begin = latest()
  /**
   * Draws a page once the code of its blocks is there, unless a newer one has overtaken it. An update takes place under the
   * customer's eyes: what was sorted, filtered, opened and read stays.
   */
  async function show(reply: DiyPageReply, isUpdate: boolean): Promise<boolean> {
    const isLatest = begin()
    const isTakenAway = isOn(reply.diy.page_status)
    if (isTakenAway && !isUpdate) {
      page.showPreLoading = false
      showNotice({ message: '页面不存在', redirect: '/pages/home/index' })
    }
    if (isTakenAway) return false
    // After a failed load the cover is gone, although there is nothing to see yet.
    if (!isThere()) page.showPreLoading = true
    // Nobody waits at the app's door for what stands further down.
    await preload(entries(reply.diy.data.items), kind === 'home' && !isUpdate ? blocksOfAScreen : undefined)
    if (!isLatest()) return false
    if (isClosed) diydata.message = newMessage(host.message)
    isClosed = false
    if (isUpdate) {
      renewModel(diydata, reply)
      followLists(lists, reply)
    } else {
      fillModel(diydata, kind === 'mine' ? withoutGreetings(reply) : reply)
      beginLists(lists, reply)
    }
    updateOrder()
    page.barTitle = reply.diy.data.page.title ?? ''
    if (page.shown) setBarColor(reply.diy.data.page)
    page.showPreLoading = false
    if (reply.cart_sum === undefined && isOn(reply.diy.is_show_cart)) void countCart()
    return true
  }

  /** Why there is no page: a text, or a record that also leads on. */
  function showNotice(notice: unknown) {
    const own: ResultMessage = { ...host.message, type: 'error' }
    diydata.message = extend(own, isRecord(notice) ? notice : { message: notice })
  }

  /** The platform has a notice in place of the page. It tells how things stand by now, and is laid over no open page. */
  let isClosed = false
  function renewNotice({ errno, record, message }: Refusal) {
    if (isClosed && num(errno) === closedPage) showNotice(record ?? message)
  }

  function onRefused(why: Refusal) {
    if (actsCentrally(why)) return
    page.showPreLoading = false
    isClosed = num(why.errno) === closedPage
    if (isClosed) showNotice(why.record ?? why.message)
    else if (isThere()) toast(reasonOf(why))
    else offerReload(page, why, tryAgain)
  }

  /** Without a line, neither the platform's usual place was known nor what the phone's is called. */
  const tryAgain = () => void onPageInit(hasPlace() ? 0 : undefined)

  /** Loads the page again for who waits for it, behind its cover when it will look different. */
  function onPageRefresh(isCovered = false) {
    if (isCovered) page.showPreLoading = true
    return aloud(onDataInit)
  }

  /** Brings the bottom bar, the share card and the running order up to date; the page stays as it is. */
  async function renewFrame(kind: PageKind) {
    const { message } = await request({ ...pageQuestion(kind, page.query, lists.stores.filter), method: 'get' })
    updateOrder()
    if (!isClosed) return
    if (num(message.errno) === closedPage) showNotice(message.message)
    else if (!isRefused(message)) void onPageRefresh(true)
  }

  async function countCart() {
    const reply = await getData(page, {
      url: 'tovmo/home/index/cart',
      data: { ipreload: 1 },
      fail() {},
    })
    if (reply) diydata.cart_sum = num(reply.cart_sum)
  }

  /** What is out of date is asked for again by itself. */
  function comeBack(kind: PageKind) {
    setBarColor(diydata.diy.data.page)
    // It is tried again by itself.
    if (page.lost) return
    // A form that is being filled in is the same wherever the customer is by now.
    if (!isBeingFilledIn()) {
      if (isPlaceForgotten() && !page.showPreLoading) {
        page.showPreLoading = true
        return void aloud(onPageInit)
      }
      void nameAgain()
      if (hasMoved()) return void onPageRefresh(true)
      if (source.isOld()) return
      if (kind === 'home' || isOn(diydata.diy.is_show_cart)) void countCart()
    }
    void renewFrame(kind)
  }

  if (kind === 'mine') {
    // Whatever the customer has done elsewhere shows at once. Where that was makes no difference.
    onShow(() => void onDataInit())
  } else if (kind) {
    void onPageInit()
    let isReturn = false
    onShow(() => (isReturn ? comeBack(kind) : void (isReturn = true)))
  }
  if (kind) {
    onPullDownRefresh(async () => {
      void nameAgain()
      return (await aloud(onDataInit)) || undefined
    })
  }
  onReachBottom(() => nextRows(diydata))
  onPageScroll((top) => (diydata.showFixedBtn = top > 200 && !isOn(diydata.diy.data.page.is_vip)))

  const refresh = () => actions.onPageRefresh?.()
  const actions: Partial<HostActions> = {
    onPageRefresh: () => void onPageRefresh(),
    ...blockActions(diydata),
    ...storeActions(diydata),
    ...offerActions(page, diydata, refresh),
    ...formActions(page, diydata, { isAudit: kind === 'memberBasicAudit' || kind === 'memberHighAudit', refresh }),
    ...goodShopActions(diydata),
    ...host.actions,
  }
  return {
    diydata,
    actions,
    orderWrap,
    onPageRefresh,
    /** For a page that loads by itself: once it stands, newer answers are taken into it. */
    show: (reply: DiyPageReply) => show(reply, isThere()),
  }
}
