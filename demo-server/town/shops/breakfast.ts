/*
 * Holds the breakfast shops as descriptions that openShop can turn into a store with its
 * categories and dishes. The largest menu stands apart as a constant, while the smaller ones are
 * written inside their shop; both forms are read alike. Each menu is one level deep, a category
 * title leading straight to an array of dishes, so the categories get parentId 0 and the dishes
 * childCategoryId 0. What a shop leaves out, such as its hours or minimum, is filled in by
 * openShop.
 */
import {
  atLeast,
  choices,
  dish,
  extras,
  labelled,
  memberPrice,
  notAlone,
  secondHalfPrice,
  served,
  sold,
  special,
  type Menu,
} from '../menu'
import { cheaperDelivery, memberPrices, moneyOff } from '../offers'
import type { Shop } from '../shop'

/**
 * Soy milk in three of the shops takes this one set, so another 甜度 or 温度 appears in all three
 * menus.
 */
const sweetness = choices({ 甜度: ['无糖', '少糖', '正常'], 温度: ['热', '常温', '冰'] })

/**
 * A member price is written as an amount, not as a cut: 蟹黄汤包 at 19.8 is nine tenths of 22, in step
 * with memberPrices(9) in 晨光包子铺. It does not follow when the 22 changes and has to be worked out
 * again.
 */
const morningBuns: Menu = {
  现蒸包子: [
    dish('鲜肉包', 2.5, '🥟', '猪前腿，汤汁足', sold(5210, 1180), labelled('招牌'), atLeast(2)),
    dish('梅干菜肉包', 3, '🥟', '', atLeast(2)),
    dish('香菇青菜包', 2, '🥬', '', atLeast(2)),
    dish('豆腐粉丝包', 2.5, '🥟', '微辣', atLeast(2)),
    dish('奶黄包', 3, '🥚', '流沙', secondHalfPrice),
    dish('豆沙包', 2, '🫘', '', atLeast(2)),
    dish('牛肉大葱包', 4, '🥩'),
    dish('蟹黄汤包（4只）', 22, '🦀', '配醋和姜丝', memberPrice(19.8)),
    dish('小笼包（8只）', 14, '🥡', '', special(9.9, 1)),
  ],
  馒头花卷: [
    dish('老面馒头', 1.5, '🍞', '', atLeast(2), notAlone),
    dish('葱油花卷', 2, '🍥', '', notAlone),
    dish('红糖发糕', 3, '🍰'),
    dish('玉米窝头', 2, '🌽', '', notAlone),
  ],
  粥豆浆: [
    dish('现磨豆浆', 3, '🥛', '凌晨三点泡的豆', sold(3180, 640), sweetness),
    dish('皮蛋瘦肉粥', 8, '🥣'),
    dish('南瓜小米粥', 6, '🎃'),
    dish('白粥配小菜', 4, '🥣', '萝卜干、腐乳'),
    dish('红豆薏米粥', 6, '🫘'),
    dish('咸豆花', 6, '🥣', '紫菜、虾皮、油条碎'),
    dish('甜豆花', 6, '🍮', '红糖'),
  ],
  煎炸: [
    dish('油条', 2.5, '🥖', '现炸', atLeast(2), served(6, 11)),
    dish('葱花鸡蛋饼', 7, '🥞', '', extras({ 加里脊: 4, 加生菜: 1, 加油条: 2 })),
    dish('锅贴（6只）', 10, '🥟'),
    dish('粢饭团', 8, '🍙', '', choices({ 口味: ['咸', '甜'] })),
    dish('萝卜丝饼', 4, '🥯'),
    dish('麻球', 3, '🍘'),
  ],
  蛋与小菜: [
    dish('茶叶蛋', 2, '🥚', '', notAlone),
    dish('卤豆干', 2, '🧈', '', notAlone),
    dish('榨菜丝', 1, '🥬', '', notAlone),
    dish('玉米半根', 3, '🌽'),
    dish('蒸红薯', 3, '🍠'),
  ],
}

/**
 * Hours are read by readHours into minutes since midnight, so 5:30-13:30 becomes 330 and 810; the
 * shops that give none are open from 0 to 1440. The low minimums of 8 and 10 yuan must be told, as
 * a shop without one, like 潮汕砂锅粥, gets 15. 老张煎饼果子 has no offers, which leaves it an empty list and
 * takesMemberPrices false.
 */
export const breakfastShops: Shop[] = [
  {
    title: '晨光包子铺',
    thing: '🥟',
    channels: ['包子早点'],
    address: '桂花街 34 号',
    content: '凌晨三点开工，为了你的七点半',
    notice: '晚上可以先下单，明早第一笼送到。',
    hours: ['5:30-13:30'],
    takesPreorders: true,
    menu: morningBuns,
    menuLayout: 1,
    sailed: 2840,
    minimum: 10,
    deliveryPrice: 2,
    deliveryMinutes: 22,
    packingFee: 0.5,
    offers: [moneyOff(20, 3), cheaperDelivery(15, 2), memberPrices(9)],
    praise: ['早上最快'],
  },
  {
    title: '潮汕砂锅粥',
    thing: '🥣',
    channels: ['包子早点', '家常菜'],
    address: '朝晖路 246 号',
    content: '生米现煮，一锅二十五分钟',
    offers: [moneyOff(60, 8)],
    menu: {
      砂锅粥: [
        dish('虾蟹粥', 78, '🦀', '三四人份'),
        dish('排骨干贝粥', 58, '🍖'),
        dish('香菇鸡粥', 46, '🍗'),
        dish('鱼片粥', 42, '🐟'),
        dish('白粥', 8, '🥣'),
      ],
      打冷: [
        dish('卤鹅片', 48, '🍖'),
        dish('蚝仔烙', 32, '🦪'),
        dish('普宁豆干', 18, '🧈'),
        dish('橄榄菜', 6, '🫒', '', notAlone),
        dish('咸鸭蛋', 4, '🥚', '', notAlone),
      ],
    },
  },
  {
    title: '湖畔豆浆铺',
    thing: '🥛',
    channels: ['包子早点'],
    address: '湖滨路 216 号',
    content: '石磨豆浆，现炸油条，卖一整天',
    minimum: 8,
    packingFee: 0.5,
    offers: [moneyOff(18, 3)],
    menu: {
      豆浆豆花: [
        dish('石磨豆浆', 4, '🥛', '', sweetness),
        dish('咸豆浆', 5, '🥣', '油条碎、虾皮、紫菜'),
        dish('红糖豆花', 6, '🍮'),
      ],
      配着吃: [
        dish('油条', 2.5, '🥖', '', atLeast(2)),
        dish('烧饼夹蛋', 6, '🫓'),
        dish('鲜肉小馄饨', 9, '🥟'),
        dish('糯米烧卖', 3, '🥟', '', atLeast(2)),
        dish('茶叶蛋', 2, '🥚', '', notAlone),
      ],
    },
  },
  {
    title: '老张煎饼果子',
    thing: '🫓',
    channels: ['包子早点'],
    address: '学府路 476 号',
    content: '绿豆面，薄脆自己炸',
    minimum: 8,
    menu: {
      煎饼: [
        dish('招牌煎饼', 8, '🫓', '一个蛋、薄脆', extras({ 加蛋: 1.5, 加里脊: 4, 加火腿肠: 2, 加辣条: 1 })),
        dish('油条煎饼', 8.5, '🫓', '', extras({ 加蛋: 1.5, 加里脊: 4, 加火腿肠: 2 })),
        dish('豪华煎饼', 15, '🫓', '两蛋、里脊、肠、生菜'),
        dish('手抓饼', 7, '🥞', '', extras({ 加蛋: 1.5, 加培根: 3 })),
      ],
      喝的: [
        dish('豆浆', 3, '🥛', '', sweetness),
        dish('小米粥', 3, '🥣'),
        dish('八宝粥', 5, '🫘'),
        dish('牛奶', 4, '🍼', '', notAlone),
      ],
    },
  },
]
