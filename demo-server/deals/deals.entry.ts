/*
 * Describes the section of the hub that leads to the deals: its title, its place and its rows of
 * links. It is data only.
 */
import type { HubSection } from '../pages/hub'

/**
 * Each linkurl has to be a path that the app knows, as its type alone does not prove that.
 */
export default {
  title: '到店优惠',
  place: 20,
  rows: [
    { text: '优惠频道', thing: '🏬', placeholder: '到店更便宜', linkurl: '/gohome/pages/home/index' },
    { text: '疯狂砍价', thing: '🪓', placeholder: '朋友帮忙砍', linkurl: '/gohome/pages/kanjia/index' },
    { text: '钜惠拼团', thing: '👭', placeholder: '一起买更省', linkurl: '/gohome/pages/pintuan/index' },
    { text: '超值抢购', thing: '⚡', placeholder: '卖完为止', linkurl: '/gohome/pages/seckill/index' },
    { text: '我的券单', thing: '🎟️', placeholder: '到店出示', linkurl: '/gohome/pages/order/index' },
    { text: '我的砍价', thing: '📉', placeholder: '看砍到多少了', linkurl: '/gohome/pages/kanjia/record' },
    { text: '收藏的优惠', thing: '⭐', placeholder: '看过的都在这', linkurl: '/gohome/pages/member/favorite' },
  ],
} satisfies HubSection
