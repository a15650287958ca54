/*
 * Holds the table of sections, their sub-categories and the shops in each, from which
 * good-shops.ts builds its list when it loads. A plain string refers to a store of the town by
 * title, while a call of shop describes one that exists only here. Titles are object keys, so they
 * must be unique within their level, and they keep the order in which they are written. That order
 * gives the numbers: 美食 becomes 1, 火锅烧烤 102, and 蜀巷子老火锅, the first shop with its own entry, 501.
 */
import { gift, moneyOff, newGuest, vouchers } from '../town/offers'
import type { Tint } from '../base/pictures'
import type { Offer } from '../town/records'

/** A shop that customers walk into. */
export interface ListedShop {
  /**
   * Also the text from which good-shops.ts draws the score, the telephone number and the age of
   * the shop, so a new title can change all three.
   */
  title: string
  /**
   * The emoji that is drawn as the logo, on the tint of the section.
   */
  thing: string
  /**
   * doorOf turns this into a place on the map, and distances are measured from there.
   */
  address: string
  /**
   * Shown as written. Nothing in the list of good shops works out from it whether the shop is
   * open.
   */
  hours: string
  tags: string[]
  /**
   * Rows of a list show the first two, so the order matters once there are more.
   */
  offers: Offer[]
}

/**
 * One section with its sub-categories. The tint is used for entries made with shop; a store named
 * by a string keeps the picture it has in the town.
 */
interface Section {
  /** The ground of the logos. */
  tint: Tint
  /** Stores that also deliver are known to the town by their title. */
  children: Record<string, (ListedShop | string)[]>
}

/**
 * Lets an entry fit on a line. Tags are parted by single spaces, so '临湖 有包间' gives two tags, and a
 * double space would give an empty one between them. A shop without offers gets an empty list, so
 * readers need no check for undefined.
 */
const shop = (title: string, thing: string, address: string, hours: string, tags: string, ...offers: Offer[]) => ({
  title,
  thing,
  address,
  hours,
  tags: tags.split(' '),
  offers,
})

/**
 * An offer that is only words, with the same text as title and label. Its type also picks the
 * icon: toGoodShop asks for bargain_b.png.
 */
const special = (title: string): Offer => ({ type: 'bargain', title, label: title })
/**
 * The same for offers on a second person or piece, which get the icon halfhd_b.png.
 */
const secondHalf = (title: string): Offer => ({ type: 'halfhd', title, label: title })

/** What the directory is divided into, and who is listed there. Ids follow this order, so new shops come last. */
export const directory: Record<string, Section> = {
  美食: {
    tint: 'peach',
    children: {
      聚餐小馆: ['江南小院·家常菜', '湘里人家', '湖上人家', '渔家小馆', '阿嬷的小灶', '关东饺子馆'],
      火锅烧烤: [
        '老码头烧烤',
        '渝香烤鱼',
        '虾塘边小龙虾',
        '老灶火锅外送',
        shop('蜀巷子老火锅', '🫕', '解放路 88 号', '11:00~02:00', '现炒底料 可停车', moneyOff(200, 30)),
      ],
      异国料理: ['海里寿司', '石窑先生披萨', '首味石锅拌饭', '墨西哥卷饼王'],
      咖啡茶馆: [
        '转角咖啡',
        '早安咖啡车',
        shop('听雨茶舍', '🍵', '湖滨路 366 号', '09:30~22:00', '临湖 有包间', special('明前龙井第二杯免费')),
      ],
      糕点甜品: ['小确甜生日蛋糕', '云朵冰淇淋', '村口糕点铺', '麦香里烘焙', '甜里糖水铺', '半糖手作奶茶'],
      粉面快餐: [
        '老巷子牛肉粉·滨江店',
        '老巷子牛肉粉·大学城店',
        '老巷子牛肉粉·湖滨店',
        '陇上人家手工拉面',
        '粤来煲仔饭',
        '脆皮堂炸鸡汉堡',
        '绿野轻食',
        '晨光包子铺',
      ],
    },
  },
  丽人: {
    tint: 'rose',
    children: {
      美发: [
        shop('阿杰造型', '💇', '梧桐路 268 号', '10:00~21:30', '免费设计 不推销办卡', newGuest(20)),
        shop('十分钟快剪', '✂️', '文昌路 120 号', '08:30~20:00', '不洗不吹 老人半价'),
      ],
      美甲美睫: [
        shop('十指春光', '💅', '青年路 86 号', '10:00~21:00', '可带图 卸甲免费', special('纯色美甲 68 元')),
        shop('睫想', '🦋', '栗城大道 466 号', '10:30~20:30', '一客一镊'),
      ],
      护肤养发: [
        shop('素颜皮肤管理', '🧖', '湖滨路 512 号', '10:00~21:00', '小气泡 敏感肌', newGuest(50), vouchers),
        shop('本草堂养发馆', '🌿', '解放路 214 号', '09:00~20:30', '草本 头皮检测', special('首次检测免费')),
      ],
    },
  },
  休闲: {
    tint: 'sky',
    children: {
      推拿足疗: [
        shop('一步堂足道', '🦶', '江南大道 620 号', '12:00~02:00', '有包间 茶点自取', moneyOff(198, 40)),
        shop('老周盲人推拿', '💆', '东门街 166 号', '09:00~21:00', '三十年手艺 不办卡'),
      ],
      电影唱歌: [
        shop('大光明电影院', '🎬', '栗城大道 560 号', '09:30~24:00', '激光厅 沙发座', special('周二全场半价')),
        shop('麦霸量贩 KTV', '🎤', '江北大道 720 号', '13:00~02:00', '可自带酒水', gift(168, '果盘一份')),
      ],
      桌游密室: [
        shop('猫头鹰桌游馆', '🦉', '学府路 322 号', '13:00~23:00', '三百款 有店员教', special('学生证八折')),
        shop('三点半密室', '🗝️', '青年路 148 号', '12:00~22:30', '微恐 两人成团'),
      ],
    },
  },
  运动: {
    tint: 'mint',
    children: {
      健身瑜伽: [
        shop('练了吗健身', '🏋️', '望江路 208 号', '06:30~22:30', '按月付 免费淋浴', special('体验周 29 元')),
        shop('慢慢瑜伽', '🧘', '湖滨路 188 号', '08:00~20:30', '小班八人 孕产课', newGuest(30)),
      ],
      球馆泳池: [
        shop(
          '江边羽毛球馆',
          '🏸',
          '滨江路 466 号',
          '08:00~22:00',
          '塑胶场地 可租拍',
          special('工作日白天 25 元一小时'),
        ),
        shop('栗城游泳馆', '🏊', '朝晖路 366 号', '06:00~21:30', '恒温 儿童池', secondHalf('同行第二人半价')),
        shop('老厂房篮球公园', '🏀', '码头路 66 号', '09:00~23:00', '室内三片 有饮水'),
      ],
    },
  },
  亲子: {
    tint: 'honey',
    children: {
      亲子乐园: [
        shop('豆豆龙淘气堡', '🎠', '江北大道 610 号', '09:30~20:30', '每日消毒 家长免票', special('两小时 39 元')),
        shop('月亮绘本馆', '📚', '桂花街 44 号', '10:00~19:00', '六千册 周末故事会', newGuest(10)),
      ],
      才艺培训: [
        shop('小象画室', '🎨', '梧桐路 366 号', '09:00~20:00', '小班六人', special('试听课 9.9 元')),
        shop('琴声琴行', '🎹', '解放路 306 号', '09:30~20:30', '可租琴 一对一', gift(1000, '陪练四次')),
        shop('一方棋院', '♟️', '学府路 466 号', '14:00~20:30', '围棋 国际象棋'),
      ],
    },
  },
  宠物: {
    tint: 'mint',
    children: {
      宠物医院: [shop('安安宠物医院', '🐕', '望江路 366 号', '全天营业', '夜间急诊 先报价', special('首次体检 49 元'))],
      洗护寄养: [
        shop('汪小姐洗护', '🛁', '竹林街 266 号', '09:30~20:30', '透明操作间', secondHalf('第二只半价')),
        shop('喵星旅馆', '🐈', '文昌路 208 号', '10:00~20:00', '每天视频 独立间', moneyOff(300, 50)),
      ],
    },
  },
  生活: {
    tint: 'sky',
    children: {
      洗衣修补: [
        shop('白鸽干洗', '👔', '梧桐路 144 号', '08:00~21:00', '当天取 上门收', moneyOff(100, 20)),
        shop('老何修鞋配钥匙', '🔑', '东门街 88 号', '08:00~18:00', '立等可取 现金便宜一块'),
      ],
      维修清洗: [
        shop('快手手机维修', '📱', '学府路 266 号', '09:30~21:00', '当面拆机 修不好不收钱', special('换电池送贴膜')),
        shop('小马家电清洗', '🧽', '朝晖路 188 号', '08:00~20:00', '上门 洗前拍照', secondHalf('第二台半价')),
      ],
      照相眼镜: [
        shop('一寸光阴照相馆', '📷', '解放路 166 号', '09:00~19:00', '证件照 全家福', special('证件照 25 元送电子版')),
        shop('明亮眼镜', '👓', '栗城大道 612 号', '09:00~20:30', '免费验光', moneyOff(500, 100)),
      ],
      汽车: [
        shop('老兵洗车', '🚗', '江南大道 488 号', '07:30~19:30', '手洗 二十分钟', special('办月卡 99 元')),
        shop('平安汽修', '🔧', '朝晖路 620 号', '08:00~19:00', '明码标价 旧件归还', vouchers),
      ],
      鲜花水果: ['三月花事', '植觉绿植馆', '果然鲜水果店', '果捞公主'],
    },
  },
}
