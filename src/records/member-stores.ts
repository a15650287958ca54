import type { Entries } from './decorated-page'
import type { PageAsk } from './platform'
import type { StoreListItem } from './store-list'

type Stores = { stores?: StoreListItem[] }

declare global {
  interface PlatformRoutes {
    /** Stores that the member keeps. */
    'GET tovmo/member/favorite/list': { ask: PageAsk; reply: Stores }
    /** Stores that the member has ordered from. */
    'GET tovmo/member/recent/index': { ask: PageAsk; reply: Stores }
    /** Stores that the member has looked at, in groups such as days. */
    'GET tovmo/member/footmark': { reply: { footmarks?: Entries<{ stores?: Entries<StoreListItem> }> } }
  }
}
