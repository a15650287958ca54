import { onMerge } from './members'

/** A name that a member's invoices are made out to. */
export interface InvoiceTitle {
  id: number
  memberId: string
  title: string
  /** Tax number or social credit code. */
  recognition: string
}

const titles: InvoiceTitle[] = []

export const invoiceTitlesOf = (memberId: string): InvoiceTitle[] =>
  titles.filter((title) => title.memberId === memberId)

export function saveInvoiceTitle(title: Omit<InvoiceTitle, 'id'>): void {
  titles.push({ ...title, id: titles.length + 1 })
}

onMerge((goneId, memberId) => {
  for (const title of invoiceTitlesOf(goneId)) title.memberId = memberId
})
