/*
 * Builds the menu answer of a store and the lists of goods in it. menuOf picks the opening
 * category and then fills either cate_has_goods with everything or goodsAll with slots, leaving
 * the other one empty. Both ways get their goods from goodsIn, which narrows the store's dishes by
 * category and turns them into records for the given reader. sortGoods works on such a finished
 * list.
 */
import type { GoodsInfo } from '../../src/records/goods'
import type { GoodsSlot, MenuCategory, MenuReply } from '../../src/records/menu'
import { num } from '../../src/common/utils/values'
import { picture } from '../base/pictures'
import type { Category, Dish, Store } from '../town/records'
import { categoriesOf, dishesOf } from '../town/town'
import { toGoodsInfo, type Reader } from './goods-info'

type Menu = Omit<MenuReply, 'store' | 'cart' | 'member_kabao'>

/** The categories with all their goods, or with those of the opening one only. */
export function menuOf(store: Store, reader: Reader, wantedCategory?: string): Menu {
  const categories = categoriesOf(store.id).filter(({ parentId }) => !parentId)
  // A missing or unknown category gives -1, since Number(undefined) is NaN and equals no id.
  // Math.max turns that into 0, so the menu opens at its first category. With no categories at
  // all, opening is undefined and cid and child_id become 0.
  const wanted = categories.findIndex(({ id }) => id === Number(wantedCategory))
  const opening = categories[Math.max(0, wanted)]
  return {
    template: store.menuLayout,
    template_page: store.menuComesWhole ? 0 : 1,
    category: categories.map(toMenuCategory),
    cid: opening?.id ?? 0,
    child_id: (opening && childrenOf(opening)[0]?.id) ?? 0,
    cindex: Math.max(0, wanted),
    goodsAll: store.menuComesWhole ? [] : categories.map((category) => slotsOf(category, category === opening, reader)),
    cate_has_goods: store.menuComesWhole
      ? Object.fromEntries(
          categories.map(({ id, title }) => [id, { id, title, goods: goodsIn(store.id, reader, id) }] as const),
        )
      : {},
  }
}

/** One slot for each child category; only the first of the opening category comes filled. */
function slotsOf(category: Category, isOpening: boolean, reader: Reader): GoodsSlot[] {
  // Without children the list becomes [0], which makes one slot, and goodsIn reads child 0 as no
  // restriction.
  const children = childrenOf(category).map(({ id }) => id)
  return (children.length ? children : [0]).map((childId, index) => ({
    data: isOpening && index === 0 ? goodsIn(category.storeId, reader, category.id, childId) : [],
    orderby: { type: '', value: '' },
  }))
}

/**
 * A childId of 0 takes the whole category. The result is a fresh array in the order of dishesOf,
 * so callers may reorder it.
 */
export function goodsIn(storeId: number, reader: Reader, categoryId: number, childId = 0): GoodsInfo[] {
  return dishesOf(storeId)
    .filter((dish) => dish.categoryId === categoryId && (!childId || dish.childCategoryId === childId))
    .map((dish) => toGoodsInfo(dish, reader))
}

/** By "price" or units "sailed"; without either in the order of the menu. */
export function sortGoods(goods: GoodsInfo[], type?: string, direction?: string): GoodsInfo[] {
  if (type !== 'price' && type !== 'sailed') return goods
  // Everything except "asc" sorts descending, a missing direction included.
  const sign = direction === 'asc' ? 1 : -1
  // Sorts in place and returns the same array, so the caller's list changes with it.
  return goods.sort((one, other) => sign * (num(one[type]) - num(other[type])))
}

/**
 * Looks in the store of the category itself, so callers need to pass only the category.
 */
const childrenOf = ({ id, storeId }: Category) => categoriesOf(storeId).filter(({ parentId }) => parentId === id)

function toMenuCategory(category: Category): MenuCategory {
  // The first dish of the category lends its picture as the thumb; a category without dishes gets
  // an empty one.
  const first: Dish | undefined = dishesOf(category.storeId).find(({ categoryId }) => categoryId === category.id)
  return {
    id: category.id,
    title: category.title,
    thumb: first ? picture(first.picture) : '',
    child: childrenOf(category).map(({ id, title }) => ({ id, title })),
    min_fee: 0,
  }
}
