/*
 * Lists the shops for milk tea, fruit tea and cold sweets in the demo town. Cup, ice, sugar and
 * topping options are built first and passed as traits to the drinks. The large menu made from
 * them goes into a partial shop that both branches of the chain spread, while the other shops
 * write shorter menus in place. Since some of the option groups also serve a shop outside the
 * chain, a change to them isn't confined to the chain's menu.
 */
import {
  choices,
  dish,
  extras,
  inStock,
  labelled,
  memberPrice,
  secondHalfPrice,
  sizes,
  sold,
  soldOut,
  special,
  was,
  type Menu,
} from '../menu'
import { cheaperDelivery, firstOrder, gift, memberPrices, moneyOff, secondHalf, vouchers } from '../offers'
import type { Shop } from '../shop'

/**
 * The large cup adds 3 to whatever the drink costs, and 中杯 is the listed price itself. 山野果茶 uses
 * this group too.
 */
const cups = sizes({ 中杯: 0, 大杯: 3 }, '杯型')
/**
 * For drinks that can also be served hot. Each key is a question of its own, so four temperatures
 * and five degrees of sugar give twenty combinations.
 */
const sweet = choices({
  温度: ['正常冰', '少冰', '去冰', '热'],
  甜度: ['全糖', '七分糖', '半糖', '三分糖', '不另加糖'],
})
/**
 * The counterpart of sweet without 热 and without 不另加糖, leaving twelve combinations. Fruit teas
 * take this one; giving them sweet would offer them hot.
 */
const cold = choices({ 温度: ['正常冰', '少冰', '去冰'], 甜度: ['全糖', '七分糖', '半糖', '三分糖'] })
/**
 * Each topping has its own price, added to that of the cup: a large 芋泥波波奶茶 is 17 + 3 = 20, and
 * with 黑糖珍珠 and 奶盖 it comes to 26.
 */
const pearls = extras({ 黑糖珍珠: 2, 椰果: 2, 布丁: 3, 芋圆: 3, 奶盖: 4 })

/**
 * Each drink takes just the groups that suit it: 原味茶 only has cups, and the drinks under 芝士奶盖 go
 * without pearls. 可可奶盖 is the one in that section with sweet in place of cold, so it can be
 * ordered hot. Member prices are finished amounts, 14 × 0.9 = 12.6 for 桂花乌龙奶茶.
 */
const halfSugar: Menu = {
  人气必点: [
    dish('黑糖珍珠鲜奶', 16, '🧋', '珍珠每四小时现煮', sold(1860, 470), secondHalfPrice, cups, sweet, pearls),
    dish('杨枝甘露', 19, '🥭', '整颗芒果，西柚粒粒分明', sold(1340, 390), labelled('招牌'), cups, cold, pearls),
    dish('芋泥波波奶茶', 17, '🧋', '荔浦芋头手捣', sold(990, 245), cups, sweet, pearls),
    dish('多肉葡萄', 19, '🍇', '一颗颗去皮的葡萄', sold(870, 230), special(15.9, 2), cups, cold, pearls),
  ],
  手作奶茶: [
    dish('半糖招牌奶茶', 12, '🧋', '阿萨姆红茶配鲜奶', secondHalfPrice, cups, sweet, pearls),
    dish('茉莉奶绿', 12, '🧋', '茶香清，不腻口', cups, sweet, pearls),
    dish('桂花乌龙奶茶', 14, '🧋', '撒一勺干桂花', memberPrice(12.6), cups, sweet, pearls),
    dish('焦糖布丁奶茶', 14, '🍮', '布丁满满一层', cups, sweet, pearls),
    dish('烤椰椰奶', 15, '🥥', '海南椰浆', cups, sweet, pearls),
    dish('厚乳红豆奶茶', 14, '🫘', '红豆煮到开花', cups, sweet, pearls),
    dish('血糯米奶茶', 15, '🍚', '能嚼的奶茶', cups, sweet, pearls),
    dish('抹茶鲜奶', 17, '🍵', '石磨抹茶', cups, sweet, pearls),
  ],
  鲜果茶: [
    dish('满杯橙子', 16, '🍊', '两个脐橙现榨', cups, cold, pearls),
    dish('霸气西瓜啵啵', 15, '🍉', '只在夏天', soldOut, cups, cold),
    dish('草莓啵啵茶', 18, '🍓', '丹东草莓', labelled('当季'), cups, cold, pearls),
    dish('百香果双响炮', 14, '🍹', '椰果、珍珠各一半', cups, cold, pearls),
    dish('手打柠檬茶', 13, '🍋', '香水柠檬捶三十下', sold(1120, 300), cups, cold),
    dish('油柑茉莉', 16, '🍏', '先涩后甘', cups, cold),
    dish('青提茉莉', 18, '🍇', '阳光青提', was(21), cups, cold, pearls),
    dish('水蜜桃乌龙', 17, '🍑', '桃肉粒粒', cups, cold, pearls),
  ],
  芝士奶盖: [
    dish('芝士四季春', 15, '🥛', '咸香奶盖，清爽茶底', cups, cold),
    dish('芝士莓莓', 20, '🍓', '草莓冰沙上盖云顶', cups, cold),
    dish('芝士芒芒', 20, '🥭', '芒果冰沙', cups, cold),
    dish('可可奶盖', 17, '🍫', '撒一层可可粉', cups, sweet),
  ],
  原味茶: [
    dish('冷泡茉莉', 8, '🍵', '十小时冷泡', cups),
    dish('炭焙乌龙', 9, '🍵', '热的更香', cups),
    dish('滇红', 9, '☕', '蜜香回甘', cups),
  ],
  小点心: [
    dish('海盐芝士蛋糕', 16, '🍰', '巴掌大，两个人分', inStock(9)),
    dish('肉松小贝', 8, '🧁', '沙拉酱现抹', memberPrice(7.2)),
    dish('原味蛋挞（2枚）', 9, '🥧', '一天三炉', secondHalfPrice),
    dish('华夫饼', 12, '🧇', '配枫糖', choices({ 口味: ['原味', '巧克力', '抹茶'] })),
    dish('糯米糍（3枚）', 12, '🍡', '芒果、草莓、抹茶各一'),
  ],
}

/**
 * Holds only what the branches have in common. The delivery terms happen to be alike in both, with
 * a minimum of 12 and a delivery price of 2, but are set in each branch, so changing one leaves
 * the other alone.
 */
const halfSugarChain = {
  thing: '🧋',
  channels: ['奶茶果茶'],
  content: '鲜奶、好茶、少一点糖',
  notice: '所有饮品都能做三分糖；去冰会补满茶底。',
  menu: halfSugar,
  menuLayout: 3,
  menuComesWhole: true,
  chain: '半糖手作奶茶',
} satisfies Partial<Shop>

/**
 * Fields after the spread take precedence over those of the chain. firstOrder(3) is offered by the
 * first branch only. secondHalf and vouchers are ready-made values and go in without a call,
 * unlike moneyOff or gift, which need their figures.
 */
export const teaShops: Shop[] = [
  {
    ...halfSugarChain,
    title: '半糖手作奶茶',
    address: '梧桐路 448 号',
    score: 4.8,
    sailed: 1800,
    minimum: 12,
    deliveryPrice: 2,
    deliveryMinutes: 24,
    offers: [secondHalf, moneyOff(30, 4), memberPrices(9), firstOrder(3)],
    praise: ['附近回头客最多'],
  },
  {
    ...halfSugarChain,
    title: '半糖手作奶茶·湖畔店',
    address: '湖滨路 252 号',
    score: 4.7,
    sailed: 1460,
    minimum: 12,
    deliveryPrice: 2,
    deliveryMinutes: 26,
    offers: [secondHalf, moneyOff(30, 4), memberPrices(9)],
  },
  {
    title: '山野果茶',
    thing: '🍹',
    channels: ['奶茶果茶'],
    address: '江南大道 566 号',
    content: '果子从山里来',
    offers: [moneyOff(25, 3), cheaperDelivery(20, 2)],
    menu: {
      鲜果茶: [
        dish('鸭屎香柠檬茶', 15, '🍋', '凤凰单丛打底', cups, cold),
        dish('杨梅冰茶', 17, '🍒', '仙居杨梅', was(20), cups, cold),
        dish('凤梨百香', 15, '🍍', '', cups, cold),
        dish('西柚青提', 17, '🍇', '', cups, cold),
      ],
      椰子水: [dish('生椰水', 13, '🥥', '整颗椰青开取'), dish('生椰抹茶', 17, '🍵', '', cups, cold)],
      酸奶: [
        dish('牛油果酸奶昔', 22, '🥑', '饱腹'),
        dish('蓝莓酸奶昔', 20, '🫐'),
        dish('草莓酸奶碗', 24, '🍓', '麦片另装'),
      ],
    },
  },
  {
    title: '甜里糖水铺',
    thing: '🍧',
    channels: ['糖水冰品'],
    address: '桂花街 58 号',
    content: '街坊吃了十几年的糖水',
    isInspected: true,
    offers: [moneyOff(30, 5), vouchers],
    menu: {
      热糖水: [
        dish('陈皮红豆沙', 10, '🫘', '十年新会陈皮'),
        dish('姜汁撞奶', 13, '🥛', '热的，现撞'),
        dish('桂花酒酿圆子', 12, '🍡'),
        dish('银耳莲子羹', 12, '🥣', '炖到出胶'),
      ],
      冰甜品: [
        dish('芒果绵绵冰', 22, '🍧', '两人份'),
        dish('芋圆烧仙草', 16, '🍨', '手搓芋圆', sold(720, 190)),
        dish('椰汁西米露', 11, '🥥'),
        dish('双皮奶', 12, '🍮', '顺德做法', memberPrice(10.8)),
      ],
      小吃: [dish('咸煎饼', 6, '🥯'), dish('萝卜糕', 9, '🍘', '煎到两面金黄')],
    },
  },
  {
    title: '云朵冰淇淋',
    thing: '🍦',
    channels: ['糖水冰品'],
    address: '湖滨路 268 号',
    content: '每天十二种口味，干冰配送',
    packingFee: 3,
    offers: [gift(50, '脆筒一只')],
    menu: {
      单球: [
        dish('香草', 15, '🍨', '看得见香草籽'),
        dish('海盐焦糖', 16, '🍨'),
        dish('抹茶', 16, '🍵'),
        dish('草莓雪芭', 16, '🍓', '不含奶'),
        dish('榴莲', 19, '🍦', '打开全屋都知道', inStock(6)),
      ],
      分享装: [dish('三球杯', 38, '🍨', '口味写在备注里'), dish('一升家庭桶', 98, '🍦', '够五六个人', was(118))],
      饮品: [dish('可可冰沙', 22, '🍫'), dish('浮云咖啡', 25, '☕', '冰淇淋泡咖啡')],
    },
  },
]
