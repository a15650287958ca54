import { isFilled, isOn, num, same } from '@/common/utils/values'
import type { CardPrices, GoodsChoices, GoodsOption, GoodsPrices, SpecOption } from '@/records/goods'
import type { Figure } from '@/records/platform'
import type { StoreInfo } from '@/records/store'
import { attrsOf, isSpecGoods, materialsOf, optionsOf, specsOf, type GoodsPicks } from './goods-options'

/** What the customer has picked, with its name and price. */
export interface PricedPick {
  id: Figure
  name: string
  price: number
  ts_price: number
  /** The price before an offer; 0 = none. */
  origin_price: number
  svip_price: number
  kabao_price_all?: CardPrices
  thumb?: string
}

/** Where and how the customer orders: `omode` 1 = takeaway, 3 = at a table, 4 = with a reservation. */
export interface PriceTerms {
  store: Pick<StoreInfo, 'goods_perm' | 'goods_price_type'>
  omode: Figure
}

export function priceGoods(goods: GoodsPrices & GoodsChoices, picks: GoodsPicks, terms: PriceTerms): PricedPick {
  const pick = priceTakeaway(goods, picks, terms)
  const isDineIn = num(terms.omode) > 2 || terms.store.goods_price_type === 'tangshi'
  return { ...pick, price: round(isDineIn ? pick.ts_price : pick.price), name: pick.name.replace(/^\+/, '') }
}

const priceTakeaway = (goods: GoodsPrices & GoodsChoices, picks: GoodsPicks, terms: PriceTerms): PricedPick =>
  isSpecGoods(goods) ? priceSpecs(goods, picks, terms) : priceOptions(goods, picks, terms)

/** What members pay for the same. They do at a table, too, where everybody else pays the table's price. */
export function memberPriceOf(goods: GoodsPrices & GoodsChoices, picks: GoodsPicks, terms: PriceTerms): number {
  const asMember = { ...goods, svip_status: 1 }
  const { price } = priceTakeaway(asMember, picks, terms)
  const paysLess = price < priceTakeaway({ ...goods, svip_status: 0 }, picks, terms).price
  return paysLess ? round(price) : priceGoods(asMember, picks, terms).price
}

/** The base sets the price, add-ons come on top. */
function priceSpecs(goods: GoodsPrices & GoodsChoices, picks: GoodsPicks, terms: PriceTerms): PricedPick {
  const addons: SpecOption[] = []
  let base: Priced = goods
  let name = ''
  for (const group of specsOf(goods)) {
    for (const option of group.options) {
      if (picks.materialSelected[option.id] !== 1) continue
      name += `+${option.name}`
      if (num(group.type) === 1) base = option
      else addons.push(option)
    }
  }
  const sum = (parts: Priced[], price: (part: Priced) => number) =>
    round(parts.reduce((total, part) => total + price(part), 0))
  const normal = (part: Priced) => num(part.price)
  const whole = [base, ...addons]
  const pick: PricedPick = {
    ...plainPick(goods),
    name,
    price: sum(whole, normal),
    ts_price: sum(whole, (part) => num(part.ts_price) || normal(part)),
    svip_price: sum(whole, (part) => num(part.svip_price) || normal(part)),
    kabao_price_all: base.kabao_price_all,
  }
  return withOffer(goods, pick, terms, sum(addons, normal))
}

function priceOptions(goods: GoodsPrices & GoodsChoices, picks: GoodsPicks, terms: PriceTerms): PricedPick {
  const option = optionsOf(goods).find(({ id }) => same(id, picks.optionSelected))
  const start = option ? optionPick(option) : plainPick(goods)
  const pick = withOffer(goods, { ...start, ts_price: start.ts_price || start.price }, terms)

  const add = (name: string, price = 0) => {
    if (name) pick.name += `+${name}`
    pick.price += price
    pick.ts_price += price
  }
  if (option && num(terms.store.goods_perm.goods_balance_type) === 2) add('', num(goods.up_price))
  attrsOf(goods).forEach((attribute, i) => add(attribute.label[picks.attrsSelected[i] ?? 0] ?? ''))
  for (const material of materialsOf(goods)) {
    if (picks.materialSelected[material.id] !== 1) continue
    // Card holders pay less for an extra only where they do for what it goes with.
    const cardPrices = isFilled(start.kabao_price_all) ? material.kabao_price_all : undefined
    const price = offerPrice(goods, { ...material, kabao_price_all: cardPrices }, terms)
    add(material.name, price ?? num(material.price))
  }
  return pick
}

type Priced = Pick<GoodsPrices, 'price' | 'ts_price' | 'svip_price' | 'kabao_price_all'>

const plainPick = (goods: GoodsPrices): PricedPick => ({
  id: 0,
  name: '',
  price: num(goods.price),
  ts_price: num(goods.ts_price),
  origin_price: num(goods.old_price) || num(goods.price),
  svip_price: num(goods.svip_price),
  kabao_price_all: goods.kabao_price_all,
})

const optionPick = (option: GoodsOption): PricedPick => ({
  ...option,
  price: num(option.price),
  ts_price: num(option.ts_price),
  origin_price: num(option.origin_price),
  svip_price: num(option.svip_price),
})

/** The member's or the card holder's price, where it is the lower one. What has a member price has no card price. */
function offerPrice(goods: GoodsPrices, part: Omit<Priced, 'ts_price'>, { omode }: PriceTerms): number | undefined {
  const takesCard = isOn(goods.kabao_status) && num(omode) < 3
  const cardPrice = takesCard ? num(part.kabao_price_all?.[goods.group_id]?.kabao_price) : 0
  const price = isOn(goods.svip_status) ? num(part.svip_price) : cardPrice
  return price > 0 && price < num(part.price) ? price : undefined
}

/** A card price is that of the base alone; a member price holds for the whole pick. */
function withOffer(goods: GoodsPrices, pick: PricedPick, terms: PriceTerms, addonPrice = 0): PricedPick {
  const price = offerPrice(goods, pick, terms)
  if (price === undefined) return { ...pick }
  return isOn(goods.svip_status) ? { ...pick, price, origin_price: pick.price } : { ...pick, price: price + addonPrice }
}

const round = (amount: number) => Math.round(amount * 100) / 100
