// @vitest-environment happy-dom
import { expect, it, test } from 'vitest'
import { extend } from '@/common/utils/values'
import type { OrderExtra } from '@/records/drafts'
import { newCheckoutReply, type CheckoutReply } from '@/records/checkout'
import { withChoice } from './service-choices'
import { firstObstacle, type Submission } from './submit-checks'

/**
 * The draft is laid over a default draft field by field; the other parts go through `extend`.
 */
type Given = { draft?: object; store?: object; order?: object; options?: object; islegal?: number }

/** An order that can be placed, but for what is given. */
function submission({ draft, ...given }: Given = {}): Submission {
  const reply: CheckoutReply & { draft: Partial<OrderExtra>; options: { phf_buytype: number } } = {
    ...newCheckoutReply(),
    islegal: 1,
    draft: { order_type: 1, address_id: 3, ...draft },
    options: { phf_buytype: 0 },
  }
  // The cases name single nested fields, such as `plate_tag`, and count on the rest of `order` and
  // `store` staying as in the new reply.
  return extend(reply, given)
}

/**
 * Passes every check for a collected order; each case below spoils one field of it.
 */
const collected = { order_type: 2, mobile: '13800002233', instoreAgreementStatus: 1 }
/**
 * `together_accept_info_status` 1 asks for a name and number, while `phf_type` 1 lifts the need
 * for an address.
 */
const joined = { options: { phf_buytype: 1 }, order: { phf_order: { phf_type: 1, together_accept_info_status: 1 } } }
/**
 * `address_id` 0 is deliberate: it shows that the name and number are enough for a joined order.
 */
const someone = { phf_realname: '林小满', phf_mobile: '13800002233', address_id: 0 }

// An expected `undefined` stands for no obstacle as well as for one without text. Some values are
// strings, such as '1' and '-1', because the checks have to take both forms.
it.each<[string, Given, string | undefined]>([
  ['nothing missing', {}, undefined],
  ['nobody to collect it', { draft: { ...collected, mobile: '' } }, '请输入提货手机号'],
  ['a number that cannot be', { draft: { ...collected, mobile: '123' } }, '请输入正确的手机号'],
  ['terms of collecting', { draft: { ...collected, instoreAgreementStatus: 0 } }, '请同意并接受到店自取服务协议'],
  ['collecting needs no address', { draft: { ...collected, address_id: 0 } }, undefined],
  ['a friend without a name', joined, '请输入收货人姓名'],
  ['a friend without a number', { ...joined, draft: { ...someone, phf_mobile: '' } }, '请输入正确的收货人手机号'],
  ['who began receives for all', { ...joined, draft: someone }, undefined],
  ['no address', { draft: { address_id: 0, order_type: undefined } }, '请选择收货地址'],
  [
    'no address, but a store that only hands over',
    { draft: { address_id: 0 }, store: { delivery_type: 2 } },
    undefined,
  ],
  ['a note that the store wants', { store: { data: { order_note_status: '1' } } }, '请填写订单备注'],
  ['no time', { order: { deliveryTimes: { predict_index: '-1' } } }, '请选择预计送达时间'],
  ['no time to collect', { draft: collected, order: { deliveryTimes: { predict_index: -1 } } }, '请选择自取时间'],
  ['a time that nobody chooses', { order: { deliveryTimes: { predict_index: -1 }, plate_tag: 1 } }, undefined],
])('%s', (_, given, text) => expect(firstObstacle(submission(given))?.text).toBe(text))

test('a closed order stops in silence, after what can be mended', () => {
  // `toEqual({})` matters here: `undefined` would mean that the order may be placed.
  expect(firstObstacle(submission({ islegal: 0 }))).toEqual({})
  // With both wrong, the address is told first, because its check stands before the one for
  // `islegal`.
  expect(firstObstacle(submission({ islegal: 0, draft: { address_id: 0 } }))?.text).toBe('请选择收货地址')
})

// Walks one draft through all the questions, each tap carrying the answer's changes into the next,
// until nothing is left to ask.
test('each reminder comes once, one per tap, and a required service until it is chosen', () => {
  // Service 7 is required, 8 may be declined, and 9 is outside its time. All three share a title
  // and description, so the answers' texts tell them apart.
  const pot = { id: 7, title: '锅', desc: '要锅吗？', is_remind: 1, is_required: 1, in_time: 1, options: [] }
  // Member status 3 is above 1, so the welfare check has something to show, but it comes last and
  // waits for all the others.
  const order = {
    services: [pot, { ...pot, id: 8, is_required: 0 }, { ...pot, id: 9, in_time: 0 }],
    scrmActivity: { member: { status: 3 } },
  }
  const open = { optionId: 0, collapse: 0, is_reminded: 0 }
  const bag = { name: '保温袋', desc: '多加一层', fee: 1, status: 0, is_remind: 1, is_reminded: 0 }
  const fee = { name: '夜间补贴', desc: '深夜骑手少', fee: 2, is_required: 1, is_reminded: 0 }
  // Each service has an entry here, since one without an entry is not asked about.
  let draft: Partial<OrderExtra> = {
    services_order: { 7: open, 8: open, 9: open },
    member_choice: [bag],
    extra_fee_detail: [fee],
  }
  // Gives the message, the text of the chosen answer, and the service it shows or else whether it
  // is priced. A missing answer changes nothing in the draft.
  const tap = (says: 'yes' | 'no') => {
    const { question } = firstObstacle(submission({ draft, order }))!
    const answer = question![says]
    draft = { ...draft, ...answer?.changes }
    return [question!.message, answer?.text, answer?.service ?? answer?.isPriced]
  }

  // A required service has no `no`, so the draft stays as it was and the next tap meets the same
  // question.
  expect(tap('no')).toEqual(['要锅吗？', undefined, undefined])
  expect(tap('yes')).toEqual(['要锅吗？', '去选择', 7])
  // Going to choose unfolds the service but does not count as reminded; only a chosen option ends
  // the question.
  expect(draft.services_order).toMatchObject({ 7: { collapse: 1, is_reminded: 0 } })
  // Option 2 settles service 7, so the next tap is about service 8, which can be declined with
  // '不了'.
  draft = { ...draft, ...withChoice(draft, 7, { optionId: 2 }) }
  expect(tap('no')).toEqual(['要锅吗？', '不了', undefined])
  // Service 9 can only be acknowledged, which marks it as reminded.
  expect(tap('yes')).toEqual(['当前时间无法选择锅', '确定', undefined])
  // Declining the bag leaves its status at 0 and marks it reminded, so it does not come back.
  expect(tap('no')).toEqual(['是否选择保温袋 \n多加一层', '否', undefined])
  expect(tap('yes')).toEqual(['夜间补贴 \n深夜骑手少', '确认', undefined])
  // All questions are used up; what remains opens a panel and has neither text nor question.
  expect(firstObstacle(submission({ draft, order }))).toEqual({ opens: 'scrmActivity' })
  expect(firstObstacle(submission({ draft: { ...draft, ignore_scrmActivity: 1 }, order }))).toBeUndefined()
})
