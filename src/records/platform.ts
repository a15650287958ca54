/** What every reply of the platform carries, whatever was asked. */
export interface ServerReply<Payload = unknown> {
  message: ReplyMessage<Payload>
  global?: GlobalConfig
}

export interface ReplyMessage<Payload = unknown> {
  /** 0 is success; a number or its digits. */
  errno: number | string
  /** The payload on success, the text to show on a refusal. */
  message: Payload
  config?: PageConfig
  /** A closed platform only: where to go on. */
  url?: string
  /** Payments only: what the server really applies, and a campaign page to show afterwards. */
  pay_type?: string
  wheel_url?: string
}

/** A picture that announces something, and where it leads. */
export interface BannerSlide {
  thumb: string
  wxapp_link?: string
}

/** Settings that a reply may bring along for the page that asked. */
export interface PageConfig {
  slides?: BannerSlide[]
  [name: string]: unknown
}

/** A yes/no or an id as servers send it: 1, "1", "", null … Read it with `isOn` and `num`. */
export type Loose = number | string | boolean | null | undefined

/** An id, an amount or a count: a number or its digits. Add up with `num`, compare with `same`. */
export type Figure = number | string

/** What the customer was shown as the price: for another, nothing is ordered. */
export interface SeenPrice {
  final_fee?: Figure
}

/** "return" is the app's own: back to the page where it lies below, else as "redirect". */
export type NavType =
  'navigate' | 'navigateTo' | 'redirect' | 'redirectTo' | 'switch' | 'switchTab' | 'reLaunch' | 'return' | 'resume'
export type Query = Record<string, unknown>

/** Where a tap, a save or a payment leads. */
export interface NavTarget {
  path?: string
  url?: string
  query?: Query
  type?: NavType
}

/** The platform's settings, sent with most replies; the last one counts. */
export interface GlobalConfig {
  theme?: ThemeConfig
  share?: ShareInfo
  /** `share`, completed with the page that asked. */
  shareInfo?: ShareInfo
  menufooter?: MenuFooter
  originMenufooter?: { paths?: string[] }
  configmall?: PlatformConfig
  order?: RunningOrder
  spread?: { errno: number | string; message: ReferralNotice | string }
  sessionid?: string
  bind_mobile?: BindMobilePrompt
  isBindMobile?: number
  bind_mobile_type?: string
  isGetUserInfo?: number
  invite?: { id?: number | string }
  inviteid?: number | string
  ilanguage?: string
  DollarType?: string
  /** Of the platform's clocks, such as "Asia/Shanghai", which holds where nothing is told. */
  time_zone?: string
  follow?: FollowInvitation
  gconfig?: GeneralConfig
}

export interface PlatformConfig {
  title?: string
  logo?: string
  /** 1 draws the home page in grey. */
  grayscale?: Loose
  [name: string]: unknown
}

export interface GeneralConfig {
  app?: { customer?: { login?: { qq?: Loose; wx?: Loose } } }
  [name: string]: unknown
}

/** The member's newest order under way; `id` 0 when there is none. */
export interface RunningOrder {
  id: number | string
  logo?: string
  log?: { title?: string }
  /** What there is to do, once waiting is over. */
  hint?: string
  [name: string]: unknown
}

export interface ReferralNotice {
  nickname: string
  plateform_title: string
}

export interface BindMobilePrompt {
  show: Loose
  isverifymobile: Loose
}

/** The invitation to follow the operator's official account. */
export interface FollowInvitation {
  status: Loose
  logo?: string
  title?: string
  qrcode?: string
  link?: string
}

export interface ThemeConfig {
  themecolor?: string
  colorSet?: ThemeColors
  page?: { borderRadius?: number | string }
  headerStyle?: HeaderStyle
  loading?: { img?: string }
  store?: Record<string, unknown>
}

export interface ThemeColors {
  mainColor?: string
  darkColor?: string
  lightColor?: string
  textColor?: string
  borderColor?: string
  activeColor?: string
}

export interface HeaderStyle {
  background: string
  titleColor: string
  backIconColor: string
}

/** The card that goes out when the customer shares a page. */
export interface ShareInfo {
  title?: string
  imgUrl?: string
  link?: string
  path?: string
  miniProgram?: { id?: string; [name: string]: unknown }
}

/** The bottom bar, laid out by the operator. */
export interface MenuFooter {
  list?: MenuFooterItem[]
  css?: {
    iconColorActive?: string
    iconColor?: string
    textColorActive?: string
    textColor?: string
    iconFontSize?: number | string
  }
  /** Routes on which the bar belongs. */
  paths?: string[]
  /** Entries of the floating navigator on deal pages. */
  data?: QuickEntry[] | Record<string, QuickEntry>
  params?: Record<string, unknown>
  /** 1 shows the bar; set by the app. */
  status?: number
}

export interface MenuFooterItem {
  pagePath?: string
  /** A picture address or the name of an icon. */
  iconPath: string
  selectedIconPath: string
  text: string
}

export interface QuickEntry {
  link: string
  icon: string
  text: string
}

/** What the no-service page shows, and where it leads. */
export interface NoServiceNotice {
  path?: string
  message?: string
  confirmText?: string
  confirmPath?: NavTarget
}

/** Where the customer is or wants to be served (GCJ-02). */
export interface LocationInfo {
  /** Latitude; 0 when the device gave none. */
  location_x?: number | string
  /** Longitude. */
  location_y?: number | string
  address?: string
  city?: string
  citycode?: string
  province?: string
  district?: string
  township?: string
  /** 1 when picked by hand. */
  is_handle?: Loose
  last_location_x?: number | string
  expire?: number
}

/** The signed-in member, as kept on the phone under `userInfo`. */
export interface MemberProfile {
  token: string
  uid?: number | string
  realname?: string
  nickname?: string
  avatar?: string
  mobile?: string
}

/** What a list sends with its question: the number of the page, from 1, and how many rows it wants. */
export type PageAsk = { page: number; psize: number }

declare global {
  interface PlatformRoutes {
    'GET tovmo/home/mallclose': { reply: string }
    /** A failure on the phone, for the operator's eyes. */
    'POST system/common/slog': { ask: { type: string; title: string; message: string }; reply: string }
  }
}
