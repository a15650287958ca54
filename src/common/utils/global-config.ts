import type { GlobalConfig } from '@/records/platform'
import { getStorage, setStorage } from './storage'
import { isFilled } from './values'

let current: GlobalConfig | undefined

/** The platform's settings as the last reply brought them, in this run or an earlier one. */
export const getGlobal = (): GlobalConfig => (current ??= getStorage<GlobalConfig>('global') || {})

export function keepGlobal(config: GlobalConfig) {
  if (config.sessionid) setStorage('sessionid', config.sessionid)
  current = config
  setStorage('global', config)
}

/** One setting by name, or "" when it is missing, empty or zero; without a name, all of them. */
export function getGlobalStorage(): GlobalConfig
export function getGlobalStorage<Name extends keyof GlobalConfig>(name: Name): NonNullable<GlobalConfig[Name]> | ''
export function getGlobalStorage(name?: keyof GlobalConfig) {
  if (!name) return getGlobal()
  const setting = getGlobal()[name]
  return isFilled(setting) ? setting : ''
}
