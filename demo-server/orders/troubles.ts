import { dishOf } from '../town/town'
import type { Order, OrderLine } from './order'

/** Some dishes never come as they should, so that complaining can be tried. */
const troublesome = {
  /** The store refuses the order. */
  soldOut: '奶油草莓',
  /** It stays behind in the kitchen. */
  forgotten: '拍黄瓜',
  /** The rider has to wait for it. */
  slow: '叫花童子鸡',
}

export const troubleWith = ({ lines }: Order, kind: keyof typeof troublesome): OrderLine | undefined =>
  lines.find(({ dishId }) => dishOf(dishId)?.title === troublesome[kind])
