import { defineAsyncComponent, markRaw, type Component } from 'vue'
import type { DiyItem } from '@/records/decorated-page'

/** What draws each kind of block; of fetched ones the component itself, which is drawn without another wait. */
const views = new Map<string, Component>()

/** Blocks that came along with the page that begins with them. */
export function bring(blocks: Record<string, Component>) {
  for (const [id, view] of Object.entries(blocks)) views.set(id, markRaw(view))
}

export const fetchTable = () => import('./block-files')

/** Kinds that nobody knows draw nothing. */
const nothing = () => null

async function fetchBlock(id: string): Promise<Component> {
  const { loaderOf } = await fetchTable()
  return markRaw((await loaderOf(id)?.())?.default ?? nothing)
}

export function blockFor(id: string): Component {
  const view = views.get(id) ?? defineAsyncComponent(() => fetchBlock(id))
  views.set(id, view)
  return view
}

/** Fetches the code of the blocks. Ends when the first ones can stand, or all of them. */
export async function preload(items: DiyItem[], first = items.length): Promise<void> {
  const fetched = items.map(async ({ id }) => {
    if (!views.has(id)) views.set(id, await fetchBlock(id))
  })
  await Promise.allSettled(fetched.slice(0, first))
}
