import { ref, shallowReactive, watch } from 'vue'
import { useReload } from '@/common/changed-away'
import type { usePlacing } from '@/common/placing'
import { usePrice } from '@/common/reprice'
import { entries, isRecord, num, requestSubMessage, same, toast } from '@/common/utils/util'
import { seesPrice } from '@/components/confirmation/placed-order'
import { getData, setData, type Post, type Refusal } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'
import type { ErrandPlace, ErrandQuote } from '@/records/errand-forms'
import type { Figure, Query } from '@/records/platform'
import type { ReplyOf } from '@/records/routes'
import type { MemberRedPacket } from '@/records/wallet'
import { state, writeState, type State } from '@/state'
import { placeIn, recordOf, settle, withoutLastFee } from './errand-draft'

const always = ['delivery_day', 'delivery_time', 'delivery_nowtime', 'delivery_tips', 'goods_weight'] as const
const booked = [
  'address_type',
  'address_input',
  'goods_type',
  'goods_source',
  'serial_sn',
  'isdefault',
  'note',
] as const

/**
 * The forms on which errands are ordered: where they are priced and placed, what news the customer may want of them,
 * and which members of the draft they take over from the platform, when they load and with every further price.
 */
const forms = {
  /** A customer's, as it stands. */
  fixed: {
    draft: 'v_erranderExtra',
    price: 'errander/diy/index',
    order: 'errander/orderdiy/create',
    news: 'erranderOrder',
    load: { forceLocation: 1 },
    loaded: [...always, 'goods_price', 'note', 'yinsihao_status'],
    priced: [...always, 'goods_price', 'redpacket_id'],
  },
  /** A customer's, as the operator has laid it out. */
  decorated: {
    draft: 'v_erranderExtra',
    price: 'errander/idiy/index',
    order: 'errander/idiy/create',
    news: 'erranderOrder',
    // Its cover stays until the blocks are drawn.
    load: { ipreload: 1 },
    loaded: [...always, 'goods_price', 'note', 'yinsihao_status', 'partData', 'package'],
    priced: [...always, 'goods_price', 'redpacket_id', 'package'],
  },
  /** A shop's. */
  shop: {
    draft: 'v_erranderStoreExtra',
    price: 'errander/storeScene/index',
    order: 'errander/storeScene/submit',
    news: 'erranderOrderExtra',
    load: { forceLocation: 1 },
    loaded: [...always, ...booked],
    priced: [...always, ...booked],
  },
} as const

type Kind = keyof typeof forms
type Draft<Of extends Kind> = State[(typeof forms)[Of]['draft']]
type Reply<Of extends Kind> = ReplyOf<'GET', (typeof forms)[Of]['price']>

interface Terms<Of extends Kind> {
  /** Beside the draft. */
  question(): { id: Figure; mode?: string; order_id?: Figure }
  /** Takes from an answer what only this form shows. */
  received?(reply: Reply<Of>): void
  /** The form itself was refused, not a price for it. */
  refused?(why: Refusal): boolean
  /** The order of this errand, which may wait for its cashier. */
  placing?(): Pick<ReturnType<typeof usePlacing>, 'isWaiting' | 'takeOver'>
}

let errands = 0
export const nothingShown = () => ({
  /** Tells this errand from the one before it. Pictures that did not arrive go with theirs. */
  key: errands++,
  order: {} as ErrandQuote,
  buyaddress: {} as ErrandPlace,
  acceptaddress: {} as ErrandPlace,
  redPackets: [] as MemberRedPacket[],
})

/** Errands that were ordered on a page which the customer had left. */
const orderedLate = ref(0)

export type ErrandForm<Of extends Kind = Kind> = ReturnType<typeof useErrandForm<Of>>

/**
 * Lets a page fill the draft of an errand and order it. Whatever is chosen is written into the draft, and the platform
 * prices the whole draft again.
 */
export function useErrandForm<Of extends Kind>(
  page: Page,
  kind: Of,
  { question, received, refused, placing }: Terms<Of>,
) {
  const { draft: name, price: url, order, news, load, loaded, priced } = forms[kind]
  const { price, reprice } = usePrice(() => placing?.().isWaiting() || ask(false))
  const reload = useReload(
    () => state[name],
    () => ask(true),
  )
  const write = (draft: Partial<Draft<Of>>) => writeState(name, draft as State[typeof name])

  const form = shallowReactive({
    ...nothingShown(),
    price,
    get draft() {
      return state[name] as Draft<Of>
    },
    /** What may be chosen without changing the price. */
    keep: (changes: Partial<Draft<Of>>) => write({ ...form.draft, ...changes }),
    /** Writes a choice and prices the errand with it. */
    choose(changes: Partial<Draft<Of>>) {
      form.keep(changes)
      return ask(false)
    },
    /** Whenever the page is shown: on others, addresses and places were written into the draft. */
    load() {
      form.buyaddress = recordOf(form.draft.buyaddress)
      void reload()
    },
    submit,
    /** The errand is ordered. Whoever comes back begins another one. */
    startAnew(next: Draft<Of>) {
      write(next)
      Object.assign(form, nothingShown())
      if (page.closed) orderedLate.value++
    },
  })
  // By then the same draft may stand on another form.
  watch(orderedLate, () => {
    if (!page.shown) return
    Object.assign(form, nothingShown())
    form.load()
  })

  function ask(isLoad: boolean): Promise<boolean> {
    const extra = JSON.stringify(form.draft)
    const sent: Draft<Of> = JSON.parse(extra)
    const data = { ...question(), extra, ...(isLoad ? load : { is_calculate: 1 as const, order_id: undefined }) }
    // Once the form stands, answers may leave it out.
    const needs: ('order' | 'diy')[] = page.showPreLoading ? ['order', 'diy'] : ['order']
    return reprice<Reply<Kind>>(
      (success) => getData(page, { url, data, needs, success, fail: (why) => onRefused(why, sent, isLoad) }),
      (reply) => show(reply, sent, isLoad),
    )
  }

  function show(reply: Reply<Kind>, sent: Draft<Of>, isLoad: boolean) {
    const { order, buyaddress, acceptaddress, buyaddress_id, acceptaddress_id, diy } = reply
    // Shops hear only once that a place will not do.
    if (isRecord(buyaddress) && 'errno' in buyaddress && num(buyaddress.errno) && (isLoad || kind !== 'shop'))
      toast(buyaddress.message, undefined, kind === 'shop' ? 1000 : undefined)
    // A price that names no red packet was made without one.
    const quote: Query = { ...order, redpacket_id: order.redpacket_id ?? order.redpacket?.id ?? 0 }
    // A price need not speak of the places: then they are those of the draft.
    const tellsOf = (name: 'buyaddress' | 'acceptaddress') => isLoad || name in reply
    const settled = {
      ...Object.fromEntries((isLoad ? loaded : priced).map((member) => [member, quote[member]])),
      extra_fee: recordOf(order.extra_fee),
      buyaddress: tellsOf('buyaddress') ? placeIn(buyaddress) : undefined,
      buyaddress_id,
      acceptaddress_id,
      agentid: diy?.agentid,
    }
    const takeOver = () => write(settle(form.draft, sent, settled as Partial<Draft<Of>>))
    if (placing) placing().takeOver(takeOver)
    else takeOver()
    form.order = { ...(!isLoad && form.order), redpacket: undefined, ...order }
    form.buyaddress = tellsOf('buyaddress') ? placeIn(buyaddress) : recordOf(form.draft.buyaddress)
    if (tellsOf('acceptaddress')) form.acceptaddress = placeIn(acceptaddress)
    const packets = 'redPackets' in reply ? reply.redPackets : undefined
    if (packets || isLoad) form.redPackets = entries(packets)
    // Some platforms send the whole form with every price. It stays as it was loaded.
    received?.((isLoad ? reply : { ...reply, diy: undefined }) as Reply<Of>)
  }

  /** An option that cannot be had is dropped again, and the price is that of before. */
  function onRefused(why: Refusal, sent: Draft<Of>, isLoad: boolean) {
    const isLast = same(JSON.stringify(sent.extra_fee.current), JSON.stringify(form.draft.extra_fee.current))
    const extra_fee = same(why.errno, -1000) && isLast && withoutLastFee(form.draft.extra_fee)
    if (extra_fee) {
      form.keep({ extra_fee } as Partial<Draft<Of>>)
      // The answer takes the place of the page that would have said so.
      if (isLoad) toast(why.message)
      void ask(isLoad)
    }
    return isLoad && !!refused?.(why)
  }

  /** One tap is one order, also while a price is on its way. */
  let isSubmitting = false
  async function submit(
    fault: () => string | undefined,
    outcome: Omit<Post<(typeof forms)[Kind]['order']>, 'url' | 'data'>,
  ) {
    if (!page.islegal || isSubmitting) return
    isSubmitting = true
    try {
      const isSeen = await seesPrice(
        price,
        () => form.order.final_fee,
        () => ask(false),
      )
      if (!isSeen) return
      const why = fault()
      if (why) return toast(why)
      requestSubMessage({ tmplType: news })
      const data = { ...question(), extra: JSON.stringify(form.draft), final_fee: form.order.final_fee }
      await setData(page, { url: order, data, ...outcome })
    } finally {
      isSubmitting = false
    }
  }

  return form
}
