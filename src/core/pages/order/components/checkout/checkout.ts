import { inject, provide, shallowReactive, type InjectionKey } from 'vue'
import { leadOn } from '@/common/lead-on'
import { useChangedAway } from '@/common/changed-away'
import { usePrice } from '@/common/reprice'
import { extend, getGlobalData, isFilled, isOn, num, same, showMask, toast } from '@/common/utils/util'
import { getData, setData, type Refusal } from '@/controller/funcCommon'
import { usePlacedDraft } from '@/components/confirmation/placed-order'
import {
  changeOrderDraft,
  draftToConfirm,
  endDraft,
  keepWhileCovered,
  orderKindOf,
} from '@/components/cart/order-draft'
import { keepOrderMode } from '@/components/cart/order-mode'
import { aloud } from '@/page-stack/asking'
import { onShow, type Page } from '@/page-stack/page'
import type { OrderExtra } from '@/records/drafts'
import { newCheckoutReply, type CheckoutMessage, type CheckoutReply } from '@/records/checkout'
import type { Figure } from '@/records/platform'
import { state, writeState } from '@/state'

/** With what the page is opened. */
export const checkoutOptions = { sid: 0, is_buysvip: 0, is_pindan: 0, pindan_id: 0, phf_id: 0, phf_buytype: 0 }
type CheckoutPage = Page<typeof checkoutOptions>

const checkoutKey: InjectionKey<Checkout> = Symbol('checkout')
/** The order that is being confirmed on this page. */
export const useCheckout = () => inject(checkoutKey)!

export type Checkout = ReturnType<typeof startCheckout>

/** What the platform says with every price; the rest it says once. */
const priced = ['address', 'order', 'svip_redpacket', 'allRedpackets', 'islegal'] as const
/** No order is without these: a price that leaves them out speaks of the same. */
const lasting = ['store', 'cart'] as const

/** What the draft takes over from the order as the platform has understood it. */
const settled = [
  'order_type',
  'ziti_type',
  'person_num',
  'member_choice',
  'extra_fee_detail',
  'phf_type',
  'phf_sync',
  'phf_interval',
  'services_order',
  'elemeOrderId',
] as const

/**
 * Loads the order and lets all parts of the page show and change it. What the customer chooses is written into
 * the draft, and the platform prices the whole draft again; no sum is worked out here.
 */
export function startCheckout(page: CheckoutPage) {
  const { sid } = page.options
  const sceneAddressId = getGlobalData<Figure>('sceneAddressId')
  const menu = { path: '/core/pages/store/goods', query: { sid }, type: 'return' } as const
  const { price, reprice } = usePrice(() => checkout.placing.isWaiting() || checkout.reprice(1))
  keepOrderMode(1)
  const kind = orderKindOf(page.options)
  keepWhileCovered(sid, kind)

  const checkout = shallowReactive({
    ...newCheckoutReply(),
    /** There is an order to show. */
    isLoaded: false,
    options: page.options,
    price,
    /** 1 = the super membership is bought along. */
    is_buysvip: page.options.is_buysvip,
    /** One more or less of an add-on goods, which the next price is asked with. */
    addOnStep: {} as { goods_id?: Figure; sign?: '' | '+' | '-' },
    placing: usePlacedDraft(() => endDraft(kind)),
    /** The pop-up that only part of the page can open. */
    opened: '' as '' | 'deliveryTime' | 'scrmActivity',
    /** The service to which the page scrolls. */
    serviceInSight: 0 as Figure,
    get draft(): Partial<OrderExtra> {
      return state.v_orderExtra
    },
    /** As it stands under the finger: the customer's choice until the platform has answered. */
    chosen: (name: 'order_type' | 'ziti_type' | 'phf_type') =>
      (price.isStale ? state.v_orderExtra : checkout.order)[name],
    /** What may be chosen without changing the price. */
    keep: changeOrderDraft,
    /** Writes a choice and prices the order with it. */
    choose(changes: Partial<OrderExtra>) {
      changeOrderDraft(changes)
      return checkout.reprice()
    },
    /** `force` 1 = the page is shown again. */
    reprice: (force?: 1) => reprice<CheckoutReply>((take) => ask(take, force), show),
    /** The cart itself has to change, or the store takes no orders. */
    returnsToMenu: (why: Refusal): boolean => same(why.errno, 1000) && leadOn({}, menu)(why),
  })
  provide(checkoutKey, checkout)

  const question = (draft: Partial<OrderExtra>) => {
    const { is_pindan, pindan_id, phf_id, phf_buytype } = page.options
    const { is_buysvip } = checkout
    return { sid, extra: JSON.stringify(draft), is_buysvip, is_pindan, pindan_id, phf_id, phf_buytype, sceneAddressId }
  }
  function ask(success: (reply: CheckoutReply) => void, force?: 1) {
    const step = checkout.addOnStep
    // It may be done although no answer comes: the next price tells.
    checkout.addOnStep = { goods_id: 0, sign: '' }
    return setData(
      { page },
      {
        url: 'tovmo/order/create/index',
        data: { ...question(state.v_orderExtra), ...step, force },
        needs: 'order',
        mask: '',
        success,
        fail: checkout.returnsToMenu,
        gone: checkout.returnsToMenu,
      },
    )
  }

  /** Loads the order with all that can be chosen, and takes over what the platform proposes. */
  function load() {
    const draft = draftToConfirm(sid)
    return reprice<CheckoutReply>(
      (take) =>
        getData(page, {
          url: 'tovmo/order/create/index',
          data: { ...question(draft), oauth: 1 },
          needs: 'order',
          success: take,
          fail: checkout.returnsToMenu,
          gone: checkout.returnsToMenu,
        }),
      (reply) => {
        const now = extend(newCheckoutReply(), reply)
        Object.assign(checkout, now, { isLoaded: true })
        writeState('v_orderExtra', { ...draft, ...settledBy(now, draft), sid })
        tell(now)
      },
    )
  }
  void load()

  const hasChanged = useChangedAway(() => state.v_orderExtra)
  onShow(() => {
    if (checkout.placing.resume() || !checkout.isLoaded) return
    // Another address or note was chosen above: with it come other times, vouchers and offers.
    if (hasChanged()) void aloud(load).finally(showMask(''))
    else void checkout.reprice(1)
  })

  function show(reply: CheckoutReply) {
    const now = extend(newCheckoutReply(), reply)
    const told = lasting.filter((name) => isFilled(reply[name]))
    for (const name of [...priced, ...told]) Object.assign(checkout, { [name]: now[name] })
    const { order_type, member_choice, extra_fee_detail, services_order } = now.order
    changeOrderDraft({ member_choice, extra_fee_detail, services_order })
    // An address that is gone is not delivered to; who collects the order may still think again.
    if (num(now.address.id) > 0 || num(order_type) === 1) changeOrderDraft({ address_id: now.address.id })
    tell(now)
    const { message, cart_message } = now.huangou
    if (isOn(message.errno)) toast(message.message)
    if (cart_message) toast(cart_message)
  }

  /** Too little to deliver leads back to the menu; anything else is told, and can be mended here. */
  function tell({ message, error }: { message?: CheckoutMessage; error?: CheckoutMessage }) {
    if (same(message?.errno, 'noReachSendPrice')) toast(message!.message, menu)
    else if (error && isOn(error.errno)) toast(error.message)
  }

  return checkout
}

function settledBy({ order, address, mobile }: CheckoutReply, draft: Partial<OrderExtra>): Partial<OrderExtra> {
  const { predict_index, predict_time_cn, predict_day_cn } = order.deliveryTimes
  const { phf_accept_info: receiver } = order.data
  return {
    ...Object.fromEntries(settled.map((name) => [name, order[name]])),
    predict_index,
    predict_time_cn,
    predict_day_cn,
    address_id: address.id,
    mobile: draft.mobile || mobile,
    ...(isFilled(receiver) && { phf_realname: receiver.realname, phf_mobile: receiver.mobile }),
    ...(isOn(order.yinsihao.status) && { yinsihao_status: true }),
  }
}
