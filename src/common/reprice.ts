import { reactive, readonly } from 'vue'
import { latest } from './latest'

/**
 * The price of what is being chosen. `isStale` from a choice until its price is there: what stands on the page
 * meanwhile may not be charged. `reprice` asks again; of several questions under way only the newest counts.
 *
 *     const { price, reprice } = usePrice()
 *     reprice((take) => setData(host, { url, data, mask: '', success: take }), (reply) => …)
 *
 * It ends with whether the price is there, however the call went.
 */
export function usePrice() {
  const price = reactive({ isStale: false })
  const begin = latest()

  async function reprice<Reply>(
    ask: (take: (reply: Reply) => void) => Promise<unknown>,
    show: (reply: Reply) => void,
  ): Promise<boolean> {
    const isLatest = begin()
    price.isStale = true
    await ask((reply) => {
      if (!isLatest()) return
      price.isStale = false
      show(reply)
    })
    return !price.isStale
  }

  return { price: readonly(price), reprice }
}
