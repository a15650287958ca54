import { num } from '@/common/utils/values'
import type { GoodsInfo } from '@/records/goods'
import { heightOf } from '../goods/goods-height'
import type { GoodsLook } from '../goods/goods-looks'
import type { MenuSlot } from './menu-slots'

/** Where something lies in the list, in px. */
interface Stretch {
  top: number
  height: number
}

/** Goods beside each other. */
export interface MenuRow extends Stretch {
  goods: GoodsInfo[]
}

/** A slot with its title and its goods. */
export interface MenuBlock extends Stretch {
  slot: MenuSlot
  rows: MenuRow[]
}

/** A category with its blocks, headed by its children if it has some. */
export interface MenuSection extends Stretch {
  category: MenuSlot['category']
  cIndex: number
  childrenHeight: number
  blocks: MenuBlock[]
}

interface ListLook {
  look: GoodsLook
  /** In px. */
  width: number
  /** Child categories beside each other. */
  childColumns: number
}

export const titleHeight = 38
export const childHeight = 34

/** Where everything stands, without looking at the page: all heights are known. */
export function layOutMenu(slots: MenuSlot[], { look, width, childColumns }: ListLook): MenuSection[] {
  const sections: MenuSection[] = []
  let bottom = 0
  for (const slot of slots) {
    const { category, cIndex } = slot
    let section = sections[sections.length - 1]
    if (section?.cIndex !== cIndex) {
      const childrenHeight = Math.ceil(category.child.length / childColumns) * childHeight
      section = { category, cIndex, top: bottom, height: childrenHeight, childrenHeight, blocks: [] }
      sections.push(section)
      bottom += childrenHeight
    }
    const block: MenuBlock = { slot, top: bottom, height: titleHeight, rows: [] }
    for (const goods of inRows(slot.goods ?? [], look)) {
      const height = Math.max(...goods.map((one) => heightOf(one, look, width)))
      block.rows.push({ top: bottom + block.height, height, goods })
      block.height += height
    }
    section.blocks.push(block)
    section.height += block.height
    bottom += block.height
  }
  return sections
}

function inRows(all: GoodsInfo[], { shape }: GoodsLook): GoodsInfo[][] {
  const columns = shape === 'pair' ? 2 : 1
  const goods = all.filter(({ id }) => num(id) > 0)
  return goods.flatMap((_, index) => (index % columns ? [] : [goods.slice(index, index + columns)]))
}

/**
 * What lies between two heights. However long the menu is, this is about a screenful. At its end goods come one
 * by one, even where two stand side by side: a cheap phone has no time for more between two frames.
 */
export function inSight(sections: MenuSection[], from: number, to: number): MenuSection[] {
  const isSeen = ({ top, height }: Stretch) => top < to && top + height > from
  const reached = ({ top, height, goods }: MenuRow) =>
    goods.filter((_, column) => top + (column * height) / goods.length < to)
  return sections.filter(isSeen).map((section) => ({
    ...section,
    blocks: section.blocks.filter(isSeen).map((block) => ({
      ...block,
      rows: block.rows.filter(isSeen).map((row) => ({ ...row, goods: reached(row) })),
    })),
  }))
}

/** The slot whose goods lie at a height, below what sticks there; above the list its first one. */
export function slotAt(sections: MenuSection[], height: number): MenuSlot | undefined {
  const section = sections.find(({ top, height: own }) => height < top + own) ?? sections[sections.length - 1]
  if (!section) return undefined
  const { blocks, childrenHeight } = section
  return (blocks.find(({ top, height: own }) => height + childrenHeight < top + own) ?? blocks[blocks.length - 1])?.slot
}
