/*
 * Builds what a page shows when red packets pop up over it. A page carries a block that names a
 * set; `superSetOf` finds that block among the page's items and calls the function behind the
 * name. The welcome set depends on who asks, while the other two are made from fixed texts and
 * from the stores that have vouchers.
 */
import type { DiyItem } from '../../src/records/decorated-page'
import type { MixedSet, SuperRedpacketData, VoucherSet } from '../../src/records/red-packets'
import type { Ask } from '../ask'
import { yuan } from '../base/money'
import { banner, picture } from '../base/pictures'
import type { Block } from '../pages/layout'
import { grey, ink, red } from '../pages/look'
import { stores } from '../town/town'
import { voucherPackOf } from '../wallet/vouchers'
import { welcomeSet } from './welcome'

/** Sets of red packets that can pop up over a page. */
const sets = { welcome: welcomeSet, mixed, vouchers }

/** The block that has a page show one of them. */
export const superPopup = (set: keyof typeof sets): Block => ({ id: 'redpacket', params: { showredpacket: 1, set } })

/**
 * Undefined when the page has no such block; of several, the first one counts. The cast takes
 * `params.set` at its word, so it must be a key of `sets`, as `superPopup` demands of its
 * argument. A name without a function would throw here.
 */
export function superSetOf(items: Record<string, DiyItem>, ask: Ask): SuperRedpacketData | undefined {
  const popup = Object.values(items).find(({ id }) => id === 'redpacket')
  return popup && { errno: 0, message: sets[popup.params.set as keyof typeof sets](ask) }
}

/**
 * The corners that `mixed` and `vouchers` have in common, spread into the style of each.
 */
const shape = { borderRadius: 16, redpacketBorderRadius: 10, buttonBorderRadius: 20 }
const gold = 'linear-gradient(#fff0b8, #ffcf5c)'

/**
 * Worked out once, when the module loads, in the order of `stores`. Each store comes with the
 * first voucher of its pack, and stores without one drop out. `flatMap` does the filtering because
 * it also leaves `voucher` defined for the type checker.
 */
const generous = stores
  .map((store) => ({ store, voucher: voucherPackOf(store)[0] }))
  .flatMap(({ store, voucher }) => (voucher ? { store, voucher } : []))

/**
 * Has to stay a function declaration, like `vouchers`: `sets` refers to both further up while the
 * module loads, and a `const` would not be ready by then.
 */
function mixed(): MixedSet {
  // The packets spread from this have their amounts written in yuan, whereas the vouchers below
  // come in cents and go through `yuan`. `slice(1, 4)` adds the second to fourth generous store,
  // or fewer when there are not so many.
  const own = { r_type: 'redpacket', url: '/pages/home/index' } as const
  return {
    type: 'all',
    redpackets: [
      { ...own, title: '外卖红包', condition_cn: '满25元可用', use_days_limit_text: '7天内有效', discount: 6 },
      {
        ...own,
        title: '周三折扣',
        condition_cn: '最高减10元',
        use_days_limit_text: '周三可用',
        rtype: 2,
        discount: 8.5,
      },
      ...generous.slice(1, 4).map(({ store, voucher }) => ({
        r_type: 'coupon' as const,
        logo: picture(store.picture),
        title: store.title,
        condition_cn: `满${yuan(voucher.from)}元可用`,
        use_days_limit_text: `${voucher.days}天内有效`,
        discount: yuan(voucher.off),
        url: `/pages/store/goods?sid=${store.id}`,
      })),
    ],
    page: {
      params: {
        image: banner({
          title: '今天的好运气',
          subtitle: '红包和券都放进卡包了',
          thing: '🎁',
          tint: 'rose',
          height: 250,
        }),
      },
      style: {
        ...shape,
        backgroundColor: '#ff5a4e',
        redpacketBackground: '#ffffff',
        redpacketTitleColor: ink,
        redpacketDescColor: grey,
        redpacketDiscountColor: red,
        redpacketBtnColor: '#ffffff',
        redpacketBtnBackground: red,
        couponBackground: '#fffaf0',
        couponTitleColor: ink,
        couponDescColor: grey,
        couponDiscountColor: '#c2410c',
        couponBtnColor: '#c2410c',
        couponBtnBackground: '#ffe2b0',
        homeBtnColor: '#8a3b00',
        homeBtnBackground: gold,
      },
    },
  }
}

/**
 * Takes the fifth to eighth generous store, so none appears in `mixed` as well. Days and condition
 * go out as bare values here, where `mixed` writes them into a text.
 */
function vouchers(): VoucherSet {
  return {
    type: 'coupon',
    redpackets: generous.slice(4, 8).map(({ store, voucher }) => ({
      sid: store.id,
      store_logo: picture(store.picture),
      store_title: store.title,
      use_days_limit: voucher.days,
      discount: yuan(voucher.off),
      condition: yuan(voucher.from),
    })),
    page: {
      params: {
        image: banner({
          title: '街坊小店送券啦',
          subtitle: '点一张，直接去店里',
          thing: '🏪',
          tint: 'mint',
          height: 250,
        }),
      },
      style: {
        ...shape,
        backgroundColor: '#12a150',
        storeTitleColor: ink,
        usefulDayColor: grey,
        moneyColor: red,
        useLimitColor: grey,
        toUseColor: '#ffffff',
        toUseBackgroundColor: red,
        buttonColor: '#0b6b35',
        buttonBackgroundColor: 'linear-gradient(#f2ffd9, #c9ef8f)',
      },
    },
  }
}
