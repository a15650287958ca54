import { usePlacing } from '@/common/placing'
import { nextErrandDraft } from './errand-draft'
import type { ErrandForm } from './errand-form'

/** Orders a customer's errand and opens the cashier above its form. */
export const useErrandPlacing = (form: Pick<ErrandForm<'fixed'>, 'draft' | 'startAnew'>) =>
  usePlacing({
    kind: 'errander',
    orders: { path: '/plugin/pages/paotui/order' },
    opensAbove: true,
    wish: () => form.draft,
    placed: () => form.startAnew(nextErrandDraft()),
  })
