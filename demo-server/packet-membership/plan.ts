/*
 * Describes the membership for its pages: the price, what it is worth, its advantages and the
 * colours. The numbers come from memberships.vip, and the price from priceFor, which orders use
 * too, so page and bill agree. Only the price and the status of the operator's friend depend on
 * the customer.
 */
import type { PacketPlan } from '../../src/records/packet-membership'
import { yuan } from '../base/money'
import { banner, icon } from '../base/pictures'
import { wecomOf } from '../people/wecom'
import { memberships } from '../wallet/memberships'
import { friendsPrice, priceFor } from './purchases'

/**
 * packets is the number given for each month, and off the worth of one in cents. Both sums on the
 * page are products of these: five packets at a mostOff of 1000 come to 5000 cents, shown as 50
 * yuan, while old_price multiplies by off instead.
 */
const { title, packets, off } = memberships.vip
const [dark, gold, brown] = ['#353130', '#fbe8d8', '#7a4a1e']

/** The most that a red packet becomes at a store. */
const mostOff = 1000

/**
 * The order matters, because toPlan cuts the list after the second entry: the first two stand
 * under the monthly packets and the rest under the further advantages. An entry added in front
 * pushes another across that line.
 */
const privileges = () =>
  [
    { thing: '🧧', text: '会员红包', desc: `每月 ${packets} 张` },
    { thing: '📈', text: '兑换翻倍', desc: '换成商家红包' },
    { thing: '🎁', text: '加量购买', desc: '不够再加' },
    { thing: '🎧', text: '专属客服', desc: '优先接听' },
  ].map(({ thing, ...privilege }) => ({ ...privilege, img: icon(thing) }))

/**
 * Needs no membership, as the home page also shows the plan to customers who have yet to buy.
 */
export function toPlan(customerId: string): PacketPlan {
  // Built once, so the full list and its two parts hold the same objects. Changing one of them
  // later would show in both places.
  const all = privileges()
  return {
    params: {
      title,
      menufooter: 1,
      userCrownImg: icon('👑'),
      exchangeStatus: 1,
      discount_total: yuan(packets * mostOff),
      price: yuan(priceFor(customerId)),
      old_price: yuan(packets * off),
      scrmwelfare: {
        perm: 1,
        status: 1,
        price: yuan(friendsPrice),
        member: { status: wecomOf(customerId).status },
      },
    },
    redpacket: { discount: yuan(off), num: packets, condition: 0 },
    powers: all,
    beforePowers: {
      titleImg: banner({ title: '每月红包', subtitle: '付款后马上到账', thing: '🧧', tint: 'peach', height: 180 }),
      items: all.slice(0, 2),
    },
    beforeOtherPowers: {
      titleImg: banner({ title: '更多特权', subtitle: '会员期内一直有效', thing: '👑', tint: 'honey', height: 180 }),
      items: all.slice(2),
    },
    agreement: { id: 2 },
    memberRule: { id: 3 },
    style: {
      afterBackgroundTopType: 'bg',
      afterBgGradientStart: dark,
      afterBgGradientMiddle: dark,
      afterBgGradientMiddlePosition: 30,
      afterBgGradientStop: '#f5f5f5',
      afterBgGradientStopPosition: 62,
      backgroundTopType: 'bg',
      bgGradientStart: dark,
      bgGradientMiddle: '#5b4a3f',
      bgGradientMiddlePosition: 50,
      bgGradientStop: '#f5f5f5',
      bgGradientStopPosition: 100,
      cardBorderRadius: 10,
      userBackground: 'linear-gradient(120deg, #ffe9cf, #f3c798)',
      userMobileColor: brown,
      userOvertimeColor: '#9a6a3c',
      userSaveColor: brown,
      headlineColor: '#1f2329',
      headlineDescColor: '#646a73',
      activeTextColor: '#ff2d4b',
      powerImgWidth: 40,
      powerImgHeight: 40,
      powerTextColor: '#1f2329',
      powerDescColor: '#8a919c',
      superdayBackground: 'linear-gradient(#ffe3d3, #ffffff)',
      superdayTitleColor: brown,
      slideHeight: 84,
      beforeActiveTextColor: '#ff2d4b',
      beforePowerBackground: '#fff7ee',
      beforePowerLabelBackground: dark,
      beforePowerLabelColor: gold,
      beforePowerTitleColor: brown,
      beforePowerDescColor: '#9a6a3c',
    },
  }
}
