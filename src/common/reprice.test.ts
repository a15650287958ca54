/*
 * Drives reprice with promises that the test settles by hand, so that answers can come in reverse
 * order or bring no price.
 */
import { expect, it } from 'vitest'
import { usePrice } from './reprice'

it('shows the newest price, whatever order answers come in, and knows when there is none', async () => {
  const { price, reprice } = usePrice(() => undefined)
  const shown: number[] = []
  const answers: ((sum?: number) => void)[] = []
  const choose = () =>
    reprice<number>(
      (take) => new Promise<void>((resolve) => answers.push((sum) => resolve(sum ? take(sum) : undefined))),
      (sum) => shown.push(sum),
    )

  const asked = [choose(), choose()]
  answers[1]!(20)
  // The older answer is dropped, yet its call ends with true as well, because 20 has already
  // cleared isStale.
  answers[0]!(10)
  expect(await Promise.all(asked)).toEqual([true, true])
  expect([shown, price.isStale]).toEqual([[20], false])

  const lost = choose()
  expect(price.isStale).toBe(true)
  // Without a sum, take is not called, and isStale stays true.
  answers[2]!()
  expect([await lost, price.isStale]).toEqual([false, true])
})
