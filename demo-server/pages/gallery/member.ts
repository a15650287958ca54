/*
 * Builds the gallery page of member blocks, mixing live data with fixed looks. The asking customer
 * is looked up once and turned into two overviews: one exactly as he is, and one that falls back
 * to a fixed member so the styled variants have somebody to show. Variants are made by spreading a
 * shared block or overview and overriding single fields after it, so the order inside those
 * literals matters.
 */
import type { Ask } from '../../ask'
import { favouritesOf } from '../../people/favourites'
import { toMemberOverview } from '../../people/member-overview'
import { findMember, memberByMobile } from '../../people/members'
import { icon } from '../../base/pictures'
import { stores } from '../../town/town'
import type { Block } from '../layout'
import { bindMobile, favourites } from '../layouts/member-centre'
import { caption, card, grey, ink, inset, red } from '../look'

const white = '#ffffff'
/**
 * Text and background of one colour pair, used for the vip label in info; the red packet entry
 * takes only the darker one.
 */
const [gold, paleGold] = ['#8a5a1c', '#fdf1dc']

/**
 * Makes a header that differs only in avatarstyle; callers add member and kefu themselves, since
 * neither is set here.
 */
const header = (avatarstyle: string): Block => ({
  id: 'memberHeader',
  params: {
    avatarstyle,
    leftbtn: { text: '充值', linkurl: '/pages/member/recharge' },
    rightbtn: { text: '去兑换', linkurl: '/plugin/pages/creditshop/index' },
    explainurl: '/core/pages/member/agreement',
  },
  style: { color: white, highlightcolor: white },
  componentStyle: { ...inset, padding: '12px 14px 18px', borderRadius: '10px', background: redGround },
})
/**
 * Declared below header, which works because header reads it only when blocks calls it, after the
 * module has finished loading. Calling header at module level above this line would throw.
 */
const redGround = 'linear-gradient(160deg, #ff2d4b, #ff6a6f)'

/**
 * Style without a member; blocks spreads it three times and adds the person to each copy, leaving
 * this object unchanged.
 */
const info: Block = {
  id: 'memberInfo',
  style: {
    avatarWidth: 56,
    avatarHeight: 56,
    avatarBorderRadius: 28,
    titleColor: ink,
    titleFontSize: 18,
    groupColor: '#646a73',
    groupBackground: '#f0f1f3',
    vipColor: gold,
    vipBackground: paleGold,
    infoFontSize: 13,
    infoLabelColor: grey,
    infoValueColor: ink,
  },
  componentStyle: { ...card, padding: '14px 12px' },
}

/**
 * The two vipRedpacket_status variants overwrite whatever the sample holds, so both states appear
 * for any customer. The favourites come in three sizes: the customer's own, which can be empty, a
 * fixed three, and the stores whose id divides by 4 (4 and 8 stay, 6 is dropped, as flatMap
 * flattens the empty array away).
 */
function blocks({ customer }: Ask): Block[] {
  // May find nobody; the ?? two lines down covers that for sample, while me is made from the bare
  // result.
  const member = findMember(customer.id)
  const me = toMemberOverview(member)
  const sample = toMemberOverview(member ?? memberByMobile('13800002233'))
  return [
    caption('会员头部：圆形头像，带消息'),
    { ...header('circle'), member: sample, kefu: { status: 1 } },
    caption('会员头部：方形头像，没有会员组'),
    { ...header('radius'), member: { ...sample, groupname: '' }, kefu: { status: 0 } },
    caption('会员信息：您现在的样子'),
    { ...info, member: me },
    caption('会员信息：已开通与未开通会员红包'),
    { ...info, member: { ...sample, vipRedpacket_status: 1 } },
    { ...info, member: { ...sample, vipRedpacket_status: 0 } },
    caption('超级会员入口'),
    {
      id: 'svipGuide',
      params: { link: '/package/pages/svip/index', text_left: '每月 6 张无门槛红包', text_right: '立即开通' },
      style: { textcolor: '#f9dfb0', innerbackgrountcolor: '#2b2f38', paddingtop: 12, paddingleft: 14 },
      componentStyle: { ...inset, borderRadius: '10px' },
    },
    caption('会员红包：未开通与已用完'),
    {
      id: 'vipRedpacket',
      params: { title: '会员红包', desc: '5 元红包每月 5 张，还能换成更大的', btntext: '去开通' },
      style: { titlecolor: gold, desccolor: gold, btncolor: white, btnbackground: gold },
      componentStyle: { ...card, padding: '12px 14px', background: 'linear-gradient(100deg, #fff4d1, #ffdc7c)' },
    },
    { id: 'vipRedpacket1', componentStyle: { ...inset, borderRadius: '10px' } },
    caption('红包套餐入口'),
    {
      id: 'mealRedpacket',
      params: { logo: icon('🧧'), text: '套餐红包低至 1 折，外卖跑腿都能用' },
      style: {
        innerBackground: '#fef0f0',
        innerPaddingTop: 10,
        innerPaddingRight: 12,
        innerPaddingBottom: 10,
        innerPaddingLeft: 12,
        logoWidth: 28,
        titleColor: red,
        titleFontSize: 14,
      },
      componentStyle: { ...inset, borderRadius: '10px' },
    },
    caption('绑定手机号'),
    bindMobile,
    caption('收藏的商家：您的，三家，更多'),
    favourites(favouritesOf(customer.id, 'store')),
    favourites([8, 14, 24]),
    favourites(stores.flatMap(({ id }) => (id % 4 ? [] : id))),
  ]
}

export default { title: '会员组件', blocks }
