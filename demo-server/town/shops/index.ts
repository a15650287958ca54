import type { Shop } from '../shop'
import { bakeries } from './bakery'
import { breakfastShops } from './breakfast'
import { burgerShops } from './burgers'
import { coffeeShops } from './coffee'
import { flowerShops } from './flowers'
import { freshMarkets } from './fresh'
import { homestyleKitchens } from './homestyle'
import { hotKitchens } from './hot'
import { markets } from './markets'
import { nightKitchens } from './night'
import { noodleShops } from './noodles'
import { pharmacies } from './pharmacy'
import { riceShops } from './rice'
import { sushiBars } from './sushi'
import { teaShops } from './tea'

/** Every shop of the town. Their ids follow this order, so new ones come last. */
export const shops: Shop[] = [
  ...noodleShops,
  ...teaShops,
  ...coffeeShops,
  ...homestyleKitchens,
  ...hotKitchens,
  ...burgerShops,
  ...nightKitchens,
  ...sushiBars,
  ...breakfastShops,
  ...riceShops,
  ...bakeries,
  ...flowerShops,
  ...freshMarkets,
  ...pharmacies,
  ...markets,
]
