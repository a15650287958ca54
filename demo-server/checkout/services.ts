/*
 * Matches what a draft says about services, choices and explained fees with what the store's terms
 * offer. Services are found by their place in the list, choices and fees by their title. The
 * store's terms are what is walked through, so an answer to something the store doesn't list is
 * ignored, and titles and fees come from the terms. Some functions shape the result for the app,
 * while chosenOptions and wantedChoices give back the store's own records.
 */
import type { ExtraFee, MemberChoice, OrderExtra, ServiceChoice } from '../../src/records/drafts'
import type { OrderService } from '../../src/records/checkout'
import { isOn, num } from '../../src/common/utils/values'
import { yuanText } from '../base/money'
import type { Choice, OrderTerms, Service, ServiceOption } from '../town/order-terms'

/** Drafts name services and their options by their place in the store's list. */
const idAt = (index: number) => index + 1

/**
 * Whole hours are compared and the last one is left out: [9, 11] holds from 9:00 to 10:59. A span
 * over midnight would hold at no hour, so from has to be the lower number.
 */
const isOffered = ({ hours: [from, to] }: ServiceOption, at: Date) => from <= at.getHours() && at.getHours() < to

/** What the draft says of each service. What cannot be had at that time is not chosen. */
export function serviceChoices(
  { services }: OrderTerms,
  { services_order }: OrderExtra,
  at: Date,
): Record<string, ServiceChoice> {
  // A service may be absent or null in the draft. Either way it is read as an empty answer, which
  // chooses no option and counts as collapsed.
  const known = services_order as Record<string, Partial<ServiceChoice> | null>
  return Object.fromEntries(
    services.map(({ options }, index) => {
      const { optionId, collapse = 1, is_reminded } = known[idAt(index)] ?? {}
      const option = options[num(optionId) - 1]
      // Places start at 1, so 0 is free to mean that nothing is chosen. An option outside its
      // hours falls back to 0 as well, while collapse keeps what the draft says.
      const choice = { optionId: option && isOffered(option, at) ? num(optionId) : 0, collapse: flag(collapse) }
      return [idAt(index), { ...choice, is_reminded: flag(is_reminded) }]
    }),
  )
}

const flag = (value: ServiceChoice['collapse']) => (isOn(value) ? 1 : 0)

/**
 * Builds on serviceChoices, so the hours are checked in one place. An optionId of 0 looks up place
 * -1, finds nothing and drops the service.
 */
export function chosenOptions(
  terms: OrderTerms,
  draft: OrderExtra,
  at: Date,
): { service: Service; option: ServiceOption }[] {
  const choices = serviceChoices(terms, draft, at)
  return terms.services.flatMap((service, index) => {
    const option = service.options[num(choices[idAt(index)]!.optionId) - 1]
    return option ? [{ service, option }] : []
  })
}

/**
 * Options out of their hours stay in the list with in_time 0. Leaving them out would shift the ids
 * after them, and a draft would then name another option. The service itself is in time as soon as
 * one option is.
 */
export const toOrderServices = ({ services }: OrderTerms, at: Date): OrderService[] =>
  services.map(({ title, question, isRequired, options }, index) => ({
    id: idAt(index),
    title,
    desc: question,
    is_remind: 1,
    is_required: isRequired ? 1 : 0,
    in_time: options.some((option) => isOffered(option, at)) ? 1 : 0,
    options: options.map((option, place) => ({
      id: idAt(place),
      title: option.title,
      description: option.description,
      fee: yuanText(option.fee),
      in_time: isOffered(option, at) ? 1 : 0,
    })),
  }))

/** Everything that the customer has answered comes back answered, or the app would ask again and again. */
export const toMemberChoices = ({ choices }: OrderTerms, { member_choice }: OrderExtra): MemberChoice[] =>
  choices.map(({ title, description, fee, icon, isAsked }) => {
    // The title is the only link to the earlier answer, so a choice that gets a new title is asked
    // afresh.
    const known = named(member_choice, title)
    return {
      name: title,
      desc: description,
      fee: yuanText(fee),
      icon: icon && `icon-${icon}`,
      status: flag(known?.status),
      is_remind: isAsked ? 1 : 0,
      is_reminded: flag(known?.is_reminded),
    }
  })

export const wantedChoices = ({ choices }: OrderTerms, { member_choice }: OrderExtra): Choice[] =>
  choices.filter(({ title }) => isOn(named(member_choice, title)?.status))

/** Fees with a reason, which the customer is told once. */
export const toExplainedFees = ({ fees }: OrderTerms, { extra_fee_detail }: OrderExtra): ExtraFee[] =>
  fees
    .filter(({ reason }) => reason)
    .map(({ title, fee, reason }) => ({
      name: title,
      fee: yuanText(fee),
      desc: reason,
      is_required: 1,
      is_reminded: flag(named(extra_fee_detail, title)?.is_reminded),
    }))

/**
 * A list that is undefined counts as empty, but null does not, and each entry has to be an object.
 * Of two entries with one name the first counts.
 */
const named = <Entry extends { name: string }>(entries: Entry[] = [], name: string): Entry | undefined =>
  entries.find((entry) => entry.name === name)
