/*
 * Builds the state for ordering one kind of errand and provides it to the components of the page.
 * The platform's answer fills `terms` and `scene`, while the form holds the draft and the
 * addresses, and `placing` takes part in submitting. Each showing of the page gives `placing` the
 * first word, then drops what was entered for another scene, and loads last.
 */
import { inject, provide, reactive, type InjectionKey } from 'vue'
import { wholeItems } from '@/components/diy/whole-item'
import { faultAt, isChosen } from '@/components/errand/errand-ends'
import { useErrandForm } from '@/components/errand/errand-form'
import { useErrandPlacing } from '@/components/errand/errand-placing'
import { extend, isOn, num, same, setBarTitle } from '@/common/utils/util'
import { onShow, type Page } from '@/page-stack/page'
import type { ErrandScene, ErrandTerms } from '@/records/errand-forms'
import { state, writeState } from '@/state'

export type SceneForm = ReturnType<typeof startSceneForm>

const sceneKey: InjectionKey<SceneForm> = Symbol('errand scene')
/** The kind of errand that is ordered on this page. */
export const useScene = () => inject(sceneKey)!

const newTerms = (): ErrandTerms => ({ params: { yinsihao: {} }, style: {}, tipsGroup: [], allAddress: [] })

/**
 * To be called during a component's setup, because `provide` needs the current instance.
 */
export function startSceneForm(page: Page<{ id: number }>) {
  const { id } = page.options
  const form = useErrandForm(page, 'fixed', {
    question: () => ({ id }),
    // An answer may come without `diy`: the terms are extended all the same, and the scene stays
    // as it was. The inner `page` is that of the scene and hides the page of the app.
    received({ diy, basic }) {
      extend(scene.terms, basic)
      if (!diy) return
      const { page = {}, items } = diy.data
      scene.scene = { ...diy, data: { ...diy.data, page, items: wholeItems(items) } }
      setBarTitle(scene.scene.data.page.title ?? '')
    },
    // A function, because `placing` is made from this form and does not exist yet at this point.
    placing: () => placing,
  })

  const scene = reactive({
    id,
    form,
    scene: { data: { page: {}, items: {} } } as ErrandScene,
    terms: newTerms(),
    isAgreed: true,
    get weights() {
      return { base: num(scene.scene.data.fees?.weight_data?.basic), max: num(scene.terms.params.weight_max) }
    },
    // When `resume` returns something truthy, the tap ends there and nothing is submitted anew.
    onSubmit: () => placing.resume() || form.submit(faultOf, placing.outcome()),
  })
  provide(sceneKey, scene)

  const placing = useErrandPlacing(form)

  onShow(() => {
    if (placing.resume()) return
    // What was said of other goods does not hold for these.
    if (!same(state.v_erranderSceneId, id)) {
      // The stored id tells which scene the draft was filled for: going from scene 3 to 5 resets
      // tip, weight and extra fees once, and coming back to 5 keeps them.
      form.keep({ delivery_tips: 0, goods_weight: 0, extra_fee: {} })
      writeState('v_erranderSceneId', id)
    }
    form.load()
  })

  function faultOf(): string | undefined {
    const { page, nearbuy, fees } = scene.scene.data
    const { buyaddress, acceptaddress, draft } = form
    if (!scene.isAgreed) return '请阅读并同意跑腿服务协议'
    if (!draft.note) return '请填写物品信息'
    const lacksShop = !isOn(nearbuy) && !isChosen(buyaddress) && '请选择购买地址'
    // A "buy" scene needs a chosen shop unless `nearbuy` is on; then `lacksShop` is false and the
    // check goes on to the delivery address. Other scenes check the pick-up address first.
    const fault = (page.scene === 'buy' ? lacksShop : faultAt(buyaddress, '取货')) || faultAt(acceptaddress, '收货')
    if (fault) return fault
    // A weight of 0, which a change of scene also sets, counts as not chosen, but only where the
    // scene has weights switched on.
    return isOn(fees?.weight_status) && !num(draft.goods_weight) ? '请选择物品重量' : undefined
  }

  return scene
}
