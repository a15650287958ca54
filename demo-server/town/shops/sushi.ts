/*
 * Lists the Japanese and Korean restaurants of the demo town. The menu of the sushi bar is a
 * constant of its own that a single shop refers to; the other shops hold theirs in place. Options
 * used for several dishes are named at the top, and those that fit one dish are written right
 * where it stands. Like the menus, they are evaluated once on loading, in the order of the code.
 */
import {
  choices,
  dish,
  extras,
  inStock,
  labelled,
  memberPrice,
  notAlone,
  sizes,
  sold,
  special,
  was,
  type Menu,
} from '../menu'
import { firstOrder, gift, memberPrices, moneyOff, vouchers } from '../offers'
import type { Shop } from '../shop'

/**
 * Given dish by dish, not to a whole section: 鳗鱼 and 玉子烧 go without it although they stand between
 * dishes that have it. A new dish gets the question only if the trait is passed to it.
 */
const wasabi = choices({ 芥末: ['多一点', '正常', '不要'] })
/**
 * One trait asking about both firmness and spring onion. It is for 豚骨拉面; 冷荞麦面 in the same section
 * doesn't take it.
 */
const noodles = choices({ 面的硬度: ['偏硬', '普通', '偏软'], 葱: ['要', '不要'] })

/**
 * Traits follow the description, so a dish without one still passes '' before wasabi. The member
 * price of 刺身三拼 is typed as a finished amount, 128 × 0.9 = 115.2, and has to be worked out again
 * when 128 changes.
 */
const seasideSushi: Menu = {
  主厨拼盘: [
    dish('主厨寿司拼盘（12贯）', 98, '🍣', '当天最好的鱼', sold(560, 162), labelled('招牌'), wasabi),
    dish('刺身三拼', 128, '🐟', '三文鱼、北极贝、甜虾', memberPrice(115.2), wasabi),
    dish('一个人的寿司（8贯）', 58, '🍱', '', special(42, 1), wasabi),
    dish('家庭分享盘（24贯）', 168, '🍣', '有孩子吃的熟食款', was(198), wasabi),
  ],
  握寿司: [
    dish('三文鱼（2贯）', 22, '🍣', '', wasabi),
    dish('炙烤三文鱼（2贯）', 25, '🍣', '火枪现炙', wasabi),
    dish('甜虾（2贯）', 26, '🦐', '', wasabi),
    dish('鳗鱼（2贯）', 28, '🍣', '蒲烧'),
    dish('玉子烧（2贯）', 12, '🍳', '微甜'),
    dish('北极贝（2贯）', 24, '🐚', '', wasabi),
    dish('海胆军舰（1贯）', 38, '🍣', '大连紫海胆', inStock(3), wasabi),
  ],
  卷物: [
    dish('加州卷（8块）', 32, '🍣'),
    dish('炸虾卷（8块）', 36, '🍤'),
    dish('黄瓜细卷（6块）', 14, '🥒'),
    dish('鳗鱼牛油果卷（8块）', 42, '🥑'),
    dish('辣味金枪鱼卷（8块）', 38, '🍣'),
  ],
  热食: [
    dish('天妇罗拼盘', 42, '🍤', '虾两只、蔬菜五样'),
    dish('照烧鸡腿', 32, '🍗'),
    dish('日式煎饺（6只）', 18, '🥟'),
    dish('章鱼小丸子（8颗）', 20, '🐙'),
    dish('烤味噌鳕鱼', 58, '🐟'),
    dish('炸鸡块', 24, '🍗', '挤柠檬'),
  ],
  饭面: [
    dish('鳗鱼饭', 58, '🍱', '半条鳗鱼'),
    dish('牛肉饭', 28, '🍚', '温泉蛋', extras({ 加温泉蛋: 4, 加肉: 10 })),
    dish('三文鱼亲子丼', 48, '🍣', '', wasabi),
    dish('豚骨拉面', 32, '🍜', '汤熬十二小时', noodles),
    dish('冷荞麦面', 24, '🍜', '夏天就吃它'),
  ],
  小菜汤品: [
    dish('味噌汤', 8, '🥣', '', notAlone),
    dish('茶碗蒸', 14, '🥚'),
    dish('海藻沙拉', 14, '🥗'),
    dish('枝豆', 12, '🫛'),
  ],
  饮品: [dish('煎茶', 8, '🍵'), dish('柚子苏打', 16, '🍋'), dish('梅酒', 32, '🍶', '180ml'), dish('乳酸菌', 9, '🥛')],
}

/**
 * 海里寿司 is marked as resting, and its notice tells guests the same in words, so reopening it means
 * changing both. For the chicken of 大叔韩式炸鸡 the whole bird is an amount on top of the half: 原味半鸡 is
 * 38 + 32 = 70, 蜂蜜黄油鸡 42 + 34 = 76. As that amount varies, the sizes are written for each dish
 * instead of being shared.
 */
export const sushiBars: Shop[] = [
  {
    title: '海里寿司',
    thing: '🍣',
    channels: ['日韩料理'],
    address: '江南大道 524 号',
    content: '鱼到了才开门',
    notice: '今日店休，鱼船明早到港。',
    isResting: true,
    menu: seasideSushi,
    menuLayout: 5,
    score: 4.9,
    sailed: 1120,
    minimum: 50,
    deliveryPrice: 5,
    packingFee: 4,
    offersTables: true,
    offersReservations: true,
    isInspected: true,
    offers: [moneyOff(120, 15), memberPrices(9), vouchers],
  },
  {
    title: '首味石锅拌饭',
    thing: '🍚',
    channels: ['日韩料理', '快餐便当'],
    address: '栗城大道 640 号',
    content: '锅巴那一层留给你',
    offers: [moneyOff(35, 5), firstOrder(4)],
    menu: {
      石锅拌饭: [
        dish('牛肉石锅拌饭', 28, '🍚', '', extras({ 加煎蛋: 3, 加芝士: 5 })),
        dish('辣白菜五花肉拌饭', 27, '🍚'),
        dish('金枪鱼拌饭', 26, '🐟'),
        dish('素拌饭', 22, '🥬'),
      ],
      汤锅: [
        dish('部队锅', 78, '🍲', '两人份'),
        dish('大酱汤', 26, '🍲', '配米饭'),
        dish('参鸡汤', 68, '🍗', '一整只童子鸡'),
      ],
      小食: [dish('炒年糕', 22, '🌶️'), dish('海鲜饼', 28, '🥞'), dish('紫菜包饭', 18, '🍙')],
    },
  },
  {
    title: '金黄咖喱',
    thing: '🍛',
    channels: ['日韩料理', '快餐便当'],
    address: '湖滨路 204 号',
    content: '洋葱炒四十分钟的咖喱',
    offers: [moneyOff(40, 6)],
    menu: {
      咖喱饭: [
        dish('炸猪排咖喱', 34, '🍛', '猪排另装，不会软', sold(780, 206)),
        dish('鸡腿咖喱', 30, '🍛'),
        dish('牛肉咖喱', 36, '🍛', '炖到散'),
        dish('蔬菜咖喱', 26, '🥕'),
        dish('虾仁蛋包咖喱', 36, '🍳'),
      ],
      加一点: [
        dish('加饭', 2, '🍚', '', notAlone),
        dish('芝士', 5, '🧀', '', notAlone),
        dish('温泉蛋', 4, '🥚', '', notAlone),
      ],
      小食: [dish('可乐饼', 8, '🥔'), dish('炸牡蛎（3只）', 24, '🦪'), dish('福神渍', 3, '🥒', '', notAlone)],
    },
  },
  {
    title: '大叔韩式炸鸡',
    thing: '🍗',
    channels: ['日韩料理', '烧烤夜宵'],
    address: '百花路 96 号',
    content: '二次复炸，放凉也脆',
    offers: [moneyOff(60, 10), gift(80, '可乐一大瓶')],
    menu: {
      炸鸡: [
        dish('原味半鸡', 38, '🍗', '', sizes({ 半只: 0, 整只: 32 })),
        dish('蜂蜜黄油鸡', 42, '🍯', '', sizes({ 半只: 0, 整只: 34 })),
        dish('甜辣酱鸡', 42, '🌶️', '', sizes({ 半只: 0, 整只: 34 })),
        dish('葱丝鸡', 45, '🍗', '', sizes({ 半只: 0, 整只: 34 })),
      ],
      小食: [dish('芝士球', 16, '🧀'), dish('年糕条', 14, '🍡'), dish('腌萝卜', 3, '🥗', '', notAlone)],
      饮料: [dish('柚子茶', 12, '🍊'), dish('冰啤酒', 10, '🍺')],
    },
  },
]
