/*
 * Serves the two makes of errand form, fixed under diy and decorated under idiy, from pricing a
 * draft to placing the order. The app sends its whole draft as text with each request; `price`
 * finds the scene, reads the draft and quotes it, and then toReply answers with the result or
 * `create` orders it. No draft is kept here between requests, so the price is worked out anew when
 * ordering and compared with the one the customer has seen.
 */
import { newErrandDraft, type ErrandDraft } from '../../src/records/errand-forms'
import { extend, isOn, isRecord } from '../../src/common/utils/values'
import type { Figure } from '../../src/records/platform'
import { refuse, type Ask, type Routes } from '../ask'
import { cents, priceText, yuan, yuanText } from '../base/money'
import { sentRecord } from '../base/sent'
import { expectSeen } from '../pay/payables'
import { toMemberRedPacket } from '../wallet/wallet-rows'
import { toDecoratedScene } from './decorated-form'
import { errandHome } from './errand-home'
import { placeErrand } from './errands'
import { termsOf, toFixedScene } from './fixed-form'
import { dueOf, toTimes } from './pickup-times'
import { answersOf, settledAnswers } from './questions'
import { quoteErrand, toReceiver, type Quote } from './quote'
import { parcelSizes, sceneOf, type Scene } from './scenes'
import { customerTariff, rulesOf, toFeeRow } from './tariff'

/** A form that is asked for under the address of the other make leads there. */
function askedScene({ data }: Pick<Ask<{ id: number }>, 'data'>, isDecorated: boolean): Scene {
  const scene = sceneOf(data.id) ?? refuse('该跑腿服务已下架')
  // A scene of the other make is answered with errno 41100 and the link to its own page, so
  // neither make is priced or ordered through the other's routes.
  return scene.isDecorated === isDecorated ? scene : refuse({ url: scene.link }, 41100)
}

/**
 * The draft is laid over a new one, so members that the app leaves out have their usual values.
 * The three maps are checked on their own, because later code looks things up in them: what
 * isRecord turns down becomes an empty object.
 */
function readDraft(text?: string): ErrandDraft {
  const draft = extend(newErrandDraft(), sentRecord(text))
  const { extra_fee, partData, thumbs } = draft
  const record = <Value extends object>(value: Value) => (isRecord(value) ? value : {}) as Value
  return { ...draft, extra_fee: record(extra_fee), partData: record(partData), thumbs: record(thumbs) }
}

interface Priced {
  scene: Scene
  draft: ErrandDraft
  quote: Quote
}

function price(ask: Ask<{ id: number; extra: string }>, isDecorated: boolean): Priced {
  const scene = askedScene(ask, isDecorated)
  const draft = readDraft(ask.data.extra)
  // This first quote is made without a member and only shows whether a chosen extra is refused.
  // The second one gets the member's id, or undefined for a guest, and is the one that counts.
  const refused = quoteErrand(scene, draft).extras.find(({ refusal }) => refusal)
  if (refused) refuse(refused.refusal, -1000)
  const { isMember, id } = ask.customer
  return { scene, draft, quote: quoteErrand(scene, draft, isMember ? id : undefined) }
}

const toDraftParcel = ({ fee, point, ...parcel }: Quote['parcels'][number]) => ({
  ...parcel,
  goodscateFee: yuan(fee),
  location_x: point.lat,
  location_y: point.lng,
})

/**
 * Sends back the draft as the quote has settled it, for the app to take over. What did not hold is
 * reset to 0: the address ids when a place is out of reach or not found, and the packet's id when
 * none applies.
 */
function toReply({ scene, draft, quote }: Priced) {
  const { from, to, packet, packets } = quote
  return {
    order: {
      ...toTimes(quote.time),
      delivery_tips: yuan(quote.tip),
      goods_weight: quote.weight,
      goods_price: draft.goods_price,
      note: draft.note ?? '',
      yinsihao_status: isOn(draft.yinsihao_status) ? 1 : 0,
      extra_fee: draft.extra_fee,
      partData: scene.isDecorated ? settledAnswers(scene.questions, draft) : draft.partData,
      package: quote.parcels.map(toDraftParcel),
      redpacket_id: packet?.id ?? 0,
      redpacket: packet && { id: packet.id, discount: yuanText(quote.off) },
      fees: quote.fees.map(toFeeRow),
      final_fee: priceText(quote.sum),
      distance: quote.distance,
    },
    buyaddress: quote.isOutOfReach
      ? { errno: -1, message: '该地址不在跑腿服务范围内，请重新选择' }
      : (from?.place ?? {}),
    buyaddress_id: quote.isOutOfReach ? 0 : draft.buyaddress_id,
    acceptaddress: to?.place ?? {},
    acceptaddress_id: to ? draft.acceptaddress_id : 0,
    redPackets: packets.map((packet) => toMemberRedPacket(packet)),
  }
}

/** The forms check this as well, but anybody can write a draft. */
function missingIn({ scene, draft, quote }: Priced): string | undefined {
  // The first thing missing decides the message, so the order of the checks is the order in which
  // a customer is told. `create` relies on the check of `quote.to` when it reads the receiver.
  if (scene.isResting) return '休息中暂不提供服务'
  if (!scene.isDecorated && !draft.note?.trim()) return '请填写物品信息'
  if (scene.kind === 'kuaidi' && !quote.parcels.length) return '请添加包裹'
  if (quote.isOutOfReach) return '该地址不在跑腿服务范围内，请重新选择'
  // A start may be left out only where the scene asks for none or lets the rider buy nearby.
  if (!quote.from && scene.start !== 'none' && !scene.mayBeNearby) return '请选择取货地址'
  if (!quote.to) return '请选择收货地址'
  if (quote.time.isGone) return '所选时间已过，请重新选择取件时间'
  // A draft that names a red packet which the quote does not carry is refused, so the order is not
  // quietly placed at a higher price.
  return isOn(draft.redpacket_id) && !quote.packet ? '所选红包已不能使用，请重新选择' : undefined
}

/** All that makes up the price beside the way, the tip and the parcels. The app writes "-￥" between name and fee. */
function paidBeside({ extras: groups }: Scene, { extras, answers, packet, off }: Quote) {
  const chosen = Object.entries(groups).map(([group, { title }]) => ({
    title,
    value: extras.filter((extra) => extra.group === group).map(({ text, fee }) => ({ name: text, fee: yuan(fee) })),
  }))
  const asked = { title: '附加服务', value: answers.map(({ title, amount }) => ({ name: title, fee: yuan(amount) })) }
  const spent = { title: '平台红包', value: packet ? [{ name: packet.title, fee: yuan(off) }] : [] }
  // Groups in which nothing was chosen are dropped, so the order page shows no empty headings.
  return [...chosen, asked, spent].filter(({ value }) => value.length)
}

/** Without a place, the rider goes wherever it is near. */
const anywhere = { name: '', sex: '', mobile: '', address: '附近任意门店' }

function create(ask: Ask<{ id: number; extra: string; final_fee: Figure }>, isDecorated: boolean): number {
  // Guests can see a price, but an order needs a member, so this is asked before anything else.
  const memberId = ask.memberId()
  const priced = price(ask, isDecorated)
  const { scene, draft, quote } = priced
  const missing = missingIn(priced)
  if (missing) refuse(missing)
  // Must come before placeErrand, which marks the red packet as used and adds the errand to the
  // list; a price that differs from the one seen has to stop the order while nothing has changed.
  expectSeen(ask.data.final_fee, quote.sum)
  const { parcels, from, to } = quote
  // Without a chosen start, the first parcel's pickup point becomes the start; without parcels it
  // is `anywhere`, which has no point, and the map then begins at the nearest store.
  const [first] = parcels
  const answers = answersOf(scene.questions, draft)
  // The first text answer names the goods when there is no note, and the scene's title does when
  // that is empty, too. A note is cut to 200 characters for this. A stated price of 0 is stored as
  // absent, so the order page leaves it blank.
  const said = answers.partData.find(({ type }) => type === 'text')?.value
  const { id, title, picture, kind, kindTitle, link } = scene
  const errand = placeErrand({
    memberId,
    scene: { id, title, picture, kind, kindTitle, link },
    from: from ? toReceiver(from) : first ? { ...anywhere, address: first.addressTitle, point: first.point } : anywhere,
    to: toReceiver(to!),
    due: dueOf(quote.time),
    goods: {
      title: draft.note?.trim().slice(0, 200) || String(said ?? '') || title,
      weight: quote.weight,
      price: cents(String(draft.goods_price ?? '')) || undefined,
    },
    fees: quote.fees,
    tip: quote.tip,
    sum: quote.sum,
    wayFee: quote.wayFee,
    packet: quote.packet,
    hidesNumber: isOn(draft.yinsihao_status),
    parcels: parcels.map(({ addressTitle, address = '', code, goodscateTitle, fee }) => ({
      addressTitle,
      address,
      code,
      goodscateTitle,
      goodscateFee: yuan(fee),
    })),
    form: {
      ...answers,
      extra_fee: paidBeside(scene, quote),
    },
  })
  return errand.id
}

export default {
  'GET errander/guide/index': errandHome,

  'GET errander/diy/index': (ask) => {
    // With is_calculate the app only wants a new price for a form it already shows, so the layout
    // is left out of the answer.
    const priced = price(ask, false)
    const { scene } = priced
    return {
      ...toReply(priced),
      basic: termsOf(scene),
      diy: isOn(ask.data.is_calculate) ? undefined : toFixedScene(scene),
    }
  },
  'POST errander/orderdiy/create': (ask) => create(ask, false),

  'GET errander/idiy/index': (ask) => {
    const priced = price(ask, true)
    return { ...toReply(priced), diy: isOn(ask.data.is_calculate) ? undefined : toDecoratedScene(priced.scene) }
  },
  'POST errander/idiy/create': (ask) => create(ask, true),

  'GET errander/idiy/package': (ask) => ({
    diypage: {
      allAddress: askedScene(ask, true).places.map(({ id, title }) => ({ address_id: id, title })),
      goodscates: parcelSizes.map((size) => ({ ...size, fee: yuan(size.fee) })),
    },
  }),
  'GET errander/diy/feeRule': ({ data }) => {
    // Works for both makes of scene, since it looks the scene up directly and not through
    // askedScene.
    const { extras, questions } = sceneOf(data.id) ?? refuse('该跑腿服务已下架')
    // Extras and questions are read alike for their options; a question without options adds
    // nothing, and options without a fee are dropped below, so the rules list only what costs
    // extra.
    const options = [...Object.values(extras), ...questions].flatMap(({ options = [] }) => options)
    const services = [...options.map(({ text, fee = 0 }) => ({ title: text, amount: fee }))].filter(
      ({ amount }) => amount,
    )
    return { feeRule: rulesOf(customerTariff, services) }
  },
} satisfies Routes
