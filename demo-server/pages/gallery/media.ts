/*
 * Demo page for pictures and video: carousels, picture windows, cards, list adverts and a film. A
 * few slides and squares are drawn once on load and reused by most variants, which add their own
 * params and frames. Nothing depends on the customer who asks, so the page consists of the same
 * block objects each time.
 */
import { banner, icon, picture } from '../../base/pictures'
import { videoOf } from '../../videos/videos'
import type { Block } from '../layout'
import { caption, corners, grey, ink, inset, red } from '../look'

/**
 * The const assertion keeps the tints as literals, which a plain list would widen to any string.
 */
const slides = [
  { title: '新人首单立减', subtitle: '注册即送五张红包', thing: '🧧', tint: 'rose' },
  { title: '夏日冰饮节', subtitle: '第二杯半价', thing: '🧋', tint: 'mint' },
  { title: '夜宵不打烊', subtitle: '凌晨两点也能送到', thing: '🍢', tint: 'honey' },
] as const
/**
 * Keeps the order and length of the slides, which the first carousel relies on when it looks up a
 * slide by a row's index.
 */
const slideRows = slides.map((slide) => ({
  title: slide.title,
  imgurl: banner(slide),
  linkurl: '/pages/home/index',
}))
/**
 * Spread first in each carousel, so a variant can override a value, as the third one does to stop
 * the autoplay.
 */
const carousel = { height: 130, autoplay: 1, interval: 3500, duration: 500, borderRadius: 10 }

/**
 * The first carousel alone gives its slides a page background, so it is the one that composing
 * links to the page. The background is drawn without a title and taller than the slide, from the
 * same thing and tint, so the two match as the slides change.
 */
const carousels: Block[] = [
  caption('轮播图：圆点；页面背景随图片变化'),
  {
    id: 'picture',
    params: { ...carousel, mode: 'round', indicatorPos: 'bottomCenter' },
    componentStyle: inset,
    data: slideRows.map((row, index) => ({
      ...row,
      pageBgImg: banner({ title: '', thing: slides[index]!.thing, tint: slides[index]!.tint, height: 600 }),
    })),
  },
  caption('轮播图：立体效果，数字'),
  {
    id: 'picture',
    params: { ...carousel, mode: 'number', indicatorPos: 'topRight', effect3d: 1, effect3dPreviousMargin: 24 },
    componentStyle: { margin: '0 0 10px' },
    data: slideRows,
  },
  caption('轮播图：带标题，方条'),
  {
    id: 'picture',
    params: { ...carousel, autoplay: 0, mode: 'rect', indicatorPos: 'bottomRight', showTitle: 1 },
    componentStyle: inset,
    data: slideRows.slice(0, 2),
  },
]

const things = ['🍜', '🧋', '🍎', '🛒', '💊', '🍰', '💐', '🥬']
/**
 * Eight pictures share five tints, which start over at the sixth: index 5 gets peach again. Eight
 * is also the largest number a window below asks for.
 */
const squares = things.map((thing, index) => ({
  imgurl: picture({ thing, tint: (['peach', 'rose', 'mint', 'honey', 'sky'] as const)[index % 5]! }),
  linkurl: '/pages/home/category?cid=1',
}))
const frame = {
  background: '#ffffff',
  marginleft: 12,
  marginright: 12,
  marginbottom: 10,
  ...corners('border'),
}

/**
 * Each number in the list is how many pictures a style gets, and its position gives the style: the
 * fourth is 8, so row 4 shows eight. Adding a style means adding its number at the right place.
 * The last window has its eight pictures cut into two pages of four.
 */
const windows: Block[] = [
  ...[4, 4, 6, 8, 5, 6].flatMap((count, index) => [
    caption(`图片橱窗：样式 ${index + 1}`),
    { id: 'picturew', params: { row: index + 1, showtype: 0 }, style: frame, data: squares.slice(0, count) },
  ]),
  caption('图片橱窗：左右翻页'),
  {
    id: 'picturew',
    params: { row: 4, showtype: 1, pagenum: 4 },
    style: { ...frame, rows_num: 1, showdot: 1 },
    data: squares,
  },
]

/**
 * In the three-picture card the text is switched on by the presence of a title. The first picture
 * has its words drawn into the banner and no title beside it, so it gets showtext 0; the other two
 * have plain banners and get 1.
 */
const pictures: Block[] = [
  caption('单图与多图'),
  {
    id: 'banner',
    style: { pictureMargin: 8 },
    componentStyle: inset,
    data: slideRows.slice(0, 2).map((row) => ({ ...row, borderRadius: 10 })),
  },
  { id: 'img_card', params: { imgurl: slideRows[2]!.imgurl }, componentStyle: inset },
  caption('图文卡片'),
  {
    id: 'graphic',
    style: { cardbackground: '#ffffff', titlecolor: ink, subheadcolor: grey },
    componentStyle: inset,
    data: [
      { title: '领红包', subhead: '天天都有', imgurl: icon('🧧') },
      { title: '抢半价', subhead: '十点开始', imgurl: icon('⏰') },
      { title: '拼好饭', subhead: '九块九起', imgurl: icon('🍱') },
      { title: '会员日', subhead: '双倍积分', imgurl: icon('👑') },
    ].map((card) => ({ ...card, linkurl: '/pages/home/index' })),
  },
  caption('三图卡片'),
  {
    id: 'cardPicture',
    style: { imgBorderRadius: 10 },
    componentStyle: inset,
    data: [
      {
        imgurl: banner({ title: '早餐铺子', thing: '🥟', tint: 'honey', height: 1334 }),
      },
      {
        title: '水果鲜切',
        subTitle: '现切现送',
        tagText: '去看看',
        imgurl: banner({ title: '', thing: '🍉', tint: 'rose', height: 430 }),
      },
      {
        title: '当季鲜花',
        subTitle: '清早到店',
        imgurl: banner({ title: '', thing: '💐', tint: 'mint', height: 430 }),
      },
    ].map((card) => ({
      ...card,
      linkurl: '/pages/home/category?cid=1',
      showtext: card.title ? 1 : 0,
      titleColor: ink,
      titleFontSize: 17,
      subTitleColor: '#7a5208',
      subTitleFontSize: 12,
      tagColor: '#ffffff',
      tagFontSize: 11,
      tagBackground: red,
    })),
  },
]

const adStyle = {
  titleColor: ink,
  titleFontSize: 16,
  descColor: grey,
  descFontSize: 12,
  btnColor: '#ffffff',
  btnBackground: red,
  btnFontSize: 12,
  imageWidth: 84,
  imageHeight: 84,
  imageBorderRadius: 8,
  tagColor: red,
  tagBorderColor: '#ffc9c1',
  tagFontSize: 10,
}
/**
 * Holds the words and the link that both templates share. The picture is left to each template, as
 * one wants a wide banner and the other a square.
 */
const ad = {
  title: '会员专享',
  desc: '每月省下一顿饭',
  btnText: '去开通',
  link: '/plugin/pages/vipRedpacket/index',
}

/**
 * Template 1 shows the banner, template 2 the small picture with tags. Both use one style, in
 * which the image size is 84 by 84.
 */
const ads: Block[] = [
  caption('列表广告'),
  {
    id: 'listAd',
    params: {
      ...ad,
      template: 1,
      image: banner({ title: '超级会员', subtitle: '每月五张红包', thing: '👑', tint: 'honey' }),
    },
    style: adStyle,
    componentStyle: { ...inset, padding: '12px', background: '#ffffff', borderRadius: '10px' },
  },
  {
    id: 'listAd',
    params: {
      ...ad,
      template: 2,
      image: picture({ thing: '👑', tint: 'honey' }),
      tags: ['无门槛', '当月有效', '可叠加满减'],
    },
    style: adStyle,
    componentStyle: { ...inset, padding: '12px', background: '#ffffff', borderRadius: '10px' },
  },
]

/**
 * The cover is drawn from the same thing as the film, so the still and the moving picture belong
 * together. Hidden overflow lets the rounded corners cut the video.
 */
const videos: Block[] = [
  caption('视频'),
  {
    id: 'video',
    params: {
      ratio: 1,
      url: videoOf('🍜'),
      coverImg: banner({ title: '', thing: '🍜', tint: 'peach', height: 422 }),
    },
    componentStyle: { ...inset, borderRadius: '10px', overflow: 'hidden' },
  },
]

export default {
  title: '图片与视频组件',
  // Returns a new list around shared blocks, so whoever receives it must not change a block in
  // place, or the next page would show the change. Composing copies each block into an item of its
  // own.
  blocks: () => [...carousels, ...windows, ...pictures, ...ads, ...videos],
}
