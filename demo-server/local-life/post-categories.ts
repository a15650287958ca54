import type { PostCategory as CategoryReply, PostTerms } from '../../src/records/posts'
import { refuse } from '../ask'
import { yuan } from '../base/money'
import { picture, type Picture } from '../base/pictures'

/** What posts are about, and what it takes to publish one there. Money in cents. */
export interface PostCategory {
  id: number
  title: string
  picture: Picture
  below: { id: number; title: string }[]
  tags: string[]
  fee: number
  /** How many posts can be on top at a time. */
  topPlaces: number
  hidesNames: boolean
  /** Only for members whose name is proved. */
  wantsNames: boolean
  /** A chat of people who are interested. */
  group: string
}

type Written = [
  title: string,
  thing: string,
  tint: Picture['tint'],
  tags: string,
  more?: Partial<PostCategory>,
  below?: string,
]

const written: Written[] = [
  ['邻里互助', '🤝', 'honey', '求助 通知 团购 白送', { hidesNames: true, group: '栗城邻里群' }],
  ['寻人寻物', '🔎', 'sky', '寻人 寻宠 寻物 失物招领 重谢', { topPlaces: 1 }],
  [
    '二手闲置',
    '🛋️',
    'sky',
    '可自提 可小刀 九成新 免费送 求购',
    { group: '栗城二手群' },
    '家具家电 手机数码 母婴用品 运动户外 图书文具',
  ],
  ['求职招聘', '💼', 'peach', '包吃住 周末双休 日结 兼职 长期', { fee: 500 }, '招人 求职'],
  ['房屋租售', '🏠', 'mint', '朝南 可养宠 无中介费 拎包入住 合租', { fee: 1000, wantsNames: true }, '出租 求租 转让'],
  ['拼车顺风', '🚗', 'rose', '上下班 长期 今天出发 可带行李'],
  ['宠物', '🐾', 'mint', '免费领养 求领养 寄养 配种勿扰', { group: '栗城铲屎官群' }],
  ['同城活动', '🎉', 'rose', '免费 AA 新人友好 周末', { group: '周末一起玩' }],
  ['家政维修', '🔧', 'honey', '上门 明码标价 当天到', { fee: 500 }],
]

export const postCategories: PostCategory[] = written.map(([title, thing, tint, tags, more, below = ''], index) => ({
  id: index + 1,
  title,
  picture: { thing, tint },
  below: below
    .split(' ')
    .filter(Boolean)
    .map((title, place) => ({ id: (index + 1) * 100 + place + 1, title })),
  tags: tags.split(' '),
  fee: 0,
  topPlaces: 6,
  hidesNames: false,
  wantsNames: false,
  group: '',
  ...more,
}))

/** Days on top and their price. */
const topPrices: Record<string, number> = { 1: 200, 3: 500, 7: 1000, 30: 3000 }
export const topPriceOf = (days: number): number => topPrices[days] ?? 0

export const postCategory = (id: string | number | undefined): PostCategory =>
  postCategories.find((category) => category.id === Number(id)) ?? refuse('请选择发布的分类')

/** Categories without others in them say nothing of those. */
export const toCategoryReply = ({ id, title, picture: thumb, below }: PostCategory): CategoryReply => ({
  id,
  parentid: 0,
  title,
  thumb: picture(thumb),
  child: below.length ? below.map((child) => ({ ...child, parentid: id })) : undefined,
})

export const toTerms = ({ tags, fee, hidesNames }: PostCategory): PostTerms => ({
  tags,
  price: yuan(fee),
  anonymous_status: hidesNames ? 1 : 0,
  config: { stick_price: Object.fromEntries(Object.keys(topPrices).map((day) => [day, { day }])) },
})
