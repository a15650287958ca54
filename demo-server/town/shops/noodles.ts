/*
 * Lists the noodle shops of the demo town: branches of one chain, then shops with menus of their
 * own. Option groups come first, because the menus pass the same trait values to many dishes, and
 * a change to a group shows up wherever it is used. The chain's menu goes into a partial shop,
 * which the branches spread before adding title, address, ratings and offers. All of it is
 * constants evaluated once from top to bottom, so a group or menu must stand above its first use.
 */
import {
  atLeast,
  base,
  cardPrice,
  choices,
  dish,
  extras,
  inStock,
  labelled,
  memberPrice,
  notAlone,
  parts,
  secondHalfPrice,
  served,
  sizes,
  sold,
  soldOut,
  special,
  upTo,
  was,
  welfare,
  type Menu,
} from '../menu'
import { cheaperDelivery, firstOrder, memberPrices, moneyOff, vouchers } from '../offers'
import type { Shop } from '../shop'

/**
 * The amounts come on top of the dish's price, which is why the small bowl is 0. 山城小面馆 uses this
 * group as well, so a dearer large bowl here is dearer there too.
 */
const bowls = sizes({ 小碗: 0, 大碗: 3 }, '分量')
/**
 * Bare names without amounts, so the answer leaves the price alone. Shops outside the chain share
 * it, 陇上人家手工拉面 and 云上过桥米线 among them, and a level added or renamed here changes their dishes as
 * well.
 */
const spicy = choices({ 辣度: ['不辣', '微辣', '中辣', '特辣'] })
/**
 * Only the chain's menu takes these. With the bowl they add up: 原汤牛肉粉 at 22, a large bowl for 3
 * and 牛肉 for 8 make 33.
 */
const toppings = extras({ 煎蛋: 2, 牛肉: 8, 酸菜: 1, 青菜: 1 })
/**
 * Two questions in one trait: each key asks one and its array holds the answers. 原汤牛肉粉 is the only
 * dish with it, in the place where its neighbours take spicy.
 */
const inSoup = choices({ 汤底: ['原汤', '红汤', '干拌'], 葱花香菜: ['都要', '只要葱花', '都不要'] })

/**
 * The branches share this one object through alleyChain, so an edit here reaches them all. In
 * 单人粉面套餐, base holds whole prices, and its cheapest, 29, equals the price given to the dish; keep
 * those two equal. The upTo options are amounts on top: 酸汤肥牛粉 at 31, 炸春卷两根 for 2 and 煎蛋 for 2 make
 * 35. Member prices are written out by hand, such as 8 × 0.9 = 7.2 for 拍黄瓜, and don't follow when
 * the price changes.
 */
const alleyNoodles: Menu = {
  招牌热卖: [
    dish('红烧牛肉粉', 25, '🍜', '大块牛腩，现熬牛骨汤', sold(1280, 320), special(19.5, 2), bowls, spicy, toppings),
    dish('鲜肉煎饺（8只）', 12, '🥟', '底脆馅满，附蘸料', sold(860, 210)),
    dish('拍黄瓜', 8, '🥗', '蒜香微酸', sold(410, 96), memberPrice(7.2)),
    dish('桂花酸梅汤', 6, '🍵', '冰镇 500ml', sold(730, 166)),
    dish(
      '老巷子全家福粉',
      32,
      '🍲',
      '牛腩、牛筋、牛杂各一勺',
      labelled('招牌', '三种牛肉一次吃到'),
      bowls,
      spicy,
      toppings,
    ),
  ],
  粉面: [
    dish('原汤牛肉粉', 22, '🍜', '清汤鲜甜，牛肉薄切', sold(640, 158), bowls, inSoup, toppings),
    dish('酸汤肥牛粉', 24, '🍜', '番茄打底，酸得开胃', was(28), bowls, spicy, toppings),
    dish('牛杂粉', 23, '🍲', '牛肚牛肠，处理得干净', bowls, spicy, toppings),
    dish('牛筋面', 26, '🍜', '筋软弹牙，炖足四小时', cardPrice(23), bowls, spicy, toppings),
    dish('葱油拌面', 13, '🍝', '现炸葱油，拌开就香', choices({ 面: ['细面', '宽面'] }), toppings),
    dish('杂酱拌粉', 14, '🍝', '五花肉丁慢炒的酱', spicy, toppings),
    dish('番茄鸡蛋面', 15, '🍅', '番茄炒出沙，孩子爱吃', bowls, toppings),
    dish('素三鲜粉', 13, '🥬', '香菇、青菜、豆腐泡', bowls, spicy),
    dish('辣子鸡丁粉', 21, '🍜', '午市现炒，卖完为止', soldOut, bowls, spicy, toppings),
  ],
  小吃: [
    dish('卤牛肉（小份）', 18, '🥩', '150 克，切片带汁', memberPrice(16.2)),
    dish('炸春卷（4根）', 9, '🌯', '豆沙馅，外皮很脆', secondHalfPrice),
    dish('酥炸小黄鱼', 16, '🐟', '连骨头都酥', labelled('新品')),
    dish('茶叶蛋', 2, '🥚', '卤足一夜', atLeast(2), notAlone),
    dish('卤豆干', 4, '🧈', '吸满牛肉卤汁', notAlone),
    dish('红糖糍粑', 12, '🍡', '外脆里糯，黄豆粉现撒', welfare(8.8)),
    dish('皮蛋瘦肉粥', 9, '🥣', '早上六点出锅', served(6, 10)),
    dish('夜宵牛骨锅', 48, '🥘', '两三个人分着啃', served(18, 24)),
  ],
  凉菜: [
    dish('凉拌牛肚', 19, '🌶️', '红油、花生碎、香菜', spicy),
    dish('皮蛋豆腐', 10, '🥚', '嫩豆腐配松花蛋'),
    dish('糖醋心里美', 8, '🥗', '萝卜爽口解腻'),
    dish('香辣海带丝', 7, '🥬', '当天拌的'),
    dish('盐水毛豆', 9, '🫛', '带壳煮，咸淡正好'),
  ],
  饮品: [
    dish('现磨豆浆', 5, '🥛', '不加糖也有豆香', choices({ 温度: ['热', '冰'], 甜度: ['无糖', '少糖', '正常'] })),
    dish('冰红茶', 4, '🧃', '自己泡的，柠檬两片'),
    dish('玻璃瓶橙汽水', 5, '🍊', '小时候的味道'),
    dish('米酒酿圆子', 8, '🍡', '微甜，热的'),
    dish('矿泉水', 2, '💧', '550ml', notAlone),
  ],
  套餐: [
    dish(
      '单人粉面套餐',
      29,
      '🍱',
      '一碗粉、一份小吃、一杯饮料',
      parts(
        base('选一碗粉', { 原汤牛肉粉: 29, 酸汤肥牛粉: 31, 红烧牛肉粉: 33 }),
        upTo(1, '选小吃', { 煎饺四只: 0, 拍黄瓜: 0, 炸春卷两根: 2 }, 1),
        upTo(2, '再加一点', { 煎蛋: 2, 桂花酸梅汤: 5, 现磨豆浆: 4 }),
      ),
    ),
    dish('双人牛肉粉套餐', 56, '🍱', '红烧牛肉粉两碗、拍黄瓜、酸梅汤两杯', was(68), spicy),
    dish('周末家庭桶', 98, '🍲', '四碗粉、两份煎饺、一份卤牛肉', inStock(12), was(122)),
  ],
}

/**
 * With satisfies, the fields are checked against Shop, yet the constant keeps its own type, in
 * which each field written here is known to be present. Annotated as Partial<Shop> instead, they
 * would all turn optional, and a spread could no longer supply a field that Shop requires.
 */
const alleyChain = {
  thing: '🍜',
  channels: ['粉面馆'],
  content: '现熬牛骨汤，一碗热乎的',
  notice: '现熬牛骨汤，粉汤分装；辣度请在备注里说明。',
  menu: alleyNoodles,
  packingFee: 2,
  isInspected: true,
  chain: '老巷子牛肉粉',
} satisfies Partial<Shop>

/**
 * A branch spreads alleyChain first, so a field written after it wins; with the spread last, the
 * chain's values would replace the branch's own. Offers are left out of the chain because they
 * differ: 滨江店 has moneyOff(30, 6), 大学城店 moneyOff(25, 4). In 陇上人家手工拉面 the choice of noodle width is
 * written out for two dishes, so a new width has to go into both.
 */
export const noodleShops: Shop[] = [
  {
    ...alleyChain,
    title: '老巷子牛肉粉·滨江店',
    address: '滨江路 694 号',
    score: 4.9,
    sailed: 3200,
    deliveryMinutes: 28,
    offers: [moneyOff(30, 6), moneyOff(60, 15), memberPrices(9), vouchers, firstOrder(5)],
    praise: ['汤很鲜', '粉汤分装'],
  },
  {
    ...alleyChain,
    title: '老巷子牛肉粉·大学城店',
    address: '学府路 452 号',
    score: 4.7,
    sailed: 2680,
    deliveryMinutes: 31,
    offers: [moneyOff(25, 4), memberPrices(9)],
  },
  {
    ...alleyChain,
    title: '老巷子牛肉粉·湖滨店',
    address: '湖滨路 236 号',
    score: 4.8,
    sailed: 1940,
    deliveryMinutes: 33,
    offers: [moneyOff(30, 6), memberPrices(9), vouchers],
  },
  {
    title: '陇上人家手工拉面',
    thing: '🍜',
    channels: ['粉面馆'],
    address: '解放路 268 号',
    content: '师傅现拉，面条粗细随你选',
    sailed: 2150,
    deliveryMinutes: 30,
    offers: [moneyOff(28, 5), cheaperDelivery(20, 2)],
    menu: {
      拉面: [
        dish('清汤牛肉拉面', 16, '🍜', '一清二白三红四绿', choices({ 面: ['毛细', '二细', '韭叶', '大宽'] }), spicy),
        dish('红烧牛肉拉面', 22, '🍜', '牛腩大块', choices({ 面: ['毛细', '二细', '韭叶', '大宽'] }), spicy),
        dish('孜然羊肉炒面', 26, '🍝', '铁锅猛火', spicy),
        dish('番茄鸡蛋炒面片', 18, '🍅', '手揪面片'),
        dish('新疆大盘鸡拌面', 28, '🍗', '鸡肉、土豆、宽面', spicy),
      ],
      小食: [
        dish('酱牛肉一盘', 32, '🥩', '200 克'),
        dish('凉拌黄瓜', 8, '🥒'),
        dish('烤羊肉串', 5, '🍢', '肥瘦相间', atLeast(3)),
        dish('卤蛋', 2, '🥚', '', notAlone),
      ],
      饮料: [dish('三炮台盖碗茶', 12, '🍵', '桂圆、红枣、冰糖'), dish('杏皮水', 8, '🍑', '自己熬的')],
    },
  },
  {
    title: '山城小面馆',
    thing: '🌶️',
    channels: ['粉面馆', '川湘菜'],
    address: '文昌路 238 号',
    content: '十几种调料，一碗麻辣',
    offers: [moneyOff(20, 3), vouchers],
    menuLayout: 1,
    menu: {
      小面: [
        dish('麻辣小面', 11, '🍜', '油辣子每天现做', sold(930, 260), bowls, spicy),
        dish('豌杂面', 15, '🍜', '豌豆炖到起沙', bowls, spicy),
        dish('肥肠面', 22, '🍜', '肥肠软糯', bowls, spicy),
        dish('酸辣粉', 12, '🍜', '红薯粉，脆花生', bowls, spicy),
        dish('红油抄手', 14, '🥟', '十只，皮薄', spicy),
      ],
      小吃: [
        dish('现炸酥肉', 18, '🍖', '花椒粒很香'),
        dish('冰粉', 7, '🍧', '红糖、山楂、葡萄干'),
        dish('凉糕', 7, '🍮', '米香，配红糖'),
        dish('口水鸡', 22, '🍗', '鸡腿肉去骨', memberPrice(19.8)),
      ],
    },
  },
  {
    title: '云上过桥米线',
    thing: '🍲',
    channels: ['粉面馆'],
    address: '青年路 128 号',
    content: '汤、料、米线分开装，到家自己烫',
    deliveryPrice: 4,
    menuComesWhole: true,
    offers: [moneyOff(40, 8), firstOrder(4)],
    menu: {
      过桥米线: [
        dish('状元过桥米线', 32, '🍲', '十六样小料', labelled('招牌')),
        dish('菌菇过桥米线', 36, '🍄', '五种菌子熬汤'),
        dish('番茄过桥米线', 28, '🍅', '不辣，酸甜口'),
      ],
      小锅米线: [
        dish('小锅肉酱米线', 18, '🍜', '铜锅单煮', spicy),
        dish('豆花米线', 16, '🍜', '嫩豆花盖面', spicy),
        dish('焖肉米线', 19, '🍜', '', spicy),
      ],
      小吃: [
        dish('汽锅鸡', 38, '🍲', '只有鸡和水'),
        dish('炸乳扇', 16, '🧀', '裹玫瑰糖'),
        dish('鲜花饼（2枚）', 10, '🥮', '当天烤的'),
        dish('木瓜水', 7, '🍧', '清凉解辣'),
      ],
    },
  },
]
