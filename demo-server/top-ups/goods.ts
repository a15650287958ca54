/*
 * Holds the catalogue of things that can be recharged. It is written as a compact nested table by
 * category, kind and option, and unfolded once at load into goods with ids and prices in cents.
 * The ids follow from the position in the table, so moving or inserting a row gives other ids to
 * the goods after it, and callers that name goods by number then get something else.
 */
import { cents } from '../base/money'

/** Something that can be recharged. Prices in cents. */
export interface TopUpGoods {
  id: number
  category: string
  title: string
  thing: string
  about: string
  /** What kind of number it takes. */
  account: string
  options: { id: number; title: string; sizes: TopUpSize[] }[]
  sold: number
}

export interface TopUpSize {
  id: number
  title: string
  price: number
  officialPrice: number
}

type Kind = Pick<TopUpGoods, 'title' | 'thing' | 'about' | 'account'>
/**
 * Keyed by the option's title, with the prices still in yuan; cents turns 29.8 into 2980 later.
 */
type Sizes = Record<string, [title: string, price: number, officialPrice: number][]>

const phone = { account: '请输入要充值的手机号' }
const shelves: [category: string, [Kind, Sizes][]][] = [
  [
    '话费',
    [
      [
        { title: '手机话费', thing: '📱', about: '三网通用，通常几分钟到账', ...phone },
        {
          快充: [
            ['30元', 29.8, 30],
            ['50元', 49.5, 50],
            ['100元', 98.8, 100],
          ],
          慢充: [
            ['100元', 95, 100],
            ['200元', 189, 200],
          ],
        },
      ],
      [{ title: '流量包', thing: '📶', about: '当月有效', ...phone }, { 全国流量: [['10GB', 18, 30]] }],
    ],
  ],
  [
    '影音会员',
    [
      [
        { title: '追剧会员', thing: '🎬', about: '手机、平板、电脑可用', account: '请输入会员绑定的手机号' },
        {
          黄金会员: [
            ['月卡', 15, 25],
            ['季卡', 45, 68],
          ],
          电视会员: [['月卡', 26, 40]],
        },
      ],
      [
        { title: '听歌会员', thing: '🎧', about: '无损音质，离线下载', account: '请输入会员绑定的手机号' },
        { 豪华会员: [['月卡', 12, 18]] },
      ],
    ],
  ],
  [
    '生活缴费',
    [
      [
        { title: '加油卡', thing: '⛽', about: '到账后请到加油站圈存', account: '请输入 19 位加油卡号' },
        {
          全国通用: [
            ['100元', 98.5, 100],
            ['500元', 492, 500],
          ],
        },
      ],
      [
        { title: '公交卡', thing: '🚌', about: '用手机贴卡写入余额', account: '请输入卡面号码' },
        { 栗城通: [['50元', 49.5, 50]] },
      ],
    ],
  ],
]

/**
 * Has to stand above topUpGoods, whose callback already counts it up while the module loads.
 */
let lastId = 0
export const topUpGoods: TopUpGoods[] = shelves.flatMap(([category, goods]) =>
  goods.map(([kind, options]): TopUpGoods => {
    const id = ++lastId
    // Ids are put together from positions: in goods 1 the second option is 11 and its second size
    // 100 + 10 + 1 = 111. They stay unique as long as there are at most ten options, and ten sizes
    // in each. The sold figure is derived from the id and so is the same after each start: goods 1
    // gives 260 + 617 = 877.
    return {
      ...kind,
      id,
      category,
      sold: 260 + ((id * 617) % 900),
      options: Object.entries(options).map(([title, sizes], place) => ({
        id: id * 10 + place,
        title,
        sizes: sizes.map(([title, price, officialPrice], index) => ({
          id: id * 100 + place * 10 + index,
          title,
          price: cents(price),
          officialPrice: cents(officialPrice),
        })),
      })),
    }
  }),
)

/**
 * A missing id becomes NaN, which equals no id, so the result is undefined.
 */
export const findTopUpGoods = (id: number | string | undefined): TopUpGoods | undefined =>
  topUpGoods.find((goods) => goods.id === Number(id))
