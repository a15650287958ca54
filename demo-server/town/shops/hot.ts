/*
 * Covers the spicy and hot-pot kitchens, from stir-fries to a pot that is lent out with its
 * cooker. Ingredient prices live in tables that serve twice: as parts of a bowl the customer puts
 * together and as single portions with a dish each. Those portions are generated while the module
 * loads, so the tables, the pictures and the helper must stand before the menu that calls it.
 * Longer menus are constants of their own, the others are written inside their shop.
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
  sizes,
  sold,
  special,
  upTo,
  was,
  type Menu,
} from '../menu'
import { cheaperDelivery, firstOrder, gift, memberPrices, moneyOff, vouchers } from '../offers'
import { extraFee, option, required, service } from '../order-terms'
import type { Shop } from '../shop'

const spicy = choices({ 辣度: ['微辣', '中辣', '重辣', '不要辣'] })
/**
 * 大份 adds 12 yuan whatever the dish costs: 干锅肥肠 goes from 56 to 68, 酸萝卜老鸭汤 from 58 to 70.
 */
const portions = sizes({ 小份: 0, 大份: 12 }, '分量')

const hunan: Menu = {
  湘味招牌: [
    dish('剁椒鱼头', 78, '🐟', '雄鱼头，双色剁椒', sold(860, 244), labelled('招牌'), extras({ 加面条: 6, 加豆腐: 5 })),
    dish('农家小炒肉', 42, '🌶️', '土猪前腿，螺丝椒', sold(1320, 361), special(29.9, 1), spicy),
    dish('辣椒炒肉', 39, '🫑', '油亮带锅气', spicy),
    dish('毛氏红烧肉', 56, '🍖', '甜辣口', memberPrice(50.4)),
    dish('永州血鸭', 58, '🍗', '下饭第一名', spicy),
  ],
  现炒荤菜: [
    dish('口味虾', 88, '🦞', '两斤', choices({ 口味: ['麻辣', '蒜蓉', '十三香'] })),
    dish('小炒黄牛肉', 52, '🥩', '', spicy),
    dish('小炒鸡杂', 36, '🍗', '酸豆角、野山椒', spicy),
    dish('香辣猪蹄', 48, '🍖', '', spicy),
    dish('外婆菜炒蛋', 26, '🍳'),
    dish('攸县香干炒肉', 32, '🧈', '', spicy),
    dish('干锅肥肠', 56, '🥘', '', spicy, portions),
    dish('腊味合蒸', 48, '🥓', '腊肉、腊鱼、腊肠'),
    dish('酸辣鸡丁', 34, '🍗', '', spicy),
    dish('茶油炒土鸡', 68, '🍗', '', spicy),
  ],
  素菜: [
    dish('擂辣椒皮蛋', 20, '🫑', '擂钵一起送'),
    dish('手撕茄子', 18, '🍆'),
    dish('酸豆角肉末', 22, '🫛', '', spicy),
    dish('清炒红菜薹', 24, '🥬', '湖南人的冬天'),
    dish('干煸四季豆', 22, '🫛', '', spicy),
    dish('虎皮青椒', 18, '🫑'),
    dish('农家煎豆腐', 20, '🧈'),
    dish('南瓜绿豆汤', 16, '🎃', '解辣'),
  ],
  汤: [
    dish('肚片墨鱼汤', 48, '🍲'),
    dish('紫菜蛋汤', 12, '🥣'),
    dish('冬瓜排骨汤', 36, '🍲'),
    dish('酸萝卜老鸭汤', 58, '🍲', '', portions),
  ],
  主食小吃: [
    dish('柴火饭', 3, '🍚', '一人一份', notAlone),
    dish('臭豆腐', 14, '🍢', '长沙做法，汁另装', sold(610, 188)),
    dish('糖油粑粑', 12, '🍡'),
    dish('葱油粑粑', 8, '🍩'),
    dish('长沙米粉', 16, '🍜', '', spicy),
    dish('刮凉粉', 12, '🍧', '', spicy),
  ],
  饮料: [
    dish('冰镇绿豆沙', 8, '🫛'),
    dish('甜酒冲蛋', 10, '🥚', '热'),
    dish('椰汁', 6, '🥥', '', notAlone),
    dish('冰啤酒', 8, '🍺', '500ml'),
  ],
}

/**
 * One price per ingredient for both self-chosen bowls and for the category of single portions. A
 * change here moves all of them, and a new entry also becomes a new dish, which shifts the ids of
 * the dishes that follow it in the menu.
 */
const meats = { 肥牛卷: 8, 午餐肉: 4, 鱼豆腐: 3, 虾滑: 7, 毛肚: 9, 鹌鹑蛋: 3, 亲亲肠: 4 }
const greens = { 娃娃菜: 2, 土豆片: 2, 藕片: 2.5, 金针菇: 3, 海带结: 2, 油麦菜: 2.5, 豆腐皮: 2.5, 木耳: 3 }
/**
 * Looked up by the exact title used in the price tables. The wide Record type allows titles that
 * are not in it: 娃娃菜 and 油麦菜 have no entry and get the 🥬 of portionsOf. A new meat needs a line
 * here, or it would show that leaf as well.
 */
const things: Record<string, string> = {
  肥牛卷: '🥩',
  午餐肉: '🥫',
  鱼豆腐: '🍥',
  虾滑: '🦐',
  毛肚: '🥩',
  鹌鹑蛋: '🥚',
  亲亲肠: '🌭',
  土豆片: '🥔',
  藕片: '🥔',
  金针菇: '🍄',
  海带结: '🌿',
  豆腐皮: '🧈',
  木耳: '🍄',
}
const staples = { 宽粉: 3, 方便面: 3, 年糕: 3, 刀削面: 3 }

/**
 * Makes one dish per entry, in the order of the table, so the seven meats give seven dishes.
 * Titles must not look like whole numbers, since Object.entries would put such keys first.
 */
const portionsOf = (prices: Record<string, number>) =>
  Object.entries(prices).map(([title, price]) =>
    dish(title, price, things[title] ?? '🥬', '单独打包，自己烫', notAlone),
  )

/**
 * The broth sets the starting price and the ingredients are added: 番茄汤 11.9, 娃娃菜 2, 藕片 2.5 and 肥牛卷
 * 8 make 24.4. The last argument of upTo is the least to choose, two vegetables here, as the title
 * 至少两样 tells the customer; keep both in step. Without it, as for 荤菜, no least number is given.
 */
const hotPot: Menu = {
  自选麻辣烫: [
    dish(
      '自选麻辣烫',
      9.9,
      '🍲',
      '先选汤底，再选菜',
      sold(2040, 512),
      labelled('招牌', '想吃什么放什么'),
      parts(
        base('汤底', { 骨汤微辣: 9.9, 骨汤重辣: 9.9, 番茄汤: 11.9, 麻酱拌: 10.9 }),
        upTo(8, '素菜（至少两样）', greens, 2),
        upTo(6, '荤菜', meats),
        maybe('主食', staples),
      ),
    ),
    dish(
      '自选冒菜',
      12.9,
      '🥘',
      '牛油红汤，浓一点',
      parts(base('分量', { 一人份: 12.9, 两人份: 22.9 }), upTo(8, '素菜', greens, 2), upTo(6, '荤菜', meats)),
    ),
  ],
  搭配好的: [
    dish('一人食肥牛套餐', 29.8, '🍲', '肥牛、丸子、四样素菜、宽粉', was(36), spicy),
    dish('素菜大满贯', 22.8, '🥬', '十样素菜', spicy),
    dish('番茄虾滑套餐', 32.8, '🍅', '不辣'),
    dish('双人分享桶', 59.8, '🍲', '荤素十六样', memberPrice(53.8), spicy),
  ],
  加一份荤菜: portionsOf(meats),
  加一份素菜: portionsOf(greens),
  小吃: [
    dish('现炸小酥肉', 16, '🍖'),
    dish('红糖冰粉', 7, '🍧'),
    dish('糯米丸子', 10, '🍡'),
    dish('卤鸡爪', 12, '🍗', '', spicy),
    dish('凉拌木耳', 9, '🥗'),
    dish('炸鸡柳', 13, '🍗'),
  ],
  饮料: [
    dish('山楂汁', 7, '🧃', '解腻'),
    dish('豆奶', 5, '🥛', '', notAlone),
    dish('菠萝啤', 5, '🍍', '', notAlone),
    dish('酸梅汤', 6, '🍵'),
  ],
}

/**
 * 老灶火锅外送 lends its pot, so its terms hold a service that must be answered; 家里有锅 at 0 yuan is there
 * for those who need nothing. 借一套 adds 12, next to the 3 for 炉具清洗 and a packing fee of 5. 渝香烤鱼
 * tells no delivery time or sales, and openShop works both out from its title, so a new title can
 * change them. Shops that don't mention tables or a queue offer neither.
 */
export const hotKitchens: Shop[] = [
  {
    title: '湘里人家',
    thing: '🌶️',
    channels: ['川湘菜'],
    address: '江北大道 548 号',
    content: '辣椒从老家寄来，现炒',
    notice: '人多可以分口袋装，每个人的菜单独打包。',
    menu: hunan,
    menuLayout: 1,
    hasPockets: true,
    sailed: 1710,
    minimum: 30,
    deliveryPrice: 4,
    deliveryMinutes: 38,
    packingFee: 2,
    offersTables: true,
    offersQueue: true,
    offers: [moneyOff(50, 8), moneyOff(100, 20), memberPrices(9), vouchers],
    praise: ['够辣', '米饭不够吃'],
  },
  {
    title: '巷口麻辣烫',
    thing: '🍲',
    channels: ['火锅烫捞', '川湘菜'],
    address: '学府路 396 号',
    content: '骨汤每天熬，菜按份选',
    menu: hotPot,
    menuLayout: 1,
    menuComesWhole: true,
    sailed: 2260,
    minimum: 18,
    deliveryMinutes: 32,
    offers: [moneyOff(30, 5), firstOrder(5), cheaperDelivery(25, 3)],
    praise: ['能单人吃'],
  },
  {
    title: '老灶火锅外送',
    thing: '🫕',
    channels: ['火锅烫捞', '川湘菜'],
    address: '栗城大道 588 号',
    content: '锅、炉、碗筷一起送，吃完来收',
    deliversItself: true,
    offersPickup: false,
    minimum: 98,
    deliveryPrice: 10,
    deliveryMinutes: 55,
    packingFee: 5,
    offers: [moneyOff(200, 30), gift(150, '酸梅汤一扎')],
    terms: {
      fees: [extraFee('炉具清洗', 3)],
      services: [
        required(
          service(
            '锅和炉子',
            '没有锅可吃不了火锅，需要我们带上吗？',
            option('家里有锅', 0),
            option('借一套', 12, '电磁炉和鸳鸯锅，吃完来收', [10, 22]),
            option('一次性锅', 9, '自热，带不带回家都行'),
          ),
        ),
      ],
    },
    menu: {
      锅底: [dish('牛油红锅', 48, '🫕', '', spicy), dish('番茄鸳鸯锅', 56, '🍅'), dish('菌汤锅', 42, '🍄')],
      荤菜: [
        dish('鲜毛肚', 46, '🥩', '七上八下'),
        dish('雪花肥牛', 58, '🥩', '300 克'),
        dish('手打虾滑', 42, '🦐'),
        dish('鸭肠', 28, '🍗'),
        dish('现炸酥肉', 26, '🍖'),
      ],
      素菜: [dish('素菜拼盘', 32, '🥬', '六样'), dish('鲜豆皮', 12, '🧈'), dish('贡菜', 14, '🥒')],
      蘸料: [dish('香油蒜泥碟', 4, '🧄', '', notAlone), dish('麻酱碟', 5, '🥜', '', notAlone)],
    },
  },
  {
    title: '渝香烤鱼',
    thing: '🐠',
    channels: ['川湘菜', '烧烤夜宵'],
    address: '朝晖路 322 号',
    content: '先烤后炖，保温炉送到家',
    deliveryPrice: 5,
    minimum: 60,
    offers: [moneyOff(100, 18), vouchers],
    menu: {
      烤鱼: [
        dish('麻辣烤鱼', 98, '🐟', '清江鱼两斤半', spicy),
        dish('蒜香烤鱼', 98, '🧄', '不辣'),
        dish('豆豉烤鱼', 102, '🐟', '', spicy),
        dish('青花椒烤鱼', 108, '🌿', '', spicy),
      ],
      加菜: [
        dish('千叶豆腐', 10, '🧈', '', notAlone),
        dish('土豆片', 8, '🥔', '', notAlone),
        dish('宽粉', 8, '🍜', '', notAlone),
        dish('鸭血', 12, '🥘', '', notAlone),
      ],
      小吃: [dish('红糖糍粑', 16, '🍡'), dish('冰汤圆', 12, '🍨')],
    },
  },
]
