import { icon } from '../base/pictures'
import type { Block, Layout } from './layout'
import { card } from './look'

/** Every block in its variants, one page for each family: what an operator can build with, at a glance. */
const families = import.meta.glob<{ title: string; blocks: Layout['blocks'] }>('./gallery/*.ts', {
  eager: true,
  import: 'default',
})

const settings = {
  background: '#f5f5f5',
  navigatorStatus: 1,
  navigationtextcolor: '#1f2329',
  navigationbackground: '#ffffff',
  navigationScrollBackground: '#ffffff',
}

/** By the id under which the app opens them: "store" is `gallery/store.ts`. */
export const gallery: Record<string, Layout> = Object.fromEntries(
  Object.entries(families).map(([file, { title, blocks }]) => [
    file.replace(/^.*\/|\.ts$/g, ''),
    { settings: { ...settings, title }, blocks },
  ]),
)

gallery.gallery = {
  settings: { ...settings, title: '组件展示' },
  blocks: (): Block[] => [
    {
      id: 'listmenu',
      componentStyle: { ...card, margin: '12px' },
      data: Object.entries(gallery)
        .filter(([id]) => id !== 'gallery')
        .map(([id, { settings }]) => ({
          type: 'image',
          image: icon('🧩'),
          imageWidth: 24,
          imageHeight: 24,
          text: settings.title,
          rightIcon: 'arrow-right',
          link: `/pages/diy/index?id=${id}`,
        })),
    },
  ],
}
