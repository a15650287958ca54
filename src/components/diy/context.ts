import { computed, inject, type InjectionKey, type Ref } from 'vue'
import { jsUrl } from '@/common/utils/navigation'
import { usePage } from '@/page-stack/page'
import type { DeliverySlot } from '@/records/decorated-page'
import type { Figure, Loose, NavTarget, NavType, Query } from '@/records/platform'
import type { HaodianExtra } from '../good-shops/shop-choice'
import type { HotGoodsFilter, PageModel, PopupName } from './model'

/** All that a block may use besides its own item. */
export interface DiyContext extends BlockLinks {
  /** What the page holds, such as its lists. Blocks close their own pop-ups in it; the rest changes through `act`. */
  readonly model: PageModel
  /** Asks the page to do something. Pages that cannot do it stay as they are. */
  act<Name extends keyof HostActions>(name: Name, ...data: Parameters<HostActions[Name]>): void
  /** Of the page's own bar, as a CSS length. */
  readonly navbarHeight: Ref<string>
  /** Where the bars of blocks stick, as a CSS length from the top of the screen. */
  readonly stickyTop: Ref<string>
  /** The page has left its top: its bar looks different then. */
  readonly isScrolled: Ref<boolean>
  /** What pops up with the page now: one at a time, and only once the page has nothing else to ask. */
  readonly greeting: Ref<'guide' | 'redpacket' | undefined>
  /** A carousel has turned; the page's background may follow it. */
  onDiyPictureChange(index: number, itemKey: string): void
}

export interface BlockLinks {
  /** Opens a link of a block; an empty one opens nothing. A tap that a block answers never reaches the background. */
  open(
    link: string | NavTarget | undefined,
    item?: { style: { bindWxappTemplate?: Loose } },
    query?: Query,
    type?: NavType,
  ): void
  /** False while another page covers this one: nothing needs to move then. */
  readonly shown: Ref<boolean>
}

/** What blocks may ask of the page that shows them. */
export interface HostActions {
  onPageRefresh(): void
  onTogglePopup(data: { key: PopupName }): void

  onStoreOrderby(data: {
    type: 'order' | 'discounts' | 'mode' | 'speed' | 'clear' | 'finish'
    value?: Figure
    /** For "order" what the sort button will read; "refresh" applies an offer at once. */
    title?: string
  }): void
  onChangeStoreExtra(data: { key: 'multiple' | 'filter' }): void
  onCloseStoreSearch(): void
  onChangeStoreCategory(data: { id: Figure; parentid?: Figure; clear?: boolean }): void
  onChangeRankCategory(data: { id: Figure }): void
  onChangeFixedtime(data: { time: DeliverySlot }): void
  /** Unfolds the offers of a store: row `key` of the block at `diyindex`, in a tab block of its tab `tabindex`. */
  onToggleDiscount(data: { key: number | string; diyindex?: string; tabindex?: number }): void
  onToggleShowStoreOrGoods(data: { key: PageModel['showStoreOrGoods'] }): void
  onToggleHotGoodsFilter(data: { key: keyof HotGoodsFilter }): void
  onChangeMallGoodsCategory(data: { id: Figure; parentid?: Figure }): void

  onCollectRedpacket(data: { redpacketId: Figure }): void
  onCollectGiftRedpacket(data: { agentid: Figure }): void
  /** Makes a red packet of the day a larger one, or leads to where it can be spent. */
  onExpand(data: { redpacketId: Figure }): void
  onToUse(data: { redpacketId: Figure }): void
  onGetSignReward(): void
  onGetCoupon(data: { sid: Figure; diyindex: string }): void
  onTogglePhfGroup(data: { group: { id: Figure }; diyindex: string }): void
  onCloseTag(data: { index: string; tagIndex: number | string }): void

  onFormChange(data: { index: string; key: string; valueKey: string; value: unknown }): void
  onFormSubmit(): void
  /** Asks for a new audit after one that was refused. */
  onReAudit(): void

  onChangeHaodianExtra(data: { key: HaodianExtra['orderby'] | 'filter' }): void
  onClickHaodianParentCategory(data: { index: number }): void
  onClickHaodianChildCategory(data: { child?: { id: Figure } }): void
  onHaodianCategoryConfirm(): void
}

export const diyKey: InjectionKey<DiyContext> = Symbol('decorated page')

export function useDiy(): DiyContext {
  const context = inject(diyKey)
  if (!context) throw new Error('only the blocks of a decorated page have its context')
  return context
}

/** For blocks that also stand between the rows of other pages' lists, where nobody else answers them. */
export function useLinks(): BlockLinks {
  const page = usePage()
  return inject(diyKey, undefined) ?? { open: openLink, shown: computed(() => page.shown) }
}

export const openLink: BlockLinks['open'] = (link, item, query, type) => {
  const template = item && { bindWxappTemplate: item.style.bindWxappTemplate }
  if (typeof link === 'string') jsUrl(link, { ...query, ...template }, type)
  else if (link) jsUrl(link)
}
