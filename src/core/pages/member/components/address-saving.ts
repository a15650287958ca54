import { useAddedOnce } from '@/common/added-once'
import { idOf } from '@/common/placing'
import { askForAddress } from '@/common/unanswered'
import { confirm, entries, isLost, isOn, num, returnTo, same, toast, without } from '@/common/utils/util'
import { getData, setData, type Refusal } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'
import type { AddressSheet } from '@/records/address'
import type { Figure } from '@/records/platform'
import { state } from '@/state'
import { faultOf, type AddressForm } from './address-form'
import { addressPurpose, giveAddress } from './address-purpose'

/** With what the editor is opened: the address, and the placed order or the scanned code that it is for. */
export const editorOptions = { ...addressPurpose, id: 0, orderId: 0, sceneAddress: 0 }

interface Written {
  page: Page<typeof editorOptions>
  /** What the address is for, as the platform is told: "takeout", "errander", "location" or nothing. */
  channel: string
  form: AddressForm
  sheet: () => AddressSheet
  /** Where a customer is by a scanned code is the default address from then on. */
  isScene: boolean
  /** Nothing can be lost any more. */
  settle(): void
}

/** By which an address is known again in the book. */
const marks = ['address', 'number', 'realname', 'mobile'] as const

/** Saves or deletes the address of an editor, and returns to whoever wanted it. */
export function useAddressSaving({ page, channel, form, sheet, isScene, settle }: Written) {
  const { sid, orderId, erranderId, input, sceneAddress } = page.options
  /** 0 as long as nobody knows of the address. */
  let id: Figure = page.options.id

  const added = useAddedOnce(askBook, (address, sent: AddressForm) =>
    marks.every((name) => same(address[name], sent[name])),
  )
  async function askBook() {
    const book = await getData(page, { url: 'tovmo/member/address', data: { sid, erranderId, input } })
    return !book || Array.isArray(book) ? book : [...entries(book.available), ...entries(book.dis_available)]
  }

  async function onSubmit(force?: 1) {
    const fault = faultOf(form)
    if (fault) return toast(fault)
    const { isKnown, entry } = await added.find()
    if (!isKnown) return
    // What was changed since it was sent is saved with it.
    id = entry?.id ?? id
    const sent = { ...form }
    const agentid = num(state.v_erranderStoreExtra.agentid) || num(state.v_erranderExtra.agentid) || undefined
    const is_default = form.is_default || isScene ? 1 : 0
    void setData(page, {
      url: 'tovmo/member/address/post',
      data: { id, sid, order_id: orderId, channel, erranderId, input, flag: 1, ...sent, is_default, agentid, force },
      success(saved) {
        id = num(saved) || id
        onSaved(force)
      },
      fail(why) {
        if (isLost(why) && !num(id)) added.lose(sent)
        return !force && onRefused(why)
      },
    })
  }

  function onRefused(why: Refusal) {
    if (!same(why.errno, -1000)) return false
    if (channel === 'takeout' && isOn(sheet().address_type)) {
      return confirm({
        message: '亲，您的地址已超出商家的配送范围了，请更换商家下单',
        confirmText: '更换商家',
        cancelText: '调整地址',
        success: () => returnTo('/pages/home/index'),
      })
    }
    confirm({
      message: channel === 'errander' ? '亲,您的地址已超出跑腿的服务范围了!' : why.message,
      confirmText: '调整地址',
      cancelText: '仍然保存',
      cancel: () => onSubmit(1),
      backConfirms: true,
    })
  }

  function onSaved(force?: 1) {
    settle()
    if (sceneAddress > 0) toast('完善地址成功,现在去下单', { path: '/pages/home/index', type: 'return' })
    else if (orderId > 0) returnTo('/core/pages/order/address', { id: orderId })
    // One that is too far away serves no order.
    else if (channel === 'takeout' || channel === 'errander') giveAddress(page, force ? 0 : idOf(id))
    else returnTo(channel === 'location' ? '/core/pages/home/location' : '/core/pages/member/address')
  }

  function onDel() {
    const opener = orderId
      ? { path: '/core/pages/order/address', query: { id: orderId } }
      : { path: '/core/pages/member/address', query: without('id', page.query) }
    const addresses = { ...opener, type: 'return' } as const
    void setData(page, {
      url: 'tovmo/member/address/del',
      data: { id },
      confirm: '删除后将不可恢复,确定删除吗?',
      success(text) {
        settle()
        toast(text, addresses)
      },
      fail: askForAddress(addresses),
    })
  }

  return { onSubmit, onDel }
}
