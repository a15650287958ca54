import { systemInfo } from './system'

/** Opens a page outside the app. Phones hand every address that is not the app's own to the system. */
export function openInBrowser(url: string): void {
  if (systemInfo.isPhone) location.href = url
  else window.open(url, '_blank', 'noopener')
}
