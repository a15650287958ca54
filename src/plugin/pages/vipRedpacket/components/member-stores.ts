/*
 * Pages through the member stores and holds the category and filters that narrow them down. After
 * `open`, page 1 comes from `loadPage`, which also fills the choices, while further pages come
 * from the store route. A new category or filter goes through `restart`, after which page 1 uses
 * the store route too.
 */
import { reactive } from 'vue'
import { usePagedList } from '@/common/paged-list'
import { extend, num, same } from '@/common/utils/util'
import { storesOf } from '@/components/diy/engine/lists'
import { useStoreFilter } from '@/components/list/store-filter/store-filter'
import { getData } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'
import type { MemberStoreChoices, MemberStoreQuestion, PacketMembershipPage } from '@/records/packet-membership'
import type { Figure } from '@/records/platform'
import type { StoreCategory, StoreListItem } from '@/records/store-list'

export type MemberStores = ReturnType<typeof useMemberStores>

/**
 * The stores that take part in the membership. The first of them come with the whole page, which `loadPage` asks
 * for; who narrows them down gets only stores.
 */
export function useMemberStores(
  page: Page,
  loadPage: (question: MemberStoreQuestion) => Promise<PacketMembershipPage | undefined>,
) {
  const choices = reactive<Required<MemberStoreChoices>>({ categorys: [], discounts: [], orderbys: [], config: {} })
  const category = reactive({ cid: 0 as Figure, child_id: 0 as Figure, chosen: 0 as Figure })
  let isWhole = true

  const list = usePagedList<
    StoreListItem,
    Pick<MemberStoreQuestion, 'cid' | 'child_id' | 'delivery_type' | 'condition'>
  >(
    async (ask) => {
      // `isWhole` stays true while paging on, so the page number has to be checked as well.
      if (ask.page === 1 && isWhole) return firstStores(ask)
      const reply = await getData(page, {
        url: 'vipRedpacket/index/store',
        data: { ...ask, forceLocation: 1, menufooter: 1, ipreload: 1 },
      })
      // No reply stays undefined, while a reply without stores becomes an empty page.
      return reply && (reply.stores ?? [])
    },
    {
      choices() {
        // `extra` is declared further down, so this must not run before `useStoreFilter` has
        // returned.
        const { cid, child_id } = category
        return { cid, child_id, delivery_type: '', condition: JSON.stringify(extra.condition) }
      },
    },
  )

  async function firstStores(question: MemberStoreQuestion) {
    const reply = await loadPage(question)
    if (!reply) return undefined
    const { categorys, discounts, orderbys, config, stores } = reply
    extend(choices, { categorys: categorys?.length ? categorys : undefined, discounts, orderbys, config })
    return storesOf(stores)
  }

  function restart() {
    // Has to be cleared before the list restarts, or page 1 would load the whole page again.
    isWhole = false
    return list.restart()
  }
  const { extra, ...filter } = useStoreFilter(restart)

  return {
    list,
    choices,
    category,
    extra,
    ...filter,
    /** Loads the whole page, with the stores as they were narrowed down. */
    open() {
      isWhole = true
      return list.reread()
    },
    onCategory({ id, parentid = 0 }: StoreCategory) {
      // `chosen` holds the tapped id of either level, so tapping the same category twice asks only
      // once.
      if (!num(id) || same(id, category.chosen)) return
      const isChild = num(parentid) > 0
      // Child 12 of parent 3 gives cid 3 and child_id 12; top-level 3 gives cid 3 and child_id 0.
      Object.assign(category, { cid: isChild ? parentid : id, child_id: isChild ? id : 0, chosen: id })
      void restart()
    },
  }
}
