import { returnTo } from '@/common/utils/navigation'
import { without } from '@/common/utils/values'
import { draftToConfirm, orderKindOf, turnToDraft } from '@/components/cart/order-draft'
import type { Page } from '@/page-stack/page'
import type { Figure } from '@/records/platform'
import { writeState } from '@/state'

/** What a form that wants an address tells the pages on which one is chosen or written; they hand it to each other. */
export const addressPurpose = {
  /** The store that is ordered from. */
  sid: 0,
  /** "errander" = for an errand. */
  channel: '',
  /** The errand's form, and which of its ends is meant: "buy" or "accept". */
  erranderId: 0,
  input: '',
  /** 2 = the errand's form is a decorated page. */
  version: 0,
  /** On the form on which merchants send for a rider, the end is told so: "take" or "send". */
  mode: '',
}

/** Writes the address into the draft of the form that wanted one, and returns to it. */
export function giveAddress({ options, query }: Pick<Page<typeof addressPurpose>, 'options' | 'query'>, id: Figure) {
  const { sid, channel, erranderId, input, version, mode } = options
  if (channel !== 'errander') {
    // The app may have been loaded anew since.
    turnToDraft(orderKindOf(query))
    writeState('v_orderExtra', { ...draftToConfirm(sid), address_id: id })
    // The address pages were opened with all of its query; the id is an address's.
    return returnTo('/core/pages/order/create', without('id', query))
  }
  if (mode === 'take' || mode === 'send') {
    writeState(`v_erranderStoreExtra.${mode === 'take' ? 'buyaddress_id' : 'acceptaddress_id'}`, id)
    // The app may have been loaded anew since: the form would take the draft for another one's, and empty it.
    writeState('v_erranderStoreSceneMode', mode)
    // Another address makes it another errand than the one that was repeated.
    const errand = { id: erranderId, mode, sid: query.esid ?? query.sid, order_id: 0 }
    return returnTo('/plugin/pages/paotui/store/order/diy', errand)
  }
  writeState(`v_erranderExtra.${input === 'accept' ? 'acceptaddress_id' : 'buyaddress_id'}`, id)
  return returnTo(`/plugin/pages/paotui/${version === 2 ? 'idiy' : 'diy'}`, { id: erranderId })
}
