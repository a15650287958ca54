import { phrase } from '@/common/utils/values'
import type { DealGoods, DealKind, DealReply } from '@/records/deals'

/** All in which the lists and the pages of the three kinds differ. */
interface KindOfDeal {
  list: {
    url: 'kanjia/activity/index' | 'pintuan/index/index' | 'seckill/goods/index'
    /** Where the reply keeps its deals. */
    rows: 'records' | 'goods'
    /** By which the route, and by which the page is told the category. */
    category: 'cateid' | 'cid'
    option: 'cateid' | 'cid'
    layout: 1 | 2 | 4
    heading: string
    emptyText: string
  }
  page: {
    url: 'kanjia/activity/detail' | 'pintuan/index/detail' | 'seckill/goods/detail'
    /** Where the reply keeps the deal, and others like it. */
    deal: 'activity' | 'detail' | 'goods'
    more?: 'more_activity' | 'recommend'
    /** It asks for the first comments by their number. */
    isPaged: boolean
    prefix(goods: DealGoods): string
    joined: 'total_joinnum' | 'sailed'
    texts: [title: string, member: 'detail' | 'activity_rules' | 'description' | 'buy_note'][]
  }
}

export const dealKinds: Record<DealKind, KindOfDeal> = {
  kanjia: {
    list: {
      url: 'kanjia/activity/index',
      rows: 'records',
      category: 'cateid',
      option: 'cateid',
      layout: 1,
      heading: '召集好友来砍价',
      emptyText: '暂无砍价活动',
    },
    page: {
      url: 'kanjia/activity/detail',
      deal: 'activity',
      isPaged: true,
      prefix: () => '【邀请好友帮忙砍价】',
      joined: 'total_joinnum',
      texts: [
        ['活动规则', 'activity_rules'],
        ['商品详情', 'detail'],
      ],
    },
  },
  pintuan: {
    list: {
      url: 'pintuan/index/index',
      rows: 'goods',
      category: 'cateid',
      option: 'cid',
      layout: 4,
      heading: '拼团购物更优惠',
      emptyText: '暂无拼团活动',
    },
    page: {
      url: 'pintuan/index/detail',
      deal: 'detail',
      more: 'more_activity',
      isPaged: true,
      prefix: ({ peoplenum }) => phrase`【${peoplenum}人团】`,
      joined: 'sailed',
      texts: [['商品详情', 'detail']],
    },
  },
  seckill: {
    list: {
      url: 'seckill/goods/index',
      rows: 'records',
      category: 'cid',
      option: 'cid',
      layout: 2,
      heading: '超值好货限时抢购',
      emptyText: '暂无抢购活动',
    },
    page: {
      url: 'seckill/goods/detail',
      deal: 'goods',
      more: 'recommend',
      isPaged: false,
      prefix: () => '【限时抢购】',
      joined: 'sailed',
      texts: [
        ['商品详情', 'description'],
        ['购买须知', 'buy_note'],
      ],
    },
  },
}

export const dealIn = (reply: DealReply, kind: DealKind): DealGoods => reply[dealKinds[kind].page.deal]!
