/*
 * Shows the form blocks of each decorated errand scene under the scene's title, reusing the blocks
 * that the scene's own page is made of.
 */
import { toDecoratedScene } from '../../errands/decorated-form'
import { scenes } from '../../errands/scenes'
import type { Block } from '../layout'
import { caption } from '../look'

const forms = scenes.filter(({ isDecorated }) => isDecorated)

export default {
  title: '跑腿组件',
  blocks: (): Block[] =>
    forms.flatMap((scene) => {
      const items = Object.values(toDecoratedScene(scene).data.items) as Block[]
      // The submit bar is left out of every scene, since several forms share this one page.
      return [caption(scene.title), ...items.filter(({ id }) => id !== 'paotuiSubmitBar')]
    }),
}
