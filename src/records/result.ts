import type { NavTarget } from './platform'

/** The outcome of a sign-up, an audit or a publication, shown over the page by `i-message`. */
export interface ResultMessage {
  /** Empty = nothing is shown. */
  type?: '' | 'info' | 'primary' | 'success' | 'warning' | 'error' | 'danger' | 'percent'
  message?: string
  description?: string
  btnText?: string
  /** What the button opens; "reAudit" asks the page for a new audit. */
  redirect?: string | NavTarget
}
