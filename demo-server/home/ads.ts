/*
 * Holds the ads for long lists and turns one of them into the block, with its texts, picture and
 * styles, that a list row carries.
 */
import type { InListAd } from '../../src/records/store-list'
import { banner, type Banner } from '../base/pictures'

/** What the operator shows between the rows of long lists. */
const ads: (Banner & { desc: string; link: string })[] = [
  {
    title: '会员红包',
    desc: '每月领五张，到店再升级',
    subtitle: '一杯奶茶的钱，省一个月',
    thing: '🧧',
    tint: 'rose',
    link: '/plugin/pages/vipRedpacket/index',
  },
  {
    title: '帮我跑腿',
    desc: '取件、买药、排队都行',
    subtitle: '平均二十六分钟送达',
    thing: '🛵',
    tint: 'sky',
    link: '/pages/paotui/guide',
  },
]

/**
 * Ids count from 1, which leaves 0 to mean no ad.
 */
export const adIds = ads.map((_, index) => index + 1)

export function adOf(id: number): InListAd {
  // Undoes that shift: id 2 reads `ads[1]`. Ids such as 0 or 3 find nothing and give the empty ad,
  // so callers need not check them first.
  const ad = ads[id - 1]
  if (!ad) return { id: 0 }
  const { title, desc, link } = ad
  const block = {
    id: 'listAd',
    params: { template: 1, title, desc, link, btnText: '去看看', image: banner(ad) },
    style: {
      titleColor: '#1f2329',
      titleFontSize: 16,
      descColor: '#9aa0a8',
      descFontSize: 12,
      btnColor: '#ffffff',
      btnBackground: '#ff2d4b',
      btnFontSize: 12,
    },
    componentStyle: { margin: '0 10px 10px', padding: '12px', background: '#ffffff', borderRadius: '10px' },
  }
  return { id, data: { items: { ad: block } } }
}
