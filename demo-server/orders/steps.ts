import { now } from '../base/clock'
import { surroundings } from '../base/surroundings'

/** Something that has happened to an order, or will. */
export interface Step<Status extends number = number> {
  /** The order's from then on. */
  status: Status
  title: string
  note: string
  at: Date
}

export interface Course<Planned extends Step> {
  /** The way of the order as it goes by itself. */
  plan: Planned[]
  /** How far somebody has moved it on, in milliseconds. */
  ahead: number
  /** It has ended otherwise. */
  end?: Planned
  /** From this status on nothing more happens. */
  over: number
}

/** How late it is for an order that was placed, and then paid. */
export function timeOn([placed, paid]: Step[]): number {
  const since = (paid ?? placed)!.at.getTime()
  // In whole milliseconds, as steps are: a step that somebody has just moved to is reached.
  return since + Math.floor((now().getTime() - since) * surroundings().desk.pace)
}

/** All that has happened so far, the latest last. Worked out from the clock, so nothing has to run for it. */
export function stepsSoFar<Planned extends Step>({ plan, ahead, end, over }: Course<Planned>): Planned[] {
  const time = end?.at ?? new Date(timeOn(plan))
  // The first has always happened: a test may look back from before it.
  const reached = plan.filter(
    ({ at, status }, index) => !index || (at.getTime() <= time.getTime() + ahead && !(end && status >= over)),
  )
  // Steps that somebody has hurried are shown as of now.
  const told = reached.map((step) => ({ ...step, at: step.at > time ? time : step.at }))
  return end ? [...told, end] : told
}

/** How much of the time between two steps of a plan has passed, from 0 to 1. */
export function partBetween(start: Step, end: Step, { plan, ahead }: Pick<Course<Step>, 'plan' | 'ahead'>): number {
  const since = timeOn(plan) + ahead - start.at.getTime()
  return Math.min(1, Math.max(0, since / (end.at.getTime() - start.at.getTime())))
}
