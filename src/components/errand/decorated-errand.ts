/*
 * Provides one errand, made of a priced form and the operator's scene, to the blocks of a page,
 * which inject it instead of taking props. Each showing of the page loads the form; the answer's
 * layout becomes the scene and is handed on for drawing. From then on blocks write choices into
 * the draft, and submitting checks that draft against the scene. A block with no such page above
 * it gets a local sample instead.
 */
import { inject, provide, shallowReactive, type InjectionKey } from 'vue'
import { isOn } from '@/common/utils/util'
import { settleLocation } from '@/common/settle-location'
import { sameAsNow } from '@/page-stack/asking'
import { onShow, type Page } from '@/page-stack/page'
import { newErrandDraft, type DecoratedScene } from '@/records/errand-forms'
import { faultAt, isChosen } from './errand-ends'
import { nothingShown, useErrandForm, type ErrandForm } from './errand-form'
import { useErrandPlacing } from './errand-placing'

/** An errand whose form consists of blocks, as these see it. */
export interface DecoratedErrand {
  form: Pick<ErrandForm<'decorated'>, 'draft' | 'price' | 'keep' | 'choose' | keyof ReturnType<typeof nothingShown>>
  scene: DecoratedScene
  /** The tick at the service agreement; it holds for as long as the page is open. */
  isAgreed: boolean
  onSubmit(): unknown
}

const errandKey: InjectionKey<DecoratedErrand> = Symbol('decorated errand')

/** Blocks that stand on another page can be tried there, and order nothing. */
export const useErrand = () => inject(errandKey, samples, true)

const newScene = (): DecoratedScene => ({ id: 0, data: { page: {}, items: {} } })

/**
 * Runs anew for each block that finds no provider, so two such blocks do not share a draft.
 */
function samples(): DecoratedErrand {
  const form = shallowReactive({
    ...nothingShown(),
    draft: newErrandDraft(),
    price: { isStale: false, isRefused: false },
    // The form is only shallowly reactive: blocks notice a new draft object, not a change inside
    // the old one.
    keep: (changes: object) => void (form.draft = { ...form.draft, ...changes }),
    choose(changes: object) {
      form.keep(changes)
      return Promise.resolve(true)
    },
  })
  return shallowReactive({ form, scene: newScene(), isAgreed: true, onSubmit() {} })
}

/** `show` draws the form when it has been loaded. */
export function startDecoratedErrand(page: Page<{ id: number }>, show: (scene: DecoratedScene) => void) {
  const { id } = page.options
  const form = useErrandForm(page, 'decorated', {
    question: () => ({ id }),
    received({ diy }) {
      // Answers to later prices arrive with the layout taken out, so the scene stays as it was
      // loaded.
      if (!diy) return
      errand.scene = diy
      show(diy)
    },
    // A function, because placing is built from the form and does not exist yet at this point.
    placing: () => placing,
  })
  const placing = useErrandPlacing(form)
  const errand: DecoratedErrand = shallowReactive({
    form,
    scene: newScene(),
    isAgreed: true,
    // The form is submitted only if there was nothing to resume.
    onSubmit: () => placing.resume() || form.submit(faultOf, placing.outcome()),
  })
  provide(errandKey, errand)

  onShow(async () => {
    if (placing.resume()) return
    // Has to come before the wait, so that it refers to the moment of showing.
    const asAsked = sameAsNow()
    await settleLocation()
    // Loading sends the draft as it stands, so the tick must be in it first.
    form.keep({ agreement: errand.isAgreed })
    asAsked(form.load)
  })

  function faultOf(): string | undefined {
    const { scene, buyType } = errand.scene.data.page
    const { draft, buyaddress, acceptaddress } = form
    const isFetched = scene !== 'kuaidi' && scene !== 'buy'
    // With "both", a pickup place is demanded only once the draft says "store"; a fresh draft says
    // "nearby" and passes without one.
    const hasStart = buyType === 'address' || (buyType === 'both' && draft.buyAddressType === 'store')
    // The first fault wins, and the delivery end is checked in every scene. A purchase needs only
    // a chosen place: an address without a phone number passes there, but not as a pickup.
    return (
      (scene === 'kuaidi' && !draft.package?.length && '请添加包裹') ||
      (isFetched && hasStart && faultAt(buyaddress, '取货')) ||
      (scene === 'buy' &&
        buyType !== 'none' &&
        !isOn(errand.scene.data.nearbuy) &&
        !isChosen(buyaddress) &&
        '请选择购买地址') ||
      faultAt(acceptaddress, '收货')
    )
  }
}
