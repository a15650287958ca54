import { appVersion, type AppVersion } from '@/device/app'
import { copyText } from '@/device/clipboard'
import { dial } from '@/device/dial'
import type { DeviceFailure } from '@/device/failure'
import { hasWechat, signInWithWechat } from '@/device/wechat'
import { openOverlay } from '@/common/overlays'
import { alert, toast } from './dialogs'
import { login } from './navigation'
import { actsCentrally, isRefused, request } from './request'
import { enter } from './session'
import { splitOnce } from './urls'
import { num } from './values'

/** Dials a number, with or without its leading "tel:". */
export function jsPhone(number: string | number): true {
  const [first, second] = splitOnce(String(number), ':')
  dial(first === 'tel' ? second : first)
  return true
}

const copied = '复制成功'

export async function jsCopy(text: unknown, notice = copied): Promise<boolean> {
  if (typeof text !== 'string' || !text) return false
  try {
    await copyText(text)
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

/** Signs in with the phone's WeChat account and goes home. */
export async function wxLogin() {
  if (!(await hasWechat())) return toast('APP未配置微信登录')
  const user = await signInWithWechat().catch(({ errMsg }: DeviceFailure) => alert(`微信登陆失败:${errMsg}`))
  if (!user) return
  const { openId, nickName, gender, avatarUrl, unionId } = user
  const { message } = await request({
    url: 'tovmo/auth/account',
    data: { sns: 'wx', openid: openId, nickname: nickName, sex: gender, headimgurl: avatarUrl, unionid: unionId },
  })
  if (!isRefused(message)) enter(message.message)
  else if (!actsCentrally(message)) toast(message.message)
}

export const getCurrentNo = (tell: (version: AppVersion) => void) => void appVersion().then(tell)
