/*
 * Holds the prices and limits for errands and turns them into fees and readable rules. rideFees
 * computes the rows of a ride from a tariff, toFeeRow prepares a row for display, and rulesOf
 * explains the same tariff in words. Both apply priceNow to the start alone, so the rules quote
 * the start price that is charged.
 */
import type { ErrandFeeRules, ErrandFeeRow } from '../../src/records/errand-forms'
import { num } from '../../src/common/utils/values'
import { yuan, yuanText } from '../base/money'
import { priceNow } from '../base/prices'
import { kilometresBetween, type Point } from '../town/areas'
import type { ErrandFee } from './errands'

/** What a ride costs, in cents. */
export interface Tariff {
  start: number
  /** What the start includes, and what each further kilometre or kilogram costs. */
  kilometres: number
  /**
   * Charged for each kilometre begun beyond the included ones.
   */
  perKilometre: number
  kilograms: number
  perKilogram: number
}

export const customerTariff: Tariff = { start: 800, kilometres: 3, perKilometre: 200, kilograms: 5, perKilogram: 100 }
export const shopTariff: Tariff = { start: 650, kilometres: 2, perKilometre: 150, kilograms: 5, perKilogram: 50 }

/** Riders carry no more. */
export const mostWeight = 50
/**
 * The tip limits and choices are in yuan, unlike the tariffs; quoteForShop converts a tip to cents
 * after clamping it.
 */
export const leastTip = 0
export const mostTip = 50
export const tips = [0, 3, 5, 8, 10, 20]

/**
 * Expects least to be no greater than most; otherwise most wins.
 */
export const within = (value: unknown, least: number, most: number) => Math.min(Math.max(num(value), least), most)

/** 0 = not known yet, or bought wherever it is near. */
export const distanceOf = (from?: Point, to?: Point): number => (from && to ? kilometresBetween(from, to) : 0)

/**
 * With shopTariff, 4.2 km and 7 kg: 2.2 km over rounds up to 3, which makes 450 cents, and 2 kg
 * over makes 100, on top of the start. Rows of 0 are returned as well, so callers drop them if
 * they are not to show.
 */
export function rideFees(tariff: Tariff, distance: number, weight: number): ErrandFee[] {
  // An unknown distance arrives as 0 and gives a negative excess, which the 0 here keeps from
  // becoming a discount.
  const far = Math.max(0, Math.ceil(distance - tariff.kilometres))
  const heavy = Math.max(0, Math.ceil(weight - tariff.kilograms))
  return [
    { title: '跑腿费', amount: priceNow(tariff.start) },
    { title: `超出里程（${far}公里）`, amount: far * tariff.perKilometre },
    { title: `超出重量（${heavy}公斤）`, amount: heavy * tariff.perKilogram },
  ]
}

/**
 * The sign is set apart so that a negative amount reads with the minus before the currency mark.
 */
export const toFeeRow = ({ title, amount }: ErrandFee): ErrandFeeRow => ({
  title,
  fee: yuan(amount),
  fee_cn: `${amount < 0 ? '-' : ''}￥${yuanText(Math.abs(amount))}`,
})

const price = (amount: number, each = '') => `${yuanText(amount)}元${each}`

/**
 * Without extras their group is left out altogether, rather than shown empty.
 */
export const rulesOf = (tariff: Tariff, extras: ErrandFee[] = []): ErrandFeeRules[] => [
  {
    title: '里程',
    items: [
      { note: `${tariff.kilometres}公里以内`, fee_cn: price(priceNow(tariff.start)) },
      { note: `超出${tariff.kilometres}公里`, fee_cn: price(tariff.perKilometre, '/公里') },
    ],
  },
  {
    title: '重量',
    items: [
      { note: `${tariff.kilograms}公斤以内`, fee_cn: '免费' },
      { note: `超出${tariff.kilograms}公斤`, fee_cn: price(tariff.perKilogram, '/公斤') },
    ],
  },
  ...(extras.length
    ? [{ title: '附加服务', items: extras.map(({ title, amount }) => ({ note: title, fee_cn: price(amount) })) }]
    : []),
]
