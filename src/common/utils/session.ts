import type { MemberProfile } from '@/records/platform'
import { keep } from '@/device/keep'
import { resetDrafts } from '@/state'
import { getStorage, removeStorage, setStorage } from './storage'

/** Keeps the member that a sign-in brought; without a token nobody is signed in. */
export function signIn(member: MemberProfile | undefined): boolean {
  if (!member?.token) return false
  setStorage('userInfo', { member })
  keep('userInfo', { member })
  resetDrafts()
  return true
}

export function signOut() {
  removeStorage('userInfo')
  keep('userInfo', '')
  resetDrafts()
}

export const isSignedIn = () => !!getStorage('userInfo.member.token')
