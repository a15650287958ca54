/*
 * Demo page for the group meal blocks: running groups nearby, groups that have ended, and chats,
 * with an empty case for the chats. It borrows the blocks of the real group meal page and
 * overrides params, style or data, so a change to those blocks shows here as well. Rows are worked
 * out from the asking customer's position.
 */
import { chatsAround } from '../../group-meals/chats'
import { toGroupMealRow } from '../../group-meals/group-reply'
import { endedAround, groupsAround } from '../../group-meals/town-groups'
import type { Layout } from '../layout'
import { chatsBlock, nearbyBlock } from '../layouts/group-meals'
import { caption, card, grey } from '../look'

/**
 * A spread copies one level only, so params and style are spread again wherever a variant changes
 * part of them; otherwise the rest of their fields would be lost. The single-group variant looks
 * through all meals, not just the first six, for one with fewer than two goods. A meal without
 * goods counts as having none and qualifies.
 */
const blocks: Layout['blocks'] = ({ position }) => {
  const meals = groupsAround(position).map((group) => toGroupMealRow(group, position))
  const some = meals.slice(0, 6)
  return [
    caption('附近拼单：横向滑动，露出下一张'),
    { ...nearbyBlock, params: { ...nearbyBlock.params, orderNum: some.length }, data: some },
    caption('附近拼单：只有一单，占满宽度，一个套餐'),
    {
      ...nearbyBlock,
      params: { ...nearbyBlock.params, orderNum: 1 },
      data: meals.filter(({ goods = [] }) => goods.length < 2).slice(0, 1),
    },
    caption('附近拼单：已结束，换一套颜色'),
    {
      ...nearbyBlock,
      params: { ...nearbyBlock.params, orderNum: 0, title: '刚刚结束' },
      style: {
        ...nearbyBlock.style,
        titleIconBackground: '#8a5a1c',
        orderBackground: 'linear-gradient(180deg, #fdf1dc, #ffffff 40%)',
        btnBackground: '#8a5a1c',
        countDownColor: grey,
      },
      data: endedAround(position)
        .slice(0, 3)
        .map((group) => toGroupMealRow(group, position)),
    },
    caption('拼单群：点开看二维码'),
    { ...chatsBlock, data: chatsAround(position) },
    caption('拼单群：附近还没有'),
    { ...chatsBlock, componentStyle: card, data: [] },
  ]
}

export default { title: '拼好饭组件', blocks }
