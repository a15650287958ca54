/*
 * Builds what the app needs to draw the fixed errand form of a scene. toFixedScene gives the
 * layout, with the basic block, the scene's questions and its extra fees; termsOf gives the
 * limits, labels and agreements around it. Both only read the scene and the tariff, so a change
 * there shows in the next answer.
 */
import type { DiyItem } from '../../src/records/decorated-page'
import type { ErrandScene, ErrandTerms } from '../../src/records/errand-forms'
import { yuan } from '../base/money'
import { agreement } from '../information/agreements'
import { grey } from '../pages/look'
import type { Question } from './questions'
import { toListed } from './quote'
import type { Scene } from './scenes'
import { customerTariff, leastTip, mostTip, mostWeight, tips } from './tariff'

/** The form that stands: what an operator can choose of it. */

const kinds: Partial<Record<Question['kind'], string>> = {
  text: 'text',
  pictures: 'uploadImg',
  one: 'oneChoice',
  several: 'multipleChoices',
}

/**
 * Only the four kinds listed in `kinds` have a form item. A fixed scene must not ask a question of
 * another kind, as its id would be undefined: the `!` quiets the type checker and checks nothing.
 */
const toQuestion = ({ kind, title, hint, options }: Question): DiyItem => ({
  id: kinds[kind]!,
  params: {},
  style: {},
  data: [{ title, placeholder: hint, options: options?.map(({ text }) => ({ name: text })) }],
})

/**
 * The scene's id goes along as address_cid only when the start is chosen from a list; 0 stands for
 * any other start. Each entry of `labels` becomes a group of tags of its own.
 */
const basics = (scene: Scene): DiyItem => ({
  id: 'basic',
  params: {
    scene: scene.kind,
    placeholder: scene.hint,
    estimate: scene.kind === 'buy' ? 1 : 0,
    nearbuy: scene.mayBeNearby ? 1 : 0,
    buytype1title: '指定地点',
    buytype2title: '就近购买',
    buytype1placehode: scene.kind === 'buy' ? '在哪里购买' : '在哪里取货',
    acceptplacehode: '送到哪里',
    address_cid: scene.start === 'list' ? scene.id : 0,
    weight_status: 1,
  },
  style: {},
  data: scene.labels.map((tags) => ({ tags })),
})

/**
 * Questions are keyed by their `key` and extras by their group, the same group names by which
 * paidBeside later sorts the chosen extras. The questions are spread after `basic`, so none may
 * use that key, or it would replace the basic block. Option fees are held in cents and sent in
 * yuan.
 */
export const toFixedScene = (scene: Scene): ErrandScene => ({
  data: {
    page: { title: scene.title, scene: scene.kind },
    items: {
      basic: basics(scene),
      ...Object.fromEntries(scene.questions.map((question) => [question.key, toQuestion(question)])),
    },
    fees: {
      weight_data: { basic: customerTariff.kilograms },
      weight_status: 1,
      extra_fee: Object.fromEntries(
        Object.entries(scene.extras).map(([group, { title, options }]) => [
          group,
          { status: 1, title, data: options.map(({ text, fee }) => ({ fee_name: text, fee: yuan(fee) })) },
        ]),
      ),
    },
    nearbuy: scene.mayBeNearby ? 1 : 0,
  },
  agentid: 1,
  agreement: agreement('richtext_1').agreement,
  is_rest: scene.isResting ? 1 : 0,
})

/**
 * The limits for tip and weight are passed on just as the tariff holds them, without the
 * conversion that option fees get.
 */
export const termsOf = (scene: Scene): ErrandTerms => ({
  params: {
    yinsihao: { status: 1, agreement: agreement('privateNumber').agreement },
    minfee: leastTip,
    maxfee: mostTip,
    weight_max: mostWeight,
    redpacketname: '平台红包',
    noredpacketnote: '暂无可用红包',
    showtips: 1,
    tipsname: '小费',
    tipsnote: '加小费，接单更快',
    feesname: '合计',
    submitname: '提交订单',
  },
  style: { redpackettextcolor: grey, tipstextcolor: grey },
  tipsGroup: tips,
  allAddress: scene.places.map(toListed),
})
