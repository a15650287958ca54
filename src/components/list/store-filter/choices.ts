import { same } from '@/common/utils/values'
import type { HostActions } from '@/components/diy/context'
import type { StoreExtra } from '@/components/diy/model'

/** A sort or a filter that the customer picks. */
export type StoreChoice = Parameters<HostActions['onStoreOrderby']>[0]

/** What the sheet shows: its list of sorts, or its filters. */
export type FilterPanel = Parameters<HostActions['onChangeStoreExtra']>[0]['key']

export const speeds = [
  { key: 'time_40', title: '40分钟内' },
  { key: 'time_50', title: '50分钟内' },
  { key: 'time_60', title: '60分钟内' },
  { key: 'distance_2', title: '2km内' },
  { key: 'distance_3', title: '3km内' },
  { key: 'distance_5', title: '5km内' },
]

/** Notes a choice, and tells whether the list changes at once: most filters wait for the button under them. */
export function choose(extra: StoreExtra, { type, value = '', title }: StoreChoice): boolean {
  const { condition } = extra
  switch (type) {
    case 'order':
      condition.order = String(value)
      extra.multiple = false
      return true
    case 'discounts':
      condition.dis = same(condition.dis, value) ? '' : String(value)
      return title === 'refresh'
    case 'mode':
      condition.mode = same(condition.mode, value) ? '' : value
      return false
    case 'speed':
      condition.speed = same(condition.speed, value) ? '' : String(value)
      return false
    case 'clear':
      Object.assign(condition, { order: '', mode: '', dis: '' })
      extra.filter = false
      return true
    case 'finish':
      extra.filter = false
      return true
  }
}

/** Shows the sheet's list of sorts, or its filters. */
export function turnTo(extra: StoreExtra, panel: FilterPanel) {
  extra.multiple = panel === 'multiple'
  extra.filter = panel !== 'multiple'
}
