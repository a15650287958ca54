import { figure } from '../town/figure'
import type { Picture } from '../base/pictures'
import type { Order } from './order'

export interface Rider {
  id: number
  name: string
  portrait: Picture
  mobile: string
}

const names = ['陈师傅', '周师傅', '李师傅', '孙师傅', '吴师傅', '郑师傅']
const faces = ['👨', '🧔', '👱', '👩', '👨‍🦱', '🧑']

/** A rider as the app names one in a chat. */
export const riderToken = ({ id }: Pick<Rider, 'id'>) => `rider-${id}`

/** Who rides with an order, or on an errand. Some stores have people of their own. */
export function riderOf({ id, store }: Pick<Order, 'id'> & { store?: Order['store'] }): Rider {
  const place = id % names.length
  return {
    id: place + 1,
    portrait: { thing: faces[place]!, tint: 'sky' },
    name: store?.deliversItself ? '店里的小哥' : names[place]!,
    mobile: `139${figure(`${place}${store?.deliversItself ? store.title : ''}`, 10_000_000, 99_999_999)}`,
  }
}
