/*
 * Handlers for what a page asks of the phone: dialling, copying, showing pictures, signing in with
 * WeChat. Most return a value at once or end without throwing, and tell the customer by toast or
 * alert when the device cannot do it. Only the WeChat sign-in goes on to the server: it asks the
 * device first, then sends the account through `setData`, and `enter` takes over on success.
 */
import { appVersion, type AppVersion } from '@/device/app'
import { copyText } from '@/device/clipboard'
import { dial } from '@/device/dial'
import type { DeviceFailure } from '@/device/failure'
import { hasWechat, signInWithWechat } from '@/device/wechat'
import { openOverlay } from '@/common/overlays'
import { setData } from '@/controller/funcCommon'
import { holdForm, isHeld } from '@/controller/guard'
import type { Host } from '@/page-stack/page'
import type { Figure } from '@/records/platform'
import { alert, toast } from './dialogs'
import { login } from './navigation'
import { enter } from './session'
import { splitOnce } from './urls'
import { num } from './values'

/** Dials a number, with or without its leading "tel:", or says that there is none. */
export function jsPhone(number?: Figure | null): true {
  // "tel:123" splits into "tel" and "123", while a bare "123" is all in `first`. Null, 0 and
  // "tel:" leave no digits and end in the toast.
  const [first, second] = splitOnce(String(number || ''), ':')
  const digits = first === 'tel' ? second : first
  if (digits) dial(digits)
  else toast('暂无联系电话')
  return true
}

const copied = '复制成功'

export async function jsCopy(text: unknown, notice = copied): Promise<boolean> {
  // An empty text, 0 or an object is turned down without a word; only the false tells the caller.
  if (!text || !['string', 'number'].includes(typeof text)) return false
  try {
    await copyText(String(text))
    // A caller's own notice stays longer than the usual one.
    toast(notice, undefined, notice === copied ? 1500 : 3000)
    return true
  } catch (failure) {
    const isPrivacy = num((failure as { errno?: number }).errno) === 112
    toast(isPrivacy ? '用户隐私指引中未声明剪贴板' : '复制失败，请长按文字复制')
    return false
  }
}

export function jsPreviewImage(pictures: string | string[], index = 0): true {
  const list = [pictures].flat()
  void openOverlay(() => import('@/components/show/picture-preview.vue'), { pictures: list, index })
  return true
}

export const jsGetPhoneNumber = () => void login()

/** Signs in with the phone's WeChat account and goes home; once, however often the button is tapped. */
export async function wxLogin(form: Host) {
  if (isHeld(form)) return
  // `holdForm` runs in the same turn as the check above, so no second tap slips in between. What
  // it returns frees the form, whether or not WeChat answered.
  const user = await askWechat().finally(holdForm(form))
  if (!user) return
  const { openId, nickName, gender, avatarUrl, unionId } = user
  await setData(form, {
    url: 'tovmo/auth/account',
    data: { sns: 'wx', openid: openId, nickname: nickName, sex: gender, headimgurl: avatarUrl, unionid: unionId },
    success: enter,
  })
}

/**
 * Ends with undefined when WeChat is missing or the sign-in fails. Both are told here, so
 * `wxLogin` just stops.
 */
async function askWechat() {
  if (await hasWechat())
    return signInWithWechat().catch(({ errMsg }: DeviceFailure) => void alert(`微信登陆失败:${errMsg}`))
  toast('APP未配置微信登录')
}

export const getCurrentNo = (tell: (version: AppVersion) => void) => void appVersion().then(tell)
