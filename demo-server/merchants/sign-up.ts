import { refuse } from '../ask'
import { now } from '../base/clock'
import { onMerge } from '../people/members'
import { stores } from '../town/town'

/** Somebody who wants to open a store and has an account; then comes the platform's decision. */
interface Application {
  store: StoreForm
  /** Nothing when the form is open again. */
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

/** By member. */
const applications = new Map<string, Application>()

export const applicationOf = (memberId: string): Application | undefined => applications.get(memberId)

export function applyForStore(memberId: string, store: StoreForm): void {
  if (!store.title.trim()) refuse('商户名称不能为空')
  if (!store.address.trim()) refuse('商户地址不能为空')
  if (!Number(store.location_x) || !Number(store.location_y)) refuse('请完善商户经纬度')
  if (!store.pictures[0]) refuse('请上传营业执照照片')
  const others = [...applications].filter(([otherId]) => otherId !== memberId)
  const taken = [...stores.map(({ title }) => title), ...others.map(([, other]) => other.store.title)]
  if (taken.includes(store.title.trim())) refuse('该商户名称已被使用，请换一个')
  applications.set(memberId, { store, sentAt: now() })
}

export type Progress = 'form' | 'review' | 'refused' | 'open'

/** A store without a food permit is refused. */
export function progressOf(application: Application | undefined): Progress {
  if (!application?.sentAt) return 'form'
  const { store, sentAt } = application
  if (now().getTime() - sentAt.getTime() < decisionMinutes * 60_000) return 'review'
  return store.pictures[1] ? 'open' : 'refused'
}

/** The form is open again, for another try. */
export function startAgain(application: Application): void {
  application.sentAt = undefined
}

onMerge((goneId, memberId) => {
  const application = applications.get(goneId)
  if (application && !applications.has(memberId)) applications.set(memberId, application)
  applications.delete(goneId)
})
