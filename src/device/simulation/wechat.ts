/*
 * Plays WeChat's part outside the phone app: each function shows a dialog through simulate, and
 * the choice made there decides what follows.
 */
import type { ShareInfo } from '@/records/platform'
import { simulate } from '../choose'
import { copyText } from '../clipboard'
import type { WechatScene, WechatUser } from '../wechat'

/** Accounts that only the demo platform knows. */
const users = { 'demo-yun': '小云', 'demo-chen': '陈先生' }

export async function signIn(): Promise<WechatUser | undefined> {
  const openId = await simulate({ title: '微信登录', text: '选择一个体验用的微信账号', choices: users })
  // Without a choice the empty answer itself is returned, which means that nobody signed in.
  return openId && { openId, nickName: users[openId] }
}

export async function share(scene: WechatScene, { title, imgUrl, path }: ShareInfo): Promise<void> {
  const choice = await simulate({
    title: scene === 'WXSceneSession' ? '发送给微信好友' : '分享到朋友圈',
    text: title,
    picture: imgUrl,
    choices: { send: '发送', copy: '复制链接，在别的窗口打开', cancel: '取消' },
  })
  // The route follows the "#", so the current one is cut off before the shared path is appended.
  if (choice === 'copy') await copyText(`${location.href.split('#')[0]}#${path}`)
}

export async function open(title: string, what: string): Promise<void> {
  await simulate({ title, text: `手机会在这里打开\n${what}`, choices: { done: '知道了' } })
}
