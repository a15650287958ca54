import { isMultiChoice, specsOf, type GoodsPicks, type PickTap } from '@/components/goods/goods-options'
import { num } from '@/common/utils/values'
import type { GoodsChoices } from '@/records/goods'

/**
 * Why a tap may not take a pick back, as a text for the customer. Where exactly so many are chosen, the old one has to
 * go before there is room for another.
 */
export function findDropFault(goods: GoodsChoices, picks: GoodsPicks, { type, optionId, optionValueID }: PickTap) {
  const group = type === 'spec' ? specsOf(goods)[num(optionId)] : undefined
  const option = group?.options[num(optionValueID)]
  const isPicked = (id: string | number) => picks.materialSelected[id] === 1
  if (!group || !option || !isMultiChoice(group) || !isPicked(option.id)) return ''
  const count = group.options.filter(({ id }) => isPicked(id)).length
  const [least, most] = [num(group.min_choice), num(group.max_choice)]
  const hasRoom = !most || count < most
  return hasRoom && count - 1 < least ? `${group.name}最少选择${least}项` : ''
}
