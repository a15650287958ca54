/*
 * Finds a picture by the bare file name that the app asks for. Some tables give an emoji or a
 * character with its colour, another gives functions that draw. The lookup tries exact names
 * first, then prefixes and endings, and finishes with a parcel.
 */
import { backdrop, cover, empty, label, poster, square, stamp, tile } from './shapes'
import { thingAlone } from './things'
import { drawing, font } from './canvas'

/** Pictures that the app itself asks for by name; the operator's server has them in one folder. */

const [red, gold, green, blue, orange] = ['#ff2d4b', '#d8963a', '#16a34a', '#3b82f6', '#f56105']

/**
 * Keys lack the "empty-" that the file names begin with.
 */
const emptyLists: Record<string, string> = {
  '404': '🧭',
  address: '📍',
  cart: '🛒',
  comment: '💬',
  content: '📄',
  favor: '💝',
  goods: '🛍',
  loading: '⏳',
  network: '📡',
  order: '🧾',
  search: '🔍',
}

/**
 * Keys lack the "_b" that the file names end with. Each gives the character for a tile and the
 * colour behind it.
 */
const offerMarks: Record<string, [string, string]> = {
  discount: ['减', red],
  grant: ['返', orange],
  bargain: ['特', red],
  halfhd: ['半', orange],
  huangou: ['换', orange],
  newMember: ['新', green],
  mallNewMember: ['首', green],
  deliveryFeeDiscount: ['配', blue],
  selfPickup: ['取', blue],
  zhunshibao: ['准', blue],
  couponCollect: ['券', gold],
  redPacket: ['红', red],
  svip: ['会', gold],
  svipRedpacket: ['会', gold],
  credit1pay: ['积', gold],
  deliveryCard: ['卡', blue],
}

/**
 * Exact file names without their extension. These come back as the plain 3D picture, with no
 * ground behind it.
 */
const things: Record<string, string> = {
  location: '📍',
  paotui_rider: '🛵',
  suiyigou_icon: '🛵',
  'send-redpacket': '🧧',
  'svip-redpacket': '🧧',
  'svip-redpacket-icon': '🧧',
  svip_redpacket: '🧧',
  'dr-store-label': '🧧',
  wv: '🧧',
  'svip-crown': '👑',
  'vp-rule': '👑',
  svip_star: '⭐',
  pintuan_success_star: '🌟',
  'svip-list-bg1': '🧧',
  'svip-list-bg2': '💰',
  'svip-list-bg3': '🎧',
  'svip-list-bg4': '🏷',
  'svip-list-bg5': '🪙',
  yinsihao_bg: '📞',
  freeLunch_luckier: '🏆',
  freeLunch_mealcoupon: '🎫',
  huigu: '🍀',
  'huigu-active': '🌟',
  poster: '🖼',
  postershare: '📤',
  qrcode: '📱',
  link: '🔗',
  'medal-1': '🥇',
  'medal-2': '🥈',
  'medal-3': '🥉',
  'public-share-wx': '💬',
  'public-share-peng': '🌈',
  'money-icon': '👛',
  'delivery-icon': '💴',
  'peerpay-icon': '🙏',
  'finishMeal-icon': '🍱',
  cut_shop: '🏪',
  shop_info: '📋',
  account_password: '🔐',
}

/**
 * Functions rather than finished pictures: each is drawn when asked for, and inspected, a constant
 * defined further down, does not exist yet while this table is built.
 */
const drawn: Record<string, () => Blob> = {
  store_no_con: () => empty('🗺'),
  'store-safe': () => inspected(),
  'diy-store-brand-tag': () => label('品牌', gold),
  'diy-store-brand-bg': () => backdrop('honey', 340, 420),
  // A label is 11 wide for each character plus 8, so these two make it 30 by 16.
  goods_submit: () => label('提交', red),

  'wx-icon': () => tile('微', '#1aad19'),
  'zfb-icon': () => tile('支', '#1677ff'),
  'ttapp-icon': () => tile('抖', '#1f2329'),
  'abcpay-icon': () => tile('农', '#009882'),
  ccbpay: () => tile('建', '#0066b3'),
  liantuofu: () => tile('餐', orange),

  gone: () => stamp('已领取', red),
  // Without a colour the stamp takes the grey default, which sets what is used up or expired apart
  // from the red ones.
  wu: () => stamp('已使用'),
  ws: () => stamp('已过期'),
  end: () => stamp('已结束', '#ffffff'),
  kanjia_success: () => stamp('砍成了', red),
  'dr-expanded': () => stamp('已膨胀', red, '#fff'),
  'dr-expanded-gray': () => stamp('已膨胀'),
  vip_effective: () => label('生效中', gold),
  vip_deprecated: () => label('未开通', '#b4bac3'),

  'kd-header': () => poster('🏪', 'peach', '入驻栗橙跑腿', '准备好四张照片，三分钟提交'),
  'kd-1': () => square('🏪', 'peach'),
  'kd-2': () => square('🪪', 'sky'),
  'kd-3': () => square('📜', 'honey'),
  'kd-4': () => square('📋', 'mint'),

  init_pic: () => poster('🎁', 'rose', '邀请好友', '你们都有红包'),
  shareRedpacket_top: () => poster('🧧', 'rose', '送你一个红包', '新朋友首单就能用'),
  svip_banner: () => poster('👑', 'honey', '会员专属好价', '每天上新'),
  kanjia_share_top: () => poster('🪓', 'peach', '帮我砍一刀', '越多人砍，价格越低'),
  // Without a subtitle the title moves down a little: at the default height of 300 its baseline is
  // at 168 instead of 150.
  kanjia_share_remind: () => poster('📣', 'honey', '喊朋友来砍价'),
  'pay-list-img': () => poster('🤝', 'rose', '好友付款记录', '', 160),
  'card-privilege': () => poster('💳', 'honey', '配送会员卡', '每天免配送费'),
  'card-setmeal': () => poster('💳', 'sky'),
  card: () => poster('💳', 'honey', '开通配送会员', '每单省下配送费'),

  'wheel-bg': () => backdrop('honey', 750, 750),
  'ordershare-bg': () => backdrop('peach'),
  // No size given, so it fills a page of 750 by 1334.
  kanjia_share_bottom: () => backdrop('peach'),
  coupon_bg: () => voucher(),
  'share-layer': () => shareHint(),

  'app-customer': () => cover('🌰', 'peach', '栗橙跑腿', '想吃的、要办的，半小时到', 1624),
  'app-delivery': () => cover('🛵', 'sky', '骑手端', '接单、导航、收入一处看', 1624),
  'app-manager': () => cover('🏪', 'honey', '商户端', '随时随地管店', 1624),
  'app-plateform': () => cover('📊', 'mint', '平台管理端', '全城订单尽在掌握', 1624),
}

/** Every name gets a picture; one that nobody knows gets a quiet parcel. */
export function appPicture(file: string): Blob {
  // Cuts at the first dot, so "discount_b.png" becomes "discount_b".
  const name = file.replace(/\..*/, '')
  const emptyList = emptyLists[name.replace('empty-', '')]
  // Looked up for any name but used only for those ending in "_b": "discount_b" gives 减 on red,
  // and a mark missing from the table gives 惠 on red.
  const [character, color] = offerMarks[name.replace('_b', '')] ?? ['惠', red]

  // Exact names go before the rules for prefixes and endings, so an entry in a table wins over a
  // pattern that would also fit its name.
  if (Object.hasOwn(drawn, name)) return drawn[name]!()
  if (Object.hasOwn(things, name)) return thingAlone(things[name]!)
  // "empty-cart" shows the trolley; a list without an entry of its own shows the leaves.
  if (name.startsWith('empty-')) return empty(emptyList ?? '🍃')
  if (name.endsWith('_b')) return tile(character!, color!)
  if (name.startsWith('mark-')) return markGround(name)
  return square('📦', 'sky')
}

/** Told with every store that has it, so it speaks softly. */
const inspected = () =>
  drawing(
    46,
    20,
    `<rect y="2" width="46" height="16" rx="4" fill="#e6f7ea"/><path d="m6 10 3 3 5-6" fill="none" stroke="${green}" ` +
      `stroke-width="1.500"/><text x="18" y="14" ${font} font-size="11" fill="${green}">食安</text>`,
  )

/** Lies stretched under the words of a corner mark, so it is all colour. */
function markGround(name: string): Blob {
  // "mark-gold" finds gold; "mark-red" is not among the four and gets its red from the fallback.
  const color = { orange, gold, green, blue }[name.replace('mark-', '')] ?? red
  return drawing(120, 40, `<path d="M0 8a8 8 0 0 1 8-8h104a8 8 0 0 1 8 8v12a20 20 0 0 1-20 20H0z" fill="${color}"/>`)
}

/** A ticket with a bite at each side. */
function voucher(): Blob {
  // Outline of 300 by 100 with corners of radius 12. The arcs between 38 and 62 on both sides turn
  // inwards and cut the half circles.
  const edge =
    'M12 0h276a12 12 0 0 1 12 12v26a12 12 0 0 0 0 24v26a12 12 0 0 1-12 12H12A12 12 0 0 1 0 88V62a12 12 0 0 0 0-24V12A12 12 0 0 1 12 0z'
  // The dashed line at 210 leaves seven tenths of the ticket to its left.
  return drawing(
    300,
    100,
    `<path d="${edge}" fill="#fef0f0" stroke="#ffc9c1"/><path d="M210 12v76" stroke="#ffc9c1" stroke-dasharray="4 5"/>`,
  )
}

/** Points from the dimmed page to the corner where the share button is. */
function shareHint(): Blob {
  // No ground is drawn, so the page shows through, and line and words are white to stand out on
  // it. The curve rises to the right and the arrow's tip is near 338, 54.
  return drawing(
    375,
    220,
    '<path d="M250 150C300 140 335 115 338 56m-16 18 16-20 14 22" fill="none" stroke="#fff" stroke-width="3" ' +
      `stroke-linecap="round" stroke-linejoin="round"/><text x="40" y="160" ${font} font-size="20" fill="#fff">` +
      '点击右上角，分享给好友</text>',
  )
}
