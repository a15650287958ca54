/** What the platform sorts its stores into, each with the thing that stands for it. */
const tree = {
  美食外卖: {
    thing: '🍜',
    children: {
      粉面馆: '🍜',
      快餐便当: '🍱',
      家常菜: '🍲',
      川湘菜: '🌶️',
      火锅烫捞: '🫕',
      烧烤夜宵: '🍢',
      汉堡披萨: '🍔',
      日韩料理: '🍣',
      轻食沙拉: '🥗',
      包子早点: '🥟',
    },
  },
  奶茶甜品: { thing: '🧋', children: { 奶茶果茶: '🧋', 咖啡: '☕', 糖水冰品: '🍧' } },
  新鲜水果: { thing: '🍎', children: { 水果店: '🍉', 鲜切果捞: '🍓' } },
  超市便利: { thing: '🛒', children: { 大型超市: '🛒', 便利店: '🏪', 零食铺: '🍿', 酒水: '🍺' } },
  送药上门: { thing: '💊', children: { 药房: '💊', 健康器械: '🩺' } },
  蛋糕: { thing: '🍰', children: { 生日蛋糕: '🎂', 面包烘焙: '🍞' } },
  鲜花: { thing: '💐', children: { 花束: '💐', 绿植: '🪴' } },
  生鲜菜场: { thing: '🥬', children: { 蔬菜豆制品: '🥬', 肉禽水产: '🥩' } },
} as const

type Tree = typeof tree
export type ChannelTitle = { [Title in keyof Tree]: keyof Tree[Title]['children'] }[keyof Tree]

export interface Channel {
  id: number
  /** 0 for a channel at the top. */
  parentId: number
  title: string
  thing: string
}

export const channels: Channel[] = Object.entries(tree).flatMap(([title, { thing, children }], index) => {
  const id = index + 1
  const below = Object.entries(children).map(([title, thing], index) => ({
    id: id * 100 + index + 1,
    parentId: id,
    title,
    thing,
  }))
  return [{ id, parentId: 0, title, thing }, ...below]
})

/** The channel of all that is eaten hot. */
export const mealsChannel = channels.find(({ title }) => title === '美食外卖')!.id

/** The channels with these titles, and those above them. */
export function channelIds(titles: ChannelTitle[]): number[] {
  const chosen = channels.filter(({ title }) => (titles as string[]).includes(title))
  return [...new Set(chosen.flatMap(({ id, parentId }) => [parentId, id]))]
}
