/*
 * Builds the gallery page for membership card blocks, all drawn for one shop. The held card shows
 * the asking customer's own card when cardOf finds one and the sample otherwise; the same block
 * without a card gives the not-joined state.
 */
import type { Ask } from '../../ask'
import { cardBlock, joinBlock, pointsBlock, powersBlock, storeBlock, welcomeBlock } from '../../member-card/card-page'
import { cardOf, type MemberCard } from '../../member-card/cards'
import { stores } from '../../town/town'
import type { Block } from '../layout'
import { caption } from '../look'

/**
 * The first store in the town list; the page needs that list to be non-empty.
 */
const shop = stores[0]!
const sample: MemberCard = { memberId: '10000001', storeId: shop.id, points: 420, entries: [] }

/** The card of one store; whoever holds it sees his own points. */
const blocks = (ask: Ask): Block[] => [
  caption('会员卡：已持有'),
  cardBlock(shop, cardOf(ask.customer.id, shop.id) ?? sample),
  caption('会员卡：未加入'),
  cardBlock(shop),
  caption('会员权益'),
  powersBlock,
  caption('积分兑换代金券'),
  pointsBlock(shop),
  caption('入会赠送代金券'),
  welcomeBlock(shop),
  caption('发卡的商家'),
  storeBlock(shop, ask),
  caption('加入按钮：往下滑时固定在底部'),
  joinBlock(shop),
]

export default { title: '会员卡组件', blocks }
