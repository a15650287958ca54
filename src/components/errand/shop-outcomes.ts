import type { AnyErrand } from '@/records/errand-orders'
import type { ErrandChange } from './errand-actions'

/** How a shop's errand stands after a change, before the platform is asked again. A deleted one is gone. */
export const outcomes: Record<Exclude<ErrandChange, 'delete'>, AnyErrand> = {
  pay: { status: 1, is_pay: 1, status_cn: '待接单' },
  end: { status: 3, status_cn: '已完成' },
  cancel: { status: 4, status_cn: '已取消' },
}
