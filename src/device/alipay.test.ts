// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { notices } from '@/common/utils/dialogs'
import { payWithAlipay } from './alipay'

vi.mock('./system', () => ({ systemInfo: { isPhone: true }, isDemo: false }))
vi.mock('@capacitor/app-launcher', () => ({
  AppLauncher: {
    // The event fires before the promise is handed back, so `payWithAlipay` has to call
    // `customerReturns` ahead of `openUrl`. Listening only after the answer would miss the return
    // and wait on.
    openUrl() {
      document.dispatchEvent(new Event('visibilitychange'))
      return Promise.resolve({ completed: true })
    },
  },
}))

test('whoever is back before the phone answers is asked how the payment ended', async () => {
  const paid = payWithAlipay('order')
  await vi.waitFor(() => expect(notices.questions).toHaveLength(1))
  notices.questions[0]!.success!()
  await expect(paid).resolves.toEqual({})
})
