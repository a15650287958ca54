/*
 * Carries out two kinds of red packet exchange and the undoing of one, against the order in the
 * checkout. Both kinds share `asked`, which holds the question that is open. The super members'
 * exchange takes its ids from the checkout and puts the answered packet back there. The other kind
 * needs two steps: the first fetches the packet to be given, the second submits that same packet.
 */
import { computed, reactive, ref } from 'vue'
import { askForPackets } from '@/common/unanswered'
import { extend, toast } from '@/common/utils/util'
import { getData, setData } from '@/controller/funcCommon'
import { useHost } from '@/page-stack/page'
import type { Figure } from '@/records/platform'
import type { Checkout } from './checkout'

/** Makes larger ones of this store of the customer's red packets, or undoes that. `use` puts one on the order. */
export function usePacketExchange(checkout: Checkout, use: (id: Figure) => void) {
  const host = useHost()
  /** Which exchange the customer is asked about. */
  const asked = ref<'svip' | 'vip'>()
  const close = () => (asked.value = undefined)

  /** Super members take the store's red packet, or give one of theirs for it. */
  function onConfirmSvipExchange() {
    // Call this only while the checkout has a `svip_redpacket`; for an exchange it must hold a
    // `store_redpacket` too.
    const { id, take_status, exchange_id, store_redpacket } = checkout.svip_redpacket!
    const isExchange = take_status === 'exchange'
    void setData(host, {
      url: 'tovmo/order/create/exchange',
      data: {
        sid: checkout.options.sid,
        id: isExchange ? store_redpacket!.id : id,
        oldid: exchange_id,
        discount: checkout.order.total_fee,
      },
      success({ svip_redpacket, redpacket_id }) {
        toast(isExchange ? '兑换成功' : '领取成功')
        checkout.svip_redpacket = svip_redpacket
        close()
        // A packet named in the reply goes on the order through `use`; otherwise the total is
        // asked for again here.
        if (redpacket_id) use(redpacket_id)
        else void checkout.reprice()
      },
      fail: askForPackets,
    })
  }

  // 0 when the store has no such packet.
  const exchange_id = computed(() => checkout.order.vipRedpackets.storeVipRedpacket?.id ?? 0)
  /** What the customer would give. */
  const vipRedpacketActive = reactive<{ id: Figure; discount: Figure }>({ id: 0, discount: 0 })
  const onExchangeVipRedpacket = () =>
    getData(host, {
      url: 'vipRedpacket/index/exchange',
      data: { exchange_id: exchange_id.value },
      needs: 'redpacket',
      // The question opens only after the packet is filled in, so it is not asked about the
      // initial id 0.
      success({ redpacket }) {
        extend(vipRedpacketActive, redpacket)
        asked.value = 'vip'
      },
    })
  // Relies on `onExchangeVipRedpacket` having succeeded, because the id it sends comes from there.
  // The question closes after a failure too, whereas the super members' question stays open then.
  const onVipExchangeSubmit = () =>
    setData(host, {
      url: 'vipRedpacket/index/exchange',
      data: { exchange_id: exchange_id.value, redpacket_id: vipRedpacketActive.id },
      success(text) {
        toast(text)
        use(vipRedpacketActive.id)
      },
      fail: askForPackets,
    }).finally(close)

  const onCancelExchange = (id: Figure) =>
    setData(host, {
      url: 'tovmo/member/redPacket/cancel_exchange',
      data: { id },
      confirm: '确定撤销兑换吗?',
      success(text) {
        toast(text)
        // Undoing puts no packet on the order, so the price has to be asked for here.
        void checkout.reprice()
      },
    })

  return {
    asked,
    vipRedpacketActive,
    onConfirmSvipExchange,
    onExchangeVipRedpacket,
    onVipExchangeSubmit,
    onCancelExchange,
  }
}
