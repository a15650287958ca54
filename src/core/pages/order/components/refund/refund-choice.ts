import { computed, reactive, ref } from 'vue'
import { setData } from '@/controller/funcCommon'
import { useHost } from '@/page-stack/page'
import { renewPage } from '@/page-stack/source'
import type { RefundableLine, RefundChoice } from '@/records/after-sale'
import { isFilled, num } from '@/common/utils/values'

export type Choice = ReturnType<typeof useRefundChoice>

/** How many units of each line go back. The platform reckons after every step what that comes to. */
export function useRefundChoice(orderId: number) {
  const host = useHost()
  const counts = reactive(new Map<RefundableLine['id'], number>())
  const newChoice = (): RefundChoice => ({ refund_total_fee: 0 })
  const data = ref(newChoice())
  let step: Promise<boolean> | undefined

  const countOf = ({ id, refund_num_original }: RefundableLine) => counts.get(id) ?? num(refund_num_original)

  async function reckon(line: RefundableLine, by: 1 | -1) {
    const before = countOf(line)
    counts.set(line.id, before + by)
    const reply = await setData(host, {
      url: 'tovmo/order/index/refund_calculate',
      data: { id: orderId, stat_id: line.id, sign: by > 0 ? '+' : '-', refund_data: JSON.stringify(data.value) },
      isQuestion: true,
      success: () => undefined,
    })
    if (isFilled(reply?.refund_data)) data.value = reply.refund_data
    else {
      counts.set(line.id, before)
      // It may have been asked back already, as from another phone.
      void renewPage(host.page)
    }
    step = undefined
    return isFilled(reply?.refund_data)
  }

  return reactive({
    data,
    /** One step at a time. */
    isReckoning: computed(() => !host.islegal),
    countOf,
    onCalculate(line: RefundableLine, by: 1 | -1) {
      if (host.islegal) step = reckon(line, by)
    },
    /** Ends when no step is under way: with false when the one that was has failed. */
    settled: async () => (await step) ?? true,
    /** The choice begins anew when less is left by now than was chosen. */
    async keepWithin(lines: RefundableLine[]) {
      await step
      if (lines.every((line) => countOf(line) <= num(line.can_refund_num))) return
      counts.clear()
      data.value = newChoice()
    },
  })
}
