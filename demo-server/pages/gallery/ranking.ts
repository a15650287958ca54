/*
 * Shows the store ranking with a category filter. It starts from the shared ranking list and adds
 * the filter to a copy of its params.
 */
import { picture } from '../../base/pictures'
import { channels } from '../../town/channels'
import type { Block } from '../layout'
import { rankingList } from '../list-looks'

const blocks = (): Block[] => {
  const list = rankingList(1)
  // Children of channel 1 only; blocks puts an extra entry with id 0 before them for all
  // categories.
  const categories = channels.filter(({ parentId }) => parentId === 1)
  return [
    {
      ...list,
      params: {
        ...list.params,
        showcondition: 1,
        store_categorys: [{ id: 0, title: '全部', thing: '🏆' }, ...categories].map(({ id, title, thing }) => ({
          id,
          title,
          thumb: picture({ thing, tint: 'peach' }),
        })),
      },
      componentStyle: { margin: '10px 12px' },
    },
  ]
}

export default { title: '商家榜单', blocks }
