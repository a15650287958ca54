import type { SignedIn } from '@/records/account'
import type { MemberProfile } from '@/records/platform'
import { keep } from '@/device/keep'
import { resetDrafts } from '@/state'
import { toast } from './dialogs'
import { jsUrl } from './navigation'
import { getStorage, removeStorage, setStorage } from './storage'

/** Keeps the member that a sign-in brought; without a token nobody is signed in. */
export function signIn(member: MemberProfile | undefined): boolean {
  if (!member?.token) return false
  forgetDrafts()
  setStorage('userInfo', { member })
  keep('userInfo', { member })
  return true
}

/** Signs in with what the platform has answered, and goes home. */
export function enter({ member }: SignedIn) {
  if (signIn(member)) jsUrl('/pages/home/index', {}, 'redirect')
  else toast('登录失败，请稍后再试')
}

export function signOut() {
  forgetDrafts()
  removeStorage('userInfo')
  keep('userInfo', '')
}

export const isSignedIn = () => !!getStorage('userInfo.member.token')

/** The next customer must not find them. What a guest has written is still there after signing in. */
const forgetDrafts = () => isSignedIn() && resetDrafts()
