import type { MobileProofForm, PasswordForm, PictureCode } from './account'
import type { Figure, Loose } from './platform'

/** What a merchant's account is made of. */
export interface AccountQuestions {
  /** 1 = the mobile has to be proved by a code. */
  mobile_verify_status: Loose
  /** 2 = phones of several countries. */
  CountryType: Figure
  country_code_default: Figure
  /** Address of the picture code. */
  captcha: string
  /** 1 = the merchant belongs to one of the `agents`, the platform's service areas. */
  isagent: Loose
  agents?: ServiceArea[]
}

export interface ServiceArea {
  id: Figure
  text: string
}

/** What the platform wants to know of a new store. */
export interface StoreQuestions {
  agreement: { value: string }
  /** `qualification_verify_status` 1 = wants to see licences. */
  config: { qualification_verify_status: Loose }
  levels: SafetyLevel[]
  categorys: MerchantCategory[]
}

export const newStoreQuestions = (): StoreQuestions => ({
  agreement: { value: '' },
  config: { qualification_verify_status: 0 },
  levels: [],
  categorys: [],
})

export interface SafetyLevel {
  key: Figure
  text: string
}

export interface MerchantCategory {
  id: Figure
  title: string
  child?: MerchantCategory[]
}

/** A sample until the merchant has uploaded the real one. */
export interface LicencePicture {
  url?: string
  filename?: string
  /** 1 = uploaded. */
  update?: 1
}

export interface SignUpIntro {
  agreement: string
  top_background_image?: string
}

export interface MerchantAccount extends MobileProofForm, PasswordForm {
  /** The merchant's own name. */
  title: string
  agentid: Figure
}

export interface NewStore {
  title: string
  address: string
  location_x: Figure
  location_y: Figure
  telephone: string
  content: string
  cate_parentid1?: Figure
  cate_childid1?: Figure
  cate_parentid2?: Figure
  cate_childid2?: Figure
  level?: Figure
  /** `LicencePicture`s as JSON text. */
  qualification: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/store/settle/index': { reply: SignUpIntro }
    'GET tovmo/store/settle': { reply: AccountQuestions }
    'POST tovmo/store/settle': { ask: MerchantAccount; reply: string }
    'GET tovmo/store/settle/captcha': { reply: PictureCode }
    'GET tovmo/store/settle/store': { reply: { message: string } }
    'POST tovmo/store/settle/store': { ask: NewStore; reply: { message: string } }

    'GET errander/storeSettle/index': { reply: SignUpIntro }
    'GET errander/storeSettle/account': { reply: AccountQuestions }
    'GET errander/storeSettle/captcha': { reply: PictureCode }
    'POST errander/storeSettle': { ask: MerchantAccount; reply: string }
    'GET errander/storeSettle/store': { reply: string }
    'POST errander/storeSettle/store': {
      ask: Pick<NewStore, 'title' | 'address' | 'telephone' | 'content' | 'qualification'>
      reply: string
    }
  }
}
