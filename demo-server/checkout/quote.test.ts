/*
 * Checks whole quotes against a fixture of shops: each test builds a cart and a draft, has them
 * priced and compares the reductions and the final sum in yuan. The clock stands still and the
 * member is enrolled anew before each test, since times, points and offers for new guests all
 * enter the price. Red packets and vouchers are given to that member inside the tests. Quoting
 * spends nothing, so one test can quote the same holdings several times.
 */
import { addDays } from 'date-fns'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { OrderExtra } from '../../src/records/drafts'
import { newCart } from '../cart/carts'
import { enrolTester } from '../desk/tester'
import type { Member } from '../people/members'
import { dishesOf, stores } from '../town/town'
import { giveRedPacket, type RedPacket } from '../wallet/red-packets'
import { giveVoucher } from '../wallet/vouchers'
import { readDraft } from './draft'
import { quoteOrder } from './quote'

// Vitest lifts this above the imports, so modules loaded below that import the shops get the
// fixture, on whose prices the expected sums rest.
vi.mock('../town/shops', () => import('../cart/shops.fixture'))

const store = stores.find(({ title }) => title === '样样饭店')!
const [meal, soup] = dishesOf(store.id)

let member: Member
beforeEach(() => {
  // Only Date is faked, so timers and promises run as usual. The day is a Friday, which the day
  // texts in the drafts have to match.
  vi.useFakeTimers({ now: new Date('2027-01-01T09:00'), toFake: ['Date'] })
  // 320 points reach the rules for 100 and 300 but not the one for 500, so index 1 takes 3 yuan
  // off and index 2 nothing.
  member = enrolTester({ points: 320 }).member
})

/**
 * Without changes it is good for this order: 5 yuan off from any sum on, for nine more days. Each
 * test spoils one condition at a time.
 */
const packet = (change: Partial<RedPacket> = {}) =>
  giveRedPacket({
    memberId: member.id,
    kind: 'gift',
    title: '红包',
    off: 500,
    from: 0,
    scene: 'takeaway',
    until: addDays(new Date(), 9),
    ...change,
  })

function quote(draft: Partial<OrderExtra> = {}, meals = 1, soups = 0, buysMembership = false) {
  const cart = { ...newCart(member.id, store), buysMembership }
  // A dish ordered 0 times gets no entry at all, rather than one with a count of 0.
  const line = (dishId: number, num: number) => (num ? [{ dishId, key: '0', pocket: 0, num }] : [])
  cart.entries = [...line(meal!.id, meals), ...line(soup!.id, soups)]
  // The draft goes through text and readDraft, so even the malformed ones in the table are read
  // before they are priced.
  return quoteOrder(cart, readDraft(JSON.stringify(draft)))
}

/** In yuan: what comes off by its kind, and what is left to pay. */
function priceOf(...order: Parameters<typeof quote>) {
  // Keyed by type, so a type that came twice would show only its last sum.
  const { reductions, final } = quote(...order).price
  return { ...Object.fromEntries(reductions.map(({ type, off }) => [type, off / 100])), final: final / 100 }
}

const first = { newMember: 2, mallNewMember: 3 }

// The charges of one meal come to 25, and the 5 for new guests leave 20. Three meals make 65, less
// 5 and the 6 of the store's discount: 54. The month of red packets takes 7 off those 20, then
// adds its own price of 9.9, which gives 22.9. Most rows name only what matters to them, as
// toMatchObject lets other reductions pass.
describe('an order costs', () => {
  // One meal is 20, its bag 1, bringing it 3, the ice 1.
  it.each<[string, Partial<OrderExtra>, number, object]>([
    ['less for new guests', {}, 1, { ...first, final: 20 }],
    ['less from an amount on, with a present above another', {}, 3, { ...first, discount: 6, grant: 0, final: 54 }],
    ['no delivery when it is collected', { order_type: 2 }, 1, { ...first, selfPickup: 1, final: 16 }],
    [
      'more at noon',
      { predict_day_cn: '今天 周五', predict_time_cn: '11:40-12:00', predict_index: 3 },
      1,
      { final: 21 },
    ],
    ['less for points', { credit1pay: { index: 1, diy_credit1: '' } }, 1, { credit1pay: 3, final: 17 }],
    ['nothing less for points that nobody has', { credit1pay: { index: 2, diy_credit1: '' } }, 1, { final: 20 }],
    ['a service', { services_order: { 1: { optionId: 1, collapse: 1, is_reminded: 0 } } }, 1, { final: 25 }],
    [
      'no service out of its hours',
      {
        services_order: { 1: { optionId: 2, collapse: 1, is_reminded: 0 } },
        predict_day_cn: '今天 周五',
        predict_time_cn: '10:20-10:40',
        predict_index: 3,
      },
      1,
      { final: 20 },
    ],
    [
      'every extra',
      { buy_zhunshibao: true, elemeOrderId: '1', member_choice: [{ name: '保温袋', status: 1 }] as never },
      1,
      { final: 24.5 },
    ],
    [
      'a month of red packets, the first of them spent at once',
      { buy_vipRedpacket: 1, redpacket_id: `vipRedpacket_store_${store.id}` },
      1,
      { redPacket: 7, final: 22.9 },
    ],
    [
      'what it costs, whatever the draft claims',
      { services_order: null, member_choice: 'x', extra_fee_detail: [null], person_num: {} } as never,
      1,
      { final: 20 },
    ],
  ])('%s', (_, draft, meals, expected) => expect(priceOf(draft, meals)).toMatchObject(expected))

  // One soup beside one meal adds 5. Two soups beside two meals add 6, so just one of them is at
  // the lower price: 40 + 5 + 6, less 5 and 6, is 40.
  it('one add-on at its lower price, for who spends enough', () => {
    expect(priceOf({}, 1, 1)).toMatchObject({ final: 25 })
    expect(priceOf({}, 2, 2)).toMatchObject({ discount: 6, final: 40 })
  })
})

describe('a red packet', () => {
  it('is the best one until the customer chooses, and then that one or none', () => {
    // Five tenths of the 20 still to pay is 10, which beats the 3 of the small one although its
    // own off is 0.
    const [small, rate] = [packet({ off: 300 }), packet({ off: 0, tenths: 5 })]
    // Each of these four would take 9 off but fails on one point: scene, store, least sum or date.
    packet({ scene: 'errand', off: 900 })
    packet({ storeId: 1, off: 900 })
    packet({ from: 9900, off: 900 })
    packet({ off: 900, until: addDays(new Date(), -1) })
    expect(priceOf()).toMatchObject({ redPacket: 10, final: 10 })
    expect(quote().packet?.id).toBe(rate.id)
    expect(priceOf({ redpacket_id: String(small.id) })).toMatchObject({ redPacket: 3, final: 17 })
    // An id of 0 is a choice that matches no packet, unlike no id at all. toEqual makes sure that
    // no redPacket is left among the reductions.
    expect(priceOf({ redpacket_id: 0 })).toEqual({ ...first, final: 20 })
    // The expired packet is missing here, as it is dropped before reasons are given. The last
    // reason counts from the dishes alone: 99 less 20 is 79.
    expect(quote().packets.others.map(({ reason }) => reason)).toEqual([
      '仅限跑腿订单使用',
      '仅限试味小馆使用',
      '还差79元可用',
    ])
  })

  it('of a membership is good only with the membership', () => {
    const svip = { redpacket_id: `svip_${store.id}` }
    // Without the membership this id matches no option, and nothing else is picked in its place.
    // With it, 8 comes off and the 15 for the membership is added in full.
    expect(priceOf(svip)).toMatchObject({ final: 20 })
    expect(priceOf(svip, 1, 0, true)).toMatchObject({ redPacket: 8, final: 20 - 8 + 15 })
  })

  it('never takes off more than there is', () => {
    giveVoucher(member.id, store, { title: '', off: 1800, from: 0, days: 7 }, 'pack')
    packet({ off: 9900 })
    // After the 5 for new guests 20 is left, and the voucher leaves 2 of it, so the packet of 99
    // yuan counts as 2. The 1 to pay is the extra, which no reduction touches.
    expect(priceOf({ buy_zhunshibao: 1 })).toMatchObject({ couponCollect: 18, redPacket: 2, final: 1 })
  })
})
