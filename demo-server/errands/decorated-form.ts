/*
 * Turns a scene, with its questions, into the block description of a decorated errand form.
 * toDecoratedScene puts the parts together: the address block, one block for each question, and
 * the order and submit blocks. Questions go through a table that is keyed by their kind, and
 * shared looks for boxes, labels and options are spread underneath what a kind sets for itself.
 * Nothing here changes the scene.
 */
import type { DiyItem } from '../../src/records/decorated-page'
import type { DecoratedScene } from '../../src/records/errand-forms'
import { icon } from '../base/pictures'
import { card, corners, grey, ink, litTitled, red } from '../pages/look'
import { off, on, type Question } from './questions'
import { toListed } from './quote'
import { mostParcels, type Scene } from './scenes'

/** Forms that an operator has laid out of blocks. */

const box = { ...card, padding: '12px' }
const field = '#f5f6f8'
/**
 * The starting look of a question's label. A kind's own style is spread over it, so a number or
 * switch can set the bottom margin to 0 where others keep 10.
 */
const label = {
  labelColor: ink,
  labelFontSize: 14,
  labelFontWeight: 600,
  labelMarginbottom: 10,
  labelPosition: 'top',
  descColor: grey,
  descFontSize: 12,
}

const optionLooks = {
  '--option-background': field,
  '--option-radius': '8px',
  '--option-padding': '9px 6px',
  '--option-size': '13px',
}

/** How each kind of question is drawn. */
const kinds: Record<Question['kind'], (question: Question) => Pick<DiyItem, 'id' | 'params' | 'style'>> = {
  // Ready answers go out here as bare texts, and toQuestion sends them once more as objects in the
  // block's data. A question without options gives an empty list here.
  text: ({ hint, options = [] }) => ({
    id: 'paotuiText',
    params: { type: 'text', placeholder: hint, options: options.map(({ text }) => text) },
    style: {
      contentBackground: field,
      contentBorderRadius: 8,
      inputHeight: 44,
      inputPaddingleft: 12,
      inputPaddingright: 12,
      placeholderColor: grey,
      placeholderFontSize: 14,
      optionColor: ink,
      optionBackground: field,
      optionFontSize: 13,
    },
  }),
  // Counting starts at 1, so the box can't stand for none; the upper end is the question's own
  // most.
  number: ({ most }) => ({
    id: 'paotuiNumberBox',
    params: { step: 1, min: 1, max: most },
    style: {
      labelWidth: 160,
      labelMarginbottom: 0,
      inputWidth: 36,
      inputHeight: 28,
      inputBackground: '#ffffff',
      inputFontSize: 15,
      minusFontSize: 16,
      minusBackground: field,
      plusBackground: red,
      plusColor: '#ffffff',
      btnBorderRadius: 14,
    },
  }),
  // The two values come from the questions module, so the form and that module share one pair.
  // Literals written here could drift apart from it.
  switch: () => ({
    id: 'paotuiSwitch',
    params: { activeValue: on, inactiveValue: off },
    style: { labelWidth: 220, labelMarginbottom: 0, activeColor: red, inactiveColor: '#dcdfe4', size: 26 },
  }),
  one: (question) => ({ id: 'paotuiRadio', ...choices(question) }),
  several: (question) => ({ id: 'paotuiMultiChoice', ...choices(question) }),
  // Here most limits the number of pictures, while for a number question it limits the value.
  pictures: ({ most }) => ({
    id: 'paotuiUpload',
    params: { max: most, btnIcon: 'icon-camera', btnText: '添加图片' },
    style: {
      btnIconFontSize: 20,
      btnIconColor: grey,
      btnTextColor: grey,
      btnTextFontSize: 11,
      btnBackground: '#ffffff',
      imageWidth: 72,
      imageHeight: 72,
      imageBorderRadius: 8,
      delColor: '#ffffff',
      delBackground: '#1f2329',
    },
  }),
}

/**
 * Shared by single and multiple choice. The columns follow the number of options but stay within 3
 * and 4: two options give options-col-3 and six give options-col-4. One option with a picture is
 * enough to turn icons on for the question.
 */
const choices = ({ options = [] }: Question) => ({
  params: {
    showIcon: options.some(({ thing }) => thing) ? 1 : 0,
    optionsClass: `options-col-${Math.min(Math.max(options.length, 3), 4)}`,
  },
  style: { options: optionLooks, optionImageWidth: 36, optionImageHeight: 36 },
})

/**
 * The order of the spreads matters: the kind's params and style come last and win over the shared
 * ones. Without options the data is undefined rather than an empty list. An option without a thing
 * gets an empty type and no image, so both sorts may stand in one question.
 */
function toQuestion(question: Question): DiyItem {
  const { id, params, style } = kinds[question.kind](question)
  return {
    id,
    params: { label: question.title, desc: question.note, ...params },
    style: { ...label, ...style },
    componentStyle: box,
    data: question.options?.map(({ text, thing }) => ({
      value: text,
      text,
      type: thing ? 'image' : '',
      image: thing && icon(thing),
    })),
  }
}

/**
 * A scene without a starting place is none, even when it may be nearby. Otherwise nearby scenes
 * offer both ways, and the rest ask for an address. The page and the address block both take their
 * value from here, so they can't disagree.
 */
const buyType = ({ start, mayBeNearby }: Scene) => (start === 'none' ? 'none' : mayBeNearby ? 'both' : 'address')

/**
 * Wording, icon and type depend on whether the kind is buy; all other kinds are worded as a
 * pick-up. The loop in the style gives both ends the same nine looks under their own prefix, such
 * as buyImageWidth and acceptImageWidth. What follows it belongs to the buying end alone.
 */
const address = (scene: Scene): DiyItem => ({
  id: 'paotuiAddress',
  params: {
    type: scene.kind === 'buy' ? 2 : 1,
    scene: scene.kind,
    buyType: buyType(scene),
    buyTitle: scene.kind === 'buy' ? '在哪里买' : '在哪里取',
    acceptTitle: '送到哪里',
    buyIconType: 'image',
    buyImage: icon(scene.kind === 'buy' ? '🏪' : '📍'),
    acceptIconType: 'image',
    acceptImage: icon('🏠'),
    selectAddressText: scene.kind === 'buy' ? '指定地点' : '地址簿',
    selectAddressPlaceholder: scene.kind === 'buy' ? '选择购买地点' : '选择取货地址',
    nearbyText: '就近购买',
    nearbyPlaceholder: '骑手将在您附近的门店购买',
    address_cid: 0,
    maxGoodsNum: mostParcels,
  },
  style: {
    ...Object.fromEntries(
      ['buy', 'accept'].flatMap((end) => [
        [`${end}ImageWidth`, 28],
        [`${end}ImageHeight`, 28],
        [`${end}TextColor`, ink],
        [`${end}TextFontSize`, 16],
        [`${end}DescColor`, '#646a73'],
        [`${end}DescFontSize`, 12],
        [`${end}TitleColor`, ink],
        [`${end}TitleFontSize`, 14],
        [`${end}TitleFontWeight`, 600],
      ]),
    ),
    buyPlaceholderColor: grey,
    buyPlaceholderFontSize: 15,
    buyBtnColor: red,
    buyBtnBackgroud: '#fef0f0',
    buyBtnFontSize: 12,
    buyOptionFontSize: 13,
    buyOptionColor: ink,
    buyOptionBorderColor: field,
    buyOptionBackground: field,
    buyOptionActiveColor: red,
    buyOptionActiveBorderColor: red,
    buyOptionActiveBackground: '#fef0f0',
  },
  componentStyle: { ...card, margin: '10px 12px', padding: '4px 12px' },
})

/**
 * The estimated price of the goods is switched on for buying, where the rider pays in advance;
 * other kinds get status 0. The time is that of delivery when buying and of pick-up otherwise.
 */
const order = (scene: Scene): DiyItem => ({
  id: 'paotuiOrder',
  params: {
    title: '订单信息',
    goodsFeeStatus: scene.kind === 'buy' ? 1 : 0,
    goodsFeeTitle: '预估商品费用',
    goodsFeePlaceholder: '大概多少钱',
    goodsFeeDesc: '骑手垫付，收货后与骑手结清',
    redpacketTitle: '平台红包',
    feeTitle: '跑腿费',
    timeTitle: scene.kind === 'buy' ? '送达时间' : '取件时间',
    descIcon: 'icon-time',
    desc: '平均 26 分钟送达',
  },
  style: {
    titleColor: ink,
    titleFontSize: 14,
    titleFontWeight: 600,
    goodsFeeBackground: field,
    goodsFeeColor: ink,
    goodsFeeFontSize: 16,
    goodsFeePlaceholderColor: grey,
    goodsFeePlaceholderFontSize: 14,
    goodsFeeDescColor: grey,
    goodsFeeDescFontSize: 12,
    activeColor: red,
    descColor: grey,
    descFontSize: 12,
    descIconFontSize: 14,
  },
  componentStyle: box,
})

/**
 * One object serves all scenes, so a change made to it for one scene would show in the others.
 * Anything that depends on the scene needs a function, as with the address and order blocks.
 */
const submitBar: DiyItem = {
  id: 'paotuiSubmitBar',
  params: { feeName: '合计', feeDetail: '明细', btn: '提交订单' },
  style: {
    feeNameColor: '#646a73',
    feeNameFontSize: 12,
    dollarSignColor: red,
    dollarSignFontSize: 14,
    feeColor: red,
    feeFontSize: 22,
    feeFontWeight: 700,
    distanceColor: '#646a73',
    distanceFontSize: 12,
    feeDetailColor: '#646a73',
    feeDetailFontSize: 12,
    btnWidth: 128,
    btnHeight: 44,
    btnBorderRadius: 22,
    btnColor: '#ffffff',
    btnBackground: red,
    btnFontSize: 16,
    btnFontWeight: 600,
    paddingtop: 9,
    paddingbottom: 9,
  },
  componentStyle: { background: '#ffffff' },
}

/**
 * Joins the form for scenes of kind delivery alone, between the questions and the order block.
 * Like the submit bar, it is one shared object.
 */
const cover: DiyItem = {
  id: 'paotuiCover',
  params: { desc: '贵重物品建议保价', btnText: '查看说明', link: '/core/pages/public/richtext?key=richtext_1' },
  style: {
    innerPaddingtop: 10,
    innerPaddingbottom: 10,
    innerPaddingleft: 12,
    innerPaddingright: 12,
    ...corners('inner'),
    innerBackground: '#fdf1dc',
    lineWidth: 3,
    lineMarginRight: 8,
    lineBackground: '#8a5a1c',
    descFontSize: 13,
    descColor: '#8a5a1c',
    btnFontSize: 12,
    btnColor: '#8a5a1c',
  },
  componentStyle: { margin: '0 12px 10px' },
}

/**
 * The items are keyed by name, and a later key replaces an earlier one. A question's key must
 * therefore keep clear of address, cover, order and submit, or one of the two blocks is lost. For
 * kinds other than delivery the spread of false adds nothing.
 */
export const toDecoratedScene = (scene: Scene): DecoratedScene => ({
  id: scene.id,
  agentid: 1,
  data: {
    page: { ...litTitled, title: scene.title, scene: scene.kind, buyType: buyType(scene) },
    items: {
      address: address(scene),
      ...Object.fromEntries(scene.questions.map((question) => [question.key, toQuestion(question)])),
      ...(scene.kind === 'delivery' && { cover }),
      order: order(scene),
      submit: submitBar,
    },
    nearbuy: scene.mayBeNearby ? 1 : 0,
  },
  address_cid: 0,
  allAddress: scene.places.map(toListed),
  agreement: { id: 1, title: '跑腿服务协议' },
  is_rest: scene.isResting ? 1 : 0,
})
