import type { GoodShop, GoodShopCategory } from './good-shops'
import type { ClassifiedPost } from './posts'
import type { Figure, Loose, Query } from './platform'
import type { DayRedpacket, SuperRedpacketData } from './red-packets'
import type { ResultMessage } from './result'
import type { GoodsRows, StoreRows } from './store-list'

/** A page as the operator lays it out: its settings, and blocks in display order. */
export interface DiyPage {
  /** Item keys must not look like numbers, or the order is lost on the way. */
  data: { page: DiyPageSettings; items: Record<string, DiyItem> }
  /** Set when there is no such page. */
  page_status?: Loose

  is_has_location?: Loose
  /** What the floating search bar shows once the page has scrolled. */
  fixedsearch?: Pick<DiyItem<{ text?: string; link?: string }, { fixedbackground?: string }>, 'params' | 'style'>
  /** The carousel whose slides bring the page's background along. */
  diyPictureLinkedId?: string
  /** 1 = the number of goods in the carts is asked for whenever the page is shown. */
  is_show_cart?: Loose
  is_has_backTop?: Loose
  guide?: DiyItem<GuideSettings>
  /** Latest orders, told in passing. */
  danmu?: { avatar: string; nickname: string; time: string }[]

  /** The endless list of stores, and what it starts with. */
  is_has_allstore?: Loose
  cid?: Figure
  store_areaid?: Figure
  hotgoodsnum?: Figure
  rank_cid?: Figure
  storeExtraCondition?: StoreCondition
  /** Super members have an offer filter of their own. */
  is_has_svip?: Loose
  stores_list?: { orderbys: SortChoice[]; discounts: { key: string; title: string }[] }
  /** The switch between stores and goods. */
  storeOrGoods?: { key: 'store' | 'goods'; text: string; color: string; fontSize: Figure }[]

  is_has_hotGoods?: Loose
  is_has_allgoods?: Loose
  mall_goods_cid?: Figure
  goods_type?: Figure

  /** How many ads stand between the rows of a list page, and which one on each page. */
  list_ad_num?: Figure
  ad_ids?: Figure[]

  is_has_storesTab?: Loose
  storesTabId?: string
  is_has_goodsTab?: Loose
  goodsTabId?: string
  diy_store_tag_key?: string

  /** Of the page of daily coupons. */
  dayredpacketNum?: Figure
  dayredpackets?: DayRedpacket[]
  dayredpacketSignStatus?: Loose
  dayredpacketSignDay?: Figure
  dayredpacketSignAgreement?: string

  tongcheng?: { informationdata: ClassifiedPost[]; has_get_all: Loose }
  haodian?: { category: GoodShopCategory[]; haodian_child_id: Figure; store: GoodShop[] }
}

/** One block of a page. Blocks name their own settings, looks and rows. */
export interface DiyItem<Params = Query, Style = Query, Data = unknown> {
  /** The kind of block, such as "waimai_stores". */
  id: string
  params: Params
  style: Style & { bindWxappTemplate?: Loose }
  /** The frame around the block, as ready style members. */
  componentStyle?: Record<string, Figure>
  data?: Data
  /** How many rows there are; `data` holds pages of rows when they are more than one page takes. */
  data_num?: Figure
  /** A coupon block whose coupons the customer has taken. */
  is_grant?: Loose
}

/** Rows in display order, as a list or as a record whose keys tell nothing. */
export type Entries<Entry> = Entry[] | Record<string, Entry>

export interface GuideSettings {
  /** 1 = on. */
  status: Loose
  /** "interval" = again after `interval_time` minutes. */
  show_setting: string
  /** Times to show; 0 = no limit. */
  show_num: Figure
  interval_time: Figure
  showMenuByLongpress?: Loose
}

export interface StoreCondition {
  order?: string
  /** 1 = stores that deliver themselves, 2 = the platform's riders. */
  mode?: Figure
  /** The key of one offer. */
  dis?: string
  /** Such as "time_40" or "distance_2". */
  speed?: string
}

export interface SortChoice {
  key: string
  title: string
  icon: string
}

/** A time for which customers order ahead; the one without `key` stands for any time. */
export interface DeliverySlot {
  key: string
  id: Figure
  day: string
  day_cn: string
  delivery_time: string
  /** Orders are taken until then, in seconds; 0 = without end. */
  endtime: Figure
  hour: Figure
  minute: Figure
  is_avail: Loose
  overtime_text: string
}

export type NavigatorSide = 'Left' | 'Center' | 'Right'
export type NavigatorMember =
  | 'Type'
  | 'Url'
  | 'Icon'
  | 'IconColor'
  | 'IconSize'
  | 'Text'
  | 'TextColor'
  | 'TextSize'
  | 'TextFontWeight'
  | 'Image'
  | 'ImageWidth'
  | 'ImageHeight'

/** The slots of the page's own bar at rest, and the same once the page has scrolled. */
type NavigatorSlots = { [Name in `navigator${'' | 'Scroll'}${NavigatorSide}${NavigatorMember}`]?: Figure } & {
  [Name in `navigator${'' | 'Scroll'}Input${'Background' | 'BorderColor'}`]?: string
}

/** Sizes are px of a phone 375 wide. */
export type DiyPageSettings = PageBackground &
  NavigatorSlots & {
    title?: string
    navigationtextcolor?: string
    navigationbackground?: string
    navigationScrollBackground?: string
    /** 1 = the page has a bar of its own. */
    navigatorStatus?: Loose
    /** 1 = the bar consists of slots, anything else a title. */
    immersive?: Loose
    /** Opened by a tap on the background, when that is a picture. */
    backgroundUrl?: string
    /** 1 = the customer holds the card that the page is about. */
    is_vip?: Loose
  }

/** What stands behind a decorated page: a colour, and at its top a picture or a gradient. */
export interface PageBackground {
  background?: string
  /** "img" = a picture, anything else a gradient. */
  backgroundTopType?: string
  backgroundImageUrl?: string
  backgroundSize?: string
  bgGradientStart?: string
  bgGradientMiddle?: string
  /** In hundredths of the screen's width, from the top. */
  bgGradientMiddlePosition?: Figure
  bgGradientStop?: string
  bgGradientStopPosition?: Figure
}

/** A page together with the first rows of its endless lists. */
export interface DiyPageReply {
  diy: DiyPage
  config?: DiyPageConfig
  /** Goods in all carts of the customer. */
  cart_sum?: Figure
  stores?: StoreRows
  hotGoods?: GoodsRows
  mallGoods?: GoodsRows
  /** An `errno` other than 0 takes back what an earlier load has offered. */
  superRedpacketData?: SuperRedpacketData
}

export interface DiyPageConfig {
  /** What the platform calls its own delivery. */
  delivery_title?: string
  /** 2 = the platform is a single store. */
  version?: Figure
  /** Where a single store begins: "home" = its own decorated page, anything else its menu. */
  store_url?: string
  default_sid?: Figure
}

/** A form of a member who wants to be verified, and how the application stands once there is one. */
export interface MemberAudit extends DiyPageReply {
  message?: ResultMessage | never[]
}

/** The first page of the app also asks for consent, and settles which service area serves the customer. */
export interface HomeReply extends DiyPageReply {
  homepage?: DiyPage['data']
  showAgreement?: Loose
  memberAgreement?: string
  location_confirm?: LocationConfirm
}

export interface LocationConfirm {
  /** 1 = the customer chooses among `agents`; 2 = only `agent` serves here. */
  status: Loose
  agents?: ServiceArea[]
  agent?: ServiceArea
  /** The area marked as chosen. */
  agentid?: Figure
  /** The area in which the customer's place lies. */
  agentid_origin?: Figure
}

export interface ServiceArea {
  id: Figure
  area: string
  /** Latitude. */
  location_x: Figure
  /** Longitude. */
  location_y: Figure
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/home/index/index': { ask: Query; reply: HomeReply }
    'GET tovmo/cover/index/index': { ask: Query; reply: DiyPageReply }
    'GET diypage/diy': { ask: Query; reply: DiyPageReply }
    'GET chain/index': { ask: Query; reply: DiyPageReply }
    'GET tovmo/home/rank/index': { ask: Query; reply: DiyPageReply }
    'GET gohome/home/index': { ask: Query; reply: DiyPageReply }
    'GET haodian/index/index': { ask: Query; reply: DiyPageReply }
    'GET tongcheng/index/index': { ask: Query; reply: DiyPageReply }
    'GET pinhaofan/index': { ask: Query; reply: DiyPageReply }
    'GET pinhaofan/group/index': { ask: Query; reply: DiyPageReply }
    'GET tovmo/channel/redpacket': { ask: Query; reply: DiyPageReply }
    'GET dayredpacket/index': { ask: Query; reply: DiyPageReply }
    'GET payMarket/index': { ask: Query; reply: DiyPageReply }
    'GET tovmo/member/mine/newIndex': { ask: Query; reply: DiyPageReply }
    'GET tovmo/member/audit/basic': { ask: Query; reply: MemberAudit }
    'GET tovmo/member/audit/high': { ask: Query; reply: MemberAudit }
    /** Opens the form again after a refusal. */
    'POST tovmo/member/audit/reaudit': { reply: string }
    'GET tovmo/store/assign/screen': { ask: Query; reply: DiyPageReply }
    'GET tovmo/store/cashier/screen': { ask: Query; reply: DiyPageReply }
    'GET tovmo/common/noservice/index': { reply: DiyPageReply }
    'GET tovmo/home/cover/index': { ask: { role?: string; roleid?: string }; reply: { homeUrl?: string } }
  }
}
