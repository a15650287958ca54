/*
 * Supplies the listings of the demo town's supermarkets, convenience stores and shops for snacks
 * and drinks, as one constant array built when the module loads. One entry points at the menu put
 * together in the supermarket folder; the others write theirs in place. There, single goods come
 * from dish, while range turns kinds and packs into an array of goods, so a shelf made of ranges
 * needs flat() before it is the plain list a menu holds. Offers and terms sit on the shop, whereas
 * traits such as memberPrice are handed to a single good.
 */
import { atLeast, dish, extras, labelled, memberPrice, secondHalfPrice, sold, special, was } from '../menu'
import { cheaperDelivery, firstOrder, gift, memberPrices, moneyOff, secondHalf, specials, vouchers } from '../offers'
import { addOns, extraFee } from '../order-terms'
import type { Shop } from '../shop'
import { supermarket } from './supermarket'
import { range } from './supermarket/shelf'

/**
 * Each option has its own amount, 0 for the straw and 0.5 for the bag. It goes in after the packs
 * of the cola range, and range hands its traits on to each good it makes, so both 经典 and 无糖 carry
 * it.
 */
const atTheTill = extras({ 吸管: 0, 购物袋: 0.5 }, '顺手带上')

/**
 * Some figures depend on each other and have to be changed together. In the first shop 59 opens
 * addOns, moneyOff and cheaperDelivery alike, and the 4 in cheaperDelivery equals deliveryPrice.
 * The night fee of 夜猫酒水 is 2 both as the amount and in the sentence beside it. Its member price is
 * typed in, not worked out: 28 × 0.9 = 25.2, so a new beer price needs a new member price. As for
 * ranges, 薯片 has three kinds in one pack and 海苔 two, so 整包 holds five goods after flat().
 */
export const markets: Shop[] = [
  {
    title: '惠家生活超市',
    thing: '🛒',
    channels: ['大型超市'],
    address: '江南大道 632 号',
    content: '上千种日用百货，一小时到家',
    notice: '冷冻商品用保温袋单独送；称重商品多退少补。',
    terms: { addOns: addOns(59, { '有芯卷纸 10 卷': 15.9, '厨房湿巾 80 片': 6.9, '薰衣草洗衣液 1kg': 9.9 }) },
    menu: supermarket,
    menuLayout: 4,
    score: 4.7,
    sailed: 2950,
    minimum: 29,
    deliveryPrice: 4,
    deliveryMinutes: 45,
    packingFee: 0.5,
    isPunctual: true,
    offers: [moneyOff(59, 8), moneyOff(99, 15), specials, memberPrices(9), cheaperDelivery(59, 4), vouchers],
    praise: ['什么都有'],
  },
  {
    title: '亮灯便利店',
    thing: '🏪',
    channels: ['便利店'],
    address: '梧桐路 396 号',
    content: '二十四小时亮着灯',
    minimum: 10,
    deliveryPrice: 2,
    deliveryMinutes: 20,
    packingFee: 0,
    offers: [secondHalf, firstOrder(3)],
    terms: { delivers: 'now' },
    menu: {
      热食: [
        dish('关东煮（5串）', 12, '🍢', '萝卜、鱼丸、海带、魔芋、豆腐', sold(1560, 340)),
        dish('烤肠', 4, '🌭', '', secondHalfPrice),
        dish('茶叶蛋', 2, '🥚', '', atLeast(2)),
      ],
      饭团三明治: [
        range('饭团', '🍙', ['金枪鱼', '辣鸡'], { '1 个': 6 }),
        range('三明治', '🥪', ['鸡蛋', '火腿'], { '1 个': 9.8 }),
      ].flat(),
      喝的: [
        range('可乐', '🥤', ['经典', '无糖'], { '500ml': 3.5 }, atTheTill),
        range('咖啡', '☕', ['现磨美式', '现磨拿铁'], { 中杯: 9 }),
      ].flat(),
      应急: [dish('充电线', 19.9, '🔌'), dish('雨伞', 25, '☂️'), dish('纸巾', 2, '🧻')],
    },
  },
  {
    title: '左邻便利·江北店',
    thing: '🏪',
    channels: ['便利店'],
    address: '江北大道 516 号',
    content: '下楼就到，不下楼也到',
    minimum: 12,
    packingFee: 0,
    offers: [moneyOff(25, 3)],
    menu: {
      冰柜: [
        range('雪糕', '🍦', ['香草', '绿豆', '巧克力'], { 单支: 4 }),
        range('酸奶', '🥛', ['原味', '草莓'], { '200g': 7.9 }),
      ].flat(),
      泡面加料: [
        dish('桶装方便面', 5, '🍜'),
        dish('卤蛋', 2.5, '🥚'),
        dish('火腿肠', 2, '🌭'),
        dish('榨菜', 1.5, '🥒'),
      ],
      日用: [dish('牙刷牙膏套装', 15, '🪥'), dish('垃圾袋', 9.9, '🛍️'), dish('电池（4粒）', 12, '🔋')],
    },
  },
  {
    title: '嘴巴停不下零食铺',
    thing: '🍿',
    channels: ['零食铺'],
    address: '学府路 428 号',
    content: '称斤卖的零食，尝着买',
    offers: [moneyOff(39, 6), gift(59, '辣条一包')],
    menu: {
      称重零食: [
        dish('散装软糖', 12.8, '🍬', '约半斤'),
        dish('散装沙琪玛', 11.8, '🍯', '约半斤'),
        dish('散装豆干', 13.8, '🧈', '约半斤'),
        dish('散装果冻', 9.8, '🍮', '约半斤'),
      ],
      整包: [
        range('薯片', '🥔', ['原味', '番茄味', '烧烤味'], { '70g': 6.9 }),
        range('海苔', '🌿', ['原味', '肉松夹心'], { '36g': 12.8 }),
      ].flat(),
      大礼包: [
        dish('追剧零食包', 39.9, '🎁', '十二样', was(52), special(35.9, 1)),
        dish('春游零食包', 49.9, '🎒', '十五样', labelled('人气')),
      ],
    },
  },
  {
    title: '夜猫酒水',
    thing: '🍻',
    channels: ['酒水', '便利店'],
    address: '滨江路 668 号',
    content: '冰的，二十分钟到',
    notice: '不卖给未成年人，送到时请出示证件。',
    minimum: 30,
    deliveryMinutes: 20,
    deliversItself: true,
    packingFee: 0,
    offers: [moneyOff(99, 12), vouchers],
    terms: { fees: [extraFee('夜间配送补贴', 2, '深夜骑手少，每单加收 2 元，全部付给骑手。')] },
    menu: {
      啤酒: [
        dish('冰镇鲜啤（1L）', 28, '🍺', '当天酿', sold(890, 230), memberPrice(25.2)),
        dish('小麦白啤（6听）', 45, '🍻'),
        dish('无醇啤酒', 8, '🍺'),
      ],
      果酒洋酒: [dish('青梅酒', 58, '🍶', '500ml'), dish('起泡酒', 88, '🥂'), dish('威士忌', 168, '🥃', '700ml')],
      下酒: [dish('盐水花生', 9, '🥜'), dish('鸭脖', 15, '🍗'), dish('冰块（1kg）', 8, '🧊')],
    },
  },
  {
    title: '邻家小超市',
    thing: '🧺',
    channels: ['大型超市', '便利店'],
    address: '百花路 60 号',
    content: '小区门口的老板娘，什么都帮你留',
    deliversItself: true,
    minimum: 15,
    deliveryPrice: 1,
    packingFee: 0,
    menu: {
      米油: [
        dish('东北大米 5kg', 46, '🌾'),
        dish('葵花籽油 5L', 75, '🌻'),
        dish('鸡蛋（10枚）', 12, '🥚'),
        dish('挂面 1kg', 12.5, '🍝'),
      ],
      日用: [dish('抽纸（6包）', 14.9, '🧻'), dish('洗衣液 3kg', 36.9, '🧴'), dish('洗洁精', 7.5, '🧼')],
      零食饮料: [
        range('可乐', '🥤', ['经典', '无糖'], { '2L': 7.5 }),
        range('瓜子', '🌻', ['原香', '五香'], { '500g': 18.9 }),
      ].flat(),
    },
  },
]
