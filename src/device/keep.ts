import { getStorage, setStorage } from '@/common/utils/storage'
import { systemInfo } from './system'

/** What a customer would miss: the sign-in, and the place, bar and order mode of the last run. */
const names = ['userInfo', 'lifeData']

/** iOS empties the storage of web views when space runs short. What was kept beside it returns before the app reads it. */
export async function restoreKept(): Promise<void> {
  if (!systemInfo.isPhone) return
  try {
    const { Preferences } = await import('@capacitor/preferences')
    for (const key of names) {
      const { value } = await Preferences.get({ key })
      if (value && !getStorage(key)) setStorage(key, JSON.parse(value))
    }
  } catch (fault) {
    console.warn('Nothing could be restored', fault)
  }
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) names.forEach((name) => keep(name, getStorage(name)))
  })
}

/** Keeps a record beyond the web view's storage; an empty text forgets it. */
export function keep(key: string, value: unknown): void {
  if (!systemInfo.isPhone) return
  import('@capacitor/preferences')
    .then(({ Preferences }) =>
      value ? Preferences.set({ key, value: JSON.stringify(value) }) : Preferences.remove({ key }),
    )
    .catch((fault) => console.warn(`"${key}" could not be kept`, fault))
}
