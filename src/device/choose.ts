import { openOverlay } from '@/common/overlays'

export interface Question<Choice extends string> {
  title: string
  text?: string
  picture?: string
  /** What the customer may answer; the first one stands out. */
  choices: Record<Choice, string>
}

/** Asks the customer from the bottom of the screen. Nothing is chosen when the sheet is closed. */
export const choose = <Choice extends string>(question: Question<Choice>) =>
  openOverlay<Choice>(() => import('./choice-sheet.vue'), { ...question })

/** Where a browser lacks what phones have: says what would happen there, and lets the customer play its part. */
export const simulate = <Choice extends string>(question: Question<Choice>) =>
  openOverlay<Choice>(() => import('./choice-sheet.vue'), { ...question, isSimulation: true })
