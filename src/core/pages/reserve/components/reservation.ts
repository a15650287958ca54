/*
 * Holds a reservation while it is confirmed, and submits it. The customer's choices live in the
 * global `v_reserveExtra`, while the platform's offer is local to the page. Choices are written to
 * the draft first and then sent as a whole, so each request carries the latest ones. Loading
 * renews the offer and corrects the draft where it no longer fits; calculating only renews the
 * price. Submitting checks the draft, lets the price be seen and then sends both.
 */
import { computed, reactive, watch } from 'vue'
import { leadOn } from '@/common/lead-on'
import { useReload } from '@/common/changed-away'
import { usePrice } from '@/common/reprice'
import { extend, isValidMobile, jsUrl, num, renew, same, toast } from '@/common/utils/util'
import { getData, setData } from '@/controller/funcCommon'
import { seesPrice, usePlacedDraft } from '@/components/confirmation/placed-order'
import { keepOrderMode } from '@/components/cart/order-mode'
import { onShow, type Page } from '@/page-stack/page'
import type { ReserveExtra } from '@/records/drafts'
import type { Figure } from '@/records/platform'
import { newReservationReply, type ReservableTable, type ReservationReply } from '@/records/reservation'
import { newMealQuote } from '@/records/table-order'
import { state, writeState } from '@/state'
import { endReserveDraft, keepReserveDraft } from './reserve-draft'

/** A reservation that is being confirmed: the platform's offer, and what the customer chooses. */
export function useReservation(page: Page<{ sid: number }>) {
  const { sid } = page.options
  // Given to `leadOn` for when loading fails; it names the page of this store where the
  // reservation began.
  const times = { path: '/core/pages/reserve/index', query: { sid }, type: 'return' } as const
  keepOrderMode(4)
  // Comes before the draft is used below, since the state holds the draft of one store at a time.
  keepReserveDraft(sid)

  const draft = computed(() => state.v_reserveExtra)
  // Merges into what the state holds now, so fields that are not named stay.
  const keep = (changes: ReserveExtra) => writeState('v_reserveExtra', { ...state.v_reserveExtra, ...changes })
  const contact = reactive({ username: '', mobile: '' })
  // A name is kept as it is typed, a number only once it is valid. While it is being changed the
  // draft still has the last valid one.
  watch(contact, ({ username, mobile }) => keep({ username, ...(isValidMobile(mobile) && { mobile }) }))
  // 'table' is only assumed here and not written to the draft; `submit` does that.
  const kind = computed(() => draft.value.reserve_type || 'table')

  const offer = reactive({ ...newReservationReply(), isLoaded: false })
  // No price is asked for while an order is waiting. `placing` is declared further down, which
  // works because this runs only later.
  const { price, reprice } = usePrice(() => placing.isWaiting() || calculate())
  // A function, so that every request reads the draft at the moment it is sent.
  const question = () => ({ sid, extra: JSON.stringify(state.v_reserveExtra) })

  /** Also when the page is shown again: dishes may have been chosen meanwhile. */
  const load = () =>
    reprice<ReservationReply>(
      (take) =>
        getData(page, {
          url: 'tovmo/store/reserve/post',
          data: question(),
          needs: ['category', 'order'],
          success: take,
          fail: leadOn({}, times),
        }),
      (reply) => {
        renew(offer, { ...newReservationReply(), isLoaded: true }, reply)
        // The chosen table may have been taken since. With `table_id` back at 0, `missingIn` asks
        // for another one before anything is submitted.
        const isGone = offer.tables.some(({ extra }) => isTaken(extra) && same(extra.id, draft.value.table_id))
        if (isGone) keep({ table_id: 0, table_title: '' })
        if (!num(draft.value.person_num)) keep({ person_num: 1 })
        // What is typed wins, then the draft, then the platform's record. `||=` keeps a reload
        // from overwriting what the customer has entered.
        contact.username ||= draft.value.username || offer.order.username || ''
        contact.mobile ||= draft.value.mobile || offer.order.mobile || ''
      },
    )
  const reload = useReload(() => state.v_reserveExtra, load)
  // When `resume` answers with true there is nothing to reload.
  onShow(() => placing.resume() || void reload())

  // Takes over only the order, laid over a new quote so that no amounts of the last one linger;
  // tables and the rest stay as loaded.
  const calculate = () =>
    reprice<Pick<ReservationReply, 'order'>>(
      (take) =>
        setData(
          { page },
          { url: 'tovmo/store/reserve/post', data: question(), needs: 'order', mask: '', success: take },
        ),
      ({ order }) => (offer.order = extend(newMealQuote(), order)),
    )

  // Ordering dishes leads to another page, and the price follows when this one is shown again.
  // Booking a table stays here, drops the voucher and asks for the price at once.
  function chooseKind(reserve_type: 'table' | 'order') {
    keep({ reserve_type })
    if (reserve_type === 'order') return jsUrl('/core/pages/reserve/goods', { sid, table_cid: draft.value.cid })
    return chooseVoucher(0)
  }
  function chooseVoucher(coupon_id: Figure) {
    // Has to come before `calculate`, which sends what the draft holds.
    keep({ coupon_id })
    return calculate()
  }
  const isTaken = ({ is_reserved }: ReservableTable['extra']) => num(is_reserved) === 1
  /** False when somebody else has the table. */
  function chooseTable({ extra }: ReservableTable): boolean {
    // Goes by the offer as last loaded, so a table taken since then is noticed only on the next
    // load or submit.
    const isFree = !isTaken(extra)
    if (isFree) keep({ table_id: extra.id, table_title: extra.title })
    else toast('该桌位已被他人提前预定, 请选择其他桌号')
    return isFree
  }

  // Dishes come from a cart, which the order has emptied.
  const placing = usePlacedDraft(
    () => endReserveDraft(sid),
    () => kind.value === 'table' && draft.value,
  )
  // The order matters: an earlier attempt comes first, then missing facts, then the price, and the
  // request last.
  async function submit() {
    if (placing.resume()) return
    // The contact lies over the draft so that a number still being typed is judged as it stands,
    // not the last valid one that the draft kept.
    const text = missingIn({ ...draft.value, ...contact })
    if (text) return toast(text)
    if (num(offer.islegal) !== 1) return
    if (!(await seesPrice(price, () => offer.order.final_fee, calculate))) return
    // The draft is sent from the state, which may lack the assumed 'table' until now.
    keep({ reserve_type: kind.value })
    // Read after the price has been seen, as that may have brought a new one.
    const { final_fee } = offer.order
    void setData(page, {
      url: 'tovmo/store/reserve/submit',
      data: { ...question(), final_fee },
      ...placing.outcome(() => {
        // Somebody else may have the table by now.
        void load()
        return false
      }),
    })
  }

  return { draft, keep, contact, kind, offer, price, chooseKind, chooseVoucher, chooseTable, submit }
}

/** What the customer still has to tell. */
export function missingIn({ username, mobile, table_id, time, day }: ReserveExtra): string {
  // One thing is told at a time, from the top; an empty text means that nothing is missing.
  if (!username) return '请填写预定人姓名'
  if (!mobile) return '请填写预订人手机号'
  if (!isValidMobile(mobile)) return '手机号格式错误'
  // This also catches a table that `load` has dropped by setting its id to 0.
  if (!num(table_id)) return '请先选择预定桌台'
  // Day and time are both needed; either one alone is not enough.
  return time && day ? '' : '请先选择预定时间'
}
