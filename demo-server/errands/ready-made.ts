/*
 * Makes errands at any stage without going through the forms. It chooses both ends by the kind of
 * errand, places the errand with fixed goods and fees, pays for it and then moves it on to the
 * wanted status. Each step needs the one before: payment uses the sum and id of the placed errand,
 * and the status comes last.
 */
import { addHours, format } from 'date-fns'
import { earlier } from '../orders/ready-made'
import { settleWhole } from '../pay/payables'
import { now } from '../base/clock'
import { addressesOf } from '../people/addresses'
import type { Receiver } from '../orders/orders'
import { estates } from '../town/streets'
import { moveErrandOn, type ErrandStatus } from './errand-progress'
import { placeErrand, type Errand, type ErrandScene, type NewErrand } from './errands'
import { sceneOf, shopScenes } from './scenes'
import { findShop, takeFromDeposit } from './shops'

/**
 * Only `memberId` is needed; alone it gives a paid delivery from the member's home, wanted at
 * once.
 */
export interface ReadyMadeErrand {
  memberId: string
  /** Books it for this shop. */
  shopId?: number
  /**
   * Left out, it is `send` for a shop and `delivery` for anybody else.
   */
  kind?: ErrandScene['kind']
  hoursAgo?: number
  /** Wants the rider so many hours later; 0 = at once. */
  inHours?: number
  /** false = still to be paid. */
  isPaid?: boolean
  /** Moves it on so far. */
  status?: ErrandStatus
  /**
   * Laid over the finished fields as it is, with nothing reckoned again: whoever wishes for
   * another `sum` should give matching `fees` too.
   */
  wish?: Partial<NewErrand>
}

/**
 * Scenes 1, 2 and 5 have to stay in the list, or these kinds end up without one.
 */
const scenes: Record<ErrandScene['kind'], ErrandScene> = {
  buy: sceneOf(1)!,
  delivery: sceneOf(2)!,
  kuaidi: sceneOf(5)!,
  ...shopScenes,
}

const goods: Record<ErrandScene['kind'], Errand['goods']> = {
  buy: { title: '一盒创可贴，一瓶碘伏', weight: 1 },
  delivery: { title: '一串家门钥匙，装在信封里', weight: 1, price: 5000 },
  kuaidi: { title: '代取快递', weight: 2 },
  take: { title: '日用百货', weight: 3, source: '本平台' },
  send: { title: '快餐食物', weight: 2, source: '美团', sourceSerial: '36' },
}

/**
 * The title must be that of an estate in the town; any other throws here, when its coordinates are
 * read.
 */
const elsewhere = (title: string, number: string, name: string): Receiver => {
  const { lat, lng } = estates.find((estate) => estate.title === title)!
  return { name, sex: '女士', mobile: '13700006402', address: `${title} ${number}`, point: { lat, lng } }
}

/**
 * The first saved address, or a made-up one for a member who has none.
 */
function homeOf(memberId: string): Receiver {
  const [home] = addressesOf(memberId)
  if (!home) return elsewhere('滨江花园', '3 幢 1201', '林小满')
  const { name, sex, mobile, place, number, lat, lng } = home
  return { name, sex, mobile, address: `${place} ${number}`, point: { lat, lng } }
}

/**
 * Fees in yuan here: 3 and 5, together the 800 cents that are taken out of `wayFee` below.
 */
const parcels = [
  {
    addressTitle: '菜鸟驿站',
    address: '滨江花园南门',
    code: '6-2-3018',
    goodscateTitle: '小件（2公斤内）',
    goodscateFee: 3,
  },
  {
    addressTitle: '丰巢柜',
    address: '滨江花园 1 幢楼下',
    code: '482916',
    goodscateTitle: '中件（5公斤内）',
    goodscateFee: 5,
  },
]

const bookedFor = (at: Date): Errand['due'] => ({ at, text: format(at, 'MM-dd HH:mm') })

/** An errand as if somebody had ordered it: for those that the demo starts with, and for tests. */
export function errandFor(made: ReadyMadeErrand): Errand {
  const { memberId, shopId = 0, kind = shopId ? 'send' : 'delivery', hoursAgo = 0, inHours = 0, wish } = made
  const { isPaid = true, status } = made
  // Due time, placing and payment all happen inside this callback, since they depend on the time
  // that `earlier` is asked for. A new step that reads the clock belongs in here too.
  return earlier(hoursAgo, () => {
    const shop = findShop(shopId)
    const home = homeOf(memberId)
    const other = elsewhere('江南里', '8 幢 602', '周小禾')
    const here: Receiver = shop
      ? { name: shop.title, sex: '', mobile: shop.telephone, address: shop.address, point: shop.point }
      : home
    // `send` and `delivery` start at the shop or home; the other kinds end there.
    const isFromHere = kind === 'send' || kind === 'delivery'
    const place = { name: '', sex: '', mobile: '', address: '附近任意门店' }
    const from = isFromHere
      ? here
      : kind === 'take'
        ? other
        : kind === 'buy'
          ? place
          : elsewhere('滨江花园', '南门驿站', '')
    // The fee lines below add up to this: 1200 and a tip of 300 without a shop. For parcels the
    // way alone is 1500 - 300 - 800 = 400.
    const sum = shop ? 850 : 1500
    const errand = placeErrand({
      memberId,
      shopId,
      scene: scenes[kind],
      from: kind === 'kuaidi' ? { ...from, mobile: '', sex: '' } : from,
      to: isFromHere ? other : here,
      due: inHours ? bookedFor(addHours(now(), inHours)) : { text: '今天 立即送达' },
      goods: goods[kind],
      fees: shop
        ? [{ title: '配送费', amount: sum }]
        : [
            { title: '配送费', amount: sum - 300 },
            { title: '小费', amount: 300 },
          ],
      tip: shop ? 0 : 300,
      sum,
      wayFee: kind === 'kuaidi' ? sum - 300 - 800 : undefined,
      parcels: kind === 'kuaidi' ? parcels : [],
      ...wish,
    })
    // Uses `errand.sum`, not `sum`, because a wish may have changed it. A shop's errand is marked
    // as paid by hand after the deposit is charged; others are settled like any payment.
    if (shop && isPaid) {
      takeFromDeposit(shop, errand.sum)
      errand.payment = { way: 'deposit', at: now() }
    } else if (isPaid) settleWhole('errander', String(errand.id), { way: 'wechat', memberId })
    if (status) moveErrandOn(errand, status)
    return errand
  })
}
