/*
 * Shows and edits the shops of a merchant, changes the account's password and handles the deposit
 * with its top-ups and ledger. Edits go through the changes table, where each field has a function
 * that cleans its value and writes it straight onto the shop object. The other shop routes read
 * the same objects by way of shopOf or shopsOf, so an edit shows in the next reply. Amounts are
 * kept in cents and converted as a reply is built.
 */
import { format } from 'date-fns'
import type { ErrandShop as ShopRecord, ShopField } from '../../src/records/errand-orders'
import { refuse, type Routes } from '../ask'
import { yuan } from '../base/money'
import { pageOf } from '../base/paging'
import { picture } from '../base/pictures'
import { uploadAddress } from '../base/uploads'
import { agreement } from '../information/agreements'
import { toRechargeItem } from '../wallet/recharges'
import { accountOf } from '../merchants/accounts'
import { fits, newPassword } from '../people/account/password'
import {
  depositOf,
  depositOffers,
  least,
  orderDepositRecharge,
  shopOf,
  shopsOf,
  type DepositChange,
  type ErrandShop,
} from './shops'
import './desk-bar'

/**
 * A logo of the shop's own goes before the drawn picture. The logo change below compares with this
 * same result, so both have to build the address alike.
 */
const logoOf = ({ logo, picture: drawn }: ErrandShop) => (logo ? uploadAddress(logo) : picture(drawn))

const toShop = (shop: ErrandShop): ShopRecord => ({
  id: shop.id,
  title: shop.title,
  logo: logoOf(shop),
  content: shop.content,
  telephone: shop.telephone,
  address: shop.address,
  location_x: shop.point?.lat ?? '',
  location_y: shop.point?.lng ?? '',
})

/** How each field takes what was typed. */
const changes: Record<ShopField, (shop: ErrandShop, value: unknown) => void> = {
  // The refusal ends the call before the assignment, so an empty title leaves the old one in
  // place.
  title: (shop, value) => void (shop.title = textIn(value) || refuse('门店名称不能为空')),
  content: (shop, value) => void (shop.content = textIn(value)),
  telephone: (shop, value) => void (shop.telephone = textIn(value) || refuse('联系电话不能为空')),
  // One that was not changed comes back as the address at which it shows.
  logo: (shop, value) => void (value === logoOf(shop) || (shop.logo = textIn(value))),
  address(shop, value) {
    // Object() turns null or a missing value into an empty object, so this ends in the refusal
    // below instead of a TypeError.
    const { address, location_x, location_y } = Object(value)
    const [lat, lng] = [Number(location_x), Number(location_y)]
    shop.address = textIn(address) || refuse('门店地址不能为空')
    // Coordinates that are missing, 0 or not numbers leave the earlier point as it was.
    if (lat && lng) shop.point = { lat, lng }
  },
}

/**
 * Anything but a string counts as empty, which the required fields then refuse.
 */
const textIn = (value: unknown) => (typeof value === 'string' ? value.trim().slice(0, 200) : '')

/**
 * A missing value becomes the empty string, which is not valid JSON, so it is refused like any
 * broken text.
 */
function valueIn(json = ''): unknown {
  try {
    return JSON.parse(json)
  } catch {
    return refuse('保存失败，请重试')
  }
}

/** By the number with which the tabs of the ledger ask. */
const ledgerKinds: Record<string, DepositChange['kind']> = { 1: 'order', 2: 'recharge', 3: 'other' }

export default {
  'GET errander/store/index': ({ memberId }) => ({ stores: shopsOf(memberId()).map(toShop) }),
  'GET errander/store/info': (ask) => ({ store: toShop(shopOf(ask)) }),
  'POST errander/store/setting': (ask) => {
    const { type = '', value } = ask.data
    // Only own keys count, so an inherited name such as "toString" is refused too. The cast in the
    // next line relies on this check.
    if (!Object.hasOwn(changes, type)) refuse('该信息不能修改')
    changes[type as ShopField](shopOf(ask), valueIn(value))
    return '保存成功'
  },
  'POST errander/store/password': ({ data, memberId }) => {
    const account = accountOf('errand-shop', memberId()) ?? refuse('请先创建商家账号')
    // The current password has to fit before the new one is even looked at.
    if (!fits(data.password ?? '', account.password)) refuse('当前密码不正确')
    account.password = newPassword({ password: data.newpassword, repassword: data.repassword })
    return '密码已修改'
  },

  'GET errander/recharge/index': (ask) => ({
    agreement: agreement('deposit').agreement,
    store: { yucunjin: yuan(depositOf(shopOf(ask))) },
    recharge: {
      diy_status: 1,
      diy_min: yuan(least),
      items: depositOffers.map(toRechargeItem),
    },
  }),
  'POST errander/recharge/submit': (ask) => orderDepositRecharge(shopOf(ask), ask.data.price),
  'GET errander/yucunjin/list': (ask) => {
    // An unknown or missing number finds no kind, and the filter then lets every change through.
    // Each row keeps the balance stored with it, so a filtered list still shows the deposit as it
    // stood after that change.
    const kind = ledgerKinds[ask.data.trade_type ?? '']
    const rows = shopOf(ask).ledger.filter((change) => !kind || change.kind === kind)
    return {
      records: pageOf(rows, ask.data).rows.map(({ title, amount, at, balance }) => ({
        trade_type_cn: title,
        fee: yuan(amount),
        addtime_cn: format(at, 'yyyy-MM-dd HH:mm'),
        yucunjin: yuan(balance),
      })),
    }
  },
} satisfies Routes
