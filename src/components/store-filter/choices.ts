import type { Figure } from '@/records/platform'
import type { HostActions } from '../diy/context'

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

export interface StoreCategory {
  /** 0 = all stores. */
  id: Figure
  /** 0 = at the top. */
  parentid?: Figure
  thumb?: string
  title: string
}
