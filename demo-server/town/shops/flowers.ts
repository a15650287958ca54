/*
 * Gathers the flower and plant shops, which differ from the kitchens mostly in how an order is
 * placed and delivered. Two of them therefore carry terms of their own, which openShop lays over
 * the usual ones key by key. The wrapping choices are shared between two shops, the gifts sent
 * along belong to the bouquets of one.
 */
import { choices, dish, extras, inStock, labelled, memberPrice, sizes, sold, was } from '../menu'
import { firstOrder, gift, memberPrices, moneyOff, vouchers } from '../offers'
import { option, service } from '../order-terms'
import type { Shop } from '../shop'

const wrapped = choices({ 包装: ['牛皮纸', '雾面白', '深灰'], 贺卡: ['手写', '不要'] })
/**
 * Each figure comes on top of the bouquet: 向日葵与雏菊 at 99 yuan with 花瓶 makes 128.
 */
const together = extras({ 花瓶: 29, 巧克力一盒: 39, 小熊: 35 }, '一起送')

/**
 * Terms told here replace the usual value of the same key as a whole, lists included: a shop's
 * services or readyNotes are not joined to the usual ones, so write out everything it should have.
 * Keys left out keep the usual value. 三月花事 needs a note with each order, which is why its hint
 * tells the customer to fill in 无, also the first ready note, when there is nothing to write.
 */
export const flowerShops: Shop[] = [
  {
    title: '三月花事',
    thing: '💐',
    channels: ['花束', '绿植'],
    address: '梧桐路 412 号',
    content: '每天清晨从花市挑回来',
    notice: '贺卡内容写在备注里，字会好好写。',
    score: 4.9,
    minimum: 39,
    deliveryPrice: 8,
    deliveryMinutes: 60,
    menuLayout: 3,
    takesPreorders: true,
    offers: [moneyOff(199, 20), memberPrices(9), vouchers],
    terms: {
      needsNote: true,
      noteHint: '贺卡上写什么？不用写就填“无”',
      readyNotes: ['无', '生日快乐', '早日康复', '谢谢你'],
      services: [service('专人送花', '需要专人捧着花送到吗？', option('专人手捧', 15, '不和别的订单拼车', [8, 20]))],
    },
    menu: {
      花束: [
        dish('十一枝红玫瑰', 129, '🌹', '一心一意', sold(430, 152), wrapped, together),
        dish('向日葵与雏菊', 99, '🌻', '送给看望的人', wrapped, together),
        dish('粉色郁金香', 139, '🌷', '十枝', memberPrice(125.1), wrapped, together),
        dish('康乃馨花束', 109, '🌸', '给妈妈', wrapped, together),
        dish('店主随心配', 168, '💐', '说出颜色就好', labelled('招牌'), wrapped, together),
      ],
      每周一花: [
        dish('家庭鲜切花', 39, '🌼', '一周一束，够插一瓶'),
        dish('百合三枝', 36, '🌺'),
        dish('尤加利叶', 15, '🌿'),
      ],
      绿植: [
        dish('绿萝', 25, '🪴', '好养'),
        dish('琴叶榕', 128, '🌳', '一米高', inStock(4)),
        dish('多肉三盆', 29, '🌵'),
      ],
    },
  },
  {
    title: '一束',
    thing: '🌷',
    channels: ['花束'],
    address: '湖滨路 284 号',
    content: '一家只做小花束的店',
    minimum: 29,
    deliveryPrice: 6,
    deliveryMinutes: 50,
    offers: [firstOrder(10)],
    menu: {
      小花束: [
        dish('桌上一束', 29, '🌼', '三五枝，刚刚好'),
        dish('一枝玫瑰', 15, '🌹', '', wrapped),
        dish('洋桔梗', 45, '🌸', '', wrapped),
        dish('满天星', 35, '💐', '', wrapped),
        dish('郁金香五枝', 59, '🌷', '', was(69), wrapped),
      ],
      搭一点: [dish('玻璃花瓶', 29, '🏺'), dish('鲜花保养剂', 3, '💧'), dish('香薰蜡烛', 49, '🕯️')],
    },
  },
  {
    title: '植觉绿植馆',
    thing: '🪴',
    channels: ['绿植'],
    address: '南山路 356 号',
    content: '送货上门，教你怎么养',
    deliversItself: true,
    offersPickup: false,
    minimum: 50,
    deliveryPrice: 10,
    deliveryMinutes: 90,
    offers: [gift(100, '营养土一袋'), moneyOff(200, 25)],
    terms: {
      delivers: 'booked',
      timeHint: '大株绿植需要两人搬运，请选一个家里有人的时间',
      confirmsAddress: true,
    },
    menu: {
      室内绿植: [
        dish('龟背竹', 78, '🌿', '', sizes({ 小盆: 0, 大盆: 60 })),
        dish('发财树', 98, '🌳', '', sizes({ 小盆: 0, 大盆: 90 })),
        dish('虎皮兰', 45, '🪴'),
        dish('小柠檬树', 68, '🍋', '会结果'),
        dish('仙人掌', 15, '🌵'),
      ],
      香草: [dish('薄荷', 12, '🌿'), dish('迷迭香', 16, '🌱'), dish('罗勒', 14, '🌿')],
      工具: [dish('营养土（5升）', 15, '🪣'), dish('洒水壶', 22, '💧')],
    },
  },
]
