/*
 * Holds the catalogue of errands: which kinds there are, how each asks for its start, what it asks
 * besides, and what options and parcels cost. It is plain data, filled up with defaults by `scene`
 * and looked up by `sceneOf`. Quotes take places and fees from here by id, index or text, so
 * changing one of those changes what a draft means. What shops send riders for stands apart in
 * `shopScenes` and has none of the questions or prices.
 */
import { estates } from '../town/streets'
import type { Point } from '../town/areas'
import type { Picture } from '../base/pictures'
import type { ErrandScene } from './errands'
import type { Question } from './questions'

/** A kind of errand that the operator offers. Fees in cents. */
export interface Scene extends ErrandScene {
  /**
   * Narrower than in `ErrandScene`: `take` and `send` belong to shops and are not offered in this
   * list.
   */
  kind: 'buy' | 'kuaidi' | 'delivery'
  /** How the first end is told: by an address, a place that is searched, or one of a list. */
  start: 'address' | 'search' | 'list' | 'none'
  /** The rider may buy it anywhere nearby. */
  mayBeNearby: boolean
  /**
   * Has two uses: the starts to choose from where `start` is 'list', and the points where parcels
   * wait for `kuaidi`.
   */
  places: ListedPlace[]
  /** What to ask for, in a word. */
  labels: string[]
  hint: string
  questions: Question[]
  /** Options that cost extra, by group. */
  extras: Record<string, { title: string; options: Extra[] }>
  /**
   * Still listed and found by `sceneOf`, but an order for it is turned down.
   */
  isResting: boolean
  /** Laid out by the operator; others have the usual form. */
  isDecorated: boolean
}

/**
 * Chosen by its position in `options`, not by its text.
 */
interface Extra {
  text: string
  fee: number
  /** Cannot be had today, and why. */
  refusal?: string
}

/**
 * Is a point itself, so a quote can measure the distance from it directly.
 */
export interface ListedPlace extends Point {
  /**
   * Looked up within its own scene only.
   */
  id: number
  title: string
  address: string
  name: string
  mobile: string
}

/**
 * Expects an estate of exactly this title; with any other, `listed` throws while the module loads.
 */
const placeAt = (estate: string) => estates.find(({ title }) => title === estate)!

/**
 * Address and coordinates are the estate's, so the title may name a shop or counter in it.
 */
const listed = (id: number, title: string, estate: string, mobile: string): ListedPlace => {
  const { lat, lng, address } = placeAt(estate)
  return { id, title, address, lat, lng, name: '服务台', mobile }
}

/**
 * What a scene must say for itself; anything else may be left to the defaults in `scene`.
 */
interface Told extends Partial<Omit<Scene, 'kind' | 'title' | 'id'>> {
  id: number
  title: string
  picture: Picture
  kind: Scene['kind']
  kindTitle: string
}

/**
 * What is told comes last and wins over the defaults, even over the link. The link depends on the
 * layout: scene 2 gets `diy?id=2`, and scene 4, which is decorated, gets `idiy?id=4`.
 */
const scene = (told: Told): Scene => ({
  start: 'address',
  mayBeNearby: false,
  places: [],
  labels: [],
  hint: '',
  questions: [],
  extras: {},
  isResting: false,
  isDecorated: false,
  link: `/plugin/pages/paotui/${told.isDecorated ? 'idiy' : 'diy'}?id=${told.id}`,
  ...told,
})

/**
 * A draft names these by index, `{ 1: 1 }` being 轻拿轻放 for 100. Add new ones at the end, or drafts
 * already filled in will mean another service. An option with a `refusal` still has a fee and is
 * still quoted, but cannot be ordered.
 */
const service = {
  title: '配送服务',
  options: [
    { text: '保温箱', fee: 200 },
    { text: '轻拿轻放', fee: 100 },
    { text: '专人直送', fee: 600, refusal: '附近暂无可以专送的骑手，请选择其他服务' },
  ],
}

/**
 * Ids must be unique, for the first match is taken, and ready-made errands count on 1, 2 and 5.
 * Place 303 borrows an estate through `listed` and then overrides address and coordinates, to have
 * one place where nobody rides. A `number` question charges for each piece above the first: with a
 * fee of 100, three pieces add 200. Question keys must differ between scenes, as a draft's answers
 * are told apart by key alone.
 */
export const scenes: Scene[] = [
  scene({
    id: 1,
    title: '帮我买',
    picture: { thing: '🛍️', tint: 'peach' },
    kind: 'buy',
    kindTitle: '代购',
    start: 'search',
    mayBeNearby: true,
    hint: '想买什么？写清品牌、规格和数量',
    labels: ['感冒药', '充电线', '鲜花', '早餐', '雨伞', '水果'],
    questions: [
      {
        key: 'buy_missing',
        title: '如果没有买到',
        kind: 'one',
        options: [{ text: '打电话给我' }, { text: '买类似的' }, { text: '不用买了' }],
      },
    ],
  }),
  scene({
    id: 2,
    title: '帮我送',
    picture: { thing: '🛵', tint: 'rose' },
    kind: 'delivery',
    kindTitle: '取送件',
    hint: '送什么？例如：一串钥匙，装在信封里',
    labels: ['钥匙', '文件', '蛋糕', '鲜花', '衣物'],
    questions: [{ key: 'send_photo', title: '物品照片', kind: 'pictures' }],
    extras: { f_service: service },
  }),
  scene({
    id: 3,
    title: '帮取药',
    picture: { thing: '💊', tint: 'mint' },
    kind: 'delivery',
    kindTitle: '代取',
    start: 'list',
    places: [
      listed(301, '栗城人民医院门诊药房', '栗城人民医院', '13800571301'),
      listed(302, '文昌社区卫生中心', '文昌小区', '13800571302'),
      {
        ...listed(303, '东山疗养院药房', '栗城人民医院', '13800571303'),
        address: '东山疗养院',
        lat: 30.33,
        lng: 120.34,
      },
    ],
    hint: '取什么药？写上取药人姓名',
    labels: ['已缴费', '需要冷藏'],
    questions: [
      { key: 'drug_code', title: '取药码', kind: 'text', hint: '缴费单上的号码' },
      {
        key: 'drug_paper',
        title: '单据',
        kind: 'several',
        options: [{ text: '发票' }, { text: '用药说明' }, { text: '检查报告' }],
      },
    ],
  }),
  scene({
    id: 4,
    title: '帮我取',
    picture: { thing: '🎒', tint: 'sky' },
    kind: 'delivery',
    kindTitle: '取送件',
    isDecorated: true,
    questions: [
      {
        key: 'fetch_kind',
        title: '取什么',
        kind: 'one',
        options: [
          { text: '文件', thing: '📄' },
          { text: '钥匙', thing: '🔑' },
          { text: '电脑', thing: '💻', fee: 300 },
          { text: '衣物', thing: '👕' },
        ],
      },
      { key: 'fetch_count', title: '件数', kind: 'number', fee: 100, most: 6, note: '第二件起每件加1元' },
      {
        key: 'fetch_note',
        title: '说明',
        kind: 'text',
        hint: '在哪里、找谁拿',
        options: [{ text: '放在前台，' }, { text: '到了打电话，' }],
      },
      { key: 'fetch_care', title: '易碎品，轻拿轻放', kind: 'switch', fee: 200 },
      { key: 'fetch_photo', title: '照片', kind: 'pictures', most: 3 },
    ],
  }),
  scene({
    id: 5,
    title: '取快递',
    picture: { thing: '📦', tint: 'honey' },
    kind: 'kuaidi',
    kindTitle: '快递代取',
    start: 'none',
    isDecorated: true,
    places: [
      listed(501, '菜鸟驿站（滨江花园店）', '滨江花园', '13800571501'),
      listed(502, '丰巢柜（江南里 1 幢）', '江南里', '13800571502'),
      listed(503, '学府新村快递站', '学府新村', '13800571503'),
    ],
    questions: [
      {
        key: 'parcel_help',
        title: '顺便帮忙',
        kind: 'several',
        options: [
          { text: '送上楼', thing: '🏠', fee: 200 },
          { text: '带走垃圾', thing: '🗑️', fee: 100 },
          { text: '拆箱', thing: '✂️' },
        ],
      },
    ],
  }),
  scene({
    id: 6,
    title: '超市代买',
    picture: { thing: '🛒', tint: 'mint' },
    kind: 'buy',
    kindTitle: '代购',
    start: 'search',
    mayBeNearby: true,
    isDecorated: true,
    questions: [
      {
        key: 'shop_list',
        title: '购物清单',
        kind: 'text',
        hint: '例如：牛奶两盒、鸡蛋一板',
        options: [{ text: '牛奶一箱，' }, { text: '鸡蛋一板，' }, { text: '纸巾一提，' }],
      },
    ],
  }),
  scene({
    id: 7,
    title: '帮排队',
    picture: { thing: '🎫', tint: 'rose' },
    kind: 'delivery',
    kindTitle: '代排队',
    hint: '在哪里排队？',
    isResting: true,
  }),
]

/**
 * Id 0 is no scene of the list, so `sceneOf` does not find these; they are reached by kind through
 * `shopScenes`. The link carries the kind as `mode`.
 */
const shopScene = (kind: 'take' | 'send', title: string, kindTitle: string): ErrandScene => ({
  id: 0,
  title,
  picture: { thing: '🏪', tint: kind === 'take' ? 'sky' : 'peach' },
  kind,
  kindTitle,
  link: `/plugin/pages/paotui/store/order/diy?mode=${kind}`,
})

/** What shops send riders for: something is brought to them, or taken from there to a customer. */
export const shopScenes = { take: shopScene('take', '帮我取', '帮取'), send: shopScene('send', '帮我送', '帮送') }

/** What waits at a pick-up point, by size. */
export const parcelSizes = [
  { id: 1, title: '小件', description: '2公斤以内，一只手能拿', fee: 300 },
  { id: 2, title: '中件', description: '5公斤以内，鞋盒大小', fee: 500 },
  { id: 3, title: '大件', description: '20公斤以内，需要双手搬', fee: 1000 },
]
/**
 * Parcels beyond the fifth are left out of a quote without a message.
 */
export const mostParcels = 5

/**
 * Takes ids as they come from a request: '2' finds scene 2. A missing id becomes NaN, which equals
 * nothing, so the result is undefined.
 */
export const sceneOf = (id: string | number | undefined): Scene | undefined =>
  scenes.find((scene) => scene.id === Number(id))
