/*
 * Drives the errand endpoints through `ask` and checks prices, refusals and the errands that end
 * up stored. The tests hand a draft to an index endpoint, read back what it costs, and in some
 * cases send it on to be created. Stored errands and shop deposits are then read straight from the
 * demo server's own modules. Replies tell money in yuan, as texts like '14.00', while stored sums
 * and deposits are in cents.
 */
import { expect, it } from 'vitest'
import type { ErrandDraft, ErrandPlace, ErrandStoreDraft } from '../../src/records/errand-forms'
import type { ErrandOrder } from '../../src/records/errand-orders'
import type { ReplyOf } from '../../src/records/routes'
import { ask, member, useMember, wait } from '../desk/member.fixture'
import { addressesOf, saveAddress } from '../people/addresses'
import { giveRedPacket } from '../wallet/red-packets'
import { errandsOf, errandsOfShop, findErrand } from './errands'
import { changeDeposit, depositOf, openShop } from './shops'

useMember()

type Priced = ReplyOf<'GET', 'errander/diy/index'>

/**
 * The draft travels as JSON text, so a field that is `undefined` is not sent at all:
 * `acceptaddress_id: undefined` below arrives as a missing key.
 */
const asked = (id: number, draft: object) => ({ id, extra: JSON.stringify(draft) })
/**
 * Only prices a draft and orders nothing. The type is that of the `diy` form and is merely assumed
 * for `idiy`.
 */
const price = async (id: number, draft: object, form = 'diy') =>
  (await ask<Priced>(`GET errander/${form}/index`, { ...asked(id, draft), is_calculate: 1 })).message

const home = () => addressesOf(member.id)[0]!.id
/** Four kilometres from home. */
const farAway = () => {
  // Each call saves an address, so a test calls this once and uses the id again.
  const told = { place: '云汀湖畔中心', number: '6 楼', name: '周小禾', sex: '女士', mobile: '13700006402' } as const
  return saveAddress(member.id, { ...told, tag: '', lat: 30.2432, lng: 120.2395 }).id
}

it('prices every choice, and the fees add up to what is paid', async () => {
  giveRedPacket({
    memberId: member.id,
    kind: 'gift',
    title: '跑腿红包',
    off: 300,
    from: 0,
    scene: 'errand',
    until: new Date('2027-02-01'),
  })
  // An empty draft is priced first because the reply lists the red packets that can be used, and
  // the id of the one just given is known only from there.
  const [packet] = (await price(2, {})).redPackets!
  const ends = { buyaddress_id: home(), acceptaddress_id: farAway() }
  const sums: unknown[] = []
  for (const draft of [
    {},
    ends,
    { ...ends, goods_weight: 12 },
    { ...ends, extra_fee: { f_service: { 0: 0, 1: 1 } } },
    { ...ends, delivery_tips: 5 },
    { ...ends, delivery_tips: 5, redpacket_id: packet!.id },
    // Nobody names his own price.
    { ...ends, delivery_tips: -50, redpacket_id: 99, final_fee: 1, fees: [], goods_weight: -3 },
  ]) {
    // Counted in whole cents, since adding yuan as fractions could miss by a hair. With tip and
    // packet: 1400 + 500 - 300 = 1600, the same as '16.00'.
    const { order } = await price(2, draft)
    const total = order.fees!.reduce((sum, { fee }) => sum + Math.round(Number(fee) * 100), 0)
    expect(total).toBe(Math.round(Number(order.final_fee) * 100))
    sums.push(order.final_fee)
  }
  // The ends add 6.00 to the bare 8.00, and twelve kilos another 7.00. The two services cost 2.00
  // and 1.00, although the first was sent with the value 0: its key alone chooses it. The last
  // draft comes to 14.00 again, because weight and tip are pulled back into range, packet 99 is
  // not found and the prices sent along are not read.
  expect(sums).toEqual(['8.00', '14.00', '21.00', '17.00', '19.00', '16.00', '14.00'])
})

it('orders what was priced, and nothing that cannot be done', async () => {
  const whole: Partial<ErrandDraft> = { note: '一串钥匙', buyaddress_id: home(), acceptaddress_id: farAway() }
  const create = (draft: object, id = 2) => ask<number | string>('POST errander/orderdiy/create', asked(id, draft))
  // Today's day and earliest time are taken from a real quote, so that '09:00' below differs from
  // `delivery_nowtime` and is looked up among today's slots, where it is over.
  const { delivery_day, delivery_nowtime } = (await price(2, whole)).order
  // Each draft spoils one thing in an otherwise whole one, so the message can only come from that.
  // The last picks the service at index 2, which carries a refusal in the scene.
  const refusals = [
    [{ ...whole, note: ' ' }, '请填写物品信息'],
    [{ ...whole, buyaddress_id: 0 }, '请选择取货地址'],
    [{ ...whole, acceptaddress_id: undefined }, '请选择收货地址'],
    [{ ...whole, redpacket_id: 99 }, '所选红包已不能使用，请重新选择'],
    [{ ...whole, delivery_day, delivery_time: '09:00', delivery_nowtime }, '所选时间已过，请重新选择取件时间'],
    [{ ...whole, extra_fee: { f_service: { 2: 2 } } }, '附近暂无可以专送的骑手，请选择其他服务'],
  ] as const
  for (const [draft, message] of refusals) expect(await create(draft)).toMatchObject({ message })
  // Scene 7 is resting, scene 4 is one of those laid out by the operator.
  expect(await create(whole, 7)).toMatchObject({ message: '休息中暂不提供服务' })
  expect(await create(whole, 4)).toMatchObject({ errno: 41100 })
  expect(errandsOf(member.id)).toEqual([])

  const { order } = await price(2, whole)
  // The priced order is laid over the draft. Its `delivery_time` equals its `delivery_nowtime`,
  // which is why the errand is due at once and not at a booked time.
  const { message: id } = await create({ ...whole, ...order })
  expect(findErrand(id)).toMatchObject({ sum: 1400, to: { name: '周小禾' }, due: { text: '今天 立即取件' } })
})

it('tells of each part of the price by itself', async () => {
  const wish = { title: '跑腿红包', off: 300, from: 0, scene: 'errand', until: new Date('2027-02-01') } as const
  giveRedPacket({ ...wish, memberId: member.id, kind: 'gift' })
  const [packet] = (await price(2, {})).redPackets!
  const draft = {
    note: '一串钥匙',
    buyaddress_id: home(),
    acceptaddress_id: farAway(),
    extra_fee: { f_service: { 1: 1 } },
    delivery_tips: 5,
    redpacket_id: packet!.id,
  }
  const id = (await ask<number>('POST errander/orderdiy/create', asked(2, draft))).message
  const { order } = (await ask<{ order: ErrandOrder }>('GET errander/order/newDetail', { id })).message
  // The delivery fee leaves out service, tip and packet; the final fee has them all: 14 + 1 + 5 -
  // 3 = 17.
  expect(order).toMatchObject({ delivery_fee: '14.00', delivery_tips: '5.00', final_fee: '17.00' })
  // Here the fees are numbers in yuan, and what the packet takes off is told as a positive 3.
  expect(order.data.order.extra_fee.map(({ value }) => value[0])).toEqual([
    { name: expect.any(String), fee: 1 },
    { name: '跑腿红包', fee: 3 },
  ])
})

it('"as soon as possible" moves on with the clock, another time stays', async () => {
  const { order } = await price(2, {})
  wait(3600)
  // The quote is sent back an hour later with its old time, which still equals its old
  // `delivery_nowtime`. So it is reckoned anew: 11:00 and 15 minutes.
  expect((await price(2, order)).order).toMatchObject({ delivery_day: '今天', delivery_time: '11:15' })
  const booked = { ...order, delivery_day: '明天', delivery_time: '08:30' }
  expect((await price(2, booked)).order).toMatchObject({ delivery_day: '明天', delivery_time: '08:30' })
})

it('a place where nobody rides is refused, and leaves none', async () => {
  // Place 303 is listed with coordinates where no area serves, 301 with those of a known estate.
  const { buyaddress, buyaddress_id } = await price(3, { buyaddress: { id: 303 } })
  expect(buyaddress).toMatchObject({ errno: -1, message: expect.any(String) })
  expect(Number(buyaddress_id)).toBe(0)
  expect((await price(3, { buyaddress: { id: 301 } })).buyaddress).toMatchObject({ title: '栗城人民医院门诊药房' })
})

it('parcels and answers cost what the platform says, and those of other forms nothing', async () => {
  const parcel = { addressId: 501, code: '6-2-3018', goodscateId: 2, goodscateFee: 0 }
  const draft = {
    package: [parcel, { ...parcel, addressId: 9 }],
    partData: { fetch_care: 'yes', parcel_help: { 0: '送上楼' } },
  }
  // The bare 8.00, 5.00 for a parcel of size 2 and 2.00 for carrying it upstairs. The parcel at
  // the unknown place 9 is dropped, the fee of 0 that was sent is ignored, and `fetch_care`
  // belongs to scene 4.
  const { order } = await price(5, draft, 'idiy')
  expect(order).toMatchObject({ final_fee: '15.00', partData: { parcel_help: { 0: '送上楼' } } })
  expect(order.package).toMatchObject([{ addressTitle: '菜鸟驿站（滨江花园店）', goodscateFee: 5 }])
  expect(order.partData).not.toHaveProperty('fetch_care')
})

it('a shop pays its rider from the deposit, once, and books an earlier errand again', async () => {
  const point = { lat: 30.2048, lng: 120.2202 }
  const told = { memberId: member.id, title: '小满烘焙', address: '梧桐路 118 号', telephone: '13900008888', point }
  const shop = openShop(told)
  const draft: Partial<ErrandStoreDraft> = {
    acceptaddress_id: home(),
    goods_type: '蛋糕鲜花',
    goods_weight: 3,
    isdefault: 1,
  }
  // Names no shop: the one opened above for this member pays.
  const submit = () => ask<number>('POST errander/storeScene/submit', { ...asked(1, draft), mode: 'send' })
  expect(await submit()).toMatchObject({ errno: -1000 })
  expect(errandsOfShop(shop.id)).toEqual([])

  changeDeposit(shop, { kind: 'recharge', title: '预存金充值', amount: 1000 })
  const { message: order_id } = await submit()
  // The errand cost 650 of the 1000 cents.
  expect([depositOf(shop), findErrand(order_id)!.payment?.way]).toEqual([350, 'deposit'])

  // Without `order_id` the form opens with what was submitted under `isdefault`; with it, the
  // receiver of that errand is filled in as well.
  const again = (data: object) =>
    ask<{ order: ErrandStoreDraft; buyaddress: ErrandPlace }>('GET errander/storeScene/index', {
      ...asked(1, {}),
      mode: 'send',
      ...data,
    })
  const usual = { goods_type: '蛋糕鲜花', goods_weight: 3, isdefault: 1 }
  expect((await again({})).message).toMatchObject({ order: usual, buyaddress: { title: '小满烘焙' } })
  const { address_input } = (await again({ order_id })).message.order
  expect(address_input).toMatchObject({ realname: '试用员', address: '滨江花园 3 幢 1201' })
})
