import { simulate } from './choose'
import { systemInfo } from './system'

const place = async () =>
  (await (await import('@capacitor/geolocation')).Geolocation.requestPermissions({ permissions: ['location'] }))
    .location
const push = async () =>
  (await (await import('@capacitor/push-notifications')).PushNotifications.requestPermissions()).receive
const camera = async () =>
  (await (await import('@capacitor/camera')).Camera.requestPermissions({ permissions: ['camera'] })).camera
const pictures = async () =>
  (await (await import('@capacitor/camera')).Camera.requestPermissions({ permissions: ['photos'] })).photos

/** All that this app needs, by the names of iOS and of Android. What is missing here is never granted. */
const questions: Record<string, typeof camera> = {
  location: place,
  push,
  camera,
  photoLibrary: pictures,
  'android.permission.ACCESS_FINE_LOCATION': place,
  'android.permission.CAMERA': camera,
  'android.permission.READ_EXTERNAL_STORAGE': pictures,
  'android.permission.WRITE_EXTERNAL_STORAGE': pictures,
}

/** The customer is asked where the system has no answer yet. */
async function ask(name: string): Promise<1 | 0 | -1> {
  const answer = (await questions[name]?.().catch(() => undefined)) ?? 'denied'
  if (answer === 'granted' || answer === 'limited') return 1
  return answer === 'denied' ? -1 : 0
}

export const judgeIosPermission = async (name: string): Promise<boolean> => (await ask(name)) === 1

/** 1 = all granted; 0 = one was denied this time, -1 = for good. */
export async function requestAndroidPermission(names: string[]): Promise<1 | 0 | -1> {
  if (!systemInfo.isPhone) return 1
  let worst: 1 | 0 | -1 = 1
  for (const name of names) worst = Math.min(worst, await ask(name)) as typeof worst
  return worst
}

/** Opens the app's own page in the system's settings. */
export async function gotoAppPermissionSetting(): Promise<void> {
  if (!systemInfo.isPhone) {
    await simulate({ title: '系统设置', text: '手机会在这里打开本应用的权限设置', choices: { done: '知道了' } })
    return
  }
  const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings')
  await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App })
}
