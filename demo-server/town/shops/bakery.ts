/*
 * Describes three bread and cake shops as plain data, which the town's list in shops/index.ts
 * spreads in. The dishes are built once, when the module loads, and two of the shops draw on the
 * same option sets, so those have to be defined before the first dish that takes them. No ids are
 * written here: openShop derives them from a dish's place in its menu, and turns the yuan amounts
 * into cents.
 */
import {
  cardPrice,
  choices,
  dish,
  extras,
  inStock,
  labelled,
  memberPrice,
  notAlone,
  secondHalfPrice,
  sizes,
  sold,
  special,
  was,
  type Menu,
} from '../menu'
import { cheaperDelivery, firstOrder, gift, memberPrices, moneyOff, vouchers } from '../offers'
import type { Shop } from '../shop'

/**
 * What a size adds to the dish's own price, hence the 0 for 六寸: 草莓奶油蛋糕 at 138 yuan comes to 198 in
 * 八寸 and 278 in 十寸. Cakes of two shops take this set, so a new figure changes both menus.
 */
const inches = sizes({ 六寸: 0, 八寸: 60, 十寸: 140 }, '尺寸')
const cakeExtras = extras({ 数字蜡烛: 3, 生日帽: 2, 加一套餐具: 2, 写字牌: 5 }, '配件')
const cream = choices({ 奶油: ['动物奶油', '少糖奶油'], 夹心: ['当季水果', '芋泥', '曲奇碎'] })

/**
 * The order counts, since openShop numbers dishes straight through the categories. As store 1, the
 * nine of 今日出炉 would be 10001 to 10009 and 草莓奶油蛋糕 10010; a dish put in between shifts the ids of
 * those after it.
 */
const wheatLane: Menu = {
  今日出炉: [
    dish('海盐卷', 6, '🥐', '底部焦脆', sold(2380, 590), labelled('招牌'), secondHalfPrice),
    dish('全麦核桃包', 16, '🍞', '无糖无油'),
    dish('法棍', 12, '🥖', '下午四点再出一炉'),
    dish('北海道吐司', 22, '🍞', '手撕拉丝', special(17.8, 1)),
    dish('芋泥肉松包', 13, '🥯', '', cardPrice(10.8)),
    dish('蒜香软法', 15, '🧄'),
    dish('菠萝油', 12, '🧈', '黄油另装'),
    dish('红豆面包', 9, '🫘'),
    dish('可颂', 13, '🥐', '二十七层', memberPrice(11.7)),
  ],
  生日蛋糕: [
    dish('草莓奶油蛋糕', 138, '🍰', '提前三小时', labelled('人气'), inches, cream, cakeExtras),
    dish('芒果千层', 158, '🥭', '二十层饼皮', inches, cakeExtras),
    dish('巧克力淋面蛋糕', 148, '🍫', '', inches, cakeExtras),
    dish('小熊生日蛋糕', 168, '🧸', '孩子最喜欢', inches, cream, cakeExtras),
    dish('寿桃蛋糕', 178, '🍑', '给长辈', inches, cakeExtras),
    dish('裸蛋糕', 128, '🎂', '看得见水果', inches, cream, cakeExtras),
  ],
  小蛋糕: [
    dish('提拉米苏杯', 22, '🍮'),
    dish('抹茶毛巾卷', 19, '🍵'),
    dish('栗子蒙布朗', 26, '🌰', '秋天限定'),
    dish('柠檬挞', 20, '🍋'),
    dish('舒芙蕾芝士', 24, '🧀'),
    dish('纸杯蛋糕（4只）', 28, '🧁'),
    dish('泡芙（6只）', 24, '🍥', '现灌奶油'),
  ],
  饼干伴手礼: [
    dish('蔓越莓曲奇', 26, '🍪', '200 克'),
    dish('杏仁瓦片', 28, '🥜', '150 克'),
    dish('凤梨酥（8枚）', 48, '🍍', '礼盒'),
    dish('蛋黄酥（6枚）', 42, '🥮', '', was(48)),
    dish('雪花酥', 25, '🍬', '250 克'),
    dish('碱水结', 11, '🥨'),
  ],
  喝的: [dish('巴氏鲜奶', 8, '🥛', '250ml'), dish('挂耳咖啡', 7, '☕', '一包', notAlone), dish('热可可', 16, '🍫')],
}

/**
 * Zeros have to be written out, because openShop fills gaps with ??: a packingFee of 0 stays free
 * where an absent one becomes 1 yuan, and a deliveryPrice of 0 stays free where an absent one
 * becomes 3.
 */
export const bakeries: Shop[] = [
  {
    title: '麦香里烘焙',
    thing: '🍞',
    channels: ['面包烘焙', '生日蛋糕'],
    address: '桂花街 72 号',
    content: '每天四炉，卖不完不过夜',
    notice: '生日蛋糕请提前三小时下单，备注里写上寿星的名字。',
    menu: wheatLane,
    menuLayout: 5,
    sailed: 1530,
    score: 4.8,
    minimum: 25,
    packingFee: 0,
    deliveryMinutes: 30,
    takesPreorders: true,
    offers: [moneyOff(50, 8), memberPrices(9), gift(128, '蜡烛餐具一套'), vouchers],
    praise: ['闻着味就来了'],
  },
  {
    title: '小确甜生日蛋糕',
    thing: '🎂',
    channels: ['生日蛋糕'],
    address: '江北大道 572 号',
    content: '两小时现做，冷链送达',
    deliversItself: true,
    offersPickup: false,
    deliveryPrice: 0,
    minimum: 88,
    deliveryMinutes: 120,
    offers: [firstOrder(20), moneyOff(200, 30)],
    menu: {
      生日蛋糕: [
        dish('鲜果盒子蛋糕', 98, '🍓', '', inches, cream, cakeExtras),
        dish('星空慕斯', 168, '🍰', '', inches, cakeExtras),
        dish('草莓塔', 188, '🍓', '六十颗草莓', inches, cakeExtras),
        dish('榴莲千层', 178, '🍰', '', inches, cakeExtras),
        dish('无蔗糖戚风', 118, '🎂', '', inches, cream, cakeExtras),
      ],
      下午茶: [dish('甜品台（20件）', 298, '🧁', '', inStock(3)), dish('杯子蛋糕（6只）', 68, '🧁')],
      配件: [dish('音乐蜡烛', 8, '🎁', '', notAlone), dish('气球一束', 25, '🎈'), dish('拍照道具', 18, '🎀')],
    },
  },
  {
    title: '村口糕点铺',
    thing: '🥮',
    channels: ['面包烘焙'],
    address: '百花路 132 号',
    content: '枣泥自己熬，猪油起酥',
    offers: [moneyOff(40, 5), cheaperDelivery(30, 3)],
    menu: {
      酥点: [
        dish('枣泥酥', 5, '🥮'),
        dish('鲜肉月饼', 6, '🥮', '下午两点出炉', sold(1240, 320)),
        dish('绿豆糕（8枚）', 22, '🫛'),
        dish('桃酥（半斤）', 16, '🍪'),
      ],
      软糕: [
        dish('桂花条头糕', 8, '🍡'),
        dish('马蹄糕', 12, '🍮'),
        dish('米糕', 4, '🍘'),
        dish('青团（4枚）', 16, '🍡', '豆沙、咸蛋黄', labelled('当季')),
      ],
    },
  },
]
