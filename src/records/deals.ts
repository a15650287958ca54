import type { Figure, Loose, PageAsk } from './platform'

/** Friends bring the price down, a team buys together, or a sale is over soon. */
export type DealKind = 'kanjia' | 'pintuan' | 'seckill'

/** A deal to use at the store, as decorated pages list it. */
export interface DealRow {
  id: Figure
  /** Also names the folder of the deal's page. */
  type: DealKind
  title: string
  thumb: string
  price: Figure
  old_price: Figure
  /** In tenths of the old price: 8.5 reads "8.5折"; 0 and 10 are no discount. */
  discount: Figure
  /** How many make a team. */
  peoplenum: Figure
  /** Portraits of customers whose friends are at it. */
  peopleimg: string[]
  /** How many such customers there are. */
  total_joinnum: Figure
  falesailed_total: Figure
  /** Share of the stock that is sold, 0 to 100. */
  sailed_percent: Figure
}

/** The store where a deal is redeemed. */
export interface DealStore {
  id: Figure
  title: string
  address?: string
  telephone?: string
  /** Latitude. */
  location_x?: Figure
  /** Longitude. */
  location_y?: Figure
}

/** A button that the platform puts on a page: `func` names what the page is to do. */
export interface DealButton {
  text: string
  /** The kind of button, such as "error" for the main one. */
  css?: string
  disabled?: Loose
  func?: string
}

/** What the deal's own pages know of it; each reads a part. */
export interface DealGoods {
  id: Figure
  goods_type: DealKind
  name: string
  thumb: string
  /** For the carousel. */
  thumbs?: string[]
  /** What it costs now, or the lowest price that friends can reach. */
  price: Figure
  oldprice: Figure
  /** 1 running, 3 over. */
  status?: Figure
  /** What is left; 0 = sold out, below 0 there is no end of it. */
  total?: Figure
  /** Seconds until it is over. */
  endtimestamp?: Figure
  sailed?: Figure
  falesailed_total?: Figure
  sailed_percent?: Figure
  discount?: Figure
  total_looknum?: Figure
  total_sharenum?: Figure
  /** Customers whose friends are at it, and portraits of some. */
  total_joinnum?: Figure
  userlist?: { avatar: string }[]
  /** Size of a team, and the hours it has to fill. */
  peoplenum?: Figure
  grouptime?: Figure
  /** 1 = a team member buys a fixed number. */
  buylimit?: Loose
  /** Units of a flash sale for one customer. */
  buy_limit?: Figure
  unit?: string
  is_favor?: Loose
  btntext?: DealButton[]
  store?: DealStore
  /** HTML. */
  detail?: string
  activity_rules?: string
  description?: string
  buy_note?: string
  /** 1 = the customer's friends are at it. */
  take_status?: Loose
  member_takeinfo?: Bargain
  /** The lowest price is reached, and not bought yet. */
  bargain_success?: Loose
}

/** A list shows one button on each deal. */
export type DealListRow = Omit<DealGoods, 'btntext'> & { btntext?: DealButton }

/** A customer's price for a deal, as far as friends have brought it down. */
export interface Bargain {
  uid: Figure
  avatar?: string
  nickname?: string
  /** 1 under way, 2 at the lowest price. */
  status?: Figure
  price: Figure
  /** How far it has come, in percent. */
  per_price?: Figure
  has_bargain?: Figure
  still_bargain?: Figure
  helper?: Cut[]
}

/** What a friend took off the price. */
export interface Cut {
  avatar: string
  nickname: string
  createtime_cn: string
  bargainprice: Figure
}

/** One of the customer's own bargains. */
export interface BargainRow {
  activityid: Figure
  uid: Figure
  thumb: string
  name: string
  status: Figure
  old_price: Figure
  price: Figure
  /** The lowest that it can get. */
  new_price: Figure
  per_price?: Figure
  endtimestamp?: Figure
}

export interface DealComment {
  avatar: string
  nickname: string
  goods_quality: Figure
  addtime_cn: string
  note?: string
  thumbs?: string[]
}

/** A team that waits for more people. */
export interface DealTeam {
  id: Figure
  /** Of who founded it. */
  avatar: string
  nickname: string
  diff_num: Figure
  overtimestamp: Figure
}

/** A member of a team, with how the team stands. */
export interface TeamMember {
  /** The founder's is the team's own. */
  id: Figure
  team_id: Figure
  avatar: string
  /** 2 forming, 3 to 6 formed. */
  status: Figure
  takepart_num: Figure
  diff_num: Figure
  overtimestamp: Figure
}

/** Somebody who has just bought it. */
export interface Purchase {
  avatar: string
  nickname: string
  time: string
}

/** Each kind sends the deal, and the deals like it, under names of its own. */
export interface DealReply {
  activity?: DealGoods
  detail?: DealGoods
  goods?: DealGoods
  more_activity?: DealGoods[]
  recommend?: DealGoods[]
  danmu?: Purchase[]
  comment?: DealComment[]
  /** The customer's own team. */
  record?: { team_id?: Figure }
  teams?: DealTeam[]
}

export interface DealCategory {
  id: Figure
  title: string
  thumb: string
  link: string
}

export interface DealListReply {
  records?: DealListRow[]
  goods?: DealListRow[]
  /** Slides of categories. */
  navs?: DealCategory[][]
  category?: { title?: string }
}

export interface FavoriteDeal {
  type: DealKind
  type_all?: DealTag
  goods_id: Figure
  /** Not there when the deal is gone. */
  goods?: Pick<DealGoods, 'name' | 'thumb' | 'price' | 'oldprice' | 'peoplenum'>
  store?: { title: string }
}

/** The name of a kind, and the kind of tag that it stands on. */
export interface DealTag {
  text: string
  css1?: string
}

/** Who redeems the voucher. */
export interface DealContact {
  username?: string
  mobile?: string
}

/** What a team member is about to buy, priced by the platform. */
export interface TeamQuote extends DealContact {
  store?: DealStore
  goods_num: Figure
  goods_price: Figure
  discount?: Figure
}

/** A deal that was bought: a voucher to be redeemed at the store. */
export interface DealOrder {
  id: Figure
  ordersn?: string
  sid: Figure
  store?: { title: string }
  goods_id: Figure
  goods?: { id: Figure; name: string; thumb: string; oldprice?: Figure }
  order_type: DealKind
  order_type_all?: DealTag
  /** 1 to pay, 2 the team is forming, 3 to use, 5 to rate, 6 rated, 7 cancelled. */
  status: Figure
  status_cn?: string
  status_all?: { text: string }
  is_pay?: Loose
  pay_type_cn?: string
  final_fee: Figure
  num?: Figure
  code?: string
  qrcode?: string
  addtime_cn?: string
  paytime_cn?: string
  buyremark?: string
  team_id?: Figure
}

/** Words to choose from, for one score. */
export interface RatingTags {
  title?: string
  tags?: { title: string; active?: Loose }[]
}

type DealListAsk = { cateid?: Figure; cid?: Figure } & PageAsk
type DealAsk = { id: Figure; _navc: 1 } & Partial<PageAsk>
/** `extra` = the draft as JSON text. */
type TeamOrderAsk = { id: Figure; team_id: Figure; extra: string }

declare global {
  interface PlatformRoutes {
    'GET kanjia/activity/index': { ask: DealListAsk; reply: DealListReply }
    'GET pintuan/index/index': { ask: DealListAsk; reply: DealListReply }
    'GET seckill/goods/index': { ask: DealListAsk; reply: DealListReply }
    'GET kanjia/activity/detail': { ask: DealAsk; reply: DealReply }
    'GET pintuan/index/detail': { ask: DealAsk; reply: DealReply }
    'GET seckill/goods/detail': { ask: DealAsk; reply: DealReply }

    'GET gohome/common/comment': {
      ask: { id: Figure; type: DealKind } & PageAsk
      reply: { comment?: DealComment[] }
    }
    'GET gohome/favorite/list': { ask: PageAsk; reply: { records?: FavoriteDeal[] } }
    'POST gohome/favorite/favorite': { ask: { goods_id: Figure; type: DealKind }; reply: string }
    /** `respon` = the address of the poster. */
    'GET gohome/poster/index': { ask: { goods_id: Figure; type: string }; reply: { respon: string } }

    /** Answers the id of the customer's bargain. */
    'POST kanjia/activity/create': { ask: { activityid: Figure }; reply: Figure }
    'GET kanjia/activity/share': {
      ask: { activityid: Figure; uid: Figure } & PageAsk
      reply: { activity: DealGoods; rank?: Cut[]; self?: Loose; more?: DealGoods[] }
    }
    'POST kanjia/activity/bargain': {
      ask: { activityid: Figure; uid: Figure }
      reply: Cut & { afterprice: Figure }
    }
    'GET kanjia/record/index': { ask: { status: 1 } & PageAsk; reply: { records?: BargainRow[] } }
    'GET pintuan/index/share': {
      ask: { id: Figure; team_id: Figure }
      reply: {
        detail: DealGoods
        member?: { is_takepart?: Loose }
        team?: TeamMember[]
        more_activity?: DealGoods[]
      }
    }

    'GET kanjia/order/create': {
      ask: { activityid: Figure }
      reply: { activity: DealGoods; member?: DealContact }
    }
    'GET pintuan/create/index': {
      ask: TeamOrderAsk & { is_team: Figure }
      reply: { goods: DealGoods; order: TeamQuote }
    }
    'GET seckill/order/create': { ask: { goods_id: Figure }; reply: { goods: DealGoods; member?: DealContact } }
    'GET seckill/order/calculate': { ask: { goods_id: Figure; goods_num: number }; reply: { num: Figure } }
    /** Each answers the order's id. */
    'POST kanjia/order/create': {
      ask: { activityid: Figure; buyremark: string; username: string; mobile: string }
      reply: Figure
    }
    'POST pintuan/create/create': { ask: TeamOrderAsk; reply: Figure }
    'POST seckill/order/create': {
      ask: { goods_id: Figure; goods_num: number; buyremark: string; username: string; mobile: string }
      reply: Figure
    }

    'GET gohome/order/list': { ask: { status: number } & PageAsk; reply: { records?: DealOrder[] } }
    'GET gohome/order/detail': { ask: { id: Figure }; reply: { order: DealOrder } }
    'POST gohome/order/cancel': { ask: { id: Figure }; reply: string }
    'GET gohome/comment/comment': {
      ask: { order_id: Figure }
      reply: { order: DealOrder; goods_tags?: Record<string, RatingTags> }
    }
    /** `thumbs` and `tags` as JSON text. */
    'POST gohome/comment/comment': {
      ask: { order_id: Figure; note: string; goods_quality: number; thumbs: string; tags?: string }
      reply: string
    }
  }
}
