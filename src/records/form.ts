import type { DiyItem, DiyPageReply, Entries } from './decorated-page'
import type { Figure, Loose, Query } from './platform'

/** A part of a form; the field keeps in its settings what the customer has filled in. */
export type FormField = DiyItem<FormFieldParams, FormFieldStyle, Entries<FormOption>> & { id: FormFieldKind }

export type FormFieldKind =
  | 'formInput'
  | 'formTextarea'
  | 'formSelect'
  | 'formRadio'
  | 'formCheckbox'
  | 'formImage'
  | 'formDate'
  | 'formDateRange'
  | 'formDistrict'
  | 'formSubmit'

export interface FormFieldParams {
  label?: string
  is_required?: Loose
  desc?: string
  placeholder?: string
  startPlaceholder?: string
  endPlaceholder?: string
  /** The keyboard of an input, such as "tel"; a district of type "province" is nothing smaller. */
  type?: string
  /** How many pictures can be picked at once. */
  max?: Figure
  cascader?: Region[]
  /** What the button that sends the form reads. */
  btnText?: string

  /** Text; of check boxes the chosen texts, of a picture field the pictures. */
  value?: string | string[] | FormPicture[]
  /** The ends of a period, as "2027-01-31". */
  startValue?: string
  endValue?: string
}

export interface FormFieldStyle {
  labelColor?: string
  descColor?: string
  placeholderColor?: string
  btnColor?: string
  btnBackground?: string
}

export interface FormOption {
  text: string
  /** Whether a check box is ticked. */
  checked?: Loose
}

export interface FormPicture {
  url: string
  filename: string
}

/** A province, city or district with what lies in it. */
export interface Region {
  title: string
  child?: Region[]
}

declare global {
  interface PlatformRoutes {
    'GET diyform/form': { ask: Query; reply: DiyPageReply }
    /** `page` is the whole page as JSON text, with the customer's answers in it. */
    'POST diyform/form/submit': { ask: { page: string; type: 'memberAudit' | 'normal' }; reply: string }
  }
}
