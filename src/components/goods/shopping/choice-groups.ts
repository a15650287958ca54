/*
 * Turns a goods and the current picks into titled groups of choices for display. A goods with
 * specs yields one group for each spec; others yield the option group, then the attributes, then
 * the materials. Nothing is changed here: each choice carries its own `tap`, which says what was
 * chosen.
 */
import { num, same } from '@/common/utils/values'
import type { GoodsChoices } from '@/records/goods'
import type { Figure } from '@/records/platform'
import { attrsOf, isSpecGoods, materialsOf, optionsOf, specsOf, type GoodsPicks, type PickTap } from '../goods-options'

/** What a goods may be chosen by, such as its size, as the option picker shows it. */
export interface ChoiceGroup {
  title: string
  choices: {
    text: string
    /** What it adds, where that is told. */
    price?: Figure
    isPicked: boolean
    /**
     * `optionId` is a record's id for options and materials, but the group's position for specs
     * and attributes, where `optionValueID` is the position within the group.
     */
    tap: PickTap
  }[]
}

/**
 * Empty groups are dropped only after positions are assigned: if the second of three specs is
 * empty, the third still taps as index 2.
 */
export const choiceGroupsOf = (goods: GoodsChoices, picks: GoodsPicks): ChoiceGroup[] =>
  groupsOf(goods, picks).filter(({ choices }) => choices.length)

function groupsOf(goods: GoodsChoices, picks: GoodsPicks): ChoiceGroup[] {
  // Spec options and materials share this record by id, and exactly 1 means picked, as in pricing.
  const isAdded = (id: Figure) => picks.materialSelected[id] === 1
  if (isSpecGoods(goods)) {
    // Only groups of a type above 1 show a price, as theirs is added on top; a base of type 1 sets
    // the price instead.
    return specsOf(goods).map((group, index) => ({
      title: group.name,
      choices: group.options.map(({ id, name, price }, position) => ({
        text: name,
        price: num(group.type) > 1 && num(price) > 0 ? price : undefined,
        isPicked: isAdded(id),
        tap: { type: 'spec', optionId: index, optionValueID: position },
      })),
    }))
  }
  return [
    {
      title: goods.option_title || '规格',
      choices: optionsOf(goods).map(({ id, name }) => ({
        text: name,
        isPicked: same(id, picks.optionSelected),
        tap: { type: 'option', optionId: id },
      })),
    },
    ...attrsOf(goods).map(({ name, label }, index): ChoiceGroup => ({
      title: name,
      choices: label.map((text, position) => ({
        text,
        isPicked: picks.attrsSelected[index] === position,
        tap: { type: 'attr', optionId: index, optionValueID: position },
      })),
    })),
    {
      title: goods.material_title || '加料',
      choices: materialsOf(goods).map(({ id, name, price }) => ({
        text: name,
        price,
        isPicked: isAdded(id),
        tap: { type: 'material', optionId: id },
      })),
    },
  ]
}
