import { getStorage } from '@/common/utils/storage'
import { iwebsocket } from '@/device/live'
import { onHide, onShow, onUnload, usePage } from '@/page-stack/page'
import type { ChatMessage } from '@/records/chat'

/**
 * New messages reach a page while it is shown, and no page that lies below or was closed. They begin after `loaded`:
 * what was unread until then has come with it.
 */
export function useLiveMessages(hear: (message: ChatMessage) => void, loaded?: Promise<unknown>) {
  const page = usePage()
  const listener: typeof iwebsocket.onGetMessage = ({ chat }) => chat && hear(chat)

  async function begin() {
    await loaded
    if (!page.shown) return
    iwebsocket.onGetMessage = listener
    iwebsocket.open(String(getStorage('userInfo.member.token') || ''))
  }
  // Handed to nobody: a failed load is tried again when all that `onShow` returns has ended.
  onShow(() => void begin())
  function leave() {
    if (iwebsocket.onGetMessage !== listener) return
    iwebsocket.onGetMessage = undefined
    iwebsocket.close()
  }
  onHide(leave)
  onUnload(leave)
}
