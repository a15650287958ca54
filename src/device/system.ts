import { Capacitor } from '@capacitor/core'

/** What the app runs on, read once: "ios", "android" or "web". */
export const systemInfo = {
  platform: Capacitor.getPlatform() as 'ios' | 'android' | 'web',
  isPhone: Capacitor.isNativePlatform(),
}

/** A browser without an operator's server: the demo platform plays the town, the push service and the banks. */
export const isDemo = !systemInfo.isPhone && !import.meta.env.VITE_SITE_ROOT
