import { redeem } from './deal-orders'

declare global {
  interface DeskWishes {
    /** A store scans a voucher, or types in its code; answers what it reads on its screen. */
    redeem(wish: { code: string }): string
  }
}

export default { redeem: ({ code }) => redeem(code) } satisfies Partial<DeskWishes>
