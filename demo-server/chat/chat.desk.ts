import { openChat, say } from './chats'

declare global {
  interface DeskWishes {
    /** Speaks to a member as a store, a rider or the platform. */
    speak(wish: { memberId: string; relation: string; openid?: string; text: string }): void
  }
}

export default {
  speak({ memberId, relation, openid = '', text }) {
    const chat = openChat(memberId, relation, openid)
    say(chat, text)
  },
} satisfies Partial<DeskWishes>
