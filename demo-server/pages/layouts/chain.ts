/*
 * Builds the page of one chain from the town's stores: the first branch found lends the page its
 * name, picture and text, and all branches are listed below the banner.
 */
import { toStoreListItem } from '../../home/store-row'
import { banner } from '../../base/pictures'
import { stores } from '../../town/town'
import type { Layout } from '../layout'
import { storeParams, storeStyle } from '../list-looks'
import { inset, litTitled } from '../look'

/** The page of a chain with all its branches; none for a chain that does not exist. */
export function chain(id: number): Layout | undefined {
  // An id of 0 or NaN finds nothing, so a store with a chainId of 0 is never taken for a branch.
  const branches = id ? stores.filter(({ chainId }) => chainId === id) : []
  const [first] = branches
  if (!first) return undefined
  // "A·B" gives "A"; a title without the dot is kept whole.
  const [name = ''] = first.title.split('·')
  return {
    settings: {
      title: name,
      ...litTitled,
    },
    blocks: (ask) => [
      {
        id: 'picture',
        params: { height: 140, borderRadius: 10 },
        componentStyle: inset,
        data: [
          {
            imgurl: banner({ title: name, subtitle: `${branches.length} 家门店 · ${first.content}`, ...first.picture }),
          },
        ],
      },
      {
        id: 'waimai_stores',
        params: storeParams,
        style: storeStyle,
        componentStyle: inset,
        data: branches.map((store) => toStoreListItem(store, ask)),
      },
    ],
  }
}
