/*
 * Lists the rice, lunch box and salad shops of the demo town, each complete in itself with its
 * menu written in place. What they share are the option groups at the top, passed as traits to
 * dishes of several shops. Editing a group therefore changes more than one menu, while a dish that
 * needs other options gets a group written beside it. The groups are constants and have to stay
 * above the array, which uses them as soon as the module loads.
 */
import { choices, dish, extras, labelled, memberPrice, notAlone, sizes, sold, special, was } from '../menu'
import { cheaperDelivery, firstOrder, memberPrices, moneyOff, pickupSaving, vouchers } from '../offers'
import type { Shop } from '../shop'

/**
 * Stops at 中辣, one level short of the group of the same name for the noodle shops. The two are
 * separate constants, so a change to one leaves the other as it is.
 */
const spicy = choices({ 辣度: ['不辣', '微辣', '中辣'] })
/**
 * The amount is added to the dish's price: 黄焖排骨米饭 at 25 becomes 29 as 大份. Dishes without this
 * trait, such as 黄焖豆腐米饭, come in one size.
 */
const portions = sizes({ 小份: 0, 大份: 4 }, '分量')
/**
 * Five of the shops below use it, so a new price for rice, egg or soup applies to all of them at
 * once. On top of a large 黄焖排骨米饭 at 29, 加饭 and 加蛋 bring 1 and 2, which makes 32.
 */
const more = extras({ 加饭: 1, 加蛋: 2, 加例汤: 3 })

/**
 * 绿野轻食 writes its extras dish by dish: 加牛油果 at 7 and 加溏心蛋 at 3 stand in two lists and must be
 * changed in both. It also has pickupSaving, an offer that would make no sense for 打工人便当, where
 * offersPickup is false. That shop's deliveryPrice of 1 goes with its cheaperDelivery(15, 1). The
 * member price of 三杯鸡饭 is nine tenths of 23, entered by hand as 20.7.
 */
export const riceShops: Shop[] = [
  {
    title: '阿福黄焖鸡米饭',
    thing: '🍲',
    channels: ['快餐便当'],
    address: '解放路 212 号',
    content: '鸡腿肉去骨，砂锅焖',
    sailed: 2420,
    deliveryMinutes: 25,
    offers: [moneyOff(20, 4), moneyOff(40, 9)],
    menu: {
      黄焖系列: [
        dish('黄焖鸡米饭', 19, '🍲', '香菇、青椒', sold(2310, 548), special(14.9, 1), portions, spicy, more),
        dish('黄焖排骨米饭', 25, '🍖', '', portions, spicy, more),
        dish('黄焖牛腩米饭', 28, '🥩', '', portions, spicy, more),
        dish('黄焖豆腐米饭', 15, '🧈', '', spicy, more),
      ],
      加菜: [
        dish('金针菇', 3, '🍄', '放进锅里一起焖', notAlone),
        dish('土豆', 2, '🥔', '放进锅里一起焖', notAlone),
        dish('千张', 2, '🧈', '放进锅里一起焖', notAlone),
      ],
      饮料: [dish('冰糖雪梨', 5, '🍐'), dish('酸奶', 6, '🥛')],
    },
  },
  {
    title: '粤来煲仔饭',
    thing: '🍚',
    channels: ['快餐便当'],
    address: '栗城大道 512 号',
    content: '瓦煲现做，请等二十分钟',
    deliveryMinutes: 40,
    offers: [moneyOff(35, 5), vouchers],
    menu: {
      煲仔饭: [
        dish('腊味煲仔饭', 28, '🍚', '广式腊肠、腊肉', labelled('招牌'), more),
        dish('滑鸡煲仔饭', 26, '🍗', '', more),
        dish('窝蛋牛肉煲仔饭', 29, '🥚', '趁热拌开', more),
        dish('豉汁排骨煲仔饭', 28, '🍖', '', more),
        dish('黄鳝煲仔饭', 38, '🍲', '', more),
      ],
      老火汤: [dish('莲藕排骨汤', 15, '🥣'), dish('花旗参鸡汤', 22, '🥣'), dish('霸王花猪骨汤', 14, '🥣')],
      小菜: [dish('蚝油生菜', 14, '🥬'), dish('白灼菜心', 14, '🥬')],
    },
  },
  {
    title: '台北卤肉饭',
    thing: '🍱',
    channels: ['快餐便当'],
    address: '梧桐路 502 号',
    content: '肥而不腻，半肥半瘦',
    offers: [moneyOff(25, 4), memberPrices(9)],
    menu: {
      卤肉饭: [
        dish('招牌卤肉饭', 17, '🍚', '配卤蛋、酸菜', portions, more),
        dish('卤肉鸡排饭', 24, '🍗', '', more),
        dish('三杯鸡饭', 23, '🍗', '', memberPrice(20.7), more),
        dish('素燥饭', 15, '🍄', '', more),
      ],
      小吃: [
        dish('盐酥鸡', 16, '🍗', '', spicy),
        dish('蚵仔煎', 20, '🦪'),
        dish('贡丸汤', 8, '🥣'),
        dish('甜不辣', 12, '🍢'),
      ],
    },
  },
  {
    title: '打工人便当',
    thing: '🍱',
    channels: ['快餐便当'],
    address: '江北大道 624 号',
    content: '十一点半前下单，十二点准时到',
    deliversItself: true,
    offersPickup: false,
    isPunctual: true,
    deliveryPrice: 1,
    minimum: 12,
    menuComesWhole: true,
    offers: [moneyOff(30, 5), cheaperDelivery(15, 1)],
    menu: {
      今日便当: [
        dish('两荤两素', 20, '🍱', '每天换菜'),
        dish('一荤两素', 16, '🍱', '每天换菜'),
        dish('低脂便当', 24, '🥦', '杂粮饭、鸡胸、四样菜'),
        dish('辣子便当', 20, '🌶️', '', spicy),
      ],
      盖饭: [dish('鱼香肉丝盖饭', 17, '🍛'), dish('番茄牛肉盖饭', 21, '🍅'), dish('肉末茄子盖饭', 16, '🍆')],
      加点: [dish('卤鸡腿', 8, '🍗', '', notAlone), dish('水果盒', 9, '🍉'), dish('例汤', 2, '🥣', '', notAlone)],
    },
  },
  {
    title: '绿野轻食',
    thing: '🥗',
    channels: ['轻食沙拉'],
    address: '江南大道 604 号',
    content: '热量写在盒子上',
    offers: [moneyOff(45, 6), pickupSaving(2), firstOrder(5)],
    mark: '新店',
    menu: {
      能量碗: [
        dish('香煎鸡胸碗', 32, '🥗', '约 420 千卡', sold(640, 170), extras({ 加鸡胸: 8, 加牛油果: 7, 加溏心蛋: 3 })),
        dish('三文鱼藜麦碗', 46, '🐟', '约 480 千卡', extras({ 加牛油果: 7, 加溏心蛋: 3 })),
        dish('牛肉红薯碗', 38, '🥩', '约 510 千卡'),
        dish('豆腐蘑菇碗', 28, '🍄', '全素，约 350 千卡'),
      ],
      三明治: [dish('鸡肉牛油果三明治', 26, '🥪'), dish('金枪鱼全麦卷', 24, '🌯')],
      果蔬汁: [dish('羽衣甘蓝苹果汁', 22, '🥬'), dish('胡萝卜橙汁', 20, '🥕'), dish('无糖豆乳', 12, '🥛')],
    },
  },
  {
    title: '闽味小吃',
    thing: '🥡',
    channels: ['快餐便当', '粉面馆'],
    address: '青年路 176 号',
    content: '拌面扁肉，八块钱也能吃好',
    minimum: 10,
    offers: [moneyOff(20, 3), firstOrder(3)],
    menu: {
      拌面扁肉: [
        dish('花生酱拌面', 8, '🍝', '', sold(1720, 366)),
        dish('扁肉', 9, '🥟', '肉馅用木棰打的'),
        dish('拌面扁肉套餐', 15, '🍱', '', was(17)),
        dish('柳叶蒸饺', 9, '🥟'),
      ],
      炖罐: [dish('乌鸡炖罐', 15, '🍲'), dish('排骨炖罐', 14, '🍲'), dish('天麻猪脑炖罐', 16, '🍲')],
      饭: [dish('鸭腿饭', 18, '🍗', '', more), dish('卤肉饭', 15, '🍚', '', more), dish('白粿炒年糕', 14, '🍘')],
    },
  },
  {
    title: '深夜蛋炒饭',
    thing: '🍳',
    channels: ['快餐便当', '烧烤夜宵'],
    address: '竹林街 168 号',
    content: '一口铁锅，只炒饭',
    offers: [moneyOff(25, 3)],
    menu: {
      炒饭: [
        dish('酱油蛋炒饭', 13, '🍳', '猪油、老抽', more),
        dish('扬州炒饭', 18, '🍤', '', more),
        dish('泡菜五花肉炒饭', 19, '🥓', '', more),
        dish('咸蛋黄虾仁炒饭', 26, '🦐', '', more),
        dish('牛肉炒饭', 22, '🥩', '', spicy, more),
      ],
      汤: [dish('紫菜蛋花汤', 4, '🥣'), dish('番茄汤', 5, '🍅')],
      夜里配一口: [dish('煎荷包蛋', 3, '🍳', '', notAlone), dish('夜归人套餐', 25, '🍱', '炒饭、汤、汽水', was(30))],
    },
  },
]
