/*
 * Serves the errand form of a merchant's shop: the priced form, its submission and the fee rules.
 * The index and submit routes both start with price, which finds the shop, rebuilds the draft from
 * the text that was sent and has quoteForShop work out the sum afresh. Index turns the result into
 * a reply for the screen with toReply. Submit runs it through missingIn, takes the sum from the
 * shop's deposit and only then places the errand. The scene and the terms are constants, the same
 * for every shop.
 */
import {
  newErrandStoreDraft,
  type ErrandStoreDraft,
  type ShopScene,
  type ShopTerms,
} from '../../src/records/errand-forms'
import { extend, isOn } from '../../src/common/utils/values'
import type { Figure } from '../../src/records/platform'
import { refuse, type Ask, type Routes } from '../ask'
import { now } from '../base/clock'
import { priceText, yuan } from '../base/money'
import { sentRecord } from '../base/sent'
import { sentPictures, uploadAddress } from '../base/uploads'
import { expectSeen } from '../pay/payables'
import { grey, ink, red } from '../pages/look'
import { findErrand, placeErrand, type NewErrand } from './errands'
import { dueOf, toTimes } from './pickup-times'
import { toReceiver } from './quote'
import { shopScenes } from './scenes'
import { beginning, quoteForShop, typedIn, type Mode, type ShopQuote } from './shop-quote'
import { shopOf, shopsOf, takeFromDeposit, type ErrandShop } from './shops'
import { leastTip, mostTip, rulesOf, shopTariff, tips, toFeeRow } from './tariff'

/**
 * Shared by the layout in scene and the wording in terms, so a text or icon changed here changes
 * in both.
 */
const cells = {
  type: { title: '物品类型', desc: '请选择物品类型', icon: 'icon-present' },
  source: { title: '物品来源', desc: '请选择物品来源', icon: 'icon-newshot' },
  taketime: { title: '取件时间', desc: '立即取件', icon: 'icon-time' },
  redpacket: { title: '红包', desc: '暂无可用红包', icon: 'icon-redpacket' },
  tip: { title: '小费', desc: '加小费有助于更快接单', icon: 'icon-moneybag', status: 1 },
  note: { title: '备注', desc: '给配送员留言', icon: 'icon-form' },
}

/**
 * The style entries are built from the keys of cells, so a cell added there gets its colours
 * without an edit here.
 */
const scene: ShopScene = {
  id: 1,
  agentid: 1,
  is_rest: 0,
  data: {
    page: { title: '跑腿发单', activebackground: red },
    items: {
      basic: {
        id: 'basic',
        params: { address: { type: 'both' }, ...cells },
        style: Object.fromEntries(Object.keys(cells).map((name) => [name, { titlecolor: ink, desccolor: grey }])),
      },
    },
  },
}

/**
 * The tip bounds are the constants to which quoteForShop clamps, so the form and the price agree
 * on what may be given.
 */
const terms: Partial<ShopTerms> = {
  params: {
    ...cells,
    // The app brings three of its own.
    type: { ...cells.type, is_required: 1, options: { cake: { name: '蛋糕鲜花' }, paper: { name: '文件票据' } } },
    tip: { ...cells.tip, min: leastTip, max: mostTip },
    submittext: '提交订单',
    finalfeetext: '跑腿费',
  },
  tipsGroup: tips,
}

/**
 * The draft here is the completed one from which the quote was made, so the two belong together:
 * after a change to the draft, the quote has to be made again.
 */
interface Priced {
  shop: ErrandShop
  mode: Mode
  draft: ErrandStoreDraft
  quote: ShopQuote
}

/**
 * Any mode other than "send" counts as "take". The quote has to come last, because beginning may
 * still put goods, an address and a note into the draft, and those decide the weight, the distance
 * and so the sum.
 */
function price(ask: Ask<{ id: number; extra: string; mode: string; order_id: number }>): Priced {
  const shop = shopOf(ask)
  const mode = ask.data.mode === 'send' ? 'send' : 'take'
  const draft = extend(newErrandStoreDraft(), sentRecord(ask.data.extra))
  // Looked up by number alone, whoever booked it. The comparison of shopId below keeps an errand
  // of another shop from filling this draft with its addresses and goods.
  const earlier = findErrand(ask.data.order_id)
  // Once it was priced, the draft says itself what it wants.
  if (!draft.delivery_day)
    Object.assign(draft, beginning(shop, draft, earlier?.shopId === shop.id ? earlier : undefined))
  return { shop, mode, draft, quote: quoteForShop(shop, mode, draft) }
}

/**
 * The shop takes one end of the ride and the other party the opposite one: with "send" the shop is
 * the buyaddress, with "take" the acceptaddress.
 */
function toReply({ shop, mode, draft, quote }: Priced) {
  const { title, address, telephone, point } = shop
  const own = { title, address, telephone, location_x: point?.lat, location_y: point?.lng }
  const other = quote.other?.place ?? {}
  const refusal = { errno: -1, message: '该地址不在跑腿服务范围内，请重新选择' }
  return {
    order: {
      ...toTimes(quote.time),
      delivery_tips: yuan(quote.tip),
      goods_weight: quote.weight,
      extra_fee: {},
      address_type: quote.isPhoto ? '' : quote.isTyped ? 'input' : 'select',
      address_input: typedIn(draft),
      goods_type: draft.goods_type ?? '',
      goods_source: draft.goods_source ?? '',
      serial_sn: draft.serial_sn ?? '',
      note: draft.note ?? '',
      isdefault: isOn(draft.isdefault ?? !!shop.usualGoods) ? 1 : 0,
      fees: quote.fees.map(toFeeRow),
      final_fee: priceText(quote.sum),
      distance: quote.distance,
    },
    buyaddress: mode === 'send' ? own : quote.isOutOfReach ? refusal : other,
    acceptaddress: mode === 'take' ? own : other,
    buyaddress_id: draft.buyaddress_id,
    acceptaddress_id: draft.acceptaddress_id,
    store_num: shopsOf(shop.memberId).length,
  }
}

/** The form checks this as well, but anybody can write a draft. */
function missingIn({ mode, draft, quote }: Priced): string | undefined {
  // Has to come before the check for an absent address: a place out of reach leaves quote.other
  // undefined too, and the merchant would be asked to choose an address although one was given.
  if (quote.isOutOfReach) return '该地址不在跑腿服务范围内，请重新选择'
  // A photo order carries its address and goods in the pictures, so it skips this check and the
  // next, and needs at least one picture instead.
  if (!quote.isPhoto && !quote.other) return mode === 'take' ? '请选择取货地址' : '请选择收货地址'
  if (!quote.isPhoto && !draft.goods_type) return '请选择物品类型'
  if (quote.isPhoto && !sentPictures(draft.thumbs).length) return '请上传图片'
  return quote.time.isGone ? '所选时间已过，请重新选择取件时间' : undefined
}

/**
 * Whatever can refuse the order runs before the errand is placed, so a refused call leaves no
 * errand behind.
 */
function submit(ask: Ask<{ id: number; extra: string; mode: string; order_id: number; final_fee: Figure }>): number {
  const priced = price(ask)
  const missing = missingIn(priced)
  if (missing) refuse(missing)
  const { shop, mode, draft, quote } = priced
  // The sum was worked out again in price; the fee that the phone sent serves for this comparison
  // and is not what gets charged.
  expectSeen(ask.data.final_fee, quote.sum)
  const { realname, mobile } = typedIn(draft)
  const here: NewErrand['from'] = {
    name: shop.title,
    sex: '',
    mobile: shop.telephone,
    address: shop.address,
    point: shop.point,
  }
  // Without a known place, as with a photo order, the contact comes from the typed fields and the
  // address text points to the picture.
  const there = quote.other ? toReceiver(quote.other) : { name: realname, sex: '', mobile, address: '地址见图片' }
  // Refuses when the deposit is too small, so it stands before the usual goods are changed and the
  // errand is placed.
  takeFromDeposit(shop, quote.sum)
  // With the default switched off, an order that names its goods clears the kept default. One
  // without a goods type leaves it as it was.
  if (draft.goods_type) {
    shop.usualGoods = isOn(draft.isdefault) ? { type: draft.goods_type, weight: quote.weight } : undefined
  }
  const pictures = sentPictures(draft.thumbs).map(uploadAddress)
  // Fees, tip and sum come from one quote, so they add up to what has just left the deposit. The
  // payment is set at once for the same reason, and the note is cut to 50 characters.
  return placeErrand({
    memberId: shop.memberId,
    shopId: shop.id,
    scene: shopScenes[mode],
    from: mode === 'send' ? here : there,
    to: mode === 'send' ? there : here,
    due: dueOf(quote.time),
    goods: {
      title: draft.goods_type || '见图片',
      weight: quote.weight,
      source: draft.goods_source,
      sourceSerial: draft.serial_sn,
    },
    fees: quote.fees,
    tip: quote.tip,
    sum: quote.sum,
    note: String(draft.note ?? '').slice(0, 50),
    form: { thumbs: pictures.length ? [{ title: '图片', value: pictures }] : [], partData: [], extra_fee: [] },
    payment: { way: 'deposit', at: now() },
  }).id
}

/**
 * A call with is_calculate wants only new prices, so the layout in diy is left out of its reply.
 */
export default {
  'GET errander/storeScene/index': (ask) => ({
    ...toReply(price(ask)),
    basic: terms,
    diy: isOn(ask.data.is_calculate) ? undefined : scene,
  }),
  'POST errander/storeScene/submit': submit,
  'GET errander/storeScene/feeRule': (ask) => {
    // Called for its refusal alone: whoever has no shop does not get to the rules.
    shopOf(ask)
    return { feeRule: rulesOf(shopTariff) }
  },
} satisfies Routes
