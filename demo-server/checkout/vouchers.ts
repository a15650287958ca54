import type { OrderExtra } from '../../src/records/drafts'
import { same } from '../../src/common/utils/values'
import type { Store } from '../town/records'
import { isSpendable } from '../wallet/red-packets'
import { vouchersOf, type Voucher } from '../wallet/vouchers'

/** The store's vouchers that the order can use, the one that saves most in front. */
export const vouchersFor = (memberId: string, store: Store, spent: number): Voucher[] =>
  vouchersOf(memberId)
    .filter((voucher) => voucher.storeId === store.id && isSpendable(voucher) && voucher.from <= spent)
    .sort((one, other) => other.off - one.off)

/** The customer's choice; the first until there is one. */
export const chosenVoucher = (
  vouchers: Voucher[],
  { coupon_id }: Pick<OrderExtra, 'coupon_id'>,
): Voucher | undefined => (coupon_id === undefined ? vouchers[0] : vouchers.find(({ id }) => same(id, coupon_id)))
