import type { Component } from 'vue'

/**
 * A block is the file of its id: `blocks/store/waimai_stores.vue` draws "waimai_stores". The names of all files weigh
 * as much as a few blocks, so home is drawn without this table.
 */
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

/** Fetches the code of a kind of block; there is none of kinds that nobody knows. */
export const loaderOf = (id: string) => loaders.get(aliases.get(id) ?? id)
