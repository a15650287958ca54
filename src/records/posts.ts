import type { BannerSlide, Figure, Loose, PageAsk } from './platform'

/** A post of the town's notice board. Texts come as they were typed, emoji as names in brackets. */
export interface ClassifiedPost {
  id: Figure
  /** The category, and the one within it; 0 when there is none. */
  parentid?: Figure
  childid?: Figure
  nickname: string
  /** Portrait of who wrote it. */
  ft_avatar: string
  addtime_cn: string
  /** 1 = it stays on top. */
  is_stick?: Loose
  /** Empty when nobody is to call. */
  mobile?: string
  keyword?: string[]
  content_vue: string
  content_length: Figure
  thumbs?: string[]
  category?: { title: string }

  likenum?: Figure
  /** 1 = the customer has liked it. */
  is_like?: Loose
  looknum?: Figure
  commentnum?: Figure
  /** The latest ones. */
  comments?: { nickname: string; content: string }[]
}

/** The customer's own: 1 = to be paid, 2 = in review, 3 = passed, 4 = not passed. */
export interface OwnPost extends ClassifiedPost {
  status: Figure
  status_all?: { text: string; css: string }
  /** What pays an unpaid one. */
  order_id?: Figure
}

export interface PostDetail extends ClassifiedPost {
  content: string
  /** Portraits of who liked it. */
  like_avatar?: string[]
  slides?: BannerSlide[]
  qrcodes?: QrcodeCard[]
}

/** A chat group to join, by its code. */
export interface QrcodeCard {
  id: Figure
  title?: string
  desc?: string
  content?: string
  logo?: string
  qrcode?: string
}

interface Said {
  id: Figure
  /** Of who wrote the post. */
  is_author?: Loose
  /** The customer's own. */
  is_self?: Loose
  addtime_cn: string
  content: string
}

export interface PostComment extends Said {
  uid: Figure
  avatar: string
  nickname: string
  reply?: PostReply[]
}

export interface PostReply extends Said {
  from_uid: Figure
  from_avatar: string
  from_nickname: string
  to_uid: Figure
  to_avatar: string
  to_nickname: string
}

export interface PostCategory {
  id: Figure
  /** 0 = it stands in no other. */
  parentid: Figure
  title: string
  thumb?: string
  child?: PostCategory[]
}

/** What is sent to publish a post, as JSON text. */
export interface PostDraft {
  content: string
  parentid: Figure
  childid: Figure
  sid: Figure
  is_stick: Figure
  /** Days on top, as a key of `stick_price`; 0 = none. */
  days: Figure
  nickname: string
  mobile: string
  keyword: string[]
  thumbs: { url: string; filename: string }[]
  anonymous_status: boolean
}

export const newPostDraft = (): PostDraft => ({
  content: '',
  parentid: 0,
  childid: 0,
  sid: 0,
  is_stick: 0,
  days: 0,
  nickname: '',
  mobile: '',
  keyword: [],
  thumbs: [],
  anonymous_status: false,
})

/** What the category asks of a new post. */
export interface PostTerms {
  tags?: string[]
  price?: Figure
  /** 1 = the name may stay hidden. */
  anonymous_status?: Loose
  /** Days on top, by their number; without it none are sold. */
  config?: { stick_price?: Record<string, { day?: Figure }> | [] }
}

export interface PostQuote {
  final_fee?: Figure
  /** 1 = places on top are left. */
  stick_is_available?: Loose
  default_days?: Figure
}

interface PostQuestion {
  parentid: Figure
  childid: Figure
  /** The post to change; 0 = a new one. */
  information_id: Figure
  /** A `PostDraft` as JSON text. */
  publish: string
}

declare global {
  interface PlatformRoutes {
    'GET tongcheng/index/information': { ask: PageAsk; reply: { informations: ClassifiedPost[] } }
    'GET tongcheng/index/category': {
      ask: { id: Figure; childid: Figure; keyword: string } & PageAsk
      /** `categorys` by their id; `swiperColumn` says how many are seen at a time. */
      reply: { informations: ClassifiedPost[]; categorys?: Record<string, PostCategory>; swiperColumn?: Figure }
    }
    'GET tongcheng/index/get_search': { reply: { categorys?: PostCategory[] } }
    'GET tongcheng/index/search': { ask: { keyword: string } & PageAsk; reply: { informations: ClassifiedPost[] } }
    'GET tongcheng/index/detail': {
      ask: { id: Figure; trade_id: Figure; oauth?: 1 }
      reply: { detail: PostDetail; comments?: PostComment[] }
    }
    'POST tongcheng/index/view': { ask: { id: Figure }; reply: string }
    'POST tongcheng/index/like': { ask: { id: Figure }; reply: string }
    'POST tongcheng/index/comment': { ask: Remark; reply: string }
    'POST tongcheng/index/reply': { ask: Remark; reply: string }
    'POST tongcheng/index/del': { ask: { id: Figure; type: 'comment' | 'reply' | 'information' }; reply: string }

    'GET tongcheng/index/mine': { ask: { status: Figure } & PageAsk; reply: { informations: OwnPost[] } }
    'GET tongcheng/publish/index': { reply: { categorys?: PostCategory[]; config?: { statement?: string } } }
    'GET tongcheng/publish/post': {
      ask: PostQuestion
      reply: {
        category: PostTerms
        calculate?: PostQuote
        member?: { realname?: string; mobile?: string }
        /** As it was saved. */
        publish?: Partial<Omit<PostDraft, 'anonymous_status'>> & { anonymous_status?: Loose }
      }
    }
    'POST tongcheng/publish/post': {
      ask: PostQuestion
      /** With `need_pay`, `id` is what is to be paid. */
      reply: { need_pay?: Loose; id?: Figure; information_id?: Figure; message?: string }
    }
    'GET tongcheng/publish/stick': {
      ask: { information_id: Figure }
      reply: { category: PostTerms; calculate?: PostQuote }
    }
    'POST tongcheng/publish/stick': { ask: { information_id: Figure; days: Figure }; reply: Figure }
  }
}

/** `id` is what it is about: the post, or the comment that is answered. */
interface Remark {
  id: Figure
  tid?: Figure
  to_uid?: Figure
  content: string
}
