import type { Ask } from '../../ask'
import { toStoreListItem } from '../../home/store-row'
import { cardPowers, pointsCoupons, toCardHolder, toCardStore, welcomeCoupons } from '../../member-card/card-rows'
import { cardOf } from '../../member-card/cards'
import { memberCard } from '../../base/pictures'
import { stores } from '../../town/town'
import type { Block } from '../layout'
import { caption, card, grey, ink, inset, red } from '../look'

const couponStyle = { background: '#ffffff', discountcolor: red, infocolor: grey, titlecolor: ink }

/** The card of one store; whoever holds it sees his own points. */
function blocks(ask: Ask): Block[] {
  const [shop] = stores
  const store = toCardStore(shop!)
  const held = cardOf(ask.customer.id, shop!.id)
  const cardBlock = (params: Block['params']): Block => ({
    id: 'vipcard',
    params: { store, thumb: memberCard(shop!.picture), ...params },
    style: { textcolor: '#f9dfb0', btnbackground: red },
    componentStyle: inset,
  })
  return [
    caption('会员卡：已持有'),
    cardBlock({ is_vip: 1, member: toCardHolder(held ?? { memberId: '10000001', storeId: shop!.id, points: 420 }) }),
    caption('会员卡：未加入'),
    cardBlock({ is_vip: 0 }),
    caption('会员权益'),
    { id: 'vippower', componentStyle: { ...card, padding: '14px 6px' }, data: cardPowers },
    caption('积分兑换代金券'),
    {
      id: 'vipcoupon',
      params: { store },
      style: { ...couponStyle, exchangebackground: red, exchangecolor: '#ffffff' },
      componentStyle: inset,
      data: pointsCoupons(shop!),
    },
    caption('入会赠送代金券'),
    { id: 'vipbindcoupon', params: { store }, style: couponStyle, componentStyle: inset, data: welcomeCoupons() },
    caption('发卡的商家'),
    {
      id: 'vipstore',
      params: { store: toStoreListItem(shop!, ask), showdiscount: 1 },
      style: { titlecolor: ink, scorecolor: red },
      componentStyle: inset,
    },
    caption('加入按钮：往下滑时固定在底部'),
    { id: 'vipjoin', params: { store, title: '免费加入会员' }, style: { btnbackground: red, color: '#ffffff' } },
  ]
}

export default { title: '会员卡组件', blocks }
