/*
 * Fills the list of recommended orders with meals of townspeople. For each entry it saves an
 * address, makes the order, reviews it and shares it with all.
 */
import { townspeople } from '../../deals/townspeople'
import { orderFor } from '../../orders/ready-made'
import { saveAddress } from '../../people/addresses'
import { reviewOrder } from '../../reviews/own-reviews'
import { estates } from '../../town/streets'
import { share } from './shared-orders'

/**
 * An entry belongs to the townsperson at the same index, so there must be at least as many
 * townspeople as entries.
 */
const eaten: [sid: number, dishes: string[], hoursAgo: number, stars: number, note: string][] = [
  [1, ['红烧牛肉粉', '桂花酸梅汤'], 5, 5, '汤是汤，粉是粉，自己一冲还是烫的。'],
  [7, ['芋泥波波奶茶', '肉松小贝'], 22, 5, '下午茶就认这个组合，芋泥给得很足。'],
  [14, ['叫花童子鸡', '白米饭'], 47, 4, '鸡很嫩，四个人刚好，就是要早点订。'],
  [10, ['芋圆烧仙草', '萝卜糕'], 70, 5, ''],
  [12, ['黄油可颂', '冰博克'], 95, 4, '可颂是热的，掉渣那种。'],
]

/** What neighbours have told the whole town about. */
export function recommendOrders(): void {
  eaten.forEach(([sid, dishes, hoursAgo, goodsStars, note], place) => {
    const { id: memberId, nickname: name } = townspeople[place]!
    const { title, lat, lng } = estates[0]!
    saveAddress(memberId, { place: title, number: '1 幢', name, sex: '女士', mobile: '', tag: '家', lat, lng })
    const order = orderFor({ memberId, sid, dishes, hoursAgo, draft: { redpacket_id: 0, coupon_id: 0 } })
    reviewOrder(order, { goodsStars, note })
    // The true puts the order in the public list, which shows it only while it has a review; hence
    // the call to reviewOrder before.
    share(order, true)
  })
}
