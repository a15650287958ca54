/*
 * Answers small questions about values, texts and addresses, and leads to the profile page. On
 * that way the path of the page on top is written to the state first, while that page is still the
 * one on top, and only then does the next one open.
 */
import type { Query } from '@/records/platform'
import { topPage } from '@/page-stack/stack'
import { writeState } from '@/state'
import { isInMenuFooter, jsUrl } from './navigation'
import type { PlainRecord } from './values'

// Nothing in this app calls these: they are for the pages that operators add to it.

export function in_array(value: unknown, list: unknown): boolean {
  return !!value && typeof list === 'object' && list !== null && Object.values(list).includes(value)
}

export const is_array = (value: unknown): value is unknown[] => Array.isArray(value)

export const strexists = (text: string, part: string): boolean => text.includes(part)

export function trim(text: string, character?: string, side?: 'left' | 'right'): string {
  if (!character) return text.trim()
  let start = 0
  let end = text.length
  // Steps by the whole of `character`, which may be longer than one. The second loop looks only at
  // what the first left: 'aaa' without 'aa' gives 'a', not an overlap.
  if (side !== 'right') while (start < end && text.startsWith(character, start)) start += character.length
  if (side !== 'left') while (end > start && text.slice(start, end).endsWith(character)) end -= character.length
  return text.slice(start, end)
}

export function parseQuery(options: PlainRecord): PlainRecord {
  const copy = { ...options }
  delete copy.i
  return copy
}

export function getUrl({ path, query = {} }: { path?: string; query?: Query }) {
  return path ? { path: `/${path.replace(/^\/+/, '')}`, query } : undefined
}

/** Whether the bottom bar belongs on the page on top. */
export const currentPageInMenuFooter = () => isInMenuFooter(topPage()?.route ?? '')

const profileCompletion = 'core/pages/auth/auth'

export function setLastPage(): boolean {
  const path = topPage()?.fullPath ?? ''
  // The profile page never replaces the path kept before it, and `navigateToAuth` goes on
  // regardless.
  if (path.includes(profileCompletion)) return false
  writeState('v_lastpage', path)
  return true
}

export function navigateToAuth(isGetUserInfo: number): true {
  setLastPage()
  return jsUrl(`/${profileCompletion}`, isGetUserInfo > 0 ? { isGetUserInfo } : undefined)
}
