import { fetchWhole } from '@/common/utils/line'
import type { ShareInfo } from '@/records/platform'
import { openInBrowser } from './browser'
import { DeviceFailure, isCancel, paymentCancelled } from './failure'
import { askWhetherPaid, customerReturns } from './other-app'
import { pay as simulatePayment } from './simulation/payment'
import * as simulation from './simulation/wechat'
import { isDemo, systemInfo } from './system'

const { VITE_WECHAT_APP_ID, VITE_WECHAT_UNIVERSAL_LINK, VITE_WECHAT_USER_URL } = import.meta.env

let sdk: Promise<typeof import('@capgo/capacitor-wechat')> | undefined
const wechat = () => (sdk ??= start())

async function start() {
  const plugin = await import('@capgo/capacitor-wechat')
  await plugin.CapacitorWechat.initialize({
    appId: VITE_WECHAT_APP_ID ?? '',
    universalLink: VITE_WECHAT_UNIVERSAL_LINK,
  })
  return plugin
}

/** Whether this build is known to WeChat, and the phone has it. */
export async function hasWechat(): Promise<boolean> {
  if (!systemInfo.isPhone) return isDemo
  if (!VITE_WECHAT_APP_ID) return false
  try {
    return (await (await wechat()).CapacitorWechat.isInstalled()).installed
  } catch (fault) {
    console.error('WeChat does not accept this build', fault)
    return false
  }
}

export interface WechatUser {
  openId: string
  unionId?: string
  nickName: string
  /** 1 male, 2 female, 0 not told. */
  gender?: number
  avatarUrl?: string
}

/** The WeChat account of whoever holds the phone; nothing when they say no. */
export async function signInWithWechat(): Promise<WechatUser | undefined> {
  if (!systemInfo.isPhone) return simulation.signIn()
  try {
    return await userOf((await (await wechat()).CapacitorWechat.auth({ scope: 'snsapi_userinfo' })).code)
  } catch (failure) {
    if (isCancel(failure)) return undefined
    throw new DeviceFailure((failure as Error).message)
  }
}

/** The app gets a code. Whose it is WeChat tells to those who know the app's secret: the operator's server asks. */
async function userOf(code: string): Promise<WechatUser> {
  if (!VITE_WECHAT_USER_URL) throw new Error('未配置微信登录')
  const url = new URL(VITE_WECHAT_USER_URL)
  url.searchParams.set('code', code)
  const { text } = await fetchWhole(url.href)
  const { openid, unionid, nickname, sex, headimgurl, errmsg } = JSON.parse(text)
  if (!openid) throw new Error(errmsg)
  return { openId: openid, unionId: unionid, nickName: nickname, gender: sex, avatarUrl: headimgurl }
}

export type WechatScene = 'WXSceneSession' | 'WXSceneTimeline'

/** Friends get the mini program where the card names one, moments always the web page. */
export async function shareToWechat(scene: WechatScene, card: ShareInfo): Promise<void> {
  if (!systemInfo.isPhone) return simulation.share(scene, card)
  const isToFriend = scene === 'WXSceneSession'
  const { title, imgUrl, link, path, miniProgram } = card
  const { CapacitorWechat } = await wechat()
  await CapacitorWechat.share({
    scene: isToFriend ? 0 : 1,
    title,
    thumbUrl: imgUrl,
    ...(isToFriend && miniProgram?.id
      ? { type: 'miniprogram', miniProgramUsername: miniProgram.id, miniProgramPath: path, miniProgramWebPageUrl: link }
      : { type: 'link', link }),
  })
}

export async function openMiniProgram(id: string, path?: string): Promise<void> {
  if (systemInfo.isPhone) await (await wechat()).CapacitorWechat.openMiniProgram({ username: id, path })
  else await simulation.open('微信小程序', `${id} ${path ?? ''}`)
}

/** WeChat answers its customer-service links itself, wherever they are opened. */
export async function openCustomerService(link: string): Promise<void> {
  if (systemInfo.isPhone) openInBrowser(link)
  else await simulation.open('微信客服', link)
}

/** An order as WeChat Pay takes it, signed by the platform. */
export interface WechatOrder {
  appid: string
  noncestr: string
  package: string
  partnerid: string
  prepayid: string
  timestamp: string
  sign: string
}

export async function payWithWechat(order: WechatOrder): Promise<unknown> {
  if (!systemInfo.isPhone) return simulatePayment('微信支付', { ...order })
  const { CapacitorWechat } = await wechat()
  const isBack = customerReturns()
  let isTold = false
  const told = CapacitorWechat.sendPaymentRequest({
    partnerId: order.partnerid,
    prepayId: order.prepayid,
    nonceStr: order.noncestr,
    timeStamp: order.timestamp,
    package: order.package,
    sign: order.sign,
  }).finally(() => (isTold = true))
  // Who switches back to this app, instead of leaving WeChat by its own button, brings no answer along.
  const asked = isBack
    .then(() => new Promise((resolve) => setTimeout(resolve, 3000)))
    .then(() => (isTold ? told : askWhetherPaid('微信支付', told)))
  try {
    await Promise.race([told, asked])
    return {}
  } catch (failure) {
    throw new DeviceFailure(isCancel(failure) ? paymentCancelled : `requestPayment:fail ${(failure as Error).message}`)
  }
}
