/*
 * Drives `useMenuSlots` with a loader that the tests answer by hand, so that replies can come
 * late, in reverse or as a refusal. `openMenu` starts a menu and keeps each request in `asked`, in
 * the order it was made; the tests answer these by index and compare the listed titles. Loading
 * goes on in promises, so a request that follows from an earlier step is there only after
 * `settled` or an awaited `answer`.
 */
import { expect, test } from 'vitest'
import type { GoodsInfo } from '@/records/goods'
import { newMenu, type Menu, type MenuCategory, type MenuReply } from '@/records/menu'
import { useMenuSlots, type MenuSlot } from './menu-slots'

const goods = (count: number) => Array.from({ length: count }, (_, id) => ({ id: id + 1 }) as GoodsInfo)
const category = (id: number, ...children: number[]): MenuCategory => ({
  id,
  title: `类${id}`,
  thumb: '',
  min_fee: 0,
  child: children.map((id) => ({ id, title: `子${id}` })),
})

/** A menu with so many goods in each slot, of which only the opening one comes along. */
function openMenu(sizes: number[], { opening = 0, children = false } = {}) {
  // Either one category whose children have the ids 10, 11 and so on, or a category with a single
  // slot for each size. `child_id` below relies on these ids to find the opening slot.
  const categories = children
    ? [category(1, ...sizes.map((_, index) => 10 + index))]
    : sizes.map((_, index) => category(index + 1))
  // An empty `data` is read as not loaded yet, so these slots are asked for once the list reaches
  // them.
  const slots = sizes.map((size, index) => ({
    data: index === opening ? goods(size) : [],
    orderby: { type: '' as const, value: '' as const },
  }))
  const asked: { slot: MenuSlot; answer(goods?: GoodsInfo[]): Promise<void> }[] = []
  const menu = useMenuSlots(
    (slot) =>
      new Promise((resolve) =>
        asked.push({
          slot,
          // Waits until the menu has dealt with the goods, so that the next request is already in
          // `asked` when this ends.
          answer: async (goods) => {
            resolve(goods)
            await settled()
          },
        }),
      ),
  )
  void menu.start({
    template_page: 1,
    category: categories,
    goodsAll: children ? [slots] : slots.map((slot) => [slot]),
    cate_has_goods: {},
    cindex: children ? 0 : opening,
    child_id: children ? 10 + opening : 0,
  } as unknown as MenuReply)
  return { ...menu, asked, titles: () => menu.listed.value.map(({ title }) => title) }
}
/**
 * A timer runs after the promise steps that are already queued, including those they queue
 * themselves.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))

test('menus come in looser forms, and open at the right category all the same', () => {
  const category = [{ id: '8', title: '热菜' } as MenuCategory, { id: 3, title: '汤' } as MenuCategory]
  const opened = (menu: object) => {
    const { selected, slots, start } = useMenuSlots(async () => undefined)
    void start({ ...newMenu(), category, ...menu })
    return [selected.value?.title, ...slots.value.map(({ goods }) => goods?.length)]
  }
  // The first category has no goods yet, once as a slot without data and below as an empty list.
  // Both must give one slot whose goods are undefined, or the slots after it would shift.
  const goodsAll = [[{}], [{ data: goods(2), orderby: [] }]]
  expect(opened({ template_page: '1', cindex: '1', goodsAll })).toEqual(['汤', undefined, 2])
  expect(opened({ template_page: 1, cindex: 1, goodsAll: [[], goodsAll[1]] })).toEqual(['汤', undefined, 2])
  // Goods are matched by the category's id, not by position: reversed, 汤 comes first with 1 goods
  // and 热菜 second with 2.
  const cate_has_goods = [...category].reverse().map(({ id }, index) => ({ id, goods: goods(index + 1) }))
  expect(opened({ template_page: 0, cate_has_goods })).toEqual(['热菜', 2, 1])
})

test('a menu that came whole stays whole when a category without goods is picked', async () => {
  const { listed, selected, slots, start, pick } = useMenuSlots(async () => undefined)
  const categories = [category(1), category(2), category(3)]
  // Category 2 is left out, so its slot gets an empty list instead of undefined. It thus counts as
  // loaded, and the menu as whole.
  const cate_has_goods = [1, 3].map((id) => ({ id, goods: goods(5) }))
  void start({ ...newMenu(), template_page: 0, category: categories, cate_has_goods } as Menu)
  expect(await pick(slots.value[1]!)).toBe(true)
  expect([selected.value?.title, ...listed.value.map(({ title }) => title)]).toEqual(['类2', '类1', '类3'])
})

test('after the first slot one more is loaded, and a third only when goods are few', async () => {
  // 4 + 4 = 8 goods are no longer few, the limit being 5, so the third slot is not asked for.
  const many = openMenu([4, 4, 4])
  await settled()
  await many.asked[0]!.answer(goods(4))
  expect([many.titles(), many.asked.length]).toEqual([['类1', '类2'], 1])

  // 1 + 1 = 2 goods are few, so a third slot follows. Loading stops there, although 3 are still
  // few.
  const few = openMenu([1, 1, 1, 1])
  await settled()
  await few.asked[0]!.answer(goods(1))
  await few.asked[1]!.answer(goods(1))
  expect([few.titles(), few.asked.length]).toEqual([['类1', '类2', '类3'], 2])
})

test('the end goes on past empty slots, and after a failure it can be tried again', async () => {
  const menu = openMenu([5, 5, 0, 5])
  await settled()
  await menu.asked[0]!.answer(goods(5))
  void menu.loadNext()
  // An empty list is an answer: the run moves past this slot, and the same call goes on to ask for
  // the next.
  await menu.asked[1]!.answer([])
  // Without goods the run ends before this slot, so the next `loadNext` asks for the same one
  // again.
  await menu.asked[2]!.answer(undefined)
  expect([menu.failed.value, menu.loading.value, menu.finished.value]).toEqual([true, false, false])

  void menu.loadNext()
  await menu.asked[3]!.answer(goods(5))
  expect([menu.titles(), menu.failed.value, menu.finished.value]).toEqual([['类1', '类2', '类4'], false, true])
})

test('the list starts with the picked category, whatever was still on its way', async () => {
  const menu = openMenu([5, 5, 5, 5], { opening: 2 })
  await settled()
  expect(menu.titles()).toEqual(['类3'])
  const late = menu.asked[0]!
  const picked = menu.pick(menu.slots.value[0]!)
  // The new run is still empty while its first slot loads, and until then the old list stays.
  expect(menu.titles()).toEqual(['类3'])
  // This answer belongs to the run before the pick. It fills its slot 类4 but must not lengthen the
  // new run.
  await late.answer(goods(5))
  await menu.asked[1]!.answer(goods(5))
  expect([await picked, menu.titles()]).toEqual([true, ['类1']])

  // Loaded before, so it is there at once, and what lies above it comes with a pull.
  await menu.asked[2]!.answer(goods(5))
  expect(await menu.pick(menu.slots.value[3]!)).toBe(true)
  expect(menu.titles()).toEqual(['类4'])
  expect(await menu.loadPrevious()).toBe(true)
  expect([menu.titles(), menu.selected.value?.title]).toEqual([['类3', '类4'], '类3'])
})

test('after a tap on a category, goods that are seen again are asked for again, once', async () => {
  const menu = openMenu([5, 5])
  await settled()
  await menu.asked[0]!.answer(goods(5))
  const [first, second] = menu.slots.value
  // Nothing is old before the first pick, so this asks for nothing.
  menu.renew([first!, second!])
  expect(menu.asked.length).toBe(1)

  // The slot is already in the run, so picking it loads nothing; it only marks both filled slots
  // as old. `renew` takes a slot off that set when it asks for it, which is why the second call
  // does nothing.
  await menu.pick(first!)
  menu.renew([first!])
  menu.renew([first!])
  expect(menu.asked.length).toBe(2)
  await menu.asked[1]!.answer(goods(4))
  expect(menu.listed.value.map(({ goods }) => goods!.length)).toEqual([4, 5])
})

test('who picks a category sees all of them as the store puts them', async () => {
  const menu = openMenu([5, 5])
  await settled()
  await menu.asked[0]!.answer(goods(5))
  const [first, second] = menu.slots.value
  menu.onOrderby(second!, { type: 'price', value: 'asc' })
  await menu.asked[1]!.answer(goods(5))

  // Ending the customer's order empties the second slot and would leave a gap in the run. So a new
  // run starts, even though the first slot was already listed.
  const picked = menu.pick(first!)
  expect(second!.orderby).toEqual({ type: '', value: '' })
  expect([await picked, menu.titles()]).toEqual([true, ['类1']])
  // The emptied slot is asked for again, now in the store's order.
  await menu.asked[2]!.answer(goods(4))
  expect(menu.listed.value.map(({ goods }) => goods!.length)).toEqual([5, 4])
})

test('a category that could not be loaded is asked for once, and again only by the customer', async () => {
  const menu = openMenu([5, 5, 5])
  await settled()
  const picked = menu.pick(menu.slots.value[2]!)
  await menu.asked[1]!.answer(undefined)
  // The pick still ends with true, as no newer one replaced it. After a failure no further slots
  // are added, so just two requests were made: the one from opening and this one.
  expect([await picked, menu.failed.value, menu.titles(), menu.asked.length]).toEqual([true, true, [], 2])
})

test('a newer pick wins, and above the first category there is nothing', async () => {
  const menu = openMenu([5, 5, 5], { opening: 0, children: true })
  await settled()
  const [first, second] = [menu.pick(menu.slots.value[1]!), menu.pick(menu.slots.value[2]!)]
  // The last pick is answered first; the answers to older runs that follow must not change the
  // list.
  for (const { slot, answer } of [...menu.asked].reverse()) await answer(goods(slot.childIndex + 1))
  expect([await first, await second, menu.titles()]).toEqual([false, true, ['子12']])

  await menu.pick(menu.slots.value[0]!)
  expect(await menu.loadPrevious()).toBe(false)
})

test('goods are sorted once for each choice, and a refused order is taken back', async () => {
  const menu = openMenu([2])
  const [slot] = menu.slots.value
  void menu.onOrderby(slot!, { type: 'price', value: 'desc' })
  void menu.onOrderby(slot!, { type: 'price', value: 'desc' })
  void menu.onOrderby(slot!, { type: 'price', value: 'asc' })
  // The repeated choice asks for nothing. The order is set before the request goes out, so the
  // second call already finds it in place.
  expect(menu.asked.length).toBe(2)
  await menu.asked[1]!.answer(goods(1))
  // The answer for the descending order comes last and is dropped, because the slot has moved on
  // to another order. The 1 goods of the ascending one stay.
  await menu.asked[0]!.answer(goods(2))
  expect(slot!.goods!.length).toBe(1)

  void menu.onOrderby(slot!, { type: 'sailed', value: 'desc' })
  // On a refusal the slot returns to the order it had before, and its goods are left as they were.
  await menu.asked[2]!.answer(undefined)
  expect(slot!.orderby).toEqual({ type: 'price', value: 'asc' })
})
