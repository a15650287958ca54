import type { OrderExtra, ServiceChoice } from '@/records/drafts'
import type { Figure } from '@/records/platform'

/** Unfolded, so that nobody misses a service the platform has said nothing of. */
const unanswered = (): ServiceChoice => ({ optionId: 0, collapse: 1, is_reminded: 0 })

type Draft = Partial<OrderExtra>
export const choicesIn = ({ services_order }: Draft) =>
  (services_order ?? {}) as Record<string, ServiceChoice | undefined>

export const choiceOf = (draft: Draft, id: Figure): ServiceChoice => choicesIn(draft)[id] ?? unanswered()

/** The draft's services with another answer to one of them. */
export const withChoice = (draft: Draft, id: Figure, changes: Partial<ServiceChoice>): Draft => ({
  services_order: { ...choicesIn(draft), [id]: { ...choiceOf(draft, id), ...changes } } as OrderExtra['services_order'],
})
