import { entries, isOn, num, same } from '@/common/utils/values'
import type { GoodsOptionKey } from '@/records/cart'
import type { GoodsChoices, SpecGroup } from '@/records/goods'
import type { Figure } from '@/records/platform'

/** What the customer has picked of a goods. */
export interface GoodsPicks {
  /** The option's id; 0 = none. */
  optionSelected: Figure
  /** The label of each attribute, by position. */
  attrsSelected: number[]
  /** 1 = picked, by the id of a material or spec option. */
  materialSelected: Record<string, 0 | 1>
}

/** A tap on a chip: "spec" and "attr" name it by its two positions, "option" and "material" by its id. */
export interface PickTap {
  type: 'spec' | 'option' | 'attr' | 'material'
  optionId: Figure
  optionValueID?: Figure
}

/** Platforms leave out the choices of a group that has none. */
type PickGroup = SpecGroup & Required<Pick<SpecGroup, 'options'>>

export const specsOf = (goods: GoodsChoices): PickGroup[] =>
  ((num(goods.spec_type) === 2 && goods.specs) || []).map((group) => ({ ...group, options: entries(group.options) }))
export const isSpecGoods = (goods: GoodsChoices) => specsOf(goods).length > 0

export const isMultiChoice = (group: SpecGroup) =>
  num(group.is_multi) === 2 || (num(group.is_multi) === 1 && num(group.max_choice) > 1)

export const optionsOf = (goods: GoodsChoices) => (isOn(goods.is_options) && goods.options) || []
export const attrsOf = (goods: GoodsChoices) =>
  ((isOn(goods.is_attrs) && goods.attrs) || []).map((attribute) => ({ ...attribute, label: entries(attribute.label) }))
export const materialsOf = (goods: GoodsChoices) =>
  ((isOn(goods.is_materials) && goods.materials) || []).filter(({ id }) => num(id) > 0)

export function defaultPicks(goods: GoodsChoices): GoodsPicks {
  const picks: GoodsPicks = { optionSelected: 0, attrsSelected: [], materialSelected: {} }
  if (isSpecGoods(goods)) {
    for (const option of specsOf(goods).flatMap((group) => group.options)) {
      picks.materialSelected[option.id] = isOn(option.is_default) ? 1 : 0
    }
  } else {
    picks.optionSelected = optionsOf(goods)[0]?.id ?? 0
    picks.attrsSelected = attrsOf(goods).map(() => 0)
    for (const material of materialsOf(goods)) picks.materialSelected[material.id] = 0
  }
  return picks
}

/** The picks after a tap, or the text that says why it does not count. */
export function togglePick(goods: GoodsChoices, picks: GoodsPicks, tap: PickTap): GoodsPicks | string {
  if (isSpecGoods(goods)) return tap.type === 'spec' ? toggleSpec(goods, picks, tap) : picks

  const { attrsSelected, materialSelected } = picks
  switch (tap.type) {
    case 'option':
      return { ...picks, optionSelected: tap.optionId }
    case 'attr': {
      const labels = attrsSelected.map((label, i) => (same(i, tap.optionId) ? num(tap.optionValueID) : label))
      return { ...picks, attrsSelected: labels }
    }
    case 'material': {
      const flag: 0 | 1 = materialSelected[tap.optionId] === 1 ? 0 : 1
      return { ...picks, materialSelected: { ...materialSelected, [tap.optionId]: flag } }
    }
    default:
      return picks
  }
}

function toggleSpec(goods: GoodsChoices, picks: GoodsPicks, tap: PickTap): GoodsPicks | string {
  const group = specsOf(goods)[num(tap.optionId)]
  const option = group?.options[num(tap.optionValueID)]
  if (!group || !option) return picks

  const wasPicked = picks.materialSelected[option.id] === 1
  const materialSelected = { ...picks.materialSelected }
  if (isMultiChoice(group)) {
    const max = num(group.max_choice)
    if (!wasPicked && max > 0 && countPicks(group, picks) + 1 > max) return tooMany(group, max)
    materialSelected[option.id] = wasPicked ? 0 : 1
  } else {
    for (const { id } of group.options) materialSelected[id] = 0
    materialSelected[option.id] = wasPicked && num(group.type) === 3 ? 0 : 1
  }
  return { ...picks, materialSelected }
}

/** What is wrong with the number of picks in these groups, as a text for the customer; empty when all is well. */
export function findChoiceFault(groups: PickGroup[], picks: GoodsPicks): string {
  for (const group of groups) {
    const count = countPicks(group, picks)
    const max = isMultiChoice(group) ? num(group.max_choice) : 1
    if (group.options.length && count < num(group.min_choice)) return `${group.name}最少选择${group.min_choice}项`
    if (max > 0 && count > max) return tooMany(group, max)
  }
  return ''
}

const countPicks = (group: PickGroup, picks: GoodsPicks) =>
  group.options.filter((option) => picks.materialSelected[option.id] === 1).length

const tooMany = (group: SpecGroup, max: number) => `${group.name}最多可选择${max}项`

export function buildOptionKey(picks: GoodsPicks): GoodsOptionKey {
  const attrs = picks.attrsSelected.map((label, i) => `${i}s${label}`).join('v')
  const materials = Object.entries(picks.materialSelected)
    .sort(([a], [b]) => num(a) - num(b))
    .map(([id, flag]) => `${id}m${flag}`)
    .join('n')
  return [picks.optionSelected, attrs, materials].filter((part) => part !== '').join('_')
}

/** The picks that a key names; nothing when it names what this goods does not have. */
export function readOptionKey(goods: GoodsChoices, key: GoodsOptionKey): GoodsPicks | undefined {
  const [optionId, ...parts] = key.split('_')
  const picks = defaultPicks(goods)
  if (picks.optionSelected !== 0) {
    const option = optionsOf(goods).find(({ id }) => same(id, optionId))
    if (!option) return undefined
    picks.optionSelected = option.id
  }
  for (const [, name = '', mark, value = ''] of parts.join('v').matchAll(/(\d+)([sm])(\d+)/g)) {
    if (mark === 'm' && name in picks.materialSelected) picks.materialSelected[name] = value === '1' ? 1 : 0
    if (mark === 's' && attrsOf(goods)[num(name)]?.label[num(value)]) picks.attrsSelected[num(name)] = num(value)
  }
  return buildOptionKey(picks) === key ? picks : undefined
}
