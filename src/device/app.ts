import { version } from '../../package.json'
import { confirm, toast } from '@/common/utils/dialogs'
import { compareVersion } from '@/common/utils/values'
import { openInBrowser } from './browser'
import { onEdgeSwipe } from './edge-swipe'
import { systemInfo } from './system'

export interface AppVersion {
  versionCode: string
  versionName: string
}

export async function appVersion(): Promise<AppVersion> {
  if (!systemInfo.isPhone) return { versionCode: version.replace(/\./g, ''), versionName: version }
  const { build, version: versionName } = await (await import('@capacitor/app')).App.getInfo()
  return { versionCode: build, versionName }
}

/** What the operator publishes beside a new app. */
interface Release {
  version: string
  /** Where to get it: a store or a file. */
  url: string
  note?: string
}

/** Offers a newer app when the operator has one. Only who asked on demand hears that there is none. */
export async function checkForUpdate(onDemand = false): Promise<void> {
  const answer = await lookForUpdate().catch(() => '检查更新失败，请稍后再试')
  if (typeof answer === 'string') {
    if (onDemand) toast(answer)
    return
  }
  confirm({
    title: `发现新版本 ${answer.version}`,
    message: answer.note,
    confirmText: '立即更新',
    success: () => openInBrowser(answer.url),
  })
}

/** A newer release, or why there is none to offer. */
async function lookForUpdate(): Promise<Release | string> {
  const newest = '已是最新版本'
  if (!systemInfo.isPhone) return newest
  const address = import.meta.env.VITE_RELEASE_URL
  if (!address) return '请到应用商店查看新版本'
  const release: Release = await (await fetch(address)).json()
  // The phone's own number is the store's, and need not be this one.
  if (compareVersion(release.version, version) <= 0) return newest
  // Anything but a page, such as "javascript:", would run beside the customer's session.
  if (new URL(release.url).protocol !== 'https:') throw new Error(`No page to get the app from: ${release.url}`)
  return release
}

/** The phone's own way back. Browsers have theirs, which the page stack follows. */
export async function onBackKey(run: () => void): Promise<void> {
  if (systemInfo.platform === 'ios') onEdgeSwipe(run)
  else if (systemInfo.isPhone) await (await import('@capacitor/app')).App.addListener('backButton', run)
}

/** Goes to the phone's home screen; the app stays as it is for the next time. iPhones let no app do that. */
export async function leaveApp(): Promise<void> {
  if (systemInfo.platform === 'android') await (await import('@capacitor/app')).App.minimizeApp()
}
