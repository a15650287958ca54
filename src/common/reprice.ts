import { reactive, readonly } from 'vue'
import { useSource } from '@/page-stack/page'

/**
 * The price of what is being chosen. `isStale` from a choice until its price is there: what stands on the page
 * meanwhile may not be charged. `isRefused` when no new price came and nobody has heard why: who submits asks again.
 * `reprice` asks for it; of several questions under way only the newest counts.
 * `now` prices the choices as they stand, whenever the price may be out of date.
 *
 *     const { price, reprice } = usePrice(calculate)
 *     const calculate = () => reprice((take) => setData(host, { url, data, mask: '', success: take }), (reply) => …)
 *
 * It ends with whether the price is there, however the call went.
 */
export function usePrice(now: () => unknown) {
  const price = reactive({ isStale: false, isRefused: false })
  const source = useSource(now)

  const reprice = <Reply>(
    ask: (take: (reply: Reply) => void) => Promise<unknown>,
    show: (reply: Reply) => void,
  ): Promise<boolean> =>
    source.put(async (question) => {
      let isThere = false
      if (!question.isQuiet) price.isStale = true
      await ask((reply) => {
        if (question.isOvertaken()) return
        isThere = true
        price.isStale = price.isRefused = false
        show(reply)
      })
      if (question.isQuiet && !isThere && !question.isMissing) price.isRefused = true
      return !price.isStale
    })

  return { price: readonly(price), reprice }
}
