import type { Entries } from './decorated-page'
import type { MapPoint } from './map'
import type { Figure, Loose, PageAsk, QuickEntry } from './platform'

/** One store as its menus, information and detail pages read it. */
export interface StoreInfo {
  id: Figure
  title: string
  logo: string
  content: string
  /** Announcement in the header. */
  notice: string
  /** Text of the notice that opens over the menu. */
  tips: string
  rest_reserve_cn: string
  /** 0 = open, 1 = closed. */
  is_rest: Loose
  is_in_business_hours: Loose
  /** 2 = card header. */
  headerType: Figure
  hide_header_icons: Loose
  label_all: { id: Figure; title: string; color: string; text_color: string }
  score: Figure
  is_favorite: Loose
  comment_num: Figure

  /** Minutes. */
  delivery_time: Figure
  delivery_title: string
  safe_status: Loose
  send_price: Figure
  delivery_price: Figure
  /** 4 = the cart bar shows no delivery fee. */
  delivery_fee_mode: Figure
  ziti_send_price: Figure
  /** 1 = pick-up orders have to reach their minimum too. */
  ziti_limit_price: Loose
  /** 1 = a cart with a promotion price needs no minimum. */
  bargain_not_limit_send_price: Loose
  /** Table service: `type` 1 = an amount, else percent of the order. */
  serve_fee: { type: Figure; fee: Figure }
  delivery_types: DeliveryChoice[]
  /** 1 = delivery only, 2 = pick-up only, 3 = both. */
  delivery_type: Figure
  /** 1 = the tabs offer `delivery_types`. */
  order_type_switch: Loose
  /** 1 = takes group orders. */
  pindan_status: Loose
  /** For menus opened from a scanned code. */
  qrcodeDefaultOrder: { order_type: Figure; ziti_type: Figure } | null

  /** `goods_balance_type` 2 = picked options carry the goods' `up_price`. */
  goods_perm: { goods_balance_type: Figure }
  /** "tangshi" = dine-in prices everywhere. */
  goods_price_type: string
  gconfig: { goods_sailed_status: Loose; goods_comment_good_status: Loose }

  scrmwelfare?: WelfareOffer
  coupon: { id: Figure; price: Figure; num: Figure; isget: Loose }
  svip: { status: Loose; store_redpacket: { discount: Figure; condition: Figure } }
  vipRedpacket: { status: Loose; showRedpacket: { discount: Figure } }
  activity: {
    num: Figure
    labels: { class?: string; title: string }[]
    items: { type: string; title: string }[]
  }
  kabao_status: Loose

  data: StoreDecoration
  menu: { path: { goods?: Loose }; data: StoreNavigator }
  /** Replace the cart icon when both are set. */
  cartImg: { yes: string; no: string }

  is_meal: Loose
  is_reserve: Loose
  is_assign: Loose
  is_paybill: Loose
  service_titles: { takeout: string; tangshi: string; reserve: string; assign: string; paybill: string }
  hide_address_and_tel: Loose
  address: string
  /** Latitude. */
  location_x: Figure
  /** Longitude. */
  location_y: Figure
  telephone: string
  images: string[]
  custom_url: { title: string; wxapp_link: string }[]
  business_hour_list: string[]
  invoice_status: Loose
}

/** A store as far as its record says nothing else: platforms leave out what is empty. */
export const newStoreInfo = (): StoreInfo => ({
  id: 0,
  title: '',
  logo: '',
  content: '',
  notice: '',
  tips: '',
  rest_reserve_cn: '',
  is_rest: 0,
  is_in_business_hours: 0,
  headerType: 0,
  hide_header_icons: 0,
  label_all: { id: 0, title: '', color: '', text_color: '' },
  score: '',
  is_favorite: 0,
  comment_num: 0,

  delivery_time: 0,
  delivery_title: '',
  safe_status: 0,
  send_price: 0,
  delivery_price: 0,
  delivery_fee_mode: 0,
  ziti_send_price: 0,
  ziti_limit_price: 0,
  bargain_not_limit_send_price: 0,
  serve_fee: { type: 0, fee: 0 },
  delivery_types: [],
  delivery_type: 0,
  order_type_switch: 0,
  pindan_status: 0,
  qrcodeDefaultOrder: null,

  goods_perm: { goods_balance_type: 0 },
  goods_price_type: '',
  gconfig: { goods_sailed_status: 0, goods_comment_good_status: 0 },

  coupon: { id: 0, price: 0, num: 0, isget: 0 },
  svip: { status: 0, store_redpacket: { discount: 0, condition: 0 } },
  vipRedpacket: { status: 0, showRedpacket: { discount: 0 } },
  activity: { num: 0, labels: [], items: [] },
  kabao_status: 0,

  data: {
    shopSign: '',
    shopSignStyle: { style: 0, height: 120 },
    shopPage: [],
    shopPageStyle: { position: 0, show_type: 0, height: 0 },
    category_style: 0,
  },
  menu: { path: {}, data: { css: {}, params: {}, data: [], position: {} } },
  cartImg: { yes: '', no: '' },

  is_meal: 0,
  is_reserve: 0,
  is_assign: 0,
  is_paybill: 0,
  service_titles: { takeout: '', tangshi: '', reserve: '', assign: '', paybill: '' },
  hide_address_and_tel: 0,
  address: '',
  location_x: 0,
  location_y: 0,
  telephone: '',
  images: [],
  custom_url: [],
  business_hour_list: [],
  invoice_status: 0,
})

export interface DeliveryChoice {
  /** 1 = delivery, 2 = pick-up. */
  order_type: Figure
  cn: string
  text: string
  /** What speaks for it. */
  tag?: string
}

/** Cheaper for those who join the store's group (`status` 2) or add it as a friend (3, with the code to scan). */
export interface WelfareOffer {
  status: Figure
  url: string
}

/** What the merchant has designed. */
export interface StoreDecoration {
  shopSign: string
  /** `style` 1 = the sign stands above the card, else behind it. */
  shopSignStyle: { style: Figure; height: Figure }
  shopPage: Entries<StoreBanner>
  /** `position` 1 = under the tabs, 0 = over the goods; `show_type` 1 = carousel. */
  shopPageStyle: { position: Figure; show_type: Figure; height: Figure }
  /** The category rail: 1 = picture beside the title, 2 = above it, 0 = title alone. */
  category_style: Figure
}

export interface StoreBanner {
  thumb: string
  wxapp_link: string
}

/** The round button over the menus that unfolds into shortcuts. */
export interface StoreNavigator {
  css: { iconBackgroundColor?: string; iconColor?: string; textColor?: string }
  params: { navstyle?: Figure }
  data: Entries<QuickEntry & { img?: string }>
  position: { left?: string; right?: string; bottom?: string }
}

/** A branch in the chain's list of stores. */
export interface BranchRow {
  id: Figure
  title: string
  address: string
  is_rest: Loose
  business_hours_cn: string
  /** Kilometres. */
  distance: Figure
  telephone: string
  location_x: Figure
  location_y: Figure
}

/** Addresses of pictures. */
export interface StoreQualifications {
  qualificate?: string[]
  more?: string[]
}

export interface ReportForm {
  store: { title: string }
  member: { mobile: string }
  reasons: string[]
}

export interface Report {
  sid: Figure
  /** One of the form's reasons. */
  title?: string
  note: string
  mobile: string
  /** Uploaded pictures as JSON text. */
  thumbs: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/store/index': { ask: { sid: Figure; goods_mode?: Figure }; reply: { store: StoreInfo } }
    'GET tovmo/store/goods/qualification': { ask: { sid: Figure }; reply: { store: StoreQualifications } }
    'GET tovmo/store/report': { ask: { sid: Figure }; reply: ReportForm }
    'POST tovmo/store/report/post': { ask: Report; reply: string }
    'POST tovmo/member/op/favorite': { ask: { id: Figure; type: 'star' | 'cancal' | 'cancel' }; reply: string }
    'GET chain/store/store': { ask: { chainid: Figure }; reply: { sid: Figure } }
    /** `chain_type` 1 = only the branches that the customer keeps as favourites. */
    'GET chain/store/select': {
      ask: { chain_type: 0 | 1; chainid?: Figure; condition?: string } & PageAsk
      reply: { pagetotal: Figure; map?: MapPoint; stores: BranchRow[] }
    }
  }
}
