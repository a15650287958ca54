import { refuse } from '../ask'
import { now } from '../base/clock'
import { onMerge } from '../people/members'
import { stores } from '../town/town'

/** Somebody who wants to open a store: first an account, then the store, then the platform's decision. */
interface Applicant {
  mobile: string
  store?: StoreForm
  sentAt?: Date
}

export interface StoreForm {
  title: string
  address: string
  telephone: string
  location_x: string
  location_y: string
  /** Licence, food permit, safety level, other: what was uploaded, not the samples. */
  pictures: (string | undefined)[]
}

/** Answers of the platform's people, who are quick in the demo. */
const decisionMinutes = 1

const applicants = new Map<string, Applicant>()

export const applicantOf = (memberId: string): Applicant | undefined => applicants.get(memberId)

export function openAccount(memberId: string, mobile: string): void {
  if (applicants.has(memberId)) return
  if ([...applicants.values()].some((applicant) => applicant.mobile === mobile)) refuse('该手机号已申请过入驻')
  applicants.set(memberId, { mobile })
}

export function applyForStore(applicant: Applicant, store: StoreForm): void {
  if (!store.title.trim()) refuse('商户名称不能为空')
  if (!store.address.trim()) refuse('商户地址不能为空')
  if (!Number(store.location_x) || !Number(store.location_y)) refuse('请完善商户经纬度')
  if (!store.pictures[0]) refuse('请上传营业执照照片')
  const others = [...applicants.values()].filter((other) => other !== applicant)
  const taken = [...stores.map(({ title }) => title), ...others.map((other) => other.store?.title)]
  if (taken.includes(store.title.trim())) refuse('该商户名称已被使用，请换一个')
  Object.assign(applicant, { store, sentAt: now() })
}

export type Progress = 'form' | 'review' | 'refused' | 'open'

/** A store without a food permit is refused. */
export function progressOf({ store, sentAt }: Applicant): Progress {
  if (!store || !sentAt) return 'form'
  if (now().getTime() - sentAt.getTime() < decisionMinutes * 60_000) return 'review'
  return store.pictures[1] ? 'open' : 'refused'
}

/** The form is open again, for another try. */
export function startAgain(applicant: Applicant): void {
  applicant.sentAt = undefined
}

onMerge((goneId, memberId) => {
  const applicant = applicants.get(goneId)
  if (applicant && !applicants.has(memberId)) applicants.set(memberId, applicant)
  applicants.delete(goneId)
})
