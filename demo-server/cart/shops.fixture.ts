/*
 * Sample shops built with the menu and offer helpers, where each selling rule sits on a dish of
 * its own so that it can be tried apart from the others. The first shop also has pockets, a
 * packing fee and two money-off steps. The next one is resting. The last has a required category
 * beside an ordinary one, so a cart with only 炒肉 still lacks 主食.
 */
import {
  atLeast,
  base,
  boxed,
  choices,
  dineInPrice,
  dish,
  extras,
  inStock,
  memberPrice,
  notAlone,
  parts,
  secondHalfPrice,
  served,
  sizes,
  soldOut,
  special,
  upTo,
  welfare,
} from '../town/menu'
import { cheaperDelivery, moneyOff } from '../town/offers'
import type { Shop } from '../town/shop'

/**
 * Shared by every shop below, so the address is never what sets them apart.
 */
const address = '滨江路 704 号'

/** Two small shops that have one dish for every rule. */
export const shops: Shop[] = [
  {
    title: '试味小馆',
    thing: '🍜',
    channels: ['粉面馆'],
    address,
    content: '',
    hasPockets: true,
    packingFee: 1,
    deliveryPrice: 4,
    offers: [moneyOff(30, 6), moneyOff(60, 15), cheaperDelivery(50, 3)],
    menu: {
      粉面: [
        dish('汤粉', 20, '🍜', '', special(15, 2), sizes({ 小碗: 0, 大碗: 3 }), extras({ 煎蛋: 2 })),
        dish('拌面', 12, '🍜', '', choices({ 辣度: ['不辣', '微辣'] }), boxed(0.5), dineInPrice(10)),
        dish(
          '自选碗',
          10,
          '🥗',
          '',
          parts(base('主食', { 米饭: 10, 面条: 12 }), upTo(2, '配菜', { 豆腐: 2, 青菜: 1 }, 1)),
        ),
      ],
      小吃: [
        dish('春卷', 9, '🌯', '', secondHalfPrice),
        dish('凉拌黄瓜', 8, '🥒', '', memberPrice(7)),
        dish('烧卖', 3, '🥟', '', atLeast(2)),
        dish('糍粑', 12, '🍡', '', welfare(8, 1)),
        dish('卤蛋', 2, '🥚', '', inStock(3), notAlone),
        dish('豆浆', 3, '🥛', '', soldOut),
        dish('早粥', 5, '🥣', '', served(6, 10)),
      ],
    },
  },
  {
    title: '歇业饭店',
    thing: '🍚',
    channels: ['家常菜'],
    address,
    content: '',
    isResting: true,
    mustOrder: '主食',
    menu: { 主食: [dish('米饭', 2, '🍚')] },
  },
  {
    title: '主食饭店',
    thing: '🍚',
    channels: ['家常菜'],
    address,
    content: '',
    packingFee: 0,
    mustOrder: '主食',
    menu: { 主食: [dish('米饭', 2, '🍚')], 热菜: [dish('炒肉', 30, '🍖')] },
  },
]
