import type { AddressInfo } from './address'
import type { DiyItem, DiyPage, DiyPageReply, DiyPageSettings, Entries, GuideSettings } from './decorated-page'
import type { Figure, LocationInfo, Loose, Query, SeenPrice } from './platform'
import type { SuperRedpacketData } from './red-packets'
import type { MemberRedPacket } from './wallet'

/** What all errands have before they are ordered: a customer's, and those of a shop. Travels whole with every question. */
interface ErrandBasics extends Query {
  /** Where it is fetched or bought, as the platform has told it last, or as it was picked from a list. */
  buyaddress?: ErrandPlace
  /** Addresses of the address book. */
  buyaddress_id?: Figure
  acceptaddress_id?: Figure
  /** A key of the price's `delivery_info`, and one of its times. */
  delivery_day?: string
  delivery_time?: string
  /** The time that means as soon as possible. */
  delivery_nowtime?: string
  delivery_tips?: Figure
  /** In kilograms. */
  goods_weight?: Figure
  extra_fee: ChosenFees
  note?: string
  /** The service area. */
  agentid?: Figure
}

/** By fee group, which of its options are chosen; `current` is the one that was chosen last. */
export type ChosenFees = Record<string, Record<string, Figure>> & {
  current?: { pindex: Figure; cindex: Figure }
}

/** An errand before it is ordered. */
export interface ErrandDraft extends ErrandBasics {
  /** "store" = bought where the customer says, "nearby" = wherever the rider finds it. */
  buyAddressType: string
  /** What the rider pays for the goods, as the customer thinks. */
  goods_price?: Figure
  /** What was written for each kind of errand. */
  notes?: Record<string, string>
  /** Answers to the form's own questions, and pictures for them. */
  partData: Query
  thumbs: Record<string, ErrandPicture[]>
  /** 0 = none. */
  redpacket_id?: Figure
  /** 1 = the rider does not see the customer's number. */
  yinsihao_status: Loose
  package?: DraftParcel[]
  agreement?: boolean
}

export interface ErrandPicture {
  url?: string
  filename?: string
  attachment?: string
}

/** A parcel to be collected. */
export interface DraftParcel {
  addressId: Figure
  addressTitle: string
  /** By which it is handed out. */
  code: string
  goodscateId: Figure
  goodscateTitle: string
  /** Told by the platform. */
  goodscateFee?: Figure
  address?: string
}

export const newErrandDraft = (): ErrandDraft => ({
  buyAddressType: 'store',
  extra_fee: {},
  thumbs: {},
  partData: {},
  yinsihao_status: 1,
  goods_price: 0,
})

/** A delivery that a merchant books for its own shop. */
export interface ErrandStoreDraft extends ErrandBasics {
  /** "photo" = only a contact, a time and pictures; anything else = with addresses and goods. */
  create_type?: string
  /** How the customer's end is told: "select" = from the address book, "input" = typed. */
  address_type?: string
  address_input?: TypedPlace
  goods_type?: string
  /** Where the goods were ordered, such as "美团", and their number there. */
  goods_source?: string
  serial_sn?: string
  /** 1 = type and weight are kept for the next errand. */
  isdefault?: Loose
  thumbs?: ErrandPicture[]
}

export interface TypedPlace {
  realname: string
  mobile: string
  address: string
  /** House, floor and room. */
  number: string
  location_x?: Figure
  location_y?: Figure
}

export const newTypedPlace = (): TypedPlace => ({ realname: '', mobile: '', address: '', number: '' })

export const newErrandStoreDraft = (): ErrandStoreDraft => ({
  create_type: 'address',
  extra_fee: {},
  address_input: newTypedPlace(),
  address_type: '',
  goods_type: '',
  goods_weight: 0,
  serial_sn: '',
})

/** One end of an errand: an address, a shop, or a place that was found by a search. */
export interface ErrandPlace extends Partial<AddressInfo> {
  title?: string
  name?: string
  telephone?: string
}

/** The errand as the platform has understood it, and what it costs. */
export interface ErrandQuote {
  final_fee?: Figure
  /** In kilometres; 0 = not known. */
  distance?: Figure
  fees?: ErrandFeeRow[]
  /** The days in display order, each with its times. */
  delivery_info?: Record<string, { times?: string[] }>
  delivery_nowtime?: string
  /** The one that is applied. */
  redpacket?: { id: Figure; discount: Figure }
}

export interface ErrandFeeRow {
  title: string
  /** Below 0 = taken off. */
  fee: Figure
  fee_cn: string
}

type Told<Draft> = { [Name in keyof Draft]?: Draft[Name] }

/** What every form of an errand is told with a price. */
interface ErrandReply<Draft> {
  order: ErrandQuote & Told<Draft>
  /** With `errno`, the place cannot be used. */
  buyaddress?: ErrandPlace | { errno: Figure; message: string }
  buyaddress_id?: Figure
  acceptaddress?: ErrandPlace
  acceptaddress_id?: Figure
}

interface CustomerReply extends ErrandReply<ErrandDraft> {
  redPackets?: MemberRedPacket[]
}

interface ErrandQuestion {
  id: Figure
  /** The draft as JSON text. */
  extra: string
  /** 1 = only the price. */
  is_calculate?: 1
}

/** A kind of errand whose form stands; the operator chooses what it asks. */
export interface ErrandScene {
  data: {
    page: Pick<DiyPageSettings, 'title' | 'navigationbackground' | 'navigationtextcolor'> & {
      /** "buy" = bought and brought; else fetched and brought. */
      scene?: string
    }
    items: Record<string, DiyItem>
    fees?: {
      /** The weight in kilograms that costs nothing extra. */
      weight_data?: { basic?: Figure }
      /** 1 = the weight must be told. */
      weight_status?: Loose
      extra_fee?: Record<string, ErrandFeeGroup>
    }
    /** 1 = the rider may buy it anywhere nearby. */
    nearbuy?: Loose
  }
  agentid?: Figure
  /** Rich text. */
  agreement?: string
  /** 1 = takes no orders now. */
  is_rest?: Loose
}

export interface ErrandFeeGroup {
  /** 1 = shown. */
  status: Loose
  title: string
  data: Entries<{ fee_name: string; fee: Figure }>
}

/** What a form that stands says around its price. */
export interface ErrandTerms {
  params: {
    yinsihao: { status?: Loose; agreement?: string }
    minfee?: Figure
    maxfee?: Figure
    /** In kilograms. */
    weight_max?: Figure
    redpacketname?: string
    noredpacketnote?: string
    showtips?: Loose
    tipsname?: string
    tipsnote?: string
    feesname?: string
    submitname?: string
  }
  style: { redpackettextcolor?: string; tipstextcolor?: string }
  tipsGroup: Figure[]
  /** Places of which one is chosen in place of an address. */
  allAddress: ErrandPlace[]
}

/** A kind of errand whose form the operator has laid out. */
export interface DecoratedScene extends DiyPage {
  id: Figure
  agentid?: Figure
  data: DiyPage['data'] & {
    page: DiyPageSettings & {
      /** "kuaidi" = parcels are collected, "buy" = bought and brought; else fetched and brought. */
      scene?: string
      /** How the first end is told: "address", "nearby", "both" = the customer chooses, or "none". */
      buyType?: string
    }
    nearbuy?: Loose
  }
  /** Above 0 = the first end is one of `allAddress`. */
  address_cid?: Figure
  allAddress?: ErrandPlace[]
  agreement?: { id: Figure; title: string }
  is_rest?: Loose
}

/** The form on which shops send for a rider. */
export interface ShopScene {
  id: Figure
  data: { page: { title?: string; activebackground?: string }; items: Record<string, DiyItem> }
  agentid?: Figure
  is_rest?: Loose
}

/** What a line of the shop's form is called, and what it says while nothing is chosen. */
export interface ShopCell {
  title: string
  desc: string
  icon: string
}

export interface ShopTerms {
  params: Record<'source' | 'taketime' | 'redpacket' | 'note', ShopCell> & {
    type: ShopCell & { is_required: Loose; options: Record<string, { name: string }> }
    tip: ShopCell & { min: Figure; max: Figure; status: Loose }
    submittext: string
    finalfeetext: string
  }
  style: {
    submit: { color?: string; background?: string }
    finalfee: { namecolor?: string; pricecolor?: string }
    pricedetailcolor?: string
  }
  tipsGroup: Figure[]
}

/** What riders cost, in groups. */
export interface ErrandFeeRules {
  title: string
  items: { note: string; fee_cn: string }[]
}

/** The front page of errands, where the customer says what is needed. */
export interface ErrandHome {
  data: { page: DiyPageSettings; items: Record<string, DiyItem | ErrandGuide> }
  /** Riders nearby. */
  delivery_num?: Figure
}

/** The block "guide" of that page. */
export interface ErrandGuide extends DiyItem<
  { placeholder?: string; /** Opened with what the customer has written. */ submiturl?: string },
  { background?: string }
> {
  picture?: Entries<{ imgurl?: string; linkurl?: string }>
  rider?: { color?: string; num_color?: string; text?: { left?: string; right?: string } }
  /** Kinds of errands. */
  lanmu?: Entries<{ text: string; color?: string; background_color?: string; linkurl?: string }>
  feature?: Entries<{ icon: string; icon_color?: string; text: string; color?: string; linkurl?: string }>
}

export interface ErrandHomeReply extends Partial<DiyPageReply> {
  /** "diy" = `homepage`, "diypage" = a decorated page. */
  home_setting?: string
  homepage?: ErrandHome
  diy?: DiyPage & { guide?: DiyItem<GuideSettings> }
  superRedpacketData?: SuperRedpacketData
  default_location?: LocationInfo
}

declare global {
  interface PlatformRoutes {
    'GET errander/guide/index': { reply: ErrandHomeReply }

    'GET errander/diy/index': {
      ask: ErrandQuestion
      reply: CustomerReply & { diy?: ErrandScene; basic?: Partial<ErrandTerms> }
    }
    'GET errander/idiy/index': { ask: ErrandQuestion; reply: CustomerReply & { diy?: DecoratedScene } }
    'GET errander/storeScene/index': {
      /** `mode`: "take" = brought to the shop, "send" = from there to a customer. `order_id` is one to repeat. */
      ask: ErrandQuestion & { mode?: string; order_id?: Figure }
      reply: ErrandReply<ErrandStoreDraft> & { diy?: ShopScene; basic?: Partial<ShopTerms>; store_num?: Figure }
    }

    /** Each answers the id of the new order. */
    'POST errander/orderdiy/create': { ask: Omit<ErrandQuestion, 'is_calculate'> & SeenPrice; reply: Figure }
    'POST errander/idiy/create': { ask: Omit<ErrandQuestion, 'is_calculate'> & SeenPrice; reply: Figure }
    /** `errno` -1000 = the deposit does not suffice. */
    'POST errander/storeScene/submit': {
      ask: Omit<ErrandQuestion, 'is_calculate'> & SeenPrice & { mode?: string; order_id?: Figure }
      reply: Figure
    }

    'GET errander/idiy/package': {
      ask: { id: Figure }
      reply: {
        diypage?: {
          allAddress?: { address_id: Figure; title: string }[]
          goodscates?: { id: Figure; title: string; description: string; fee: Figure }[]
        }
      }
    }
    'GET errander/diy/feeRule': { ask: { id: Figure }; reply: { feeRule?: Entries<ErrandFeeRules> } }
    'GET errander/storeScene/feeRule': { reply: { feeRule?: Entries<ErrandFeeRules> } }
  }
}
