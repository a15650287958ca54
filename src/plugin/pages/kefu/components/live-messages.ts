import { getStorage } from '@/common/utils/storage'
import { iwebsocket } from '@/device/live'
import { onHide, onShow, onUnload } from '@/page-stack/page'
import type { ChatMessage } from '@/records/chat'

/** New messages reach a page while it is shown, and no page that lies below or was closed. */
export function useLiveMessages(hear: (message: ChatMessage) => void) {
  const listener: typeof iwebsocket.onGetMessage = ({ chat }) => chat && hear(chat)

  onShow(() => {
    iwebsocket.onGetMessage = listener
    iwebsocket.open(String(getStorage('userInfo.member.token') || ''))
  })
  function leave() {
    if (iwebsocket.onGetMessage !== listener) return
    iwebsocket.onGetMessage = undefined
    iwebsocket.close()
  }
  onHide(leave)
  onUnload(leave)
}
