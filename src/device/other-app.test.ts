// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { notices } from '@/common/utils/dialogs'
import { payWithAlipay } from './alipay'
import { payWithWechat } from './wechat'

/**
 * The `openUrl` mock reads this only when it is called, so a plain constant will do although
 * `vi.mock` is lifted above it.
 */
const comeBack = () => document.dispatchEvent(new Event('visibilitychange'))
vi.mock('./system', () => ({ systemInfo: { isPhone: true }, isDemo: false }))
vi.mock('@capacitor/app-launcher', () => ({
  AppLauncher: {
    openUrl() {
      comeBack()
      return Promise.resolve({ completed: true })
    },
  },
}))
const wechat = vi.hoisted(() => ({ initialize: () => Promise.resolve(), sendPaymentRequest: vi.fn() }))
vi.mock('@capgo/capacitor-wechat', () => ({ CapacitorWechat: wechat }))

const order = { appid: '', noncestr: '', package: '', partnerid: '', prepayid: '', timestamp: '', sign: '' }

// The list of questions is shared by the tests; emptying it in place keeps one test's question out
// of the next one's count.
beforeEach(() => void notices.questions.splice(0))

test('whoever is back from Alipay before the phone answers is asked how the payment ended', async () => {
  const paid = payWithAlipay('order')
  await vi.waitFor(() => expect(notices.questions).toHaveLength(1))
  notices.questions[0]!.success!()
  await expect(paid).resolves.toEqual({})
})

test('whoever is back from WeChat is asked only when it has said nothing', async () => {
  vi.useFakeTimers()
  // Starts a payment, lets pending promises run, signals the return and passes five seconds of
  // fake time. Since it returns `paid`, awaiting it also waits for the payment to end.
  const pay = async (answer: Promise<unknown>) => {
    wechat.sendPaymentRequest.mockReturnValue(answer)
    const paid = payWithWechat(order)
    await vi.advanceTimersByTimeAsync(0)
    comeBack()
    await vi.advanceTimersByTimeAsync(5000)
    return paid
  }
  await expect(pay(Promise.resolve())).resolves.toEqual({})
  expect(notices.questions).toHaveLength(0)
  // This answer never comes, so only the customer's reply can settle the payment; cancelling
  // rejects it. `pay` is not awaited here, as it would wait for that reply.
  const unanswered = pay(new Promise(() => undefined))
  await vi.advanceTimersByTimeAsync(5000)
  notices.questions[0]!.cancel!()
  await expect(unanswered).rejects.toMatchObject({ errMsg: 'requestPayment:fail cancel' })

  let answer = () => {}
  const answeredLate = pay(new Promise<void>((resolve) => (answer = resolve)))
  // Removes the question answered above, so that the count of 1 is the new one alone.
  notices.questions.splice(0)
  await vi.advanceTimersByTimeAsync(5000)
  expect(notices.questions).toHaveLength(1)
  // WeChat answers while the question is still open: the payment resolves by that answer, and the
  // question disappears without a reply.
  answer()
  await expect(answeredLate).resolves.toEqual({})
  expect(notices.questions).toHaveLength(0)
  vi.useRealTimers()
})
