/*
 * Holds the deals as plain data, written by hand. `deal` fixes the kind and returns a function
 * that writes one entry; the three functions made from it fill the list. What every deal has to
 * show comes as positional arguments, the rest as an object. Nothing is converted or checked here:
 * amounts stay in yuan, and running times stay in hours.
 */
import type { DealKind } from '../../src/records/deals'
import type { Tint } from '../base/pictures'

/** A deal as it is written down here; amounts in yuan. */
export interface WrittenDeal {
  /**
   * Decides which of the optional fields matter. In the list `friends` goes with kanjia, `team`
   * and `isSingle` with pintuan, and `most` with seckill, but the type doesn't enforce that.
   */
  kind: DealKind
  store: string
  title: string
  /**
   * One of the keys of `categories`. The type is a plain string, so a misspelt one still compiles.
   */
  category: string
  thing: string
  tint: Tint
  /**
   * For a bargain this is the floor, and `oldPrice` is where it starts. It must stay below
   * `oldPrice`, since the list of bargains divides by the difference. From 168 to 88 with 5
   * friends there are 80 yuan to cut, about 16 for each friend.
   */
  price: number
  oldPrice: number
  /** What one gets, each with a picture before it. */
  includes: string[]
  /**
   * Counts towards `stock`: 36 sold of 80 leave 44, and 40 of 40 leave nothing from the start.
   */
  sold: number
  /** Together with what is sold; no end of it when left out. */
  stock?: number
  /** How long it runs; below 0 it is over. */
  hours?: number
  /** How many cuts lead to the lowest price. */
  friends?: number
  /** How many buy together, and whether each buys just one. */
  team?: number
  isSingle?: boolean
  /** For one customer. */
  most?: number
}

/**
 * These three fields must be given. The others may be, including those that also come as
 * positional arguments.
 */
type More = Partial<WrittenDeal> & Pick<WrittenDeal, 'category' | 'sold' | 'includes'>

/**
 * Called twice: first with the kind, then with the deal itself. The prices go lowest first, so
 * [19.9, 36] sells for 19.9 instead of 36; swapped ones would still compile. `more` is spread
 * last, so a field repeated in it replaces the positional one.
 */
const deal =
  (kind: DealKind) =>
  (store: string, title: string, picture: [string, Tint], [price, oldPrice]: [number, number], more: More) => ({
    kind,
    store,
    title,
    thing: picture[0],
    tint: picture[1],
    price,
    oldPrice,
    ...more,
  })
/**
 * The names belong to the kinds by position: `bargain` writes kanjia, `team` pintuan and
 * `flashSale` seckill.
 */
const [bargain, team, flashSale] = [deal('kanjia'), deal('pintuan'), deal('seckill')]

/**
 * Each category with the emoji that stands for it. A new category in the list below needs its
 * entry here, as a key that is missing yields undefined when looked up.
 */
export const categories: Record<string, string> = {
  好吃正餐: '🍲',
  奶茶咖啡: '🧋',
  蛋糕甜点: '🍰',
  烧烤夜宵: '🍢',
  新鲜水果: '🍓',
  鲜花绿植: '💐',
  周末去玩: '🎨',
}

/**
 * The kinds take turns, so each has eight deals. The last three have negative hours and are over,
 * and the three before them are sold out, which gives every kind an example of both. A bargain
 * with 2 friends, such as the one for 9.9, gets no help from the townspeople; only real members
 * can cut its price.
 */
export const catalogue: WrittenDeal[] = [
  bargain('渝香烤鱼', '双人青花椒烤鱼套餐', ['🐟', 'peach'], [88, 168], {
    category: '好吃正餐',
    includes: ['🐟 青花椒烤鱼一条（约 2.5 斤）', '🥬 时蔬拼盘一份', '🍚 米饭两碗', '🍵 冰粉两碗'],
    sold: 36,
    stock: 80,
    friends: 5,
  }),
  team('半糖手作奶茶', '大杯奶茶任选两杯', ['🧋', 'rose'], [19.9, 36], {
    category: '奶茶咖啡',
    includes: ['🧋 菜单上任选两杯，大杯，可加一份小料'],
    sold: 218,
    stock: 300,
    team: 2,
  }),
  flashSale('老巷子牛肉粉·滨江店', '红烧牛肉粉双人餐', ['🍜', 'peach'], [39.9, 68], {
    category: '好吃正餐',
    includes: ['🍜 红烧牛肉粉（大碗）两碗', '🥟 鲜肉煎饺（8 只）一份', '🍵 桂花酸梅汤两杯'],
    sold: 172,
    stock: 2000,
    most: 5,
  }),
  bargain('三月花事', '周末花束手作课，材料全包', ['💐', 'rose'], [59, 129], {
    category: '周末去玩',
    includes: ['💐 一束当季鲜花，做好带走', '✂️ 工具、包装纸和围裙', '☕ 课间一杯热饮'],
    sold: 0,
    stock: 20,
    friends: 4,
  }),
  team('湖上人家', '六人湖鲜家宴', ['🦀', 'sky'], [298, 458], {
    category: '好吃正餐',
    includes: ['🐟 镜湖鱼头煲', '🦀 清蒸湖蟹六只', '🦐 白灼河虾', '🥬 两道时蔬，一道点心'],
    sold: 24,
    stock: 60,
    team: 5,
  }),
  flashSale('小确甜生日蛋糕', '六寸草莓奶油蛋糕', ['🍰', 'rose'], [88, 158], {
    category: '蛋糕甜点',
    includes: ['🍰 六寸草莓奶油蛋糕一个', '🕯️ 蜡烛、刀叉和生日帽'],
    sold: 45,
    stock: 50,
    most: 2,
    hours: 9,
  }),
  bargain('老码头烧烤', '四人烧烤拼盘', ['🍢', 'honey'], [99, 188], {
    category: '烧烤夜宵',
    includes: ['🍢 羊肉串二十串', '🍗 蜜汁鸡翅八只', '🌽 烤玉米四段', '🍺 鲜啤四杯'],
    sold: 58,
    stock: 100,
    friends: 6,
  }),
  team('果然鲜水果店', '当季水果礼盒，五斤装', ['🍓', 'mint'], [49.9, 79], {
    category: '新鲜水果',
    includes: ['🍓 奶油草莓一斤', '🍊 砂糖橘两斤', '🍎 红富士两斤'],
    sold: 133,
    stock: 200,
    team: 3,
  }),
  flashSale('转角咖啡', '拿铁五杯卡，三十天内喝完', ['☕', 'honey'], [59, 110], {
    category: '奶茶咖啡',
    includes: ['☕ 拿铁五杯，冷热都行，可换燕麦奶'],
    sold: 64,
    stock: 150,
    most: 3,
  }),
  bargain('甜里糖水铺', '糖水三件套，两个朋友就砍到底', ['🍨', 'honey'], [9.9, 29.9], {
    category: '蛋糕甜点',
    includes: ['🍨 陈皮红豆沙一碗', '🥛 姜汁撞奶一碗', '🥭 杨枝甘露一碗'],
    sold: 412,
    friends: 2,
  }),
  team('粤来煲仔饭', '煲仔饭双人餐', ['🍚', 'peach'], [39, 66], {
    category: '好吃正餐',
    includes: ['🍚 腊味煲仔饭一煲', '🍗 滑鸡煲仔饭一煲', '🍲 例汤两盅'],
    sold: 87,
    stock: 400,
    team: 2,
  }),
  flashSale('海里寿司', '主厨寿司拼盘（12 贯）', ['🍣', 'sky'], [78, 148], {
    category: '好吃正餐',
    includes: ['🍣 主厨当天挑的十二贯', '🍲 味噌汤一碗'],
    sold: 29,
    stock: 30,
    most: 2,
  }),
  bargain('石窑先生披萨', '十二寸披萨任选一个', ['🍕', 'peach'], [39, 88], {
    category: '好吃正餐',
    includes: ['🍕 菜单上任选一个十二寸披萨', '🥤 可乐两杯'],
    sold: 71,
    stock: 120,
    friends: 5,
    hours: 5,
  }),
  team('绿野轻食', '轻食五日卡，每人限一张', ['🥗', 'mint'], [99, 158], {
    category: '好吃正餐',
    includes: ['🥗 工作日五份轻食碗，每天一份'],
    sold: 46,
    stock: 100,
    team: 2,
    isSingle: true,
  }),
  flashSale('果捞公主', '全家福果捞两份', ['🍧', 'rose'], [26.8, 52], {
    category: '新鲜水果',
    includes: ['🍧 全家福果捞两份，可换西米底'],
    sold: 240,
    most: 4,
  }),
  bargain('麦香里烘焙', '亲子烘焙课，一大一小', ['🥐', 'honey'], [68, 158], {
    category: '周末去玩',
    includes: ['🥐 两小时课程，材料全包', '🎁 做好的面包带回家'],
    sold: 15,
    friends: 8,
  }),
  team('老灶火锅外送', '牛油火锅四人餐', ['🍲', 'rose'], [168, 268], {
    category: '好吃正餐',
    includes: ['🍲 牛油红锅', '🥩 肥牛、毛肚、黄喉各一份', '🥬 素菜六样', '🍵 酸梅汤一扎'],
    sold: 52,
    stock: 90,
    team: 4,
  }),
  flashSale('脆皮堂炸鸡汉堡', '两个人吃饱桶', ['🍗', 'honey'], [45, 79], {
    category: '烧烤夜宵',
    includes: ['🍗 吮指鸡块六块', '🍟 大薯条一份', '🥤 可乐两杯'],
    sold: 318,
    stock: 500,
    most: 5,
    hours: 30,
  }),
  bargain('植觉绿植馆', '一盆龟背竹，帮你上盆', ['🪴', 'mint'], [49, 118], {
    category: '鲜花绿植',
    includes: ['🪴 龟背竹一盆，约 60 厘米', '🏺 陶盆和营养土'],
    sold: 40,
    stock: 40,
    friends: 6,
  }),
  team('早安咖啡车', '手冲咖啡体验课', ['☕', 'peach'], [66, 120], {
    category: '周末去玩',
    includes: ['☕ 一小时课程，三支豆子', '🎁 一包 100 克咖啡豆'],
    sold: 24,
    stock: 24,
    team: 2,
  }),
  flashSale('首味石锅拌饭', '牛肉石锅拌饭', ['🍲', 'honey'], [16.8, 32], {
    category: '好吃正餐',
    includes: ['🍲 牛肉石锅拌饭一份', '🥬 小菜三碟'],
    sold: 200,
    stock: 200,
  }),
  bargain('云朵冰淇淋', '冰淇淋四球杯', ['🍨', 'sky'], [19, 48], {
    category: '蛋糕甜点',
    includes: ['🍨 任选四球'],
    sold: 64,
    stock: 100,
    friends: 3,
    hours: -20,
  }),
  team('村口糕点铺', '鲜肉月饼，八只装', ['🥮', 'honey'], [29, 48], {
    category: '蛋糕甜点',
    includes: ['🥮 鲜肉月饼八只，当天现烤'],
    sold: 156,
    stock: 180,
    team: 3,
    hours: -44,
  }),
  flashSale('虾塘边小龙虾', '十三香小龙虾三斤', ['🦞', 'rose'], [99, 178], {
    category: '烧烤夜宵',
    includes: ['🦞 十三香小龙虾三斤', '🍜 拌面两份'],
    sold: 88,
    stock: 100,
    hours: -3,
  }),
]
