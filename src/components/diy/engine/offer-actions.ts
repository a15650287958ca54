import { toast } from '@/common/utils/util'
import { setData } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'
import type { HostActions } from '../context'
import type { PageModel } from '../model'

/** Taking red packets and coupons. */
export function offerActions(
  page: Page,
  model: PageModel,
  refresh: () => void,
): Pick<HostActions, 'onCollectRedpacket' | 'onCollectGiftRedpacket' | 'onGetCoupon'> {
  /** The offers look different now: what is left of them, and what one has. */
  const showTaken = (text: string) => {
    toast(text)
    refresh()
  }
  return {
    onCollectRedpacket: ({ redpacketId }) =>
      void setData(page, {
        url: 'tovmo/channel/redpacket/get',
        data: { id: redpacketId },
        confirm: '确定领取该红包吗',
        success: showTaken,
      }),
    onCollectGiftRedpacket: ({ agentid }) =>
      void setData(page, {
        url: 'tovmo/channel/redpacket/gift',
        data: { agentid },
        success(text) {
          // Not to be taken twice, even if the page that comes now has no word on them.
          const set = model.superRedpacketData.message
          if (set && 'redpacket_status' in set.page) set.page.redpacket_status = 0
          showTaken(text)
        },
      }),
    onGetCoupon: ({ sid, diyindex }) =>
      void setData(page, {
        url: 'tovmo/channel/coupon/get',
        data: { sid },
        success(text) {
          toast(text)
          const block = model.diy.data.items[diyindex]
          if (block) block.is_grant = 1
        },
      }),
  }
}
