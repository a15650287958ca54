import type { GoodsInfo } from '@/records/goods'
import type { GoodsLook } from '../goods-looks'
import type { MenuSlot } from './menu-slots'

/** A slot as it lies in the list. Lengths are in px. */
export interface MenuBlock {
  slot: MenuSlot
  top: number
  height: number
  /** The part of its goods that is drawn, and how far below the title it begins. */
  goods: GoodsInfo[]
  inset: number
}

/** A category with its blocks, headed by its children if it has some. */
export interface MenuSection {
  category: MenuSlot['category']
  cIndex: number
  top: number
  height: number
  /** Of the children's row. */
  childrenHeight: number
  blocks: MenuBlock[]
}

export const titleHeight = 38
export const childHeight = 34

const columnsOf = (look: GoodsLook) => (look.shape === 'pair' ? 2 : 1)
/** How far the customer scrolls until one more goods is drawn. */
export const stepOf = (look: GoodsLook) => look.height / columnsOf(look)

/** Where everything stands, without looking at the page: all heights are known. */
export function layOutMenu(slots: MenuSlot[], look: GoodsLook, childColumns: number): MenuSection[] {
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
    const goods = slot.goods ?? []
    const height = titleHeight + Math.ceil(goods.length / columnsOf(look)) * look.height
    section.blocks.push({ slot, top: bottom, height, goods, inset: 0 })
    section.height += height
    bottom += height
  }
  return sections
}

/**
 * What lies between two heights. However long the menu is, this is about a screenful. At its end goods come one
 * by one, even where two stand side by side: a cheap phone has no time for more between two frames.
 */
export function inSight(sections: MenuSection[], from: number, to: number, look: GoodsLook): MenuSection[] {
  const isSeen = ({ top, height }: { top: number; height: number }) => top < to && top + height > from
  return sections.filter(isSeen).map((section) => ({
    ...section,
    blocks: section.blocks.filter(isSeen).map((block) => {
      const columns = columnsOf(look)
      const start = block.top + titleHeight
      const firstRow = Math.max(0, Math.floor((from - start) / look.height))
      const end = Math.max(0, Math.ceil((to - start) / stepOf(look)))
      const goods = block.goods.slice(firstRow * columns, end)
      return { ...block, goods, inset: firstRow * look.height }
    }),
  }))
}

/** The slot whose goods lie at a height, below what sticks there; above the list its first one. */
export function slotAt(sections: MenuSection[], height: number): MenuSlot | undefined {
  const section = sections.find(({ top, height: own }) => height < top + own) ?? sections[sections.length - 1]
  if (!section) return undefined
  const { blocks, childrenHeight } = section
  return (blocks.find(({ top, height: own }) => height + childrenHeight < top + own) ?? blocks[blocks.length - 1])?.slot
}
