import { settleWhole } from './payables'

declare global {
  interface DeskWishes {
    /** Pays an order as if the provider had told so. */
    pay(wish: { kind: string; id: string }): void
  }
}

export default {
  pay: ({ kind, id }) => settleWhole(kind, id, { way: 'wechat' }),
} satisfies Partial<DeskWishes>
