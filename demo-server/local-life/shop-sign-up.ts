/*
 * Takes shops through their sign-up for the directory: form, payment, review and verdict. No stage
 * is stored; progressOfShop works it out from due, judgedAt and isFit, so changing one of these
 * fields moves the application on. applyForListing sets what is owed, the 'haodian' payable
 * settles it, and both call sendIn once nothing is due. All of them work on one shared array,
 * searched by member or by bill id.
 */
import { addDays, addMinutes } from 'date-fns'
import type { ListingPackage } from '../../src/records/good-shops'
import { refuse } from '../ask'
import { now } from '../base/clock'
import { yuan } from '../base/money'
import { picture } from '../base/pictures'
import { payable } from '../pay/payables'
import { onMerge } from '../people/members'
import { openGoodShop, type Shop } from './good-shops'

/** How long a shop is listed, and what that costs in cents. */
const packages = [
  { title: '体验版', days: 30, price: 0 },
  { title: '季度版', days: 90, price: 9900 },
  { title: '年度版', days: 365, price: 29_900 },
]
/**
 * Keeps the order of packages, so an index into this list picks the same package in
 * applyForListing.
 */
export const listingPackages: ListingPackage[] = packages.map(({ title, days, price }) => ({
  title,
  time: days,
  price: yuan(price),
}))

/** A shop that somebody wants to have in the directory. */
interface Application {
  id: number
  memberId: string
  shop: Shop
  days: number
  /** What is still to be paid, in cents. */
  due: number
  paid: number
  /** When the platform's people have looked at it. */
  judgedAt?: Date
  isFit: boolean
}

export type ShopForm = Omit<Shop, 'id' | 'isListed' | 'score' | 'offers' | 'since'>

const applications: Application[] = []

export const shopApplicationOf = (memberId: string) =>
  applications.find((application) => application.memberId === memberId)

export type ShopProgress = 'form' | 'unpaid' | 'review' | 'refused' | 'listed'

export function progressOfShop(application: Application | undefined): ShopProgress {
  // The order of the checks counts: a first try that is unpaid has no judgedAt either, and would
  // pass for an open form if due were not asked first.
  if (!application) return 'form'
  const { due, judgedAt, isFit } = application
  if (due) return 'unpaid'
  if (!judgedAt) return 'form'
  if (judgedAt > now()) return 'review'
  return isFit ? 'listed' : 'refused'
}

/** What was paid for an earlier try counts. Who has applied already need not do so twice. */
export function applyForListing(memberId: string, form: ShopForm, packageIndex: number, isFit: boolean): void {
  const chosen = packages[packageIndex] ?? refuse('请选择入驻套餐')
  const known = shopApplicationOf(memberId)
  if (progressOfShop(known) !== 'form') return
  const application = known ?? newApplication(memberId, form)
  Object.assign(application.shop, form)
  // Somebody who paid 9900 before and now picks the package for 29900 owes 20000; picking the one
  // for 9900 again leaves 0 due and goes straight to review.
  Object.assign(application, {
    days: chosen.days,
    due: Math.max(0, chosen.price - application.paid),
    isFit,
  })
  if (!application.due) sendIn(application)
}

function newApplication(memberId: string, form: ShopForm): Application {
  const application: Application = {
    id: 8_000_001 + applications.length,
    memberId,
    shop: openGoodShop({
      ...form,
      score: 0,
      offers: [],
      since: now(),
      // Asked afresh at each call, so the shop appears and expires without a timer. It reads the
      // constant being assigned here, and so can't be called before this statement is done.
      isListed: () => isListed(application),
    }),
    days: 0,
    due: 0,
    paid: 0,
    isFit: false,
  }
  applications.push(application)
  return application
}

/**
 * Progress stays 'listed' when the days are over; the end date is checked here. The progress check
 * must come first, as it guarantees a judgedAt.
 */
const isListed = (application: Application) =>
  progressOfShop(application) === 'listed' && addDays(application.judgedAt!, application.days) > now()

/** The platform's people are quick in the demo. */
function sendIn(application: Application): void {
  // A time one minute ahead reads as 'review' until the clock passes it; then isFit decides.
  application.judgedAt = addMinutes(now(), 1)
  application.shop.since = application.judgedAt
}

export function judgeShop(application: Application, isFit: boolean): void {
  Object.assign(application, { judgedAt: now(), isFit })
  application.shop.since = now()
}

/** The form is open again, for another try. */
export function changeListing(application: Application): void {
  application.judgedAt = undefined
}

const findBill = (id: string) => applications.find((application) => application.id === Number(id))

payable('haodian', {
  find(id) {
    const application = findBill(id)
    return (
      application && {
        amount: application.due,
        state: application.due ? 'open' : 'paid',
        memberId: application.memberId,
        title: '好店入驻',
        logo: picture({ thing: '🏪', tint: 'honey' }),
      }
    )
  },
  settle(id, { amount }) {
    const application = findBill(id)!
    application.paid += amount
    application.due = 0
    sendIn(application)
  },
})

onMerge((goneId, memberId) => {
  // An application moves to the remaining member unless that one has an application already.
  const application = shopApplicationOf(goneId)
  if (application && !shopApplicationOf(memberId)) application.memberId = memberId
})
