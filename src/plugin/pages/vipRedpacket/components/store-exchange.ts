import { ref, shallowRef } from 'vue'
import { latest } from '@/common/latest'
import { askForPackets } from '@/common/unanswered'
import { jsUrl, num, same, toast } from '@/common/utils/util'
import { getData, setData } from '@/controller/funcCommon'
import { holdForm } from '@/controller/guard'
import { useHost, type Page } from '@/page-stack/page'
import type { VipExchange } from '@/records/offers'
import type { MembersPacket, SuperBrand } from '@/records/packet-membership'
import type { Figure } from '@/records/platform'

interface Membership {
  /** The operator lets members exchange red packets. */
  isOpen(): boolean
  packets(): MembersPacket[]
  reload(): Promise<unknown>
}

/** Turns red packets of the membership into those of stores, one at a time. */
export function useStoreExchange(page: Page, { isOpen, packets, reload }: Membership) {
  const host = useHost()
  const begin = latest()
  const offer = shallowRef<VipExchange>()
  /** What a super brand has just given. */
  const won = shallowRef<SuperBrand>()
  const shown = ref<'offer' | 'won'>()

  const exchange = (data: { exchange_id: Figure; redpacket_id?: Figure }, done: () => void, confirm?: string) =>
    setData(host, {
      url: 'vipRedpacket/index/exchange',
      data: { ...data, forceLocation: 1 },
      confirm,
      success(text) {
        toast(text)
        done()
        void reload().finally(holdForm(host))
      },
      fail(why) {
        // The red packet that was offered may be gone.
        shown.value = undefined
        return askForPackets(why)
      },
    })
  /** The customer has one of this store's that is not spent yet. */
  const hasOneOf = ({ sid }: SuperBrand) =>
    packets().some((packet) => same(packet.sid, sid) && num(packet.status) === 1)

  return {
    offer,
    won,
    shown,
    hasOneOf,
    /** Shows what a store gives, and for which red packet. */
    ask(exchange_id: Figure = 0) {
      if (!isOpen()) return
      const isLatest = begin()
      void getData(page, {
        url: 'vipRedpacket/index/exchange',
        once: true,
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
    /** Super brands are well known: nobody is asked before the first one. */
    take(brand: SuperBrand) {
      if (!isOpen()) return
      const show = () => {
        won.value = brand
        shown.value = 'won'
      }
      void exchange(
        { exchange_id: brand.id },
        show,
        hasOneOf(brand) ? '您已有这家店的红包，确定再兑换一个吗？' : undefined,
      )
    },
    spend({ sid }: SuperBrand) {
      shown.value = undefined
      jsUrl('/core/pages/store/goods', { sid })
    },
  }
}
