/*
 * Lists the burger, pizza and wrap shops, two of them branches of one chain. What the branches
 * share sits in one object that each spreads before adding its own title, address and figures, so
 * a change to the chain's menu reaches both. Price tables, option sets, menu and chain object
 * build on one another in that order while the module loads, and the list of shops comes last
 * because it needs them all.
 */
import {
  base,
  choices,
  dish,
  extras,
  labelled,
  maybe,
  memberPrice,
  notAlone,
  parts,
  secondHalfPrice,
  sizes,
  sold,
  special,
  upTo,
  was,
  type Menu,
} from '../menu'
import { firstOrder, memberPrices, moneyOff, secondHalf, vouchers } from '../offers'
import type { Shop } from '../shop'

/**
 * Extras for single burgers, priced per piece on top of the burger: 脆皮鸡腿堡 at 18 yuan with 加培根 and
 * 加芝士片 comes to 24. The set meal does not take them.
 */
const extra = extras({ 加芝士片: 2, 加培根: 4, 加肉饼: 8, 加酸黄瓜: 1 })
const sauces = choices({ 蘸酱: ['番茄酱', '蜂蜜芥末', '甜辣酱', '烧烤酱'] })
/**
 * A bare price table rather than a finished option set, because upTo in the set meal wants the
 * prices themselves. The figures are what a drink adds to the meal; the same drinks sold singly
 * under 饮料 have their own prices, so 可乐 is 0 here and 7 there.
 */
const drinks = { 可乐: 0, 柠檬红茶: 0, 鲜橙汁: 4, 热牛奶: 2 }

/**
 * In the set meal the base figures are whole prices and the other parts are added: 双层牛肉堡 35.9,
 * 鸡块五块 2, 鲜橙汁 4 and the larger portion 5 make 46.9. The dish's own 29.9 repeats the cheapest base,
 * so the two have to change together.
 */
const crispy: Menu = {
  超值套餐: [
    dish(
      '自选汉堡套餐',
      29.9,
      '🍔',
      '汉堡、小食、饮料各一',
      sold(1580, 377),
      labelled('招牌'),
      parts(
        base('汉堡', { 脆皮鸡腿堡: 29.9, 双层牛肉堡: 35.9, 鳕鱼堡: 32.9 }),
        upTo(1, '小食', { 中薯条: 0, 鸡块五块: 2, 玉米杯: 0 }, 1),
        upTo(1, '饮料', drinks, 1),
        maybe('换大份', { 薯条饮料都换大: 5 }),
      ),
    ),
    dish('两个人吃饱桶', 69, '🍗', '鸡腿堡两个、鸡翅四只、薯条、可乐两杯', was(92)),
    dish('一个人的炸鸡', 32, '🍗', '原味鸡两块、薯条、可乐', sauces),
    dish('周末分享桶', 109, '🍗', '十二块炸鸡、薯条两份', was(138)),
    dish('儿童餐', 26, '🧸', '小汉堡、玉米杯、牛奶，送小玩具'),
  ],
  汉堡: [
    dish('脆皮鸡腿堡', 18, '🍔', '整块腿排，现炸', sold(1940, 488), special(12.9, 2), extra),
    dish('双层牛肉堡', 26, '🍔', '两块安格斯肉饼', extra),
    dish('藤椒鸡排堡', 19, '🍔', '麻得刚好', extra),
    dish('鳕鱼堡', 21, '🐟', '塔塔酱', extra),
    dish('菠萝培根堡', 25, '🍍', '', extra),
    dish('蘑菇芝士堡', 24, '🍄', '素食可选', extra),
    dish('早餐蛋堡', 12, '🥯', '', extra),
  ],
  炸鸡: [
    dish('原味炸鸡（1块）', 12, '🍗', '', secondHalfPrice, choices({ 部位: ['鸡腿', '鸡胸', '随机'] })),
    dish('香辣鸡翅（4只）', 18, '🍗', '', memberPrice(16.2), sauces),
    dish('黄金鸡块（10块）', 17, '🍗', '', sauces),
    dish('韩式甜辣炸鸡', 32, '🍗', '裹酱，配年糕'),
    dish('椒盐鸡米花', 13, '🍿'),
    dish('烤翅桶（8只）', 38, '🍖', '奥尔良口味'),
  ],
  小食: [
    dish('薯条', 9, '🍟', '粗薯，撒海盐', sizes({ 小份: 0, 中份: 3, 大份: 5 })),
    dish('芝士薯格', 15, '🧀'),
    dish('洋葱圈', 12, '🧅'),
    dish('玉米杯', 8, '🌽'),
    dish('凯撒沙拉', 19, '🥗', '酱另装'),
    dish('番茄浓汤', 13, '🥣'),
  ],
  甜品: [
    dish('苹果派', 8, '🥧', '烫，小心', secondHalfPrice),
    dish('脆筒', 5, '🍦'),
    dish('巧克力圣代', 11, '🍨'),
    dish('糖霜甜甜圈', 9, '🍩'),
  ],
  饮料: [
    dish('可乐', 7, '🥤', '', sizes({ 中杯: 0, 大杯: 2 }), choices({ 冰: ['正常冰', '少冰', '去冰'] })),
    dish('柠檬红茶', 8, '🍋', '', sizes({ 中杯: 0, 大杯: 2 })),
    dish('鲜橙汁', 13, '🍊'),
    dish('热牛奶', 8, '🥛'),
    dish('番茄酱包', 0.5, '🥫', '', notAlone),
  ],
}

/**
 * With satisfies, the channel titles are checked yet keep their literal type, and the keys given
 * here stay certain. Annotated as Partial<Shop> instead, thing or menu could be undefined and the
 * spreads below would no longer make a Shop.
 */
const crispyChain = {
  thing: '🍔',
  channels: ['汉堡披萨'],
  content: '下单才下锅',
  notice: '炸鸡用透气盒装，到手还是脆的。',
  menu: crispy,
  menuLayout: 1,
  menuComesWhole: true,
  hasPockets: true,
  chain: '脆皮堂',
} satisfies Partial<Shop>

/**
 * The chain is spread first so that a branch can override what it shares. Both branches point at
 * the same menu, yet their dishes don't mix: numbered copies each dish with the id of its own
 * store.
 */
export const burgerShops: Shop[] = [
  {
    ...crispyChain,
    title: '脆皮堂炸鸡汉堡',
    address: '栗城大道 476 号',
    sailed: 2380,
    score: 4.7,
    minimum: 20,
    deliveryMinutes: 27,
    isPunctual: true,
    offers: [moneyOff(39, 6), secondHalf, memberPrices(9), firstOrder(6)],
    praise: ['到手还是脆的'],
  },
  {
    ...crispyChain,
    title: '脆皮堂炸鸡汉堡·湖滨店',
    address: '湖滨路 172 号',
    sailed: 1690,
    minimum: 20,
    deliveryMinutes: 29,
    offers: [moneyOff(39, 6), secondHalf, memberPrices(9)],
  },
  {
    title: '石窑先生披萨',
    thing: '🍕',
    channels: ['汉堡披萨'],
    address: '文昌路 306 号',
    content: '果木石窑，九十秒出炉',
    deliveryMinutes: 36,
    offers: [moneyOff(80, 15), vouchers],
    menu: {
      披萨: [
        dish('玛格丽特', 49, '🍕', '番茄、罗勒、水牛芝士', sizes({ 九寸: 0, 十二寸: 20 })),
        dish('意式香肠', 59, '🍕', '', sizes({ 九寸: 0, 十二寸: 22 })),
        dish('四种芝士', 62, '🧀', '蘸蜂蜜', sizes({ 九寸: 0, 十二寸: 22 })),
        dish('榴莲披萨', 79, '🍕', '金枕', sizes({ 九寸: 0, 十二寸: 30 })),
        dish('夏威夷', 55, '🍍', '有人爱，有人恨', sizes({ 九寸: 0, 十二寸: 20 })),
      ],
      意面焗饭: [dish('肉酱意面', 36, '🍝'), dish('奶油蘑菇意面', 38, '🍝'), dish('海鲜焗饭', 42, '🥘')],
      小食: [dish('蒜香面包', 15, '🥖'), dish('炸鱿鱼圈', 28, '🦑'), dish('蔬菜汤', 18, '🥣')],
    },
  },
  {
    title: '墨西哥卷饼王',
    thing: '🌯',
    channels: ['汉堡披萨', '轻食沙拉'],
    address: '学府路 508 号',
    content: '一只手就能吃完的午饭',
    offers: [moneyOff(30, 4)],
    menu: {
      卷饼: [
        dish('手撕牛肉卷', 28, '🌯', '', extras({ 加牛油果酱: 6, 加芝士: 3 })),
        dish('烤鸡肉卷', 24, '🌯', '', extras({ 加牛油果酱: 6, 加芝士: 3 })),
        dish('黑豆素卷', 20, '🫘'),
      ],
      塔可: [dish('鱼肉塔可（2只）', 26, '🌮'), dish('猪肉塔可（2只）', 24, '🌮')],
      小食: [dish('玉米片配莎莎酱', 16, '🌽'), dish('牛油果酱', 12, '🥑'), dish('墨西哥玉米', 13, '🌽')],
      饮料: [dish('青柠苏打', 10, '🍋'), dish('洛神花茶', 9, '🌺')],
    },
  },
]
