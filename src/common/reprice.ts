import { reactive, readonly } from 'vue'
import { useSource } from '@/page-stack/page'
import { askedNow, withinSource } from '@/page-stack/renewal'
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
  /** The last question, to be asked again when its answer may be out of date. */
  let last: (() => Promise<boolean>) | undefined
  let isOld = () => false

  async function reprice<Reply>(
    ask: (take: (reply: Reply) => void) => Promise<unknown>,
    show: (reply: Reply) => void,
  ): Promise<boolean> {
    const isLatest = begin()
    last = () => reprice(ask, show)
    isOld = askedNow()
    price.isStale = true
    const take = (reply: Reply) => {
      if (!isLatest()) return
      price.isStale = false
      show(reply)
    }
    await withinSource(() => ask(take))
    // A price that did not come is still wanted.
    if (isLatest() && price.isStale) isOld = () => true
    return !price.isStale
  }

  useSource({ isOld: () => isOld(), renew: () => last?.() })

  return { price: readonly(price), reprice }
}
