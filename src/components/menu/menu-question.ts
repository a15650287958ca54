import { num } from '@/common/utils/values'
import type { MenuQuestion } from '@/records/menu'

/** The options that a takeaway menu opens with. */
export const menuOptions = { sid: 0, cid: 0, order_id: 0, code: '', pindan_id: 0, ziti_type: 0 }

/** Sent with every question for goods: they come in one piece. */
export const everything = { psize: 1000, ipreload: 1 } as const

/** 1 = delivery, 2 = the customer picks the order up. */
export const orderTypeOf = ({ ziti_type }: { ziti_type?: unknown }) => (num(ziti_type) > 0 ? 2 : 1)

/** What a takeaway menu asks first, by the options of the link that opened it. */
export const menuQuestion = (options: Readonly<Record<string, string>>): MenuQuestion => ({
  ...Object.fromEntries(Object.entries(menuOptions).map(([name, value]) => [name, options[name] ?? value])),
  sid: options.sid ?? 0,
  order_type: orderTypeOf(options),
  ...everything,
})
