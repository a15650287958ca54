/*
 * Holds the news articles and serves them as a category list, as rows and one by one. Ids, dates
 * and categories are not written down but follow from the order of the articles, so changing that
 * order changes all three. Rows carry the ids that articleOf later takes.
 */
import { format, subDays } from 'date-fns'
import type { NewsCategory, NewsRow } from '../../src/records/information'
import { now } from '../base/clock'
import { picture, type Picture } from '../base/pictures'

/**
 * An article as it is written down; its id and date come from its place in the list.
 */
interface Article {
  category: string
  title: string
  picture: Picture
  text: string
}

/** The newest first. */
const articles: Article[] = [
  {
    category: '好店故事',
    title: '凌晨四点的牛骨汤：老巷子牛肉粉的第十二年',
    picture: { thing: '🍜', tint: 'peach' },
    text: `卷帘门四点拉开，第一锅牛骨已经滚了。老板说，汤里只有骨头、姜和时间。
粉是隔壁村里现做的，送来时还温着。十点以后，浇头卖完一样少一样。
想吃牛筋的，早点来。`,
  },
  {
    category: '平台动态',
    title: '雨天多等十分钟，我们补您配送费',
    picture: { thing: '☔', tint: 'sky' },
    text: `从本周起，雨天送达超过预计时间十分钟的订单，会自动补一张配送费优惠。
不用申请，送达后就在“红包”里。`,
  },
  {
    category: '吃喝指南',
    title: '夏天第一口：八家糖水铺，哪家最消暑',
    picture: { thing: '🍧', tint: 'rose' },
    text: `绿豆沙要熬到起沙，龟苓膏要微微发苦，冰粉要现搓。
我们在三十四度的下午跑了八家店。最惊喜的，是菜场门口那家没有招牌的。`,
  },
  {
    category: '好店故事',
    title: '她把大学城的炸鸡店开成了自习室',
    picture: { thing: '🍗', tint: 'honey' },
    text: `晚上九点以后，靠窗的六张桌子免费给学生用。
老板娘自己考了三年才毕业，她说，背书的时候有口热的，人就不慌。`,
  },
  {
    category: '平台动态',
    title: '骑手休息站开到了第五家，路过可以讨杯水',
    picture: { thing: '🛵', tint: 'mint' },
    text: `滨江路口的新站今天开门，有热水、充电口和一张能躺的椅子。
不只骑手，环卫工人和走累了的您，都可以进来坐坐。`,
  },
  {
    category: '吃喝指南',
    title: '一个人的晚饭：二十元以内吃好的九种方法',
    picture: { thing: '🍱', tint: 'mint' },
    text: `煲仔饭加一个蛋，牛肉粉不要汤多要菜，便当店七点以后的双拼。
价格都在二十元以内，份量我们都替您称过。`,
  },
  {
    category: '安心吃',
    title: '带“食安”标记的店，后厨我们都看过',
    picture: { thing: '✅', tint: 'mint' },
    text: `检查员每季度不打招呼上门一次，看冷柜温度、生熟分开和洗手池。
不合格的当天摘下标记，整改好再来。`,
  },
  {
    category: '好店故事',
    title: '晨光包子铺：三代人，一个面缸',
    picture: { thing: '🥟', tint: 'honey' },
    text: `面缸是爷爷留下的，酵头养了四十年。
孙子学的是设计，回来后只改了一样东西：袋子上印了每种馅的小画。`,
  },
  {
    category: '吃喝指南',
    title: '水果怎么挑：店主不一定告诉您的六件事',
    picture: { thing: '🍉', tint: 'rose' },
    text: `西瓜看瓜脐，越小越甜；芒果闻蒂头，有香味才熟。
送到家发现不对，拍张照片，水果店大多当场就赔。`,
  },
  {
    category: '平台动态',
    title: '夜里也能买药：两家药房开到凌晨',
    picture: { thing: '💊', tint: 'sky' },
    text: `江南和湖滨各有一家药房延长到凌晨一点，退烧药和创可贴半小时送到。
处方药仍需上传处方，由药师确认后配送。`,
  },
  {
    category: '安心吃',
    title: '外卖放多久还能吃？一张表说清楚',
    picture: { thing: '⏰', tint: 'peach' },
    text: `热菜两小时内吃完，凉菜和海鲜一小时。
吃不完的趁热分装放进冰箱，第二天彻底加热一次。再热第二次，就不要吃了。`,
  },
  {
    category: '好店故事',
    title: '花店打烊以后，剩下的花去了哪里',
    picture: { thing: '💐', tint: 'rose' },
    text: `每天九点，没卖完的花会扎成小束，送到街对面的病房。
护士说，最受欢迎的是向日葵。`,
  },
]

/**
 * Ids count from 1 at the newest, so an article added in front shifts all the others. Dates hang
 * on them as well: id 1 is dated two days ago, id 12 twenty-four days ago.
 */
const published = articles.map((article, index) => ({ id: index + 1, ...article }))

/**
 * A Set keeps the order of first appearance, which gives 好店故事, 平台动态, 吃喝指南 and 安心吃.
 */
const names = [...new Set(articles.map(({ category }) => category))]
/**
 * Ids are one above the position in names, and newsOf reverses that: category 3 is names[2], 吃喝指南.
 * An id past the end matches no article, while one that is not a number counts as all.
 */
export const newsCategories: NewsCategory[] = [
  { id: 0, name: '全部' },
  ...names.map((name, index) => ({ id: index + 1, name })),
]

/** The articles of a category; 0 = all. */
export const newsOf = (categoryId: number): NewsRow[] =>
  published
    .filter(({ category }) => !categoryId || category === names[categoryId - 1])
    .map(({ id, title, picture: thumb }) => ({
      id,
      title,
      thumb: picture(thumb),
      addtime_cn: format(subDays(now(), id * 2), 'yyyy-MM-dd'),
    }))

/**
 * Must undo the numbering of published: id 1 is articles[0]. For 0, an id past the end or NaN the
 * result is undefined, which the caller has to handle.
 */
export const articleOf = (id: number): Article | undefined => articles[id - 1]
