import { DeviceFailure } from './failure'
import { systemInfo } from './system'

/** Rejects with `errno` 112 when the phone or the customer does not let the app near the clipboard. */
export async function copyText(text: string): Promise<void> {
  try {
    if (systemInfo.isPhone) await (await import('@capacitor/clipboard')).Clipboard.write({ string: text })
    else await navigator.clipboard.writeText(text)
  } catch (reason) {
    const isRefused = reason instanceof DOMException && reason.name === 'NotAllowedError'
    throw new DeviceFailure('setClipboardData:fail', isRefused ? 112 : undefined)
  }
}
