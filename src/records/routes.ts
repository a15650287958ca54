import type { Figure, Loose } from './platform'

declare global {
  /**
   * Every call to the platform, by method and route: what is asked (`ask`) and what comes back (`reply`).
   * The app and the demo platform are both held to it. Each file of this folder adds the calls of its subject:
   *
   *     declare global {
   *       interface PlatformRoutes {
   *         'GET tovmo/store/report': { ask: { sid: Figure }; reply: ReportForm }
   *       }
   *     }
   */
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface PlatformRoutes {}
}

export type Method = 'GET' | 'POST'
export type Route = keyof PlatformRoutes

/** The routes that a method reaches: all, or those that answer in the shape of `Reply` and are asked with `Data`. */
export type UrlOf<M extends Method, Reply = unknown, Data = unknown> = {
  [Name in Route]: Name extends `${M} ${infer Url}`
    ? [PlatformRoutes[Name]['reply'], AskOf<M, Url>] extends [Reply, Data]
      ? Url
      : never
    : never
}[Route]

type Contract<M extends Method, Url> = Url extends string
  ? `${M} ${Url}` extends infer Name extends Route
    ? PlatformRoutes[Name]
    : never
  : never

export type ReplyOf<M extends Method, Url> = Contract<M, Url>['reply']
export type AskOf<M extends Method, Url> = Contract<M, Url> extends { ask: infer Data } ? Data : object

/** What any call may carry besides its own question. */
export interface CallFlags {
  /** 1 = the page lifts its cover by itself. */
  ipreload?: 0 | 1
  /** 1 = wants the bottom bar, or the platform's general settings, with the answer. */
  menufooter?: 1
  gconfig?: 1
  /** 1 = the customer's place must be known; the phone is asked for it if need be. */
  forceLocation?: 1
  lat?: Figure
  lng?: Figure
  scene?: Loose
  /** The shop that an errand merchant works on; goes with every call once it was chosen. */
  psid?: Figure
  /** 1 = goes to the test site. */
  useTest?: Loose
  u?: string
}

/** The `data` of a call; it can only be left out when the route needs none. */
export type DataOf<M extends Method, Url> =
  object extends AskOf<M, Url> ? { data?: AskOf<M, Url> & CallFlags } : { data: AskOf<M, Url> & CallFlags }
