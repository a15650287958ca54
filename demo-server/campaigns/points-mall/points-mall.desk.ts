import { handOver } from './exchanges'

declare global {
  interface DeskWishes {
    /** Hands goods over to who brings the code of a points order. */
    handOver(wish: { code: string }): void
  }
}

export default { handOver: ({ code }) => handOver(code) } satisfies Partial<DeskWishes>
