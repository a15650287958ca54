import { ref, shallowRef } from 'vue'
import { latest } from '@/common/latest'
import { isLost } from '@/common/utils/request'
import { jsUrl, toast } from '@/common/utils/util'
import { getData, setData } from '@/controller/funcCommon'
import { useHost, type Page } from '@/page-stack/page'
import type { VipExchange } from '@/records/offers'
import type { SuperBrand } from '@/records/packet-membership'
import type { Figure } from '@/records/platform'

/** Turns red packets of the membership into those of stores, one at a time, while the operator lets members do so. */
export function useStoreExchange(page: Page, { isOpen, reload }: { isOpen: () => boolean; reload: () => unknown }) {
  const host = useHost()
  const begin = latest()
  const offer = shallowRef<VipExchange>()
  /** What a super brand has just given. */
  const won = shallowRef<SuperBrand>()
  const shown = ref<'offer' | 'won'>()

  const exchange = (data: { exchange_id: Figure; redpacket_id?: Figure }, done: () => void) =>
    setData(host, {
      url: 'vipRedpacket/index/exchange',
      data: { ...data, forceLocation: 1 },
      success(text) {
        toast(text)
        done()
      },
      fail(why) {
        // It may have been exchanged: the red packets tell, before the customer gives another one.
        if (isLost(why)) void reload()
        return false
      },
    })

  return {
    offer,
    won,
    shown,
    /** Shows what a store gives, and for which red packet. */
    ask(exchange_id: Figure = 0) {
      if (!isOpen()) return
      const isLatest = begin()
      void getData(page, {
        url: 'vipRedpacket/index/exchange',
        data: { exchange_id },
        needs: 'exchange',
        success(reply) {
          if (!isLatest()) return
          offer.value = reply
          shown.value = 'offer'
        },
      })
    },
    accept({ exchange: { id }, redpacket }: VipExchange) {
      if (isOpen()) void exchange({ exchange_id: id, redpacket_id: redpacket?.id }, () => (shown.value = undefined))
    },
    /** Super brands are well known: nobody is asked first. */
    take(brand: SuperBrand) {
      if (!isOpen()) return
      void exchange({ exchange_id: brand.id }, () => {
        won.value = brand
        shown.value = 'won'
      })
    },
    spend({ sid }: SuperBrand) {
      shown.value = undefined
      jsUrl('/core/pages/store/goods', { sid })
    },
  }
}
