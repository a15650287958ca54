import { refuse, type Routes } from '../ask'
import { yuanText } from '../base/money'
import { poster } from '../base/pictures'
import { deals } from './deals'

export default {
  'GET gohome/poster/index': ({ data }) => {
    const deal = deals.find(({ id }) => id === Number(data.goods_id)) ?? refuse('活动不存在或已下架')
    return {
      respon: poster({
        ...deal.picture,
        title: deal.title,
        price: yuanText(deal.price),
        oldPrice: yuanText(deal.oldPrice),
        from: deal.store.title,
        link: `/gohome/pages/${deal.kind}/detail?id=${deal.id}`,
      }),
    }
  },
} satisfies Routes
