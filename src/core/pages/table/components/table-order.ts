/*
 * Loads the quote for an order at a table, keeps it in step with what the customer changes, and
 * submits it. The choices live in the shared `state.v_orderExtra`, the server's answer in the
 * reactive `meal`, and `question` sends the page options with the current draft. A change goes
 * into the draft first; `calculate` then asks for a new quote and takes over only `order`. Before
 * submitting, `submit` checks `islegal`, the required entries and the outcome of `seesPrice`.
 */
import { computed, reactive } from 'vue'
import { leadOn } from '@/common/lead-on'
import { useReload } from '@/common/changed-away'
import { usePrice } from '@/common/reprice'
import { extend, jsUrl, num, renew, same, toast } from '@/common/utils/util'
import { getData, setData, type Refusal } from '@/controller/funcCommon'
import { seesPrice, usePlacedDraft } from '@/components/confirmation/placed-order'
import { changeOrderDraft, draftAtTable, endDraft, keepWhileCovered } from '@/components/cart/order-draft'
import { keepOrderMode } from '@/components/cart/order-mode'
import { onShow, type Page } from '@/page-stack/page'
import type { OrderExtra } from '@/records/drafts'
import { newMealQuote, newTableOrderReply, type TableOrderReply } from '@/records/table-order'
import { state, writeState } from '@/state'

/** With what the page is opened. */
export const tableOrderOptions = { sid: 0, table_id: 0, is_pindan: 0, pindan_id: 0 }

/** An order at a table that is being confirmed: what it costs, and what the customer chooses. */
export function useTableOrder(page: Page<typeof tableOrderOptions>) {
  const { sid, table_id } = page.options
  const menu = { path: '/core/pages/table/goods', query: { sid, table_id }, type: 'return' } as const
  keepOrderMode(3)
  keepWhileCovered(sid, 'table')
  writeState('v_orderExtra', draftAtTable(sid))

  const draft = computed(() => state.v_orderExtra)
  const guests = computed(() => num(draft.value.person_num))
  const meal = reactive({ ...newTableOrderReply(), isLoaded: false })
  const { price, reprice } = usePrice(() => placing.isWaiting() || calculate())
  // Reads the state at each call, so a draft has to be written before the request that should
  // carry it.
  const question = () => ({ ...page.options, extra: JSON.stringify(state.v_orderExtra) })

  /** Also when the page is shown again: the others at the table may have chosen more. */
  const load = () =>
    reprice<TableOrderReply>(
      (take) =>
        getData(page, {
          url: 'tovmo/store/table/create',
          data: question(),
          needs: 'order',
          success: take,
          // A refusal with -1000 but no record is not a group's and falls through to `leadOn`.
          fail: (why) => leadToGroup(why) || leadOn({}, menu)(why),
          gone: (why) => leadToGroup(why) || returnToMenu(why),
        }),
      (reply) => {
        renew(meal, { ...newTableOrderReply(), isLoaded: true }, reply)
        // What the answer leaves out stays as the customer chose it.
        const { person_num, note } = extend({ person_num: guests.value, note: draft.value.note }, reply.order)
        // `invoice_id` comes from `meal`, so `meal` has to be renewed before this line.
        changeOrderDraft({ person_num, note, invoice_id: meal.order.invoiceId, table_id })
      },
    )
  const reload = useReload(() => state.v_orderExtra, load)
  onShow(() => placing.resume() || void reload())

  /** Where several order at the table, one of them confirms for all. */
  function leadToGroup({ errno, record }: Refusal) {
    // Built before the check for a record below, hence the `?.`.
    const query = { sid, table_id, pindan_id: record?.pindan_id }
    return same(errno, -1000) && !!record && jsUrl('/core/pages/table/pindan', query, 'redirect')
  }

  /** The table is taken by now, or the cart has to change. */
  const returnToMenu = (why: Refusal) => same(why.errno, 1000) && leadOn({}, menu)(why)

  const calculate = () =>
    reprice<Pick<TableOrderReply, 'order'>>(
      (take) =>
        setData(
          { page },
          {
            url: 'tovmo/store/table/create',
            data: question(),
            needs: 'order',
            success: take,
            fail: returnToMenu,
            gone: returnToMenu,
          },
        ),
      ({ order }) => (meal.order = extend(newMealQuote(), order)),
    )

  function choose(changes: Partial<OrderExtra>) {
    changeOrderDraft(changes)
    return calculate()
  }

  // With `box_price_tangshi` at 0 and a price that is not stale, only the draft changes and no
  // request goes out.
  function changeGuests(person_num: number) {
    changeOrderDraft({ person_num })
    // An answer that is on its way knows the old number.
    if (num(meal.order.box_price_tangshi) > 0 || price.isStale) void calculate()
  }

  function missing(): string {
    const { store, table } = meal
    // Guests are demanded only when the store's id matches the table's `sid` and
    // `person_num_status` is 1; then a count of 0 stops the order.
    const asksGuests = same(store.id, table.sid) && num(store.person_num_status) === 1
    if (asksGuests && num(draft.value.person_num) <= 0) return '请输入来客人数'
    return num(store.data.order_note_status) === 1 && !draft.value.note ? '请填写订单备注' : ''
  }

  // Functions above use `placing` before this line. That works as long as they run after it; a
  // call during setup ahead of it would throw.
  const placing = usePlacedDraft(() => endDraft('table'))
  async function submit() {
    if (placing.resume() || num(meal.islegal) !== 1) return
    const text = missing()
    if (text) return toast(text)
    if (!(await seesPrice(price, () => meal.order.final_fee, calculate))) return
    // Read after the wait, because `calculate` may have replaced `meal.order` meanwhile.
    const { final_fee } = meal.order
    const call = { url: 'tovmo/store/table/submit', data: { ...question(), final_fee } } as const
    void setData(page, { ...call, ...placing.outcome(returnToMenu) })
  }

  return { draft, guests, meal, price, choose, changeGuests, submit }
}
