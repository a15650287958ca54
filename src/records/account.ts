import type { CountryCode } from './drafts'
import type { Figure, Loose, MemberProfile, Query } from './platform'

/** The head of the pages for signing in, and how they ask for a mobile. */
export interface SignInLook {
  title?: string
  logo?: string
  /** 2 = phones of several countries. */
  CountryType?: Figure
  country_code_default?: Figure
  /** What the operator offers of the app itself. */
  app?: { upgrade?: Loose }
}

export interface SignedIn {
  member?: MemberProfile
}

export interface PictureCode {
  /** Address of the picture. */
  captcha: string
}

/** How an account is made, or given a new password. */
export interface AccountForm extends PictureCode {
  config_mall?: SignInLook
  /** 1 = a new customer's mobile has to be proved by a code. */
  verify?: Loose
}

/** Asks for a code by SMS. */
export interface SmsWish {
  mobile: string
  captcha?: string
  /** 0 = this form shows no picture code; the platform asks none of its members. */
  check_captcha?: 0
  country_code?: Figure
}

export interface MobileProofForm {
  mobile: string
  /** The code that came by SMS. */
  code: string
}

export interface PasswordForm {
  password: string
  repassword: string
}

export interface BindingQuestions {
  mobile?: string
  realname?: string
  /** 1 = the mobile has to be proved by a code. */
  isverifymobile: Loose
  CountryType?: Figure
  country_code_default?: Figure
}

export interface CountryGroup {
  /** The letter under which they stand. */
  index: string
  data: CountryCode[]
}

/** What a member changes: the name ("username"), or the password ("account"). */
export interface AccountChange {
  type: string
  realname?: string
  /** The one in use. */
  password?: string
  newpassword?: string
  repassword?: string
}

export interface Language {
  key: string
  title: string
}

/** A text of the operator, as HTML. */
export interface Agreement {
  title?: string
  agreement?: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/auth/login': { reply: { config_mall?: SignInLook } }
    'POST tovmo/auth/login': { ask: { mobile: string; password: string; inituid?: Figure }; reply: SignedIn }
    'GET tovmo/auth/register': { reply: AccountForm }
    'POST tovmo/auth/register': { ask: MobileProofForm & PasswordForm; reply: SignedIn }
    'GET tovmo/auth/forget': { reply: AccountForm }
    'POST tovmo/auth/forget': { ask: MobileProofForm & PasswordForm; reply: SignedIn }
    'GET tovmo/auth/register/captcha': { reply: PictureCode }
    /** Signs in with an account of a partner. */
    'POST tovmo/auth/account': { ask: { sns: 'wx'; openid: string } & Query; reply: SignedIn }
    /** The operator's official account, through which members hear of their orders. */
    'GET tovmo/auth/bind': {
      ask: { oAuth: 1 }
      reply: { config?: { qrcode?: string; oauthUrl?: string } }
    }
    'GET tovmo/member/profile': { reply: Partial<MemberProfile> }
    'POST tovmo/member/profile/avatar': { ask: { avatar: string }; reply: string }
    'POST tovmo/member/profile/edit': { ask: AccountChange; reply: string }
    'POST tovmo/member/profile/loginout': { reply: string }
    'GET tovmo/member/profile/language': { reply: { languages?: Language[] } }
    'GET tovmo/member/profile/delete': { reply: { member?: { mobile?: string }; agreement?: string } }
    'POST tovmo/member/profile/delete': { reply: string }
    'GET tovmo/member/profile/info': { reply: BindingQuestions }
    'GET tovmo/member/profile/captcha': { reply: PictureCode }
    /** `force` 1 merges the account that the mobile belongs to. */
    'POST tovmo/member/profile/bind': {
      ask: MobileProofForm & Partial<PasswordForm> & { force: 0 | 1; notCheckRepassword?: 1 }
      reply: string
    }
    'GET system/common/code': { ask: SmsWish; reply: string }
    'POST system/common/code': { ask: SmsWish; reply: string }
    'GET system/common/country': { reply: { list?: CountryGroup[]; indexList?: string[] } }
    'GET system/common/country/search': { ask: { keyword: string }; reply: { countrys?: CountryCode[] } }
    'GET tovmo/member/profile/agreement': { ask: { type: string }; reply: Agreement }
    'GET tovmo/common/agreement': { ask: { key?: string }; reply: Agreement }
  }
}
