import { rankings } from '../../home/rankings'
import { picture } from '../../pictures'
import { channels } from '../../town/channels'
import type { Block } from '../layout'
import { storeParams, storeStyle } from '../list-looks'
import { ink, red } from '../look'

const blocks = (): Block[] => [
  {
    id: 'waimai_allstores',
    params: {
      ...storeParams,
      conditionType: 1,
      rank_cid: 1,
      showcondition: 1,
      store_categorys: [{ id: 0, title: '全部' }, ...channels.filter(({ parentId }) => parentId === 1)].map(
        ({ id, title, ...channel }) => ({
          id,
          title,
          thumb: picture({ thing: 'thing' in channel ? channel.thing : '🏆', tint: 'peach' }),
        }),
      ),
      showothercondition: 1,
      rank_categorys: rankings.map(({ id, title }) => ({ id, title })),
    },
    style: {
      ...storeStyle,
      childcategorycolor: ink,
      childcategoryFontSize: 12,
      otherConditionPaddingTop: 8,
      otherConditionPaddingBottom: 10,
      otherConditionBorderRadius: 14,
      otherConditionFontSize: 12,
      otherConditionColor: '#646a73',
      otherConditionBackground: '#ffffff',
      otherConditionActiveColor: '#ffffff',
      otherConditionActiveBackground: red,
    },
    componentStyle: { margin: '10px 12px' },
  },
]

export default { title: '商家榜单', blocks }
