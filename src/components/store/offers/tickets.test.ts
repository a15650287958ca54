/*
 * Checks which ticket a customer is offered for each kind of membership, and that a collected
 * voucher loses its button. Each case lays a few changes over empty offers and compares amount and
 * action, not the wording. The sample discounts differ between the kinds of packet, so the amount
 * shows which one a ticket was drawn from.
 */
import { expect, test } from 'vitest'
import { newStoreOffers, type StoreOffers } from '@/records/offers'
import { memberTickets, voucherTickets } from './tickets'

const nothing = newStoreOffers()
const svip = { ...nothing.svip, store_redpacket: { ...nothing.svip.store_redpacket, discount: 8 } }
const mealExchange = { ...nothing.mealExchange, discount: 10 }
const larger = { id: '3', discount: 9, condition: 0, logo: '', title: '' }
const forNewMembers = { discount: 7, title: '新会员红包', condition: 20 }
/**
 * take_status is what decides for a super member; member_status is the string '1' here and has to
 * count as on.
 */
const superMember = (take_status: 'take' | 'exchange' | '') => ({
  svip: { ...svip, status: 1, member_status: '1', svip_redpacket: { ...svip.svip_redpacket, take_status } },
})
/**
 * Switched on but not a member, unless the case says otherwise.
 */
const vip = (changes: Partial<StoreOffers['vipRedpacket']>) => ({
  vipRedpacket: { status: 1, member_status: 0, ...changes },
})

test.each<[who: string, offers: Partial<StoreOffers>, ticket: unknown]>([
  ['no super member', { svip: { ...svip, status: 1 } }, [8, 'joinSvip']],
  ['a super member with the packet to take', superMember('take'), [8, 'takeSvip']],
  ['a super member with one to give', superMember('exchange'), [8, 'exchangeSvip']],
  ['a super member who has had it', superMember(''), [8, undefined]],
  ['no member', vip({ showRedpacket: forNewMembers }), [7, 'joinVip']],
  [
    'a member where the store has a larger packet',
    vip({ member_status: 1, storeVipRedpacket: larger }),
    [9, 'exchangeVip'],
  ],
  ['a member without a packet', vip({ member_status: 1 }), [undefined, 'useVip']],
  ['nobody with a bundle', { mealExchange: { ...mealExchange, id: 1 } }, [10, 'joinMeal']],
  ['a holder of the bundle', { mealExchange: { ...mealExchange, id: 1, meal_status: 1 } }, [10, 'exchangeMeal']],
])('%s is offered the right thing', (_, offers, ticket) => {
  // Empty offers give no ticket at all, so the one expected below must come from what the case
  // adds.
  expect(memberTickets(nothing)).toEqual([])
  // The list has to hold exactly this ticket. An undefined action stands for one without a button.
  expect(memberTickets({ ...nothing, ...offers }).map(({ amount, action }) => [amount, action])).toEqual([ticket])
})

test('vouchers that were collected cannot be collected again', () => {
  const voucher = { discount: 3, title: '老客回馈', condition: 20, use_days_limit: 7 }
  // Two vouchers alike but for isget, so nothing else can explain the difference in the result.
  const coupons = [
    { ...voucher, isget: '1' },
    { ...voucher, isget: '0' },
  ]
  const tickets = voucherTickets({ ...nothing.coupons, coupons })
  expect(tickets.map(({ isTaken, action }) => [isTaken, action])).toEqual([
    [true, undefined],
    [undefined, 'collect'],
  ])
})
