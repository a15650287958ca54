import type { SignedIn } from '@/records/account'
import type { Figure, MemberProfile } from '@/records/platform'
import { keep } from '@/device/keep'
import { resetDrafts } from '@/state'
import { toast } from './dialogs'
import { jsUrl } from './navigation'
import { getStorage, removeStorage, setStorage } from './storage'
import { same } from './values'

/** Keeps the member that a sign-in brought; without a token nobody is signed in. */
export function signIn(member: MemberProfile | undefined): boolean {
  if (!member?.token) return false
  forgetMember()
  setStorage('userInfo', { member })
  keep('userInfo', { member })
  return true
}

/** Who was signed in before in this run: pages that are still open may show what is theirs. */
let before: Figure | undefined

/** Signs in with what the platform has answered, and goes home. */
export function enter({ member }: SignedIn) {
  if (signIn(member)) jsUrl('/pages/home/index', {}, before && !same(before, member?.uid) ? 'reLaunch' : 'redirect')
  else toast('登录失败，请稍后再试')
}

export function signOut() {
  forgetMember()
  removeStorage('userInfo')
  keep('userInfo', '')
}

export const isSignedIn = () => !!getStorage('userInfo.member.token')

/** What members have typed on their way, the shop for which they book riders, and the card that they would share. */
const traces = [
  'takeoutOrderNote',
  'isearchHistory',
  'orderSearchHistory',
  'erranderAddressSearchHistory',
  'psid',
  'shareInfo',
]

/** The next customer must not find it. What a guest has written is still there after signing in. */
function forgetMember() {
  if (!isSignedIn()) return
  before = getStorage<Figure>('userInfo.member.uid')
  resetDrafts()
  traces.forEach((name) => removeStorage(name))
  keep('lifeData', getStorage('lifeData'))
}

/** Once another tab has signed the member out, this one must not go on with what was theirs. */
export function followOtherTabs() {
  addEventListener('storage', ({ key, oldValue, newValue }) => {
    if (key === 'userInfo' && oldValue && oldValue !== newValue) location.reload()
  })
}
