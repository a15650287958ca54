/*
 * Builds goods and their choices for tests from neutral defaults, with prices and flags mostly 0
 * and lists empty. What a test passes is spread last and so replaces a default; lists are replaced
 * whole, not merged.
 */
import type { GoodsChoices, GoodsMaterial, GoodsPrices, SpecGroup, SpecOption } from '@/records/goods'

/** A goods for tests: plain, at 20 yuan, but for what a test says. */
export const goodsWith = (members: Partial<GoodsPrices & GoodsChoices>): GoodsPrices & GoodsChoices => ({
  price: 20,
  old_price: 0,
  unitname_cn: '',
  ts_price: 0,
  up_price: 0,
  svip_status: 0,
  svip_price: 0,
  svip_buy_show: 0,
  kabao_status: 0,
  kabao_price: 0,
  unit_name_cn: '',
  kabao_group_title: '',
  group_id: 0,
  is_specs: 1,
  spec_position: 1,
  spec_type: 0,
  specs: [],
  is_options: 0,
  option_title: '',
  options: [],
  is_attrs: 0,
  attrs: [],
  is_materials: 0,
  material_title: '',
  materials: [],
  ...members,
})

/**
 * Named after its id, so that expected names can be read off the picks. Its table and member
 * prices of 0 make pricing fall back to `price`.
 */
export const option = (id: number | string, price = 0, members: Partial<SpecOption> = {}): SpecOption => ({
  id,
  name: `选项${id}`,
  price,
  ts_price: 0,
  svip_price: 0,
  is_default: 0,
  ...members,
})

export const material = (id: number, price = 0, members: Partial<GoodsMaterial> = {}): GoodsMaterial => ({
  id,
  name: `加料${id}`,
  price,
  svip_price: 0,
  ...members,
})

/**
 * Type '2' makes its options add-ons; a test passes type '1' for the group that sets the base
 * price.
 */
export const group = (name: string, options: SpecOption[], members: Partial<SpecGroup> = {}): SpecGroup => ({
  name,
  type: '2',
  is_multi: 0,
  min_choice: 0,
  max_choice: 0,
  options,
  ...members,
})
