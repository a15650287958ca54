/*
 * Builds the page of the full store list with its filters switched on, followed by hot goods. The
 * filters come from several sources: categories from the town's channels, times from
 * deliverySlots, and the quick and other conditions written out by hand. Neither block carries
 * rows of its own, only settings and filter choices.
 */
import { deliverySlots } from '../../home/delivery-slots'
import { icon, picture } from '../../base/pictures'
import { channels } from '../../town/channels'
import type { Block } from '../layout'
import { hotGoodsStyle, storeParams, storeStyle } from '../list-looks'
import { grey, ink, red } from '../look'

/**
 * Keeps the channels without a parent, so sub-channels are left out. The field is renamed to
 * parentid on the way, the spelling that the hand-written entry with id 0 uses too. Being a
 * function, it builds the list afresh for each call of blocks.
 */
const categories = () =>
  channels
    .filter(({ parentId }) => !parentId)
    .map(({ id, parentId, title, thing }) => ({
      id,
      parentid: parentId,
      title,
      thumb: picture({ thing, tint: 'honey' }),
    }))

/**
 * Common part of the text conditions; each one adds its key and text.
 */
const quickText = { type: 'text', color: grey, activeColor: red, fontSize: 14 }
/**
 * Common part of a picture condition, which adds two images, one for normal and one for active.
 */
const quickPicture = { type: 'image', imgWidth: 22, imgHeight: 22 }

/** Every way to narrow the endless list of stores down, and the goods that it changes places with. */
const blocks = (): Block[] => [
  {
    id: 'waimai_allstores',
    params: {
      ...storeParams,
      list_ad_num: 1,
      showcondition: 1,
      showothercondition: 1,
      showDiyCondition: 1,
      showfixedtime: 1,
      itemId: 'fixedtime-all',
      datafrom: 1,
      showchildcategory: 1,
      store_categorys: [
        { id: 0, parentid: 0, title: '全部', thumb: picture({ thing: '🏪', tint: 'sky' }) },
        ...categories(),
      ],
    },
    style: {
      ...storeStyle,
      childcategorycolor: ink,
      childcategoryFontSize: 12,
      conditionFontSize: 14,
      conditioncolor: '#646a73',
      conditionactivecolor: red,
      diyConditionItemMargin: 16,
      diyConditionMarginTop: 8,
      diyConditionMarginBottom: 8,
      otherConditionHeight: 28,
      otherConditionBorderRadius: 14,
      otherConditionFontSize: 12,
      otherConditionColor: '#646a73',
      otherConditionBackground: '#ffffff',
      otherConditionActiveColor: red,
      otherConditionActiveBackground: '#fef0f0',
    },
    componentStyle: { margin: '10px 12px' },
    diyConditions: [
      { ...quickText, key: 'discount', text: '满减' },
      { ...quickText, key: 'bargain', text: '特价' },
      { ...quickPicture, key: 'deliveryFeeDiscount', img: icon('🛵'), imgActive: icon('✅') },
    ],
    times: deliverySlots(),
    others: [
      { key: 'mallNewMember', text: '首单立减' },
      { key: 'deliveryFeeDiscount', text: '减配送费' },
      { key: 'couponCollect', text: '进店领券' },
      { key: 'zhunshibao', text: '赠准时宝' },
    ],
  },
  {
    id: 'hot_goods',
    params: { showlabel: 1, showoldprice: 1, showdiscount: 1, showstore: 1 },
    style: hotGoodsStyle,
    componentStyle: { margin: '10px 12px' },
  },
]

export default { title: '全部商家', blocks }
