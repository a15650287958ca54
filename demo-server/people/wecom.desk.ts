import { joinWecom } from './wecom'

declare global {
  interface DeskWishes {
    /** Makes a member a friend of the operator's WeCom. */
    joinWecom(wish: { memberId: string }): void
  }
}

export default { joinWecom: ({ memberId }) => joinWecom(memberId) } satisfies Partial<DeskWishes>
