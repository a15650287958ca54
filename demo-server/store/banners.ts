import type { StoreBanner } from '../../src/records/store'
import { toQuery } from '../../src/common/utils/urls'
import { banner } from '../base/pictures'
import type { Dish, Store } from '../town/records'
import { dishesOf } from '../town/town'

/** A picture in the menu that leads to the dishes it praises. */
interface ShopBanner {
  title: string
  subtitle: string
  dishes: Dish[]
}

/** Banners by key, for as many as the store has dishes to fill. */
export function bannersOf({ id }: Store): Record<string, ShopBanner> {
  const dishes = dishesOf(id)
  const banners = {
    signature: { title: '本店招牌', subtitle: '来过的人都点它', dishes: dishes.filter(({ label }) => label) },
    deals: { title: '今日特价', subtitle: '数量有限，先到先得', dishes: dishes.filter(({ promotion }) => promotion) },
  }
  return Object.fromEntries(Object.entries(banners).filter(([, { dishes }]) => dishes.length > 1))
}

export const toStoreBanners = (store: Store): Record<string, StoreBanner> =>
  Object.fromEntries(
    Object.entries(bannersOf(store)).map(([shopPageKey, { title, subtitle, dishes }]) => [
      shopPageKey,
      {
        thumb: banner({ title, subtitle, ...dishes[0]!.picture, height: 230 }),
        wxapp_link: `/core/pages/store/shopPage?${toQuery({ sid: store.id, shopPageKey })}`,
      },
    ]),
  )
