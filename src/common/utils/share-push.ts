/*
 * Hands the stored share card to WeChat, and ties push messages to storage, sound and navigation.
 * Sharing reads the card at once, reports a missing one with false, and leaves the rest to run
 * unawaited. The push handlers look up the sign-in anew for each message, so they follow later
 * sign-ins and sign-outs.
 */
import type { ShareInfo } from '@/records/platform'
import { clearBadge, onPush, onPushClientId, pushClientId } from '@/device/push'
import { playSound } from '@/device/sound'
import { shareToWechat, type WechatScene } from '@/device/wechat'
import { toast } from './dialogs'
import { jsUrl, plusWeixin } from './navigation'
import { isSignedIn } from './session'
import { isIos } from './site'
import { getStorage, setStorage } from './storage'

export const getShareInfo = () => getStorage<ShareInfo>('shareInfo')

/** Shares the current page's card to a friend or to moments. */
export function AppShare(scene: WechatScene): false | undefined {
  const card = getShareInfo()
  if (!card) {
    toast('分享信息不存在')
    return false
  }
  void share(scene, card)
}

async function share(scene: WechatScene, card: ShareInfo) {
  // A failed share ends here: AppShare has already returned, and nobody awaits this promise.
  if (await plusWeixin()) await shareToWechat(scene, card).catch(() => undefined)
}

export function playAudio(address: string): true {
  playSound(address)
  return true
}

/** Push messages ring for signed-in customers and open the page that they name. */
export function handlePush(): true {
  setStorage('clientid', pushClientId())
  // An id reported later replaces the one stored just above.
  void onPushClientId((id) => setStorage('clientid', id))
  void onPush(({ kind, payload }) => {
    void clearBadge()
    const isTapOnIos = kind === 'click' && isIos()
    if (payload.resource && isSignedIn() && !isTapOnIos) playAudio(payload.resource)
    if (payload.path) jsUrl(payload.path)
  })
  return true
}
