import { computed, ref, shallowRef, triggerRef } from 'vue'
import { latest } from '@/common/latest'
import { same } from '@/common/utils/values'
import type { GoodsInfo } from '@/records/goods'
import type { GoodsOrder, GoodsSlot, MenuCategory, Menu } from '@/records/menu'

/** The goods of a category, or of one of its child categories. */
export interface MenuSlot {
  title: string
  category: Required<MenuCategory>
  /** Where it stands: in the rail, and among the category's children. */
  cIndex: number
  childIndex: number
  orderby: GoodsOrder
  /** The order in which the store shows them. */
  storesOrder: GoodsOrder
  /** Nothing until they are loaded. */
  goods?: GoodsInfo[]
}

/** Asks the platform for the goods of a slot, in its order; nothing when it refused or no answer came. */
export type LoadSlot = (slot: MenuSlot) => Promise<GoodsInfo[] | undefined>

const fewGoods = 5

/**
 * A menu's goods, slot by slot in the order of its rail. The list shows a run of slots without gaps:
 * it starts with the one that the customer chose, and grows at both ends.
 */
export function useMenuSlots(loadSlot: LoadSlot) {
  const slots = shallowRef<MenuSlot[]>([])
  const run = shallowRef({ first: 0, end: 0 })
  const selected = shallowRef<MenuSlot>()
  const loading = ref(false)
  const failed = ref(false)
  const finished = computed(() => run.value.end >= slots.value.length)

  const listed = computed<MenuSlot[]>((before = []) => {
    const { first, end } = run.value
    // What was listed stays until the first goods of a new run are there.
    return first === end && loading.value ? before : slots.value.slice(first, end).filter(({ goods }) => goods?.length)
  })

  /** Too few to scroll far. */
  const isShort = computed(() => listed.value.reduce((sum, { goods }) => sum + goods!.length, 0) < fewGoods)

  /** A newer run makes all that was asked for the old one void. */
  const begin = latest()
  let isCurrent = begin()

  /** Filled before a category was last picked: stock and prices may have changed since. */
  let old = new Set<MenuSlot>()
  let comesWhole = false

  function start(reply: Menu) {
    slots.value = slotsOf(reply)
    comesWhole = slots.value.every(({ goods }) => goods)
    run.value = { first: 0, end: comesWhole ? slots.value.length : 0 }
    const opening = slots.value.filter(({ cIndex }) => same(cIndex, reply.cindex))
    const slot = opening.find(({ category, childIndex }) => same(category.child[childIndex]?.id, reply.child_id))
    return open(slot ?? opening[0] ?? slots.value[0])
  }

  function pick(slot: MenuSlot) {
    const hadOrder = endOrders()
    old = new Set(comesWhole ? [] : slots.value.filter(({ goods }) => goods))
    return open(slot, hadOrder)
  }

  /** What the customer has put in another order is loaded anew; false when there is nothing. */
  function endOrders(): boolean {
    const ordered = slots.value.filter(({ orderby, storesOrder }) => orderby !== storesOrder)
    for (const slot of ordered) Object.assign(slot, { orderby: slot.storesOrder, goods: undefined })
    return ordered.length > 0
  }

  /**
   * Ends when the slot is listed, or could not be loaded; with false when another was picked meanwhile.
   * `isNewRun` = the slots that are listed now have gaps.
   */
  async function open(slot: MenuSlot | undefined, isNewRun = false): Promise<boolean> {
    if (!slot) return false
    const isPicked = (isCurrent = begin())
    selected.value = slot
    loading.value = failed.value = false
    const index = slots.value.indexOf(slot)
    // Also one without goods, of which the list shows nothing.
    if (!isNewRun && index >= run.value.first && index < run.value.end) return true

    run.value = { first: index, end: index }
    await loadNext()
    if (!isPicked()) return false
    if (!failed.value) void fill()
    return true
  }

  /** Adds the next slot with goods, so that there is something to scroll to; another when they are few. */
  async function fill() {
    await loadNext()
    if (isShort.value) await loadNext()
  }

  /** Adds the next slot that has goods. After a failure it tries again. */
  async function loadNext() {
    if (loading.value) return
    const isMine = isCurrent
    loading.value = true
    failed.value = false
    while (!finished.value) {
      const slot = slots.value[run.value.end]!
      const isLoaded = await load(slot)
      if (!isMine()) return
      failed.value = !isLoaded
      if (isLoaded) run.value = { ...run.value, end: run.value.end + 1 }
      if (!isLoaded || slot.goods?.length) break
    }
    loading.value = false
  }

  /** Adds the slot before the first; false when there is none. */
  async function loadPrevious(): Promise<boolean> {
    const isMine = isCurrent
    const slot = slots.value[run.value.first - 1]
    if (!slot || !(await load(slot)) || !isMine()) return false
    run.value = { ...run.value, first: run.value.first - 1 }
    selected.value = slot
    return slot.goods?.length ? true : loadPrevious()
  }

  async function load(slot: MenuSlot): Promise<boolean> {
    slot.goods ??= await loadSlot(slot)
    return !!slot.goods
  }

  /** Asks again for the old goods among those that the customer sees. */
  function renew(seen: MenuSlot[]) {
    for (const slot of seen) if (old.delete(slot)) void reload(slot, slot.orderby)
  }

  function onOrderby(slot: MenuSlot, order: GoodsOrder) {
    const { type, value } = slot.orderby
    if (type !== order.type || value !== order.value) void reload(slot, order)
  }

  async function reload(slot: MenuSlot, order: GoodsOrder) {
    const before = slot.orderby
    slot.orderby = order
    triggerRef(slots)
    const goods = await loadSlot(slot)
    if (slot.orderby !== order) return
    if (goods) slot.goods = goods
    else slot.orderby = before
    triggerRef(slots)
  }

  return {
    slots,
    selected,
    listed,
    isShort,
    loading,
    failed,
    finished,
    start,
    pick,
    loadNext,
    loadPrevious,
    renew,
    onOrderby,
  }
}

const noOrder: GoodsOrder = { type: '', value: '' }

function slotsOf({ category: categories, goodsAll, cate_has_goods, template_page }: Menu): MenuSlot[] {
  if (!same(template_page, 1)) {
    const sections = Object.values(cate_has_goods)
    return categories.map((category, cIndex) => ({
      title: category.title,
      category: { ...category, child: [] },
      cIndex,
      childIndex: 0,
      orderby: noOrder,
      storesOrder: noOrder,
      goods: sections.find(({ id }) => same(id, category.id))?.goods ?? [],
    }))
  }
  return categories.flatMap((category, cIndex) => {
    const child = category.child ?? []
    const sent = goodsAll[cIndex]
    if (!sent) return []
    // A category whose goods are not loaded yet may come as an empty list.
    const all = sent.length ? sent : Array.from({ length: child.length || 1 }, (): Partial<GoodsSlot> => ({}))
    return all.map(({ data, orderby }, childIndex) => {
      const storesOrder = { ...noOrder, ...orderby }
      return {
        title: child[childIndex]?.title ?? category.title,
        category: { ...category, child },
        cIndex,
        childIndex,
        orderby: storesOrder,
        storesOrder,
        goods: data?.length ? data : undefined,
      }
    })
  })
}
