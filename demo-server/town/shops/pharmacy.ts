/*
 * Lists the pharmacies and the health equipment shop of the demo town. One large menu serves the
 * two branches of a chain: it goes into a partial shop, which each branch spreads and completes
 * with its address, delivery terms and offers. The remaining shops carry short menus of their own,
 * and their goods are separate entries even when the name is the same, as with 创可贴 at 5.9 in the
 * chain and 4.9 in 仁心药店.
 */
import { choices, dish, inStock, labelled, memberPrice, sizes, sold, soldOut, special, was, type Menu } from '../menu'
import { cheaperDelivery, firstOrder, memberPrices, moneyOff, vouchers } from '../offers'
import type { Shop } from '../shop'

/**
 * Only names, so 成人 and 儿童 cost the same. A good that is cheaper for children would need sizes,
 * which carries an amount for each option.
 */
const sex = choices({ 规格: ['成人', '儿童'] })

/**
 * The keys are the section titles, and they keep the order in which they are written, so moving a
 * block moves its section within the object. Goods with traits but no description pass '' first,
 * since traits start at the fifth argument. The sizes of 安全套 add to its 19.9: 20 more makes 39.9
 * for the pack of 10, and 60 more makes 79.9 for 24. Member prices are rounded by hand: 16.9 × 0.9
 * is 15.21, entered as 15.2.
 */
const kanghe: Menu = {
  感冒发热: [
    dish('感冒灵颗粒', 15.8, '🤧', '9 袋，冲服', sold(1640, 380), special(12.8, 2)),
    dish('布洛芬缓释胶囊', 18.5, '💊', '20 粒，退热止痛', sold(1320, 296)),
    dish('对乙酰氨基酚片', 9.8, '💊', '12 片'),
    dish('清热解毒胶囊', 14.8, '💊', '24 粒'),
    dish('板蓝根颗粒', 12.9, '🌿', '20 袋'),
    dish('儿童退热混悬液', 22, '🧒', '100ml，带量杯'),
    dish('退热贴', 12, '🩹', '6 片', memberPrice(10.8)),
    dish('维生素 C 泡腾片', 19.9, '🍊', '20 片'),
  ],
  咳嗽咽喉: [
    dish('川贝枇杷膏', 32.8, '🍯', '150ml'),
    dish('润喉糖', 9.9, '🍬', '薄荷味'),
    dish('盐酸氨溴索口服液', 24.5, '🧴', '10 支'),
    dish('清咽喷剂', 13.8, '🧴', '3.5 克'),
    dish('胖大海', 12, '🌰', '50 克'),
  ],
  肠胃: [
    dish('蒙脱石散', 16.8, '🥄', '10 袋'),
    dish('健胃消食片', 11.5, '💊', '32 片', sold(870, 190)),
    dish('口服补液盐', 13.9, '💧', '6 袋'),
    dish('藿香正气水', 8.8, '🧪', '10 支'),
    dish('铝碳酸镁咀嚼片', 26, '💊', '20 片'),
    dish('益生菌冻干粉', 58, '🦠', '20 袋', was(79)),
    dish('开塞露', 6, '🧴', '2 支'),
  ],
  皮肤外伤: [
    dish('创可贴', 5.9, '🩹', '20 片'),
    dish('碘伏消毒液', 6.8, '🧴', '100ml'),
    dish('医用棉签', 3.5, '🧶', '100 支'),
    dish('跌打损伤气雾剂', 42, '🧴', '扭伤拉伤'),
    dish('烫伤膏', 18.8, '🧴', '30 克'),
    dish('炉甘石洗剂', 9.9, '🧴', '蚊虫叮咬止痒'),
    dish('无菌纱布', 7.5, '🧻', '10 片'),
    dish('弹力绷带', 9.8, '🩹', '一卷'),
  ],
  过敏鼻炎: [
    dish('氯雷他定片', 15.9, '🤧', '12 片'),
    dish('生理海水鼻喷', 39, '🌊', '', sex),
    dish('鼻炎喷剂', 45, '👃', '春天用得多', labelled('当季')),
  ],
  眼耳口腔: [
    dish('人工泪液', 28.8, '👁️', '10 支独立装'),
    dish('口腔溃疡贴', 19.8, '👄', '10 片'),
    dish('蒸汽眼罩', 16.9, '😴', '5 片', memberPrice(15.2)),
    dish('牙线棒', 9.9, '🦷', '100 支'),
  ],
  维生素保健: [
    dish('复合维生素', 68, '💊', '60 片', was(88)),
    dish('钙片', 58, '🦴', '100 片', sex),
    dish('鱼油', 98, '🐟', '100 粒'),
    dish('叶酸片', 24, '🥬', '30 片'),
    dish('铁剂', 36, '💊', '30 片', inStock(6)),
    dish('枸杞', 29.9, '🍒', '250 克'),
  ],
  计生检测: [
    dish('安全套', 19.9, '❤️', '', sizes({ '3 只装': 0, '10 只装': 20, '24 只装': 60 })),
    dish('早早孕试纸', 9.9, '🧪', '5 条'),
    dish('排卵试纸', 19.9, '🧪', '10 条'),
    dish('抗原检测试剂', 15, '🧪', '2 人份'),
  ],
  医疗器械: [
    dish('电子体温计', 25, '🌡️', '30 秒'),
    dish('额温枪', 98, '🌡️', '', was(128)),
    dish('上臂血压计', 188, '🩺', '语音播报'),
    dish('血糖仪套装', 128, '🩸', '含试纸 50 条'),
    dish('雾化器', 199, '😷', '', soldOut),
    dish('医用口罩', 12.9, '😷', '50 只', sex, sold(2210, 430)),
    dish('一次性手套', 11, '🧤', '50 只'),
    dish('热水袋', 26, '♨️', '长辈和痛经都用得上'),
  ],
}

/**
 * What stands here holds for both branches, which also share the one kanghe object. Minimum,
 * packing fee and offers are missing on purpose of the type: Partial lets them be absent, and a
 * branch names its own.
 */
const kangheChain = {
  thing: '💊',
  channels: ['药房', '健康器械'],
  content: '执业药师二十四小时在线',
  notice: '用药前请看说明书；拿不准就打电话问药师。',
  menu: kanghe,
  menuComesWhole: true,
  isInspected: true,
  isPunctual: true,
  chain: '康禾大药房',
} satisfies Partial<Shop>

/**
 * A minimum or packing fee of 0 is a value and not a gap: a fallback written with || would replace
 * it, one with ?? would keep it. In the first branch cheaperDelivery(39, 4) matches the
 * deliveryPrice of 4, so the two belong together. The second branch names neither.
 */
export const pharmacies: Shop[] = [
  {
    ...kangheChain,
    title: '康禾大药房',
    address: '栗城大道 456 号',
    score: 4.9,
    sailed: 1760,
    minimum: 0,
    deliveryPrice: 4,
    deliveryMinutes: 25,
    packingFee: 0,
    offers: [moneyOff(49, 5), cheaperDelivery(39, 4), memberPrices(9), vouchers],
    praise: ['半夜也能送'],
  },
  {
    ...kangheChain,
    title: '康禾大药房·朝晖店',
    address: '朝晖路 356 号',
    minimum: 0,
    packingFee: 0,
    deliveryMinutes: 28,
    offers: [moneyOff(49, 5), memberPrices(9)],
  },
  {
    title: '仁心药店',
    thing: '🏥',
    channels: ['药房'],
    address: '朝晖路 172 号',
    content: '人民医院对面',
    minimum: 0,
    packingFee: 0,
    offers: [firstOrder(5)],
    menu: {
      家庭常备: [
        dish('复方感冒灵片', 13.5, '🤧', '24 片'),
        dish('布洛芬片', 9.9, '💊', '24 片'),
        dish('藿香正气胶囊', 15, '🌿', '24 粒'),
        dish('创可贴', 4.9, '🩹', '20 片'),
        dish('碘伏棉棒', 8.5, '🧴', '25 支'),
      ],
      术后护理: [
        dish('医用敷贴', 16, '🩹', '10 片'),
        dish('医用弹力袜', 88, '🧦'),
        dish('护理垫', 29, '🧻', '10 片'),
        dish('腋下拐杖', 98, '🦯', '可调高度'),
      ],
    },
  },
  {
    title: '乐龄健康器械',
    thing: '🩺',
    channels: ['健康器械'],
    address: '湖滨路 316 号',
    content: '轮椅、血压计，送上门教会用',
    deliversItself: true,
    minimum: 50,
    deliveryMinutes: 90,
    offers: [moneyOff(300, 30)],
    menu: {
      日常监测: [dish('血压计', 168, '🩺'), dish('血氧仪', 89, '❤️'), dish('体重秤', 79, '⚖️')],
      行动辅助: [
        dish('折叠轮椅', 498, '🦽', '十二公斤'),
        dish('四脚拐杖', 69, '🦯'),
        dish('浴室扶手', 45, '🛁', '免打孔'),
      ],
      舒缓放松: [
        dish('颈椎按摩仪', 199, '💆', '', was(259)),
        dish('泡脚桶', 129, '🦶'),
        dish('艾草贴', 19.9, '🌿', '10 贴'),
      ],
    },
  },
]
