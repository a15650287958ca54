import { defineAsyncComponent, markRaw, type Component } from 'vue'
import type { DiyItem } from '@/records/decorated-page'

/** A block is the file of its id: `blocks/store/waimai_stores.vue` draws "waimai_stores". */
const files = import.meta.glob<{ default: Component }>('./blocks/*/*.vue')
const loaders = new Map(Object.entries(files).map(([path, load]) => [path.replace(/^.*\/|\.vue$/g, ''), load]))

/** Kinds that share one file. */
const aliases = new Map([
  ...['Input', 'Textarea', 'Select', 'Radio', 'Checkbox', 'Image', 'Date', 'DateRange', 'District', 'Submit'].map(
    (field) => [`form${field}`, 'formItem'] as const,
  ),
  ['groupGuide', 'guideBar'],
  ['redpacketGuide', 'guideBar'],
])

const fileOf = (id: string) => aliases.get(id) ?? id

/** What has been asked for once; of fetched blocks the component itself, which is drawn without another wait. */
const views = new Map<string, Component>()

/** What draws a kind of block; nothing for kinds that nobody knows. */
export function blockFor(id: string): Component | undefined {
  const file = fileOf(id)
  const load = loaders.get(file)
  if (load && !views.has(file)) views.set(file, defineAsyncComponent(load))
  return views.get(file)
}

/** Nobody waits for what stands further down. */
const blocksOfAScreen = 5

/** Fetches the code of the first blocks, so that a screen of them stands when the page is uncovered. */
export async function preload(items: DiyItem[]): Promise<void> {
  const ids = items.slice(0, blocksOfAScreen).map(({ id }) => fileOf(id))
  const files = [...new Set(ids)].filter((file) => !views.has(file))
  await Promise.allSettled(
    files.map(async (file) => {
      const code = await loaders.get(file)?.()
      if (code) views.set(file, markRaw(code.default))
    }),
  )
}
