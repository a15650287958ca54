/** The ways to the phone's own functions, which only the packaged app has. */
interface Bridges {
  androidBridge?: unknown
  webkit?: { messageHandlers?: { bridge?: unknown } }
}

function findPlatform(): 'ios' | 'android' | 'web' {
  const { androidBridge, webkit } = globalThis as Bridges
  if (androidBridge) return 'android'
  return webkit?.messageHandlers?.bridge ? 'ios' : 'web'
}

/** What the app runs on, read once. */
const platform = findPlatform()
export const systemInfo = { platform, isPhone: platform !== 'web' }

/** A browser without an operator's server: the demo platform plays the town, the push service and the banks. */
export const isDemo = !systemInfo.isPhone && !import.meta.env.VITE_SITE_ROOT
