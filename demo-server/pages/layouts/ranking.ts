/*
 * Makes the page of one ranking: a fixed banner above a list of stores that also offers the other
 * rankings.
 */
import { rankings } from '../../home/rankings'
import { banner } from '../../base/pictures'
import type { Layout } from '../layout'
import { rankingList } from '../list-looks'
import { inset, litTitled } from '../look'

/** The best stores of one ranking, with the way to the others. */
export const ranking = (id: number): Layout => ({
  settings: {
    title: '排行榜',
    ...litTitled,
  },
  // The id is checked against the known rankings first; an unknown one, or NaN, falls back to
  // ranking 1 instead of an empty choice.
  blocks: () => [
    {
      id: 'picture',
      params: { height: 110, borderRadius: 10 },
      componentStyle: inset,
      data: [
        {
          imgurl: banner({
            title: '栗城好店榜',
            subtitle: '按近 30 天的订单排名',
            thing: '🏆',
            tint: 'honey',
            height: 234,
          }),
        },
      ],
    },
    { ...rankingList(rankings.some((one) => one.id === id) ? id : 1), componentStyle: inset },
  ],
})
