/*
 * Sets out two coffee sellers and what they pour and bake. Cup sizes, temperatures and milk
 * changes are defined once and handed to the drinks they suit, so the price of a larger cup is
 * kept in a single place. The menus hold finished dishes by the time the list of shops is
 * exported, and openShop later adds ids and store defaults.
 */
import {
  cardPrice,
  choices,
  dish,
  extras,
  labelled,
  memberPrice,
  served,
  sizes,
  sold,
  special,
  was,
  type Menu,
} from '../menu'
import { firstOrder, memberPrices, moneyOff, vouchers } from '../offers'
import type { Shop } from '../shop'

/**
 * Added to the drink's price, as the milk changes are: 拿铁 at 20 yuan in a 大杯 with 换燕麦奶 comes to 20
 * + 3 + 4 = 27. Drinks sold in one size, such as 澳白, leave this set out.
 */
const cups = sizes({ 中杯: 0, 大杯: 3 }, '杯型')
const hotOrIced = choices({ 温度: ['热', '冰', '少冰'], 豆子: ['坚果调', '花果调'] })
const milk = extras({ 换燕麦奶: 4, 换厚牛乳: 3, 加一份浓缩: 4, 榛果糖浆: 2 }, '调整')

const cornerCoffee: Menu = {
  经典咖啡: [
    dish('美式', 15, '☕', '干净，苦得舒服', sold(1460, 330), special(9.9, 1), cups, hotOrIced, milk),
    dish('拿铁', 20, '☕', '鲜奶现打', sold(1210, 298), cups, hotOrIced, milk),
    dish('卡布奇诺', 20, '☕', '奶泡厚一点', cups, hotOrIced, milk),
    dish('澳白', 22, '☕', '双份短萃', hotOrIced, milk),
    dish('摩卡', 23, '🍫', '可可和咖啡各一半', cups, hotOrIced, milk),
    dish('焦糖玛奇朵', 24, '🍮', '先奶后咖', cups, hotOrIced, milk),
  ],
  特调: [
    dish('生椰拿铁', 21, '🥥', '椰浆打底', sold(1630, 410), labelled('人气'), cups, milk),
    dish('橙香美式', 19, '🍊', '鲜橙汁加浓缩', cups),
    dish('桂花酒酿拿铁', 24, '☕', '微微酒香', memberPrice(21.6), cups, milk),
    dish('海盐芝士拿铁', 24, '🧀', '', cups, milk),
    dish('冰博克', 26, '🥛', '浓缩牛奶，甜自奶来', cardPrice(22.9)),
    dish('气泡青柠冷萃', 22, '🍋'),
  ],
  手冲: [
    dish('耶加雪菲', 32, '☕', '柠檬、白花'),
    dish('云南保山', 28, '☕', '红糖、熟果', labelled('本季')),
    dish('曼特宁', 30, '☕', '草本、醇厚'),
    dish('瑰夏', 58, '☕', '每天十杯', was(68)),
  ],
  不含咖啡: [
    dish('热可可', 20, '🍫', '', cups),
    dish('抹茶拿铁', 22, '🍵', '', cups, milk),
    dish('伯爵奶茶', 19, '🫖', '', cups),
    dish('鲜榨橙汁', 18, '🍊', '不加水不加糖'),
  ],
  面包点心: [
    dish('黄油可颂', 13, '🥐', '早上七点出炉'),
    dish('杏仁可颂', 17, '🥐'),
    dish('肉桂卷', 16, '🍥', '热的时候最好吃'),
    dish('巴斯克蛋糕', 26, '🍰', '流心'),
    dish('提拉米苏', 28, '🍰', '含少许咖啡酒'),
    dish('蓝莓贝果', 14, '🥯', '配奶油奶酪'),
    dish('香蕉磅蛋糕', 15, '🍌'),
  ],
  早午餐: [
    dish('滑蛋吐司', 26, '🍳', '上午供应', served(7, 14)),
    dish('牛油果鸡胸三明治', 32, '🥪', '全麦面包'),
    dish('火腿芝士帕尼尼', 28, '🥪', '压得脆脆的'),
    dish('烟熏三文鱼贝果', 36, '🥯', '酸豆、莳萝'),
  ],
}

/**
 * Delivery and pickup have separate minimums, 20 and 15 yuan in 转角咖啡. Its notice repeats the 15 in
 * words, so the two must change together. A shop that tells no pickupMinimum, like 早安咖啡车, gets 0
 * and hands over an order of any amount.
 */
export const coffeeShops: Shop[] = [
  {
    title: '转角咖啡',
    thing: '☕',
    channels: ['咖啡'],
    address: '栗城大道 432 号',
    content: '自家烘豆，每周三出炉',
    notice: '自取满 15 元，店里留杯十五分钟。',
    menu: cornerCoffee,
    menuLayout: 3,
    sailed: 1620,
    score: 4.8,
    minimum: 20,
    pickupMinimum: 15,
    deliveryMinutes: 26,
    offers: [moneyOff(40, 6), memberPrices(9), vouchers],
    praise: ['豆子新鲜', '不催单也快'],
  },
  {
    title: '早安咖啡车',
    thing: '🫖',
    channels: ['咖啡', '包子早点'],
    address: '江北大道 604 号',
    content: '停在写字楼下的一辆小车',
    minimum: 10,
    offers: [firstOrder(3)],
    menu: {
      咖啡: [
        dish('车载美式', 9, '☕', '赶时间的一杯', hotOrIced),
        dish('车载拿铁', 13, '☕', '', hotOrIced, milk),
        dish('椰青冰美式', 14, '🥥'),
        dish('脏脏咖啡', 15, '🥛', '冷奶热咖'),
      ],
      早餐: [
        dish('火腿蛋三明治', 9, '🥪'),
        dish('水煮蛋', 2.5, '🥚'),
        dish('玉米杯', 6, '🌽'),
        dish('能量燕麦杯', 12, '🥣', '隔夜燕麦，配香蕉'),
      ],
    },
  },
]
