import type { Figure, Loose, MemberProfile, Query } from './platform'

/** The head of the pages for signing in, and how they ask for a mobile. */
export interface SignInLook {
  title?: string
  logo?: string
  /** 2 = phones of several countries. */
  CountryType?: Figure
  country_code_default?: Figure
}

export interface SignedIn {
  member?: MemberProfile
}

export interface PictureCode {
  /** Address of the picture. */
  captcha: string
}

/** Asks for a code by SMS. */
export interface SmsWish {
  mobile: string
  captcha?: string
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

/** A text of the operator, as HTML. */
export interface Agreement {
  title?: string
  agreement?: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/auth/login': { reply: { config_mall?: SignInLook } }
    'POST tovmo/auth/login': { ask: { mobile: string; password: string; inituid?: Figure }; reply: SignedIn }
    'GET tovmo/auth/register': { reply: PictureCode & { config_mall?: SignInLook; verify?: Loose } }
    'POST tovmo/auth/register': { ask: MobileProofForm & PasswordForm; reply: SignedIn }
    'GET tovmo/auth/forget': { reply: PictureCode & { config_mall?: SignInLook } }
    'POST tovmo/auth/forget': { ask: MobileProofForm & PasswordForm; reply: SignedIn }
    'GET tovmo/auth/register/captcha': { reply: PictureCode }
    /** Signs in with an account of a partner. */
    'POST tovmo/auth/account': { ask: { sns: 'wx'; openid: string } & Query; reply: SignedIn }
    'GET tovmo/member/profile/info': { reply: BindingQuestions }
    'GET tovmo/member/profile/captcha': { reply: PictureCode }
    /** `force` 1 merges the account that the mobile belongs to. */
    'POST tovmo/member/profile/bind': {
      ask: MobileProofForm & Partial<PasswordForm> & { force: 0 | 1; notCheckRepassword?: 1 }
      reply: string
    }
    'GET system/common/code': { ask: SmsWish; reply: string }
    'POST system/common/code': { ask: SmsWish; reply: string }
    'GET tovmo/member/profile/agreement': { ask: { type: string }; reply: Agreement }
    'GET tovmo/common/agreement': { ask: { key?: string }; reply: Agreement }
  }
}
