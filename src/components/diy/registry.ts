import { markRaw, type Component } from 'vue'
import { drawnLater } from '@/common/later'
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

/** Blocks that came along with the page that begins with them, each under the name of its file. */
export function bring(blocks: Record<string, Component>) {
  for (const [file, view] of Object.entries(blocks)) views.set(file, markRaw(view))
}

/** What draws a kind of block; nothing for kinds that nobody knows. */
export function blockFor(id: string): Component | undefined {
  const file = fileOf(id)
  const load = loaders.get(file)
  if (load && !views.has(file)) views.set(file, drawnLater(load))
  return views.get(file)
}

/** Fetches the code of the blocks. Ends when the first ones can stand, or all of them. */
export async function preload(items: DiyItem[], first = items.length): Promise<void> {
  const fetched = items.map(async ({ id }) => {
    const file = fileOf(id)
    const code = views.has(file) ? undefined : await loaders.get(file)?.()
    if (code) views.set(file, markRaw(code.default))
  })
  await Promise.allSettled(fetched.slice(0, first))
}
