/*
 * Builds the state with which a shop books an errand, by address or by pictures, and provides it
 * to the components of the page. Built-in words stand until the platform's answer extends them.
 * Submitting runs the checks of `faultOf`, and the outcome then goes to `success`, `late` or
 * `fail`. What is entered is tied to the global state under `v_erranderStoreExtra`, which is
 * written on a change of kind, mode or repeated order, and after a booking when the page closes.
 */
import { inject, provide, reactive, type InjectionKey } from 'vue'
import { leadOn } from '@/common/lead-on'
import { idIn, idOf } from '@/common/placing'
import { askForOrder } from '@/common/unanswered'
import { wholeItems } from '@/components/diy/whole-item'
import { nextErrandStoreDraft } from '@/components/errand/errand-draft'
import { faultAt } from '@/components/errand/errand-ends'
import { useErrandForm } from '@/components/errand/errand-form'
import {
  confirm,
  extend,
  isFilled,
  isLost,
  isOn,
  isValidMobile,
  jsUrl,
  num,
  ObjLength,
  same,
  setBarTitle,
  toast,
} from '@/common/utils/util'
import { onShow, onUnload, type Page } from '@/page-stack/page'
import { newTypedPlace, type ShopScene, type ShopTerms } from '@/records/errand-forms'
import type { Figure } from '@/records/platform'
import { state, writeState } from '@/state'

const cell = (title: string, desc: string, icon: string) => ({ title, desc, icon: `icon-${icon}` })

/** What the form says where the platform does not. Three kinds of goods are always on offer. */
const newTerms = (): ShopTerms => ({
  params: {
    type: {
      ...cell('物品类型', '请选择物品类型', 'present'),
      is_required: 1,
      options: {
        C0123456789101: { name: '蔬菜水果' },
        C0123456789102: { name: '快餐食物' },
        C0123456789103: { name: '快递包裹' },
      },
    },
    source: cell('物品来源', '请选择物品来源', 'newshot'),
    taketime: cell('取件时间', '立即取件', 'time'),
    redpacket: cell('红包', '暂无可用红包', 'redpacket'),
    tip: { ...cell('小费', '加小费有助于更快接单', 'moneybag'), min: 0, max: 20, status: 1 },
    note: cell('备注', '给配送员留言', 'form'),
    submittext: '提交订单',
    finalfeetext: '跑腿费',
  },
  style: {
    submit: { color: '#ffffff', background: '#ff2d4b' },
    finalfee: { namecolor: '#333333', pricecolor: '#ff2d4b' },
    pricedetailcolor: '#999999',
  },
  tipsGroup: [],
})

export const shopFormOptions = { id: 0, mode: 'take', order_id: 0 }
export type ShopForm = ReturnType<typeof startShopForm>

const shopKey: InjectionKey<ShopForm> = Symbol('errand of a shop')
/** The errand that a shop books on this page. */
export const useShopForm = () => inject(shopKey)!

const orders = '/plugin/pages/paotui/store/order'

export function startShopForm(page: Page<typeof shopFormOptions>) {
  const { order_id } = page.options
  // Anything but "send" counts as "take", so the checks and the stored mode have just two values
  // to compare.
  const mode = page.options.mode === 'send' ? 'send' : 'take'
  const form = useErrandForm(page, 'shop', {
    // `shop.id` is read when the question is put, so once an answer has named the form, later
    // questions carry that id instead of the one from the link.
    question: (): { id: Figure; mode: string; order_id: Figure } => ({ id: shop.id, mode, order_id }),
    received({ diy, basic, store_num }) {
      extend(shop.terms, basic)
      // Only a missing count leaves the old one in place; a count of 0 is taken over.
      if (store_num !== undefined) shop.storeNum = num(store_num)
      if (!diy) return
      shop.id = diy.id
      // Links leave the form to the platform; pages that lead back here name it.
      Object.assign(page.options, { id: diy.id })
      shop.scene = { ...diy, data: { page: diy.data.page ?? {}, items: wholeItems(diy.data.items) } }
      if (diy.data.page?.title) setBarTitle(diy.data.page.title)
    },
    refused: leadOn({ [-2]: { path: `${orders}/index` } }),
  })

  const shop = reactive({
    id: page.options.id as Figure,
    /** "take" = something is brought to the shop, "send" = taken from there. */
    mode,
    form,
    scene: { id: 0, data: { page: {}, items: {} } } as ShopScene,
    terms: newTerms(),
    storeNum: 1,
    /** Without an address: pictures say what is to be done. */
    get isPhoto() {
      return form.draft.create_type === 'photo'
    },
    onToggleCreateType() {
      // An unset kind also turns into "photo", as only "photo" itself turns back. The typed place
      // and the extra fees are emptied either way.
      const create_type = shop.isPhoto ? 'address' : 'photo'
      writeState('v_erranderStoreExtra', { create_type, extra_fee: {}, address_input: newTypedPlace() })
      void form.choose({})
    },
    // `faultOf`, `topUp` and `isBooked` are declared further down; that works because these
    // callbacks run after the setup has ended.
    onSubmit: () =>
      form.submit(faultOf, {
        mask: '',
        success(reply) {
          const id = idOf(reply)
          // Set before the redirect, since closing the page is what looks at it.
          isBooked = true
          toast('下单成功', { path: `${orders}/detail`, query: { id }, type: 'redirect' })
        },
        // Here the draft is renewed at once, without waiting for the page to close, because the
        // shop may stay on the form after the message.
        late(reply) {
          const id = idIn(reply)
          form.startAnew(nextErrandStoreDraft())
          confirm({
            message: '您的订单已经提交，并从预存金中支付。',
            confirmText: '查看订单',
            cancelText: '知道了',
            // Without an id in the reply there is no single order to show. The list opens instead,
            // and "resume" goes back to it where it is open already.
            success: () =>
              isFilled(id) ? jsUrl(`${orders}/detail`, { id }) : jsUrl(`${orders}/index`, undefined, 'resume'),
          })
        },
        // True says that the failure was dealt with here: a lost answer leads to the orders, and
        // errno -1000 offers to top up. Any other errno returns false before a dialog opens.
        fail(why) {
          if (isLost(why)) askForOrder({ path: `${orders}/index`, type: 'reLaunch' })
          else if (!same(why.errno, -1000)) return false
          else confirm({ message: why.message, confirmText: '去充值', success: topUp })
          return true
        },
      }),
  })
  provide(shopKey, shop)

  /** What was ordered stands on the page until another one takes its place. */
  let isBooked = false
  // A form that is left without a booking keeps its draft for the next visit.
  onUnload(() => isBooked && writeState('v_erranderStoreExtra', nextErrandStoreDraft()))

  // Takes the place of the form. As long as nothing was booked, the draft outlives that.
  const topUp = () => jsUrl('/plugin/pages/paotui/store/finance/recharge', undefined, 'redirect')

  onShow(() => {
    // Another kind of ride, or another one to repeat, begins anew.
    if (state.v_erranderStoreSceneMode !== mode) {
      // Happens once for each change of mode: the mode is stored next, so showing the page again
      // finds it equal and leaves the draft alone.
      writeState('v_erranderStoreExtra', { extra_fee: {} })
      writeState('v_erranderStoreSceneMode', mode)
    }
    // An order_id of 0 repeats nothing. Repeating order 12 resets the draft the first time; coming
    // back to the page with 12 keeps what was changed since.
    if (order_id > 0 && !same(state.v_erranderStoreSceneOrderId, order_id)) {
      writeState('v_erranderStoreExtra', { extra_fee: {} })
      writeState('v_erranderStoreSceneOrderId', order_id)
    }
    // Comes after the resets, so that it does not start from the fees of another errand.
    form.load()
  })

  // The first fault found is the one that is told. Pictures need neither an address nor a kind of
  // goods.
  const faultOf = () => (shop.isPhoto ? faultOfPhoto() : faultOfPlace() || faultOfGoods())

  const badMobile = '联系人手机号格式不正确'
  const hasMobile = () => isValidMobile(form.draft.address_input?.mobile ?? '')
  const faultOfPhoto = () => (hasMobile() ? (ObjLength(form.draft.thumbs) ? undefined : '请上传图片') : badMobile)
  function faultOfPlace() {
    const { address_type, address_input } = form.draft
    if (address_type !== 'input') {
      // Only the far end is checked, as the shop itself is the other one: "take" needs a place to
      // pick up from, "send" one to deliver to.
      return mode === 'take' ? faultAt(form.buyaddress, '取货') : faultAt(form.acceptaddress, '收货')
    }
    // A typed place needs its address first and then a valid mobile number.
    return address_input?.address ? (hasMobile() ? undefined : badMobile) : '请填写地址'
  }
  // The built-in terms require a kind of goods, so this holds until the platform's terms say
  // otherwise.
  const faultOfGoods = () =>
    isOn(shop.terms.params.type.is_required) && !form.draft.goods_type ? '请选择物品类型' : undefined

  return shop
}
