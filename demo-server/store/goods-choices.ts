/*
 * Turns the options, attributes, extras and parts of a dish into the fields from which a customer
 * picks a variant. Each kind has a flag of 0 or 1 beside its list. The promotion's reduction is
 * worked out once per dish and handed on to whatever has to be lowered by it.
 */
import type { CardPrices, GoodsChoices, SpecGroup } from '../../src/records/goods'
import { yuan } from '../base/money'
import { storeCard } from '../people/perks'
import type { Dish, PartGroup } from '../town/records'
import { promotionOff } from './promotions'

/**
 * A dish without a card price gets an empty object, not a price of 0 that could pass for free.
 */
export const cardPrices = (price: number): CardPrices =>
  price ? { [storeCard.level]: { kabao_price: yuan(price) } } : {}

/**
 * An option's card price keeps its distance from the dish's price: with a dish at 20, a card price
 * of 18 and an option at 25, it is 18 + 25 - 20 = 23. A dine-in price of 0 stays 0, where
 * subtracting the reduction would make it negative.
 */
export function toGoodsChoices(dish: Dish): GoodsChoices {
  const { options, attributes, extras, parts } = dish
  const off = promotionOff(dish)
  return {
    is_specs: options.length || attributes.length || extras.length || parts.length ? 1 : 0,
    // A few labels fit into a small box, everything else is easier to survey in a sheet.
    spec_position: options.length || extras.length || parts.length ? 1 : 0,

    spec_type: parts.length ? '2' : '1',
    specs: parts.map((part) => toSpecGroup(part, off)),

    is_options: options.length ? 1 : 0,
    option_title: dish.optionTitle,
    options: options.map((option) => ({
      id: option.id,
      name: option.title,
      price: yuan(option.price - off),
      ts_price: yuan(option.dineInPrice && option.dineInPrice - off),
      svip_price: yuan(option.memberPrice),
      kabao_price_all: cardPrices(dish.cardPrice && dish.cardPrice + option.price - dish.price),
      origin_price: off ? yuan(option.price) : 0,
    })),

    is_attrs: attributes.length ? 1 : 0,
    attrs: attributes.map(({ title, labels }) => ({ name: title, label: labels })),

    is_materials: extras.length ? 1 : 0,
    material_title: dish.extraTitle,
    materials: extras.map(({ id, title, price }) => ({ id, name: title, price: yuan(price), svip_price: 0 })),
  }
}

const specTypes = { base: '1', addon: '2', clearable: '3' }

/**
 * Only base parts are lowered by the promotion. With 3 off, a base of 20 costs 17 while an addon
 * of 2 stays at 2; otherwise the reduction would count again with each addon.
 */
const toSpecGroup = ({ title, kind, isMulti, min, max, options }: PartGroup, off: number): SpecGroup => ({
  name: title,
  type: specTypes[kind],
  is_multi: isMulti ? 1 : 0,
  min_choice: min,
  max_choice: max,
  options: options.map((option) => ({
    id: option.id,
    name: option.title,
    price: yuan(kind === 'base' ? option.price - off : option.price),
    ts_price: 0,
    svip_price: 0,
    is_default: option.isDefault ? 1 : 0,
  })),
})
